using System.Text.RegularExpressions;

namespace VYRClient;

/// <summary>Cuts a text into lines of a width, inside words too, and carries colours and links over each cut.</summary>
public static partial class ChatLineSplitter
{
    const string SymbolStartURL = "[url=", SymbolBeginU = "[u]";

    /// <param name="head">The start of the text that takes room in the first line but is left out of it.</param>
    public static List<string> Split(string text, string head, Func<char, float> advanceOf, float width)
    {
        List<string> lines = [], open = [];
        var skip = head.Length;
        while (FindCut(text, skip, open, advanceOf, width) is var cut && cut < text.Length && text.AsSpan(cut) is not ".")
        {
            var closers = open.Select(tag => tag == SymbolBeginU ? "" : tag.StartsWith(SymbolStartURL, StringComparison.Ordinal) ? "[/url]" : "[-]");
            lines.Add(text[skip..cut] + string.Concat(closers.Reverse()));
            (text, skip) = (string.Concat(open) + text[cut..], 0);
        }
        lines.Add(text[skip..]);
        return lines;
    }

    [GeneratedRegex(@"\G\[(?:[0-9a-fA-F]{6}|-|/?u|/url|url=[^\]]*)\]")]
    private static partial Regex Tag();

    static int FindCut(string text, int skip, List<string> open, Func<char, float> advanceOf, float width)
    {
        open.Clear();
        var used = 0f;
        var inBrackets = false;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '[' && Tag().Match(text, i) is { Success: true } tag)
            {
                Track(open, tag.Value);
                i += tag.Length - 1;
                continue;
            }

            // What stands in brackets stays together, but not what a player typed there: that could be a whole message.
            if (text[i] == '[')
                inBrackets = i + 1 < text.Length && text[i + 1] != TextParser.ZeroWidthSpace;
            var isFirst = used == 0;
            used += text[i] == TextParser.ZeroWidthSpace ? 0 : advanceOf(text[i]);
            if (used > width && i >= skip && !isFirst && !inBrackets && text[i] != TextParser.ZeroWidthSpace && !char.IsLowSurrogate(text[i]))
                return i;
            inBrackets &= text[i] != ']';
        }
        return text.Length;
    }

    static void Track(List<string> open, string tag)
    {
        if (tag is not ("[-]" or "[/u]" or "[/url]"))
        {
            open.Add(tag);
            return;
        }
        var at = open.FindLastIndex(opener => tag == (opener == SymbolBeginU ? "[/u]" : opener.StartsWith(SymbolStartURL, StringComparison.Ordinal) ? "[/url]" : "[-]"));
        if (at >= 0)
            open.RemoveAt(at);
    }
}
