/*
 * Checks the filter for chat texts and names, and the word search on its own. The constructor
 * points the static DataManager.Loader to three small word lists before the filter reads them, and
 * Dispose clears it.
 */
using VYRShareLib;

namespace VYRShareLibTests.Tables;

[Collection(nameof(DataManager))]
public sealed class InsultsFilterTests : IDisposable
{
    readonly LoaderInsultsFilter filter = new();

    public InsultsFilterTests()
    {
        DataManager.Loader = new SourceTexts
        {
            ["InsultsNameFilter.csv"] = "bad\r\n",
            ["InsultsChatFilter.csv"] = "bad\r\nBAD\r\nass\r\nab\r\nabc\r\ntwo words",
            ["InsultsChatWhiteFilter.csv"] = "badge\r\nclass",
        };
        filter.Read("");
    }

    public void Dispose() => DataManager.Loader = null;

    [Theory]
    [InlineData("Nice Badge, BAD boy", "Nice Badge, *** boy")]
    [InlineData("b a d", "* * *")]
    [InlineData("Badminton", "***minton")]
    [InlineData("first class, classic ass", "first class, classic ***")]
    [InlineData("abcx", "***x")]
    [InlineData("hi😀!", "hi  !")]
    [InlineData("b😀ad", "*  **")]
    [InlineData("b.a.d\u00A0ok", "b.a.d ok")]
    [InlineData("`{0}` class `{1}` Bad `{-}`", "`{0}` class `{1}` *** `{-}`")]
    [InlineData("two words", "two words")]
    [InlineData("İstanbul \0 ǅ", "İstanbul \0 ǆ")]
    [InlineData("", "")]
    public void Forbidden_words_are_replaced_by_asterisks_of_the_same_length(string sentence, string expected) =>
        Assert.Equal(expected, filter.ChatInsultsFilter(sentence));

    [Theory]
    [InlineData("b a d", true)]
    [InlineData("classic badge", false)]
    [InlineData("b😀ad", false)]
    [InlineData("`{-}` {0", false)]
    public void HasChatInsults_ignores_spaces(string text, bool expected) => Assert.Equal(expected, filter.HasChatInsults(text));

    [Theory]
    [InlineData("", false)]
    [InlineData("a", false)]
    [InlineData("ab", true)]
    [InlineData("가", true)]
    [InlineData("abcdefghijkl", true)]
    [InlineData("abcdefghijklm", false)]
    [InlineData("가나다라마바사아", true)]
    [InlineData("가나다라마바사아자", false)]
    [InlineData("abc가나다라마바", true)]
    [InlineData("abcd가나다라마바", false)]
    public void A_Korean_syllable_counts_more_than_a_Latin_letter_in_a_name(string name, bool expected) => Assert.Equal(expected, filter.CheckNameLength(name));

    [Fact]
    public void Names_need_standard_Korean_syllables_and_no_forbidden_word()
    {
        Assert.True(filter.HasNameInsults("B a D"));
        Assert.False(filter.HasNameInsults("bold"));
        Assert.Equal([true, true, false, false, false], "\uAC00\uD79D\uD7A3\uB620A".Select(filter.IsKSC5601ByChar));
        Assert.True(filter.CheckFont(""));
    }

    [Fact]
    public void Overlapping_forbidden_words_are_all_found()
    {
        var words = new AhoCorasick.Trie();
        foreach (var word in new[] { "he", "she", "his", "hers" })
            words.Add(word);
        words.Build();
        // Matches come in order of their end, and the longer one first: "she" and "he" both end at
        // the fourth letter.
        Assert.Equal(["she", "he", "hers"], words.Find("ushers"));
    }
}
