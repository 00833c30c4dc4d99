using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Builder.Bundles;

/// <summary>Refuses templates that name a sprite which no atlas has: the game tells of it only when they open.</summary>
static partial class SpriteCheck
{
    public static void Run(string root, IReadOnlySet<string> sprites)
    {
        var folder = Path.Combine(root, "content", "ui");
        if (!Directory.Exists(folder))
            return;
        var templates = Directory.GetFiles(folder, "*.xml", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .Select(file => (Name: Path.GetRelativePath(root, file).Replace('\\', '/'), Text: XDocument.Load(file, LoadOptions.SetLineInfo))).ToList();
        // To some fragments "icon" is a key, a size or part of a name.
        var others = templates.Where(template => template.Name.StartsWith("content/ui/fragments/", StringComparison.Ordinal)).SelectMany(template => template.Text.Root!.Elements())
            .Where(fragment => !Names(fragment).Any(name => name.Value.StartsWith("{icon", StringComparison.Ordinal))).Select(fragment => fragment.Name).ToHashSet();
        string[] mistakes =
        [
            .. from template in templates
               from name in Names(template.Text.Root!)
               where name.Name != "icon" || !others.Contains(name.Parent!.Name)
               let sprite = Sprite().Match(name.Value).Groups["name"].Value
               where sprite.Length > 0 && !sprites.Contains(sprite)
               select $"{template.Name}({((IXmlLineInfo)name).LineNumber}): there is no sprite {sprite}",
        ];
        if (mistakes.Length > 0)
            throw new BundleSourceException(string.Join('\n', mistakes));
    }

    static IEnumerable<XAttribute> Names(XElement element) => element.DescendantsAndSelf().Attributes().Where(attribute => attribute.Name == "icon" || attribute.Name == "sprite");

    /// <summary>As it stands, or what a fragment takes when it is given none.</summary>
    [GeneratedRegex(@"^(?:\{\w+\|(?<name>\w+)\}|(?<name>\w+))$")]
    private static partial Regex Sprite();
}
