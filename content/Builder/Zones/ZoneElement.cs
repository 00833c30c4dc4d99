using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Builder.Zones;

/// <summary>An XML element of a zone's recipe. Positions are "x z", in metres.</summary>
/// <param name="readAttributes">the attributes read so far, for <see cref="RefuseUnasked"/></param>
sealed class ZoneElement(string file, XElement element, HashSet<XAttribute> readAttributes)
{
    public string Kind => element.Name.LocalName;

    public IEnumerable<ZoneElement> Children => element.Elements().Select(child => new ZoneElement(file, child, readAttributes));

    public static ZoneElement Read(string file)
    {
        try
        {
            return new ZoneElement(file, XDocument.Load(file, LoadOptions.SetLineInfo).Root!, readAttributes: []);
        }
        catch (XmlException error)
        {
            throw new ZoneSourceException($"{file}: {error.Message}");
        }
    }

    public string Text(string name, string? usual = null) => Find(name)?.Value ?? usual ?? throw Mistake($"{name} is missing");

    public IEnumerable<(string Name, string Value)> Values => element.Attributes().Select(value => (value.Name.LocalName, Text(value.Name.LocalName)));

    /// <summary>Reads a colour, written as RRGGBB.</summary>
    public int Colour(string name, int usual)
    {
        if (!Has(name))
            return usual;
        var text = Text(name);
        var isHex = int.TryParse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var colour);
        return isHex && text.Length == 6 ? colour : throw Mistake($"{name} has \"{text}\" where a colour such as 86AC52 belongs");
    }

    public bool Has(string name) => Find(name) != null;

    /// <summary>Finds an attribute and marks it as read.</summary>
    XAttribute? Find(string name)
    {
        var found = element.Attribute(name);
        if (found != null)
            readAttributes.Add(found);
        return found;
    }

    /// <summary>Throws if an attribute was never read. Call it after the zone is built.</summary>
    public void RefuseUnasked()
    {
        if (element.Attributes().FirstOrDefault(value => !readAttributes.Contains(value)) is { } unknown)
            throw Mistake($"{unknown.Name} means nothing here");
        foreach (var child in Children)
            child.RefuseUnasked();
    }

    public float Number(string name, float? usual = null) => usual is { } value && !Has(name) ? value : Numbers(Text(name), name, 1)[0];

    public Vector2 Place(string name) => ToPlace(Text(name), name);

    public Vector2[] Places(string name) => [.. Text(name).Split(',').Select(place => ToPlace(place, name))];

    /// <summary>Reads rows of <paramref name="count"/> numbers, with commas between the rows.</summary>
    public float[][] Rows(string name, int count) => [.. Text(name).Split(',').Select(row => Numbers(row, name, count))];

    public ZoneSourceException Mistake(string what) => new($"{file}({((IXmlLineInfo)element).LineNumber}): {Kind}: {what}");

    Vector2 ToPlace(string text, string name)
    {
        var numbers = Numbers(text, name, 2);
        return new Vector2(numbers[0], numbers[1]);
    }

    /// <param name="name">name of the attribute, for error messages</param>
    public float[] Numbers(string text, string name, int count)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[words.Length];
        for (var i = 0; i < words.Length; i++)
        {
            if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                throw Mistake($"{name} has \"{words[i]}\" where a number belongs");
        }
        return numbers.Length == count ? numbers : throw Mistake($"{name} needs {count} numbers, not \"{text}\"");
    }
}
