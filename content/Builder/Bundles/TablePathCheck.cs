using System.Text.RegularExpressions;

namespace Builder.Bundles;

/// <summary>Refuses rows of tables that name a picture, template or movement which the content lacks: the game would go without it and say nothing.</summary>
static partial class TablePathCheck
{
    /// <param name="sprites">what the atlases have</param>
    public static void Run(string content, IReadOnlyCollection<AssetFile> files, IReadOnlySet<string> sprites)
    {
        string tables = Path.Combine(content, "tables"), animation = Path.Combine(content, "animation");
        if (!Directory.Exists(tables))
            return;
        var known = files.Select(file => file.AssetPath).ToHashSet(StringComparer.OrdinalIgnoreCase);
        var pictures = files.Where(file => HandmadeFile.KindOf(file.Source) == ".png").Select(file => Path.GetFileNameWithoutExtension(file.Source)).Concat(sprites).ToHashSet(StringComparer.OrdinalIgnoreCase);
        var clips = (Directory.Exists(animation) ? Directory.GetFiles(animation, "*.xml") : []).SelectMany(file => ClipInList().Matches(File.ReadAllText(file))).Select(clip => clip.Groups["name"].Value).ToHashSet();
        string[] mistakes =
        [
            .. from file in Directory.GetFiles(tables, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
               let text = File.ReadAllText(file)
               from mistake in Lacking(text, PathInRow(), known.Contains).Concat(Lacking(text, PictureInRow(), pictures.Contains))
                   .Concat(Path.GetFileName(file) == "SkillAniData.json" ? Lacking(text, ClipInRow(), clips.Contains) : [])
               select $"{Path.GetFileName(file)} {mistake}",
        ];
        if (mistakes.Length > 0)
            throw new BundleSourceException(string.Join('\n', mistakes));
    }

    static IEnumerable<string> Lacking(string text, Regex named, Func<string, bool> exists) =>
        from match in named.Matches(text)
        let name = match.Groups["name"].Value
        where !exists(name)
        select $"[{RowAt(text, match.Index)}].{match.Groups["member"].Value}: there is no {name}";

    /// <summary>A row is known by its first member, which is its id.</summary>
    static string RowAt(string text, int place) => text[(text.LastIndexOf('{', place) + 1)..].Split(',', 2)[0].Replace("\"", "").Replace(":", "").Trim();

    [GeneratedRegex("""
        "(?<member>\w+)"\s*:\s*"(?<name>UI/[^"]+)"
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex PathInRow();

    [GeneratedRegex("""
        "(?<member>\w*(?:[iI]con|Sprite|SmallTexture)\w*)"\s*:\s*"(?<name>[^"/]+)"
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex PictureInRow();

    [GeneratedRegex("""
        "(?<member>name)"\s*:\s*"(?<name>\w+)"
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex ClipInRow();

    [GeneratedRegex("""
        clipNamed="(?<name>\w+)"
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex ClipInList();
}
