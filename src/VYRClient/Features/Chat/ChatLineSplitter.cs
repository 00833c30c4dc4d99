using System.Text.RegularExpressions;

namespace VYRClient;

/// <summary>Splits a text into lines of a given width. Colours and links continue in the next line.</summary>
public static partial class ChatLineSplitter
{
    public const string SymbolStartURL = "[url=";

    /// <summary>Maximum length, more than players can type. Longer texts are cut, because they are slow to split.</summary>
    const int MaxLength = 4000;
    const string SymbolBeginU = "[u]", RegexPatternUiColorString = @"\[[0-9a-fA-F]{6}\]", except_comma = ".";

    /// <summary>Whether the remaining text is a single full stop, which gets no line of its own.</summary>
    static bool IsExceptString(ReadOnlySpan<char> rest) => rest is except_comma;

    /// <param name="text">the text to split, which begins with <paramref name="head"/></param>
    /// <param name="head">start of the first line, which takes space there but is not returned</param>
    public static List<string> SplitString(string text, string head, Func<char, float> advanceOf, float width)
    {
        if (text.Length > MaxLength + head.Length)
            text = text[..(MaxLength + head.Length)];
        List<string> lines = [];
        List<string> startSymbolList = [];
        var skip = head.Length;
        while (true)
        {
            // Finds the end of this line. FindCut also fills startSymbolList with the tags that are open there.
            var cut = FindCut(text, skip, startSymbolList, advanceOf, width);
            // Checks whether only a full stop remains, which gets no line of its own.
            var isRestFullStop = IsExceptString(text.AsSpan(cut));
            if (cut == text.Length || isRestFullStop)
                break;
            // Closes the open tags at the end of this line. Underlines can stay open, because a second [u] changes nothing.
            var closers = startSymbolList.Where(tag => tag != SymbolBeginU).Select(CloserOf);
            lines.Add(text[skip..cut] + string.Concat(closers.Reverse()));
            // Repeats the open tags at the start of the next line.
            text = string.Concat(startSymbolList) + text[cut..];
            skip = 0;
        }
        lines.Add(text[skip..]);
        return lines;
    }

    [GeneratedRegex(@"\G(?:" + RegexPatternUiColorString + @"|\[(?:-|/?u|/url|url=[^\]]*)\])")]
    private static partial Regex Tag();

    /// <summary>Returns the end of the first line, and fills <paramref name="startSymbolList"/> with the tags that are open there.</summary>
    /// <param name="skip">lowest index at which the text may be cut</param>
    static int FindCut(string text, int skip, List<string> startSymbolList, Func<char, float> advanceOf, float width)
    {
        startSymbolList.Clear();
        var used = 0f;
        var inBrackets = false;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '[' && Tag().Match(text, i) is { Success: true } tag)
            {
                if (IsValidStartSymbol(tag.Value))
                    startSymbolList.Add(tag.Value);
                else
                    RemoveFirstFromBack(startSymbolList, tag.Value); // removes the tag that this one closes
                i += tag.Length - 1;
                continue;
            }

            // Keeps text in brackets on one line, unless ZeroWidthSpace marks the brackets as typed by a player.
            if (text[i] == '[')
                inBrackets = i + 1 < text.Length && text[i + 1] != TextParser.ZeroWidthSpace;
            var isFirst = used == 0;
            used += text[i] == TextParser.ZeroWidthSpace ? 0 : advanceOf(text[i]);
            var mayCut = i >= skip && !isFirst && !inBrackets && text[i] != TextParser.ZeroWidthSpace && !char.IsLowSurrogate(text[i]);
            if (used > width && mayCut)
                return i;
            inBrackets &= text[i] != ']';
        }
        return text.Length;
    }

    static string CloserOf(string opener)
    {
        if (opener == SymbolBeginU)
            return "[/u]";
        return opener.StartsWith(SymbolStartURL, StringComparison.Ordinal) ? "[/url]" : "[-]";
    }

    static bool IsValidStartSymbol(string tag) => tag is not ("[-]" or "[/u]" or "[/url]");

    /// <summary>Removes the last open tag that <paramref name="closer"/> closes.</summary>
    static void RemoveFirstFromBack(List<string> startSymbolList, string closer)
    {
        var index = startSymbolList.FindLastIndex(opener => CloserOf(opener) == closer);
        if (index >= 0)
            startSymbolList.RemoveAt(index);
    }
}
