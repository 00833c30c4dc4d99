namespace Builder.Art;

/// <summary>A line of the sprite list: a name and how to draw it.</summary>
sealed record SpriteEntry(string Atlas, string Name, string Recipe, IReadOnlyList<string> Words, IReadOnlyDictionary<string, string> Options, string Place)
{
    public string Word(int index) => index < Words.Count ? Words[index] : throw Mistake($"\"{Recipe}\" needs more words");
    public string Option(string key, string otherwise) => Options.GetValueOrDefault(key, otherwise);
    public FormatException Mistake(string message) => new($"{Place}: {message}");
}

/// <summary>
/// The list of icons, content/sprites.txt: "[atlas]" starts an atlas; then a line each: name, recipe, what the recipe
/// wants to know ("word" or "key=value"). "#" starts a remark.
/// </summary>
static class SpriteList
{
    public static List<SpriteEntry> Read(string path)
    {
        var entries = new List<SpriteEntry>();
        var names = new HashSet<string>();
        string atlas = "icons";
        int line = 0;
        foreach (string row in File.ReadLines(path))
        {
            line++;
            string text = row.Split('#')[0].Trim();
            if (text.Length == 0) continue;
            if (text.StartsWith('['))
            {
                atlas = text.Trim('[', ']');
                continue;
            }

            string place = $"{path}({line})";
            string[] words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length < 2) throw new FormatException($"{place}: a name needs a recipe");
            if (!names.Add(words[0])) throw new FormatException($"{place}: \"{words[0]}\" is there twice");
            entries.Add(new SpriteEntry(atlas, words[0], words[1],
                [.. words[2..].Where(word => !word.Contains('='))],
                words[2..].Where(word => word.Contains('=')).ToDictionary(word => word[..word.IndexOf('=')], word => word[(word.IndexOf('=') + 1)..]),
                place));
        }
        return entries;
    }
}
