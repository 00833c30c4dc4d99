namespace Engine;

/// <summary>
/// Settles the word forms that a text with places leaves open, because they depend on what fills them: Korean particles
/// follow the sound before them ("{0}을(를)", "{0}(으)로"), English plurals the number ("{0} gem(s)").
/// </summary>
static class WordForms
{
    enum Ending { Vowel, L, Consonant }

    /// <summary>The same text when nothing is open.</summary>
    public static string Settle(string text)
    {
        var open = 0;
        while ((open = text.IndexOf('(', open)) >= 0 && open + 2 < text.Length)
        {
            var before = open == 0 ? ' ' : text[open - 1];
            var inside = text[open + 1];
            var (start, form) = text[open + 2] != ')' ? (-1, default) : (before, inside) switch
            {
                ('을', '를') or ('이', '가') or ('은', '는') or ('과', '와') => (open - 1, EndingBefore(text, open - 1) == Ending.Vowel ? inside : before),
                (_, '이') => (open, EndingBefore(text, open) == Ending.Vowel ? default : inside),
                (_, '으') => (open, EndingBefore(text, open) == Ending.Consonant ? inside : default),
                (_, 's') when char.IsAsciiLetter(before) => (open, IsOneBefore(text, open) ? default : inside),
                _ => (-1, default(char)),
            };
            if (start >= 0)
                text = string.Concat(text.AsSpan(0, start), form == default ? "" : [form], text.AsSpan(open + 3));
            open = start >= 0 ? start : open + 1;
        }
        return text;
    }

    /// <summary>How the word before a place ends when it is spoken: 3 is 삼, 7 is 칠.</summary>
    static Ending EndingBefore(string text, int at)
    {
        const char firstSyllable = '가', lastSyllable = '힣';
        const int finals = 28, finalL = 8;
        var last = LastSpokenBefore(text, at);
        return last < 0 ? Ending.Vowel : text[last] switch
        {
            >= firstSyllable and <= lastSyllable and var syllable => ((syllable - firstSyllable) % finals) switch { 0 => Ending.Vowel, finalL => Ending.L, _ => Ending.Consonant },
            '1' or '7' or '8' or 'l' or 'L' => Ending.L,
            '0' or '3' or '6' or 'm' or 'M' or 'n' or 'N' => Ending.Consonant,
            _ => Ending.Vowel,
        };
    }

    static bool IsOneBefore(string text, int at)
    {
        var last = LastSpokenBefore(text, at);
        while (last >= 0 && !char.IsDigit(text[last]))
            last = LastSpokenBefore(text, last);
        return last >= 0 && text[last] == '1' && (last == 0 || !(char.IsDigit(text[last - 1]) || text[last - 1] is ',' or '.'));
    }

    /// <summary>The last letter or digit, past marks, brackets and quotes; -1 for none.</summary>
    static int LastSpokenBefore(string text, int at)
    {
        for (var i = at - 1; i >= 0; i--)
        {
            if (text[i] == ']' && text.LastIndexOf('[', i) is >= 0 and var mark && Markup.Read(text, mark).Length == i - mark + 1)
                i = mark;
            else if (char.IsLetterOrDigit(text[i]))
                return i;
        }
        return -1;
    }
}
