/*
 * Turns a template's XML into a tree of nodes that remember their line. Parse puts one XmlReader
 * on the root element, and Read builds the tree recursively from it. Text inside an element is
 * stored as an attribute named "text". Broken XML surfaces as a TemplateError, the type Error also
 * creates for bad values.
 */
using System.Globalization;
using System.Xml;

namespace Engine;

/// <summary>One XML element of a template.</summary>
public sealed class TemplateNode(string template, string element, int line)
{
    readonly List<KeyValuePair<string, string>> _attributes = [];

    public string Template { get; } = template;
    public string Element { get; } = element;
    public int Line { get; } = line;
    public IReadOnlyList<KeyValuePair<string, string>> Attributes => _attributes;
    public List<TemplateNode> Children { get; } = [];

    /// <summary>The attribute's text, or null if it is missing.</summary>
    public string? Get(string name)
    {
        foreach (var (key, value) in _attributes)
        {
            if (key == name)
                return value;
        }
        return null;
    }

    /// <summary>
    /// Falls back only when the attribute is missing; text that is present but unreadable throws.
    /// With the invariant culture 1.5 reads alike on all systems, and 1,5 is refused.
    /// </summary>
    public float Number(string name, float otherwise)
    {
        if (Get(name) is not { } text)
            return otherwise;
        return float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : throw Error($"{name}=\"{text}\" is no number");
    }

    public void Set(string name, string value)
    {
        // Removing first keeps the name unique, but moves a replaced attribute to the end of
        // Attributes.
        _attributes.RemoveAll(a => a.Key == name);
        _attributes.Add(new(name, value));
    }

    public TemplateError Error(string problem) => new(Template, Line, problem);

    public static TemplateNode Parse(string template, string text)
    {
        try
        {
            using var reader = XmlReader.Create(new StringReader(text), new XmlReaderSettings
            {
                IgnoreComments = true, IgnoreWhitespace = true, IgnoreProcessingInstructions = true, DtdProcessing = DtdProcessing.Prohibit,
            });
            reader.MoveToContent();
            return Read(template, reader);
        }
        catch (XmlException error)
        {
            throw new TemplateError(template, error.LineNumber, error.Message);
        }
    }

    static TemplateNode Read(string template, XmlReader reader)
    {
        var node = new TemplateNode(template, reader.LocalName, ((IXmlLineInfo)reader).LineNumber);
        // Must be read before the attributes: on an attribute IsEmptyElement is false, and a
        // self-closed element would take its following siblings as children.
        var isEmpty = reader.IsEmptyElement;
        while (reader.MoveToNextAttribute())
            node._attributes.Add(new(reader.LocalName, reader.Value));
        if (isEmpty)
            return node;
        // A recursive call consumes its child's end tag, so the one that stops this loop is the
        // element's own.
        while (reader.Read() && reader.NodeType != XmlNodeType.EndElement)
        {
            if (reader.NodeType == XmlNodeType.Element)
                node.Children.Add(Read(template, reader));
            else if (reader.NodeType is XmlNodeType.Text or XmlNodeType.CDATA)
                node.Set("text", reader.Value.Trim());
        }
        return node;
    }
}
