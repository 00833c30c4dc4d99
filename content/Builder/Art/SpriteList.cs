using System.Globalization;

namespace Builder.Art;

/// <summary>A sprite or icon of the sprite lists: its name and how to draw it.</summary>
/// <param name="Group">The atlas, or the folder of the icon.</param>
/// <param name="Words">The recipe's arguments without a key.</param>
/// <param name="Options">The recipe's arguments of the form "key=value".</param>
/// <param name="Place">File and line, for error messages.</param>
sealed record SpriteEntry(string Group, string Name, string Recipe, IReadOnlyList<string> Words, IReadOnlyDictionary<string, string> Options, string Place)
{
    public string Word(int index) => index < Words.Count ? Words[index] : throw Mistake($"\"{Recipe}\" needs more words");
    public string Option(string key, string otherwise) => Options.GetValueOrDefault(key, otherwise);
    public float Number(string key, float otherwise)
    {
        if (!Options.TryGetValue(key, out var text))
            return otherwise;
        return float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw Mistake($"\"{text}\" is no number");
    }

    public FormatException Mistake(string message) => new($"{Place}: {message}");
}

/// <summary>Reads the sprite lists. "[name]" starts an atlas, "[some/path]" a folder of icons.</summary>
static class SpriteList
{
    /// <summary>Placeholder in a name that stands for one sprite of each tier.</summary>
    const string Tiers = "{tier}";
    const int TierCount = 7;

    public static bool IsFolder(string group) => group.Contains('/');

    public static List<SpriteEntry> Read(string folder)
    {
        var names = new HashSet<string>();
        return [.. Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal).SelectMany(path => ReadFile(path, names))];
    }

    /// <summary>Reads lines that hold a name, a recipe and the recipe's arguments.</summary>
    static List<SpriteEntry> ReadFile(string path, HashSet<string> names)
    {
        var entries = new List<SpriteEntry>();
        var group = "icons";
        var line = 0;
        foreach (var row in File.ReadLines(path))
        {
            line++;
            var text = (row.StartsWith('#') ? "" : row.Split(" # ")[0]).Trim();
            if (text.Length == 0)
                continue;
            if (text.StartsWith('['))
            {
                group = text.Trim('[', ']');
                continue;
            }

            var place = $"{path}({line})";
            var words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length < 2)
                throw new FormatException($"{place}: a name needs a recipe");
            var hasTiers = words[0].Contains(Tiers);
            var count = hasTiers ? TierCount : 1;
            for (var tier = 1; tier <= count; tier++)
            {
                var name = words[0].Replace(Tiers, tier.ToString());
                if (!names.Add(IsFolder(group) ? $"{group}/{name}" : name))
                    throw new FormatException($"{place}: \"{name}\" is there twice");
                var options = words[2..].Where(word => word.Contains('=')).ToDictionary(word => word[..word.IndexOf('=')], word => word[(word.IndexOf('=') + 1)..]);
                if (hasTiers)
                    options.Add("tier", tier.ToString());
                entries.Add(new SpriteEntry(group, name, words[1], [.. words[2..].Where(word => !word.Contains('='))], options, place));
            }
        }
        return entries;
    }
}
