namespace Engine;

/// <summary>
/// Chooses the word forms that a text leaves open because they depend on its placeholders: Korean particles follow the sound
/// before them ("{0}을(를)", "{0}(으)로"), English plurals the number ("{0} gem(s)").
/// </summary>
static class WordForms
{
    enum Ending { Vowel, L, Consonant }

    /// <summary>Stands for a form that is left out.</summary>
    const char NoLetter = '\0';

    /// <summary>Replaces open forms such as "을(를)" and "(s)". Returns the same string if there are none.</summary>
    public static string Settle(string text)
    {
        var open = text.IndexOf('(');
        while (open >= 0 && open + 2 < text.Length)
        {
            // Replaces the text from start to the closing bracket by the letter form, or removes it if form is NoLetter. A start of -1 means an ordinary bracket.
            var (start, form) = ChooseForm(text, open);
            var isForm = start >= 0;
            if (isForm)
                text = string.Concat(text.AsSpan(0, start), form == NoLetter ? "" : [form], text.AsSpan(open + 3));
            open = text.IndexOf('(', isForm ? start : open + 1);
        }
        return text;
    }

    /// <summary>
    /// Chooses the letter that replaces an open form, or <see cref="NoLetter"/>. "을(를)" starts a letter before its bracket, "(으)" and "(s)"
    /// at it. The start is -1 if the bracket opens no form.
    /// </summary>
    /// <param name="open">index of the bracket, which at least two letters follow</param>
    static (int Start, char Form) ChooseForm(string text, int open)
    {
        if (text[open + 2] != ')')
            return (-1, NoLetter);
        var before = open == 0 ? ' ' : text[open - 1];
        var inside = text[open + 1];
        return (before, inside) switch
        {
            ('을', '를') or ('이', '가') or ('은', '는') or ('과', '와') => (open - 1, EndingBefore(text, open - 1) == Ending.Vowel ? inside : before),
            (_, '이') => (open, EndingBefore(text, open) == Ending.Vowel ? NoLetter : inside),
            (_, '으') => (open, EndingBefore(text, open) == Ending.Consonant ? inside : NoLetter),
            (_, 's') when char.IsAsciiLetter(before) => (open, IsOneBefore(text, open) ? NoLetter : inside),
            _ => (-1, NoLetter),
        };
    }

    /// <summary>The last sound of the word before an index, with digits as they are spoken: 3 is 삼, 7 is 칠.</summary>
    static Ending EndingBefore(string text, int at)
    {
        const char firstSyllable = '가', lastSyllable = '힣';
        const int finals = 28, finalL = 8;
        var last = LastSpokenBefore(text, at);
        if (last < 0)
            return Ending.Vowel;
        var letter = text[last];
        if (letter is >= firstSyllable and <= lastSyllable)
            return ((letter - firstSyllable) % finals) switch { 0 => Ending.Vowel, finalL => Ending.L, _ => Ending.Consonant };
        return letter switch
        {
            '1' or '7' or '8' or 'l' or 'L' => Ending.L,
            '0' or '3' or '6' or 'm' or 'M' or 'n' or 'N' => Ending.Consonant,
            _ => Ending.Vowel,
        };
    }

    /// <summary>Whether the last number before an index is 1, so that the noun after it is singular.</summary>
    static bool IsOneBefore(string text, int at)
    {
        var last = LastSpokenBefore(text, at);
        while (last >= 0 && !char.IsDigit(text[last]))
            last = LastSpokenBefore(text, last);
        if (last < 0 || text[last] != '1')
            return false;
        var endsLongerNumber = last > 0 && (char.IsDigit(text[last - 1]) || text[last - 1] is ',' or '.');
        return !endsLongerNumber;
    }

    /// <summary>The index of the last letter or digit before <paramref name="at"/>, past mark-up, brackets and quotes; -1 for none.</summary>
    static int LastSpokenBefore(string text, int at)
    {
        for (var i = at - 1; i >= 0; i--)
        {
            var bracket = text[i] == ']' ? text.LastIndexOf('[', i) : -1;
            if (bracket >= 0 && Markup.Read(text, bracket).Length == i - bracket + 1)
                i = bracket;
            else if (char.IsLetterOrDigit(text[i]))
                return i;
        }
        return -1;
    }
}
