/*
 * Turns an XML theme into dictionaries, one for each kind of entry, and answers lookups by name.
 * Parse walks two levels below the root and hands each entry to Add, which goes by the entry's own
 * element name; the names of the groups around them play no part. CheckReferences runs only after
 * the last entry, so a button may stand before the colours, font and size that it names. Mistakes
 * in an entry throw FormatException with its line, while an unknown name throws
 * KeyNotFoundException, both in that check and in later lookups.
 */
using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// The UI's look by name: colours, fonts, sizes, button states and the nine-slices of sprites. Templates and the content builder read the same file, so a
/// change there reaches every screen.
/// </summary>
public sealed class Theme
{
    /// <summary>
    /// Names are unique only within a kind: a colour and a size may share one. Lookups are
    /// case-sensitive.
    /// </summary>
    readonly Dictionary<string, Color> _colors = [];
    readonly Dictionary<string, float> _sizes = [];
    readonly Dictionary<string, ThemeFont> _fonts = [];
    readonly Dictionary<string, ThemeButton> _buttons = [];
    readonly Dictionary<string, NineSlice> _frames = [];
    /// <summary>
    /// Kept after loading, because failed lookups name the file too.
    /// </summary>
    readonly string _file;

    Theme(string file) => _file = file;

    public IReadOnlyDictionary<string, Color> Colors => _colors;
    public IReadOnlyDictionary<string, float> Sizes => _sizes;
    public IReadOnlyDictionary<string, NineSlice> Frames => _frames;
    public IReadOnlyDictionary<string, ThemeButton> Buttons => _buttons;

    public Color Color(string name) => Find(_colors, name, "colour");
    public float Size(string name) => Find(_sizes, name, "size");
    public ThemeFont Font(string name) => Find(_fonts, name, "font");
    public ThemeButton Button(string name) => Find(_buttons, name, "button");

    /// <summary>Returns a sprite's nine-slice. Sprites that the theme does not list stretch as a whole.</summary>
    public NineSlice Frame(string sprite) => _frames.GetValueOrDefault(sprite);

    public static Theme Load(string path) => Parse(File.ReadAllText(path), path);

    /// <param name="xml">the text of a theme file</param>
    /// <param name="file">the file name for error messages</param>
    /// <exception cref="FormatException">with file and line of the error</exception>
    public static Theme Parse(string xml, string file)
    {
        var theme = new Theme(file);
        try
        {
            var root = XDocument.Parse(xml, LoadOptions.SetLineInfo).Root!;
            foreach (var group in root.Elements())
                foreach (var entry in group.Elements())
                    theme.Add(entry);
        }
        catch (XmlException e) { throw new FormatException($"{file}({e.LineNumber}): {e.Message}", e); }
        theme.CheckReferences();
        return theme;
    }

    void Add(XElement entry)
    {
        var name = Text(entry, "name");
        // TryAdd keeps the first entry and returns false for a second of the same name, which is
        // reported below. The values are read before that, so a bad value in a duplicate is
        // reported first. A weight loses its fraction, and a fallback of "A, B,,C" gives three
        // families.
        var isNew = entry.Name.LocalName switch
        {
            "color" => _colors.TryAdd(name, ReadColor(entry)),
            "size" => _sizes.TryAdd(name, Number(entry, "value")),
            "font" => _fonts.TryAdd(name, new ThemeFont(
                Text(entry, "family"),
                (int)Number(entry, "weight", 400),
                Number(entry, "spacing", 0),
                (entry.Attribute("fallback")?.Value ?? "").Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))),
            "button" => _buttons.TryAdd(name, new ThemeButton(
                Text(entry, "sprite"), Text(entry, "pressed"), Text(entry, "disabled"),
                Text(entry, "text"), Text(entry, "disabledText"),
                Text(entry, "font"), Text(entry, "size"), Number(entry, "drop", 0))),
            "frame" => _frames.TryAdd(name, new NineSlice(
                Border: ReadEdges(entry, "border"), Beyond: ReadEdges(entry, "beyond"), IsPlate: Number(entry, "plate", 0) != 0)),
            _ => throw Mistake(entry, $"unknown element <{entry.Name.LocalName}>"),
        };
        if (!isNew)
            throw Mistake(entry, $"{entry.Name.LocalName} \"{name}\" is defined twice");
    }

    void CheckReferences()
    {
        // Stops at the first missing name. The sprite names of a button are not checked here.
        foreach (var button in _buttons.Values)
        {
            // Each call throws if the theme lacks the name.
            Color(button.Text);
            Color(button.DisabledText);
            Font(button.Font);
            Size(button.Size);
        }
    }

    T Find<T>(Dictionary<string, T> entries, string name, string kind) =>
        entries.TryGetValue(name, out var value) ? value : throw new KeyNotFoundException($"{_file} has no {kind} \"{name}\"");

    /// <summary>
    /// Needs the qualified Engine.Color, because the method Color hides the type's name inside this
    /// class.
    /// </summary>
    Color ReadColor(XElement entry) =>
        Engine.Color.TryParse(Text(entry, "value"), out var color) ? color : throw Mistake(entry, $"\"{Text(entry, "value")}\" is no colour");

    Edges ReadEdges(XElement entry, string attribute)
    {
        // A missing attribute means no edges, but an empty one splits into zero parts and is a
        // mistake. "4" goes to the constructor for one number, "1 2 3 4" to the one for four, in
        // the order written.
        if (entry.Attribute(attribute) is not { } text)
            return Edges.Zero;
        var parts = text.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length is not (1 or 4))
            throw Mistake(entry, $"{attribute} needs one number or four");
        var numbers = parts.Select(part => ReadNumber(entry, part)).ToArray();
        return numbers.Length == 1 ? new Edges(numbers[0]) : new Edges(numbers[0], numbers[1], numbers[2], numbers[3]);
    }

    /// <summary>
    /// Only a missing attribute fails; an empty one returns "".
    /// </summary>
    string Text(XElement entry, string attribute) =>
        entry.Attribute(attribute)?.Value ?? throw Mistake(entry, $"<{entry.Name.LocalName}> lacks \"{attribute}\"");

    float Number(XElement entry, string attribute) => ReadNumber(entry, Text(entry, attribute));

    /// <summary>
    /// The default replaces only a missing attribute; a malformed number still throws.
    /// </summary>
    float Number(XElement entry, string attribute, float otherwise) =>
        entry.Attribute(attribute) is { } text ? ReadNumber(entry, text.Value) : otherwise;

    /// <summary>
    /// The invariant culture reads "0.5" alike on every system. A comma is refused, so "1,5" is a
    /// mistake.
    /// </summary>
    float ReadNumber(XElement entry, string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number : throw Mistake(entry, $"\"{text}\" is no number");

    /// <summary>
    /// XElement implements IXmlLineInfo explicitly, hence the cast.
    /// </summary>
    FormatException Mistake(XElement entry, string message) => new($"{_file}({((IXmlLineInfo)entry).LineNumber}): {message}");
}
