/*
 * Checks the name search of Autocomplate in two ways: a few Korean and English names against
 * listed answers, and random words against a plain substring search. SearchWords fills a list
 * given by the caller and returns whether it found something.
 */
using VYRClient;

namespace ClientTests;

public sealed class AutocomplateTests
{
    static readonly Autocomplate Tree = new([.. new[] { "회복 물약", "회복의 반지", "[Old] Iron Sword", "Iron Shield", "Iron" }.Select(name => new AutocomplateObject { name = name })]);

    [Theory]
    [InlineData("ㅎ", "회복 물약|회복의 반지")]
    [InlineData("횝", "회복 물약|회복의 반지")]
    [InlineData("ㅁㅇ", "회복 물약")]
    [InlineData("복 물", "회복 물약")]
    [InlineData("iron s", "Iron Shield|[Old] Iron Sword")]
    [InlineData("Iron", "Iron|Iron Shield|[Old] Iron Sword")]
    [InlineData("[Old]", "[Old] Iron Sword")]
    [InlineData("Swords", "")]
    [InlineData("?", "")]
    public void Autocomplete_finds_a_name_by_any_part_of_it(string word, string expected)
    {
        // A name may come back more than once and in no agreed order, so both sides are sorted and
        // repeats dropped. An empty expected string splits into no names and asks for false.
        var names = new List<string>();
        Assert.Equal(expected.Length > 0, Tree.SearchWords(word, names, 99));
        Assert.Equal(expected.Split('|', StringSplitOptions.RemoveEmptyEntries).Order(), names.Distinct().Order());
    }

    [Fact]
    public void The_autocomplete_tree_finds_the_same_names_as_a_plain_search()
    {
        var random = new Random(3);
        // Next leaves out its upper bound: Word(9) has 1 to 8 letters, Word(7) 1 to 6. Three
        // letters make overlaps frequent.
        string Word(int longest) => new(random.GetItems<char>("abc", random.Next(1, longest)));
        var entries = Enumerable.Range(0, 40).Select(_ => new AutocomplateObject { name = Word(9) }).ToList();
        var tree = new Autocomplate(entries);
        var found = new List<AutocomplateObject>();
        for (var i = 0; i < 500; i++)
        {
            var word = Word(7);
            // The list is reused without clearing, so hits left over from an earlier word would
            // break the comparison.
            tree.SearchWords(word, found, int.MaxValue);
            Assert.True(found.ToHashSet().SetEquals(entries.Where(entry => entry.name.Contains(word, StringComparison.Ordinal))), word);
        }
        tree.Init();
        Assert.False(tree.SearchWords("a", found, 1));
    }
}
