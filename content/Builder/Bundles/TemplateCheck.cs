/*
 * Loads the XML templates of three content folders and checks their element names and sprite
 * references, throwing one exception that lists the mistakes. The fragment files play two parts:
 * they are checked like other templates, and their definitions supply extra element names that
 * templates may use. ElementsOf and SpriteAttributes choose what to check, and the caller supplies
 * the sprite names.
 */
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Engine;

namespace Builder.Bundles;

/// <summary>Throws if a template has an element or a sprite that does not exist.</summary>
static partial class TemplateCheck
{
    public static void Run(string root, IReadOnlySet<string> sprites)
    {
        // SetLineInfo is needed for the line numbers in the messages, which would otherwise be 0.
        var templates = new[] { "ui", "effects", "model" }.Select(folder => Path.Combine(root, "content", folder)).Where(Directory.Exists)
            .SelectMany(folder => Directory.GetFiles(folder, "*.xml", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            .Select(file => (Name: Path.GetRelativePath(root, file).Replace('\\', '/'), Text: XDocument.Load(file, LoadOptions.SetLineInfo))).ToList();
        // Each child of a fragment file's root defines one fragment, and its tag is the name by
        // which templates use it.
        var fragments = templates.Where(template => template.Name.StartsWith("content/ui/fragments/", StringComparison.Ordinal)).SelectMany(template => template.Text.Root!.Elements()).ToList();
        var known = fragments.Select(fragment => fragment.Name).ToHashSet();
        // Fragments whose parameter "icon" does not name a sprite
        var withOtherIcon = fragments.Where(fragment => !SpriteAttributes(fragment).Any(attribute => attribute.Value.StartsWith("{icon", StringComparison.Ordinal)))
            .Select(fragment => fragment.Name).ToHashSet();
        // Only "icon" on a fragment in withOtherIcon is exempt; "sprite" is checked everywhere.
        // The value "{icon|coin}" is checked as "coin", while "{icon}" matches nothing, gives an
        // empty name and is skipped.
        string[] mistakes =
        [
            .. from template in templates
               from element in ElementsOf(template.Text.Root!)
               where !Template.HasElement(element.Name.LocalName) && !known.Contains(element.Name)
               select $"{template.Name}({((IXmlLineInfo)element).LineNumber}): there is no element {element.Name}",
            .. from template in templates
               from attribute in SpriteAttributes(template.Text.Root!)
               where attribute.Name != "icon" || !withOtherIcon.Contains(attribute.Parent!.Name)
               let sprite = Sprite().Match(attribute.Value).Groups["name"].Value
               where sprite.Length > 0 && !sprites.Contains(sprite)
               select $"{template.Name}({((IXmlLineInfo)attribute).LineNumber}): there is no sprite {sprite}",
        ];
        if (mistakes.Length > 0)
            throw new BundleSourceException(string.Join('\n', mistakes));
    }

    /// <summary>Returns the elements that create an object. Components and slots do not.</summary>
    static IEnumerable<XElement> ElementsOf(XElement root)
    {
        // In a fragment file, the root and the definitions' own tags create nothing, so the walk
        // starts one level below the definitions.
        var first = root.Name == "fragments" ? root.Elements().Elements() : [root];
        // A "comp" is left out with everything inside it, but for "slot" and "at" only the tag
        // itself is, so their children are still checked.
        return first.DescendantsAndSelf().Where(element => element.Name != "slot" && element.Name != "at" && !element.AncestorsAndSelf("comp").Any());
    }

    static IEnumerable<XAttribute> SpriteAttributes(XElement element) =>
        element.DescendantsAndSelf().Attributes().Where(attribute => attribute.Name == "icon" || attribute.Name == "sprite");

    /// <summary>Matches a sprite's name, written alone ("name") or as the default value of a fragment's parameter ("{icon|name}").</summary>
    [GeneratedRegex(@"^(?:\{\w+\|(?<name>\w+)\}|(?<name>\w+))$")]
    private static partial Regex Sprite();
}
