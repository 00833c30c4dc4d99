using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using AhoCorasick;

namespace VYRShareLib;

/// <summary>Holds the words that names and chat messages must not contain, and the characters that names may contain. Any thread may use it.</summary>
public partial class LoaderInsultsFilter : BaseLoader
{
    /// <summary>Replaces each character of an allowed word during the search for forbidden ones.</summary>
    const char Allowed = '\0';

    readonly ThreadLocal<StringBuilder> sbThread = new(() => new StringBuilder());
    readonly HashSet<char> dicKsc = [];

    Trie nameFilter = new();
    Trie chatFilter = new();
    Trie whiteFilter = new();

    public override void Read(string dataFilePath)
    {
        InitDictionary();
        nameFilter = ReadWords(dataFilePath + "/GameData/InsultsNameFilter.csv");
        chatFilter = ReadWords(dataFilePath + "/GameData/InsultsChatFilter.csv");
        whiteFilter = ReadWords(dataFilePath + "/GameData/InsultsChatWhiteFilter.csv");
    }

    /// <summary>Reads a word list. Each line is one word, commas included, and ends with CR LF.</summary>
    Trie ReadWords(string path)
    {
        var words = new Trie();
        if (ReadDataFromFile(path) is not { Length: > 0 } text)
            return words;
        foreach (var word in text.Split("\r\n", StringSplitOptions.RemoveEmptyEntries))
            words.Add(ToLower(word));
        words.Build();
        return words;
    }

    public void InitDictionary() => dicKsc.UnionWith(KoreanSyllables.All);

    /// <summary>Returns the thread's own builder, cleared.</summary>
    public StringBuilder GetStringBuilder() => sbThread.Value!.Clear();

    /// <summary>Whether a name has a valid length: at most 12 ASCII letters and digits or 8 other characters, or a mixture. A single letter is too short.</summary>
    public bool CheckNameLength(string name)
    {
        // A name has room for 24 units: 2 for each ASCII letter or digit, 3 for each other character.
        var units = 0;
        foreach (var c in name)
            units += char.IsAsciiLetterOrDigit(c) ? 2 : 3;
        return units is >= 3 and <= 24;
    }

    [PublicAPI] public bool CheckFont(string text) => CheckKSC5601(text);
    [PublicAPI] public bool CheckKSC5601(string text) => text.All(IsKSC5601ByChar);
    public bool CheckFontByChar(char character) => IsKSC5601ByChar(character);

    /// <summary>Whether names may contain the character: a Korean syllable of KS X 1001.</summary>
    public bool IsKSC5601ByChar(char character) => character is >= '\uAC00' and <= '\uD7A3' && dicKsc.Contains(character);

    public bool HasNameInsults(string name) => nameFilter.Find(ToLower(name.Replace(" ", "", StringComparison.Ordinal))).Any();

    public bool HasChatInsults(string text)
    {
        var builder = GetStringBuilder().Append(AllowPhrases(ToLower(text))).Replace(" ", "");
        Cover(builder, whiteFilter, Allowed);
        return chatFilter.Find(builder.ToString()).Any();
    }

    /// <summary>Replaces each letter of a forbidden word by an asterisk, also if there are spaces between the letters.</summary>
    public string ChatInsultsFilter(string sentence)
    {
        if (string.IsNullOrEmpty(sentence))
            return sentence;
        // Allowed phrases are covered before the gaps are removed, allowed words after that. Covering keeps the length, so the positions still match.
        var builder = GetStringBuilder();
        foreach (var c in AllowPhrases(ToLower(sentence)))
        {
            if (!IsGap(c))
                builder.Append(c);
        }
        Cover(builder, whiteFilter, Allowed);
        Cover(builder, chatFilter, '*');

        return string.Create(sentence.Length, (sentence, masked: builder.ToString()), static (result, texts) =>
        {
            var next = 0;
            for (var i = 0; i < result.Length; i++)
            {
                var original = texts.sentence[i];
                if (IsGap(original))
                {
                    result[i] = ' ';
                    continue;
                }
                // Restores a letter that Allowed replaced. The masked text is in lower case.
                var c = texts.masked[next] == Allowed ? char.ToLowerInvariant(original) : texts.masked[next];
                result[i] = char.GetUnicodeCategory(original) == UnicodeCategory.UppercaseLetter ? char.ToUpperInvariant(c) : c;
                next++;
            }
        });
    }

    /// <summary>
    /// Replaces the letters beside the space of each allowed phrase by <see cref="Allowed"/>. Must run before the spaces are removed,
    /// because "is hit" then equals "i shit".
    /// </summary>
    string AllowPhrases(string text)
    {
        // Keeps the other letters, because they can belong to the next phrase ("his hits hit") or to a forbidden word ("whores hit").
        foreach (var phrase in whiteFilter.Find(text).Where(static word => word.Contains(' ')).Distinct().ToList())
            text = text.Replace(phrase, LettersBesideSpace().Replace(phrase, $"{Allowed} {Allowed}"), StringComparison.Ordinal);
        return text;
    }

    [GeneratedRegex("[^ ] [^ ]")]
    private static partial Regex LettersBesideSpace();

    /// <summary>Replaces every character of the found words by <paramref name="cover"/>, longer words first.</summary>
    static void Cover(StringBuilder builder, Trie words, char cover)
    {
        foreach (var word in words.Find(builder.ToString()).Distinct().OrderByDescending(word => word.Length).ToList())
            builder.Replace(word, new string(cover, word.Length));
    }

    /// <summary>Whether the search skips the character: a space or half of an emoji. The filtered text has a space in its place.</summary>
    static bool IsGap(char c) => char.GetUnicodeCategory(c) is UnicodeCategory.SpaceSeparator or UnicodeCategory.Surrogate;

    /// <summary>Converts each character on its own, so that the length stays the same.</summary>
    static string ToLower(string text) => string.Create(text.Length, text, static (result, source) =>
    {
        for (var i = 0; i < result.Length; i++)
            result[i] = char.ToLowerInvariant(source[i]);
    });
}
