namespace Engine;

enum MarkupKind { None, Color, ColorBack, Bold, Italic, Underline, Strike, Link }

/// <summary>One mark in a text: "[RRGGBB]", "[RRGGBBAA]", "[-]", which ends a colour, "[b] [i] [u] [s]", "[url=X]", and closers such as "[/b]".</summary>
readonly record struct Mark(MarkupKind Kind, int Length, bool IsCloser, Color Color = default)
{
    public static readonly Mark None = new();
}

public static class Markup
{
    /// <summary>Reads the mark that starts at an index; <see cref="MarkupKind.None"/> if there is none. Other text in brackets is plain text: "[Lv.3]", "[+7]".</summary>
    internal static Mark Read(ReadOnlySpan<char> text, int at)
    {
        if (text[at] != '[')
            return Mark.None;
        text = text[at..];
        var end = text.IndexOf(']');
        if (end < 2)
            return Mark.None;
        var inner = text[1..end];
        var length = end + 1;
        if (inner is "-")
            return new Mark(MarkupKind.ColorBack, length, IsCloser: true);
        if (inner.StartsWith("url=", StringComparison.Ordinal))
            return new Mark(MarkupKind.Link, length, IsCloser: false);
        var isCloser = inner[0] == '/';
        switch (isCloser ? inner[1..] : inner)
        {
            case "b": return new Mark(MarkupKind.Bold, length, isCloser);
            case "i": return new Mark(MarkupKind.Italic, length, isCloser);
            case "u": return new Mark(MarkupKind.Underline, length, isCloser);
            case "s": return new Mark(MarkupKind.Strike, length, isCloser);
            case "url" when isCloser: return new Mark(MarkupKind.Link, length, isCloser);
        }
        if (inner.Length is 6 or 8 && inner[0] != '#' && Color.TryParse(inner, out var color))
            return new Mark(MarkupKind.Color, length, IsCloser: false, color);
        return Mark.None;
    }

    /// <summary>The text without its marks.</summary>
    public static string Strip(string text)
    {
        if (!text.Contains('['))
            return text;
        var plain = new System.Text.StringBuilder(text.Length);
        var i = 0;
        while (i < text.Length)
        {
            var mark = Read(text, i);
            if (mark.Kind != MarkupKind.None)
            {
                i += mark.Length;
                continue;
            }
            plain.Append(text[i]);
            i++;
        }
        return plain.ToString();
    }

    /// <summary>Makes all marks in a text plain text, for names and chat that players typed.</summary>
    public static string Escape(string text)
    {
        if (!text.Contains('['))
            return text;
        var safe = new System.Text.StringBuilder(text.Length + 8);
        for (var i = 0; i < text.Length; i++)
        {
            safe.Append(text[i]);
            // A zero-width space keeps the bracket from opening a mark.
            if (text[i] == '[' && Read(text, i).Kind != MarkupKind.None)
                safe.Append('\u200B');
        }
        return safe.ToString();
    }
}
