using System.Text;

namespace VYRClient;

/// <summary>Splits Korean text into letters, so that a search finds half-typed words. Main thread only.</summary>
public static class ConsonantsVowels
{
    const char FirstSyllable = '가', LastSyllable = '힣';
    const int SyllablesPerInitial = 588, SyllablesPerVowel = 28;

    /// <summary>Initial consonants of Korean syllables, in Unicode's order.</summary>
    static readonly string ChoSung = "ㄱㄲㄴㄷㄸㄹㅁㅂㅃㅅㅆㅇㅈㅉㅊㅋㅌㅍㅎ";
    /// <summary>Vowels of Korean syllables, in Unicode's order.</summary>
    static readonly string JungSung = "ㅏㅐㅑㅒㅓㅔㅕㅖㅗㅘㅙㅚㅛㅜㅝㅞㅟㅠㅡㅢㅣ";
    /// <summary>Final consonants of Korean syllables, in Unicode's order. Index 0 stands for no final consonant.</summary>
    static readonly string JongSung = "\0ㄱㄲㄳㄴㄵㄶㄷㄹㄺㄻㄼㄽㄾㄿㅀㅁㅂㅄㅅㅆㅇㅈㅊㅋㅌㅍㅎ";

    /// <summary>Compound consonants, each with the two letters that are typed for it.</summary>
    static readonly Dictionary<char, (char First, char Second)> CompatibilityJaum = new()
    {
        ['ㄳ'] = ('ㄱ', 'ㅅ'),
        ['ㄵ'] = ('ㄴ', 'ㅈ'),
        ['ㄶ'] = ('ㄴ', 'ㅎ'),
        ['ㄺ'] = ('ㄹ', 'ㄱ'),
        ['ㄻ'] = ('ㄹ', 'ㅁ'),
        ['ㄼ'] = ('ㄹ', 'ㅂ'),
        ['ㄽ'] = ('ㄹ', 'ㅅ'),
        ['ㄾ'] = ('ㄹ', 'ㅌ'),
        ['ㄿ'] = ('ㄹ', 'ㅍ'),
        ['ㅀ'] = ('ㄹ', 'ㅎ'),
        ['ㅄ'] = ('ㅂ', 'ㅅ'),
    };

    static readonly StringBuilder stringBuilder = new(30);

    /// <summary>Returns the text with syllables reduced to initial consonants: ㅎㄱ for 한국.</summary>
    public static string GetConsonants(string str)
    {
        stringBuilder.Clear();
        foreach (var c in str)
            AppendSplit(IsSyllable(c) ? Initial(c) : c);
        return stringBuilder.ToString();
    }

    /// <summary>Returns all letters of a part of the text: ㄷㅏㄹㄱ for 닭.</summary>
    public static string GetConsonantsVowels(string str, int startIndex, int endIndex)
    {
        stringBuilder.Clear();
        for (var i = startIndex; i < endIndex && i < str.Length; i++)
        {
            var c = str[i];
            if (!IsSyllable(c))
            {
                stringBuilder.Append(c);
                continue;
            }
            var syllable = c - FirstSyllable;
            stringBuilder.Append(Initial(c)).Append(JungSung[syllable % SyllablesPerInitial / SyllablesPerVowel]);
            var final = syllable % SyllablesPerVowel;
            if (final != 0)
                AppendSplit(JongSung[final]);
        }
        return stringBuilder.ToString();
    }

    /// <summary>Splits a compound consonant into its two letters. False for any other letter.</summary>
    public static bool GetCompatibilityConsonants(char ch, ref char first, ref char seconds)
    {
        if (!CompatibilityJaum.TryGetValue(ch, out var parts))
        {
            first = ch;
            seconds = ch;
            return false;
        }
        first = parts.First;
        seconds = parts.Second;
        return true;
    }

    [PublicAPI]
    public static WordType GetWordsType(string? words)
    {
        if (string.IsNullOrEmpty(words))
            return WordType.None;
        // Skips a number such as "+7" before the letters.
        var first = 0;
        while (first < words.Length - 1 && (words[first] == '+' || char.IsAsciiDigit(words[first])))
            first++;
        // A text that begins with a bare consonant is a search by initial consonants.
        if (IsConsonant(words[first]))
            return WordType.ConsonantsOnly;
        return words.Skip(1).Any(IsConsonant) ? WordType.Combined : WordType.LetterOnly;
    }

    static bool IsSyllable(char c) => c is >= FirstSyllable and <= LastSyllable;

    static char Initial(char syllable) => ChoSung[(syllable - FirstSyllable) / SyllablesPerInitial];

    static bool IsConsonant(char c) => ChoSung.Contains(c) || CompatibilityJaum.ContainsKey(c);

    static void AppendSplit(char c)
    {
        char first = c, second = c;
        if (GetCompatibilityConsonants(c, ref first, ref second))
            stringBuilder.Append(first).Append(second);
        else
            stringBuilder.Append(c);
    }
}
