using System.Text.RegularExpressions;

namespace Builder.Bundles;

/// <summary>Refuses rows of tables that name a picture or template of the interface which the content lacks.</summary>
static partial class TablePathCheck
{
    public static void Run(string tables, IEnumerable<AssetFile> files)
    {
        if (!Directory.Exists(tables))
            return;
        var known = files.Select(file => file.AssetPath).ToHashSet(StringComparer.OrdinalIgnoreCase);
        string[] mistakes =
        [
            .. from file in Directory.GetFiles(tables, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
               let text = File.ReadAllText(file)
               from Match path in PathInRow().Matches(text)
               where !known.Contains(path.Groups["path"].Value)
               select $"{Path.GetFileName(file)} [{RowAt(text, path.Index)}].{path.Groups["member"].Value}: there is no {path.Groups["path"].Value}",
        ];
        if (mistakes.Length > 0)
            throw new BundleSourceException(string.Join('\n', mistakes));
    }

    /// <summary>A row is known by its first member, which is its id.</summary>
    static string RowAt(string text, int place) => text[(text.LastIndexOf('{', place) + 1)..].Split(',', 2)[0].Replace("\"", "").Replace(":", "").Trim();

    [GeneratedRegex("""
        "(?<member>\w+)"\s*:\s*"(?<path>UI/[^"]+)"
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex PathInRow();
}
