/*
 * Searches source code and templates with regexes for references to text keys and UI templates,
 * and reports the unmatched ones together in one exception. Run reads the files into memory as
 * pairs of relative path and text, then collects the known text keys, other names and template
 * paths. FindMissing compares each regex match with these through a predicate and turns a miss
 * into a message with file and line. Nothing is parsed, so a reference is checked only if a regex
 * recognizes its form.
 */
using System.Text.RegularExpressions;

namespace Builder.Bundles;

/// <summary>Throws for text keys without a text, and for windows without a template.</summary>
sealed partial class NameCheck(string root)
{
    public void Run()
    {
        var code = Read(Path.Combine("src", "VYRClient"), "*.cs").Concat(Read(Path.Combine("src", "VYRClient.Tools"), "*.cs")).ToList();
        var templates = Read("content", "*.xml");
        var keys = Directory.GetFiles(Path.Combine(root, "content", "texts"), "*.csv").SelectMany(TextTable.KeysOf).ToHashSet();
        // Names of classes and scene objects may look like text keys.
        var otherNames = code.Concat(Read(Path.Combine("src", "Engine"), "*.cs")).Concat(templates)
            .SelectMany(file => OtherName().Matches(file.Text)).Select(match => match.Groups[1].Value).ToHashSet();
        // Paths keep their folders but lose ".xml", as in "content/ui/shop/Shop", because code
        // names templates without the extension.
        var paths = Read(Path.Combine("content", "ui"), "*.xml").Concat(Read(Path.Combine("content", "resources"), "*.xml"))
            .Select(file => Path.ChangeExtension(file.Name, null).Replace('\\', '/')).ToList();
        // Maps a constant's name to its path, so that UIName.Shop can be looked up by its value. A
        // name that is not a constant stands for itself. ToDictionary throws if two constants
        // share a name.
        var constants = code.Where(file => Path.GetFileName(file.Name).StartsWith("UIName.")).SelectMany(file => Constant().Matches(file.Text))
            .ToDictionary(match => match.Groups[1].Value, match => match.Groups[2].Value);

        string[] mistakes =
        [
            .. FindMissing(code, KeyInCode(), "text", key => keys.Contains(key) || otherNames.Contains(key)),
            .. FindMissing(templates, KeyInTemplate(), "text", keys.Contains),
            .. FindMissing(code, PathInCode(), "template", name => HasTemplate(constants.GetValueOrDefault(name, name))),
        ];
        // One line can hold the same bad reference twice, which gives equal messages, so
        // duplicates are dropped.
        if (mistakes.Length > 0)
            throw new BundleSourceException(string.Join('\n', mistakes.Distinct()));

        // The added slash makes the match start at a whole path part: "Shop" finds
        // "content/ui/shop/Shop" but not "content/ui/BigShop".
        bool HasTemplate(string path) => paths.Exists(known => known.EndsWith("/" + path, StringComparison.OrdinalIgnoreCase));
    }

    List<(string Name, string Text)> Read(string folder, string pattern) =>
        [.. Directory.GetFiles(Path.Combine(root, folder), pattern, SearchOption.AllDirectories)
            .Select(file => (Path.GetRelativePath(root, file), File.ReadAllText(file)))];

    /// <param name="named">regex for a reference to a text or a template, whose name is in the group "name"</param>
    static IEnumerable<string> FindMissing(List<(string Name, string Text)> files, Regex named, string kind, Func<string, bool> exists) =>
        from file in files
        from Match match in named.Matches(file.Text)
        let name = match.Groups["name"].Value
        where !exists(name)
        select $"{file.Name}({file.Text.AsSpan(0, match.Index).Count('\n') + 1}): there is no {kind} {name}";

    /// <summary>Matches text keys: arguments of methods such as Localization.Get, and strings starting with "UI".</summary>
    [GeneratedRegex("""
        (?x) (?: " (?<= (?:Localization\.(?:Get|Format) | Toast\.Say | Ask\(Text | HudUtil\.Confirm | ConfirmDialog\.Ask) \( (?:[\w.=!\ ]+\?\ (?:"\w+"\ :\ )?)? ") (?<name>\w+) "
        | (?<!Has\(|\$|=) " (?<name>U[Ii][A-Za-z_]\w+) " ) (?!\ \+)
        """)]
    private static partial Regex KeyInCode();

    /// <summary>
    /// In loc and attributes ending in Loc, a value of word characters is a key. A title, text or
    /// hint may be plain text, so it counts only if it starts with "UI".
    /// </summary>
    [GeneratedRegex(@"\b(?:(?:loc|\w+Loc)=""(?<name>\w+)|(?:title|text|hint)=""(?<name>UI\w+))""")]
    private static partial Regex KeyInTemplate();

    /// <summary>
    /// Captures either a literal path or the constant's name after "UIName.". A literal followed by
    /// " +" is skipped, because it is only part of a name.
    /// </summary>
    [GeneratedRegex("""(?:(?:Show|Create)UI(?:<\w+>)?\(|const string Path = )(?:"(?<name>[\w/]+)"(?! \+)|UIName\.(?<name>\w+))""")]
    private static partial Regex PathInCode();

    [GeneratedRegex(@"(\w+) = ""([\w/]+)""")]
    private static partial Regex Constant();

    [GeneratedRegex(@"(?:\b(?:class|enum) |\b(?:name|key)=""|new SceneObject\("")(\w+)")]
    private static partial Regex OtherName();
}
