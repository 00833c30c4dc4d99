using System.Text.RegularExpressions;

namespace Builder.Bundles;

/// <summary>Finds table rows that name a missing picture, template or animation clip.</summary>
static partial class TablePathCheck
{
    /// <param name="files">all assets</param>
    /// <param name="sprites">names of the sprites in all atlases</param>
    /// <exception cref="BundleSourceException">A table names a UI asset, a sprite or an animation clip that does not exist.</exception>
    public static void Run(string content, IReadOnlyCollection<AssetFile> files, IReadOnlySet<string> sprites)
    {
        var tables = Path.Combine(content, "tables");
        if (!Directory.Exists(tables))
            return;
        var known = files.Select(file => file.AssetPath).ToHashSet(StringComparer.OrdinalIgnoreCase);
        var pictureFiles = files.Where(file => HandmadeFile.KindOf(file.Source) == ".png").Select(file => Path.GetFileNameWithoutExtension(file.Source));
        var pictures = pictureFiles.Concat(sprites).ToHashSet(StringComparer.OrdinalIgnoreCase);
        var clips = ReadClips(Path.Combine(content, "animation"));
        List<string> mistakes = [];
        foreach (var file in Directory.GetFiles(tables, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var text = File.ReadAllText(file);
            var name = Path.GetFileName(file);
            List<string> missing = [.. FindMissing(text, PathInRow(), known.Contains), .. FindMissing(text, PictureInRow(), pictures.Contains)];
            if (name == "SkillAniData.json")
                missing.AddRange(FindMissing(text, ClipInRow(), clips.Contains));
            mistakes.AddRange(missing.Select(mistake => $"{name} {mistake}"));
        }
        if (mistakes.Count > 0)
            throw new BundleSourceException(string.Join('\n', mistakes));
    }

    /// <summary>Returns the clip names that the XML files in <paramref name="folder"/> define (clipNamed).</summary>
    static HashSet<string> ReadClips(string folder)
    {
        if (!Directory.Exists(folder))
            return [];
        return [.. Directory.GetFiles(folder, "*.xml").SelectMany(file => ClipInList().Matches(File.ReadAllText(file))).Select(clip => clip.Groups["name"].Value)];
    }

    /// <param name="named">regex for a JSON property: group "member" captures the key, group "name" the value</param>
    static IEnumerable<string> FindMissing(string text, Regex named, Func<string, bool> exists) =>
        from match in named.Matches(text)
        let name = match.Groups["name"].Value
        where !exists(name)
        select $"[{RowAt(text, match.Index)}].{match.Groups["member"].Value}: there is no {name}";

    /// <summary>Returns the first member of the row at a position, such as "id 5".</summary>
    static string RowAt(string text, int position) => text[(text.LastIndexOf('{', position) + 1)..].Split(',', 2)[0].Replace("\"", "").Replace(":", "").Trim();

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
