/*
 * Checks how Korean text is split for searching, into the first consonants of its syllables or
 * into all letters, and how a search text is classified by what it contains.
 */
using VYRClient;

namespace ClientTests;

public class ConsonantsVowelsTests
{
    /// <summary>
    /// A double final consonant is split, as in 닭, while a double first consonant (ㄲ) and a
    /// compound vowel (ㅙ) stay whole. Other characters are copied.
    /// </summary>
    [Theory]
    [InlineData("한국", "ㅎㄱ", "ㅎㅏㄴㄱㅜㄱ")]
    [InlineData("닭", "ㄷ", "ㄷㅏㄹㄱ")]
    [InlineData("까왜", "ㄲㅇ", "ㄲㅏㅇㅙ")]
    [InlineData("ㄳ", "ㄱㅅ", "ㄳ")]
    [InlineData("힣 a1", "ㅎ a1", "ㅎㅣㅎ a1")]
    [InlineData("", "", "")]
    public void Korean_text_is_split_into_consonants_and_vowels(string text, string initials, string letters)
    {
        Assert.Equal(initials, ConsonantsVowels.GetConsonants(text));
        Assert.Equal(letters, ConsonantsVowels.GetConsonantsVowels(text, 0, 100));
        // Starting at the end of the text gives an empty result, not an exception.
        Assert.Equal("", ConsonantsVowels.GetConsonantsVowels(text, text.Length, 100));
    }

    /// <summary>
    /// Digits do not decide if consonants are present: "12ㄱ" is ConsonantsOnly, but "12" alone is
    /// LetterOnly.
    /// </summary>
    [Theory]
    [InlineData("ㄱㄴ", WordType.ConsonantsOnly)]
    [InlineData("12ㄱ", WordType.ConsonantsOnly)]
    [InlineData("가ㄴ", WordType.Combined)]
    [InlineData("가나", WordType.LetterOnly)]
    [InlineData("12", WordType.LetterOnly)]
    [InlineData("", WordType.None)]
    public void Search_texts_are_classified_as_consonants_or_whole_syllables(string text, WordType type) => Assert.Equal(type, ConsonantsVowels.GetWordsType(text));
}
