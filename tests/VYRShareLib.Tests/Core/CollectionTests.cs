/*
 * Pins down how the keyed collections treat duplicate and missing keys, how lists are cut into
 * pages, and how the bit helpers read a mask. The two collection types differ on purpose in these
 * tests: MultiKeyDictionary lets the last value win, while Map2D keeps the first. Each test builds
 * its own data, but the assertions on the map depend on their order, as its calls change it.
 */
using VYRShareLib;

namespace VYRShareLibTests;

public class CollectionTests
{
    [Fact]
    public void MultiKeyDictionary_overwrites_values_and_throws_for_a_missing_second_key()
    {
        // The initializer calls Add for each entry, so the second (1, "a") replaces 10 with 11.
        var two = new MultiKeyDictionary<int, string, int> { { 1, "a", 10 }, { 1, "a", 11 }, { 2, "b", 20 } };
        two[3] = [];
        Assert.Equal([11, 20], two.Values);
        Assert.True(two.ContainsKey(1, "a"));
        Assert.False(two.ContainsKey(3, "a"));
        Assert.Throws<ArgumentOutOfRangeException>(() => two[3, "a"]);

        var three = new MultiKeyDictionary<int, int, int, string> { { 1, 2, 3, "x" } };
        Assert.Equal("x", three[1, 2, 3]);
        // A missing first key gives the default value, here null; only a missing later key under
        // an existing first key throws.
        Assert.Null(three[9, 2, 3]);
        Assert.Throws<ArgumentOutOfRangeException>(() => three[1, 9, 3]);
    }

    [Fact]
    public void Map2D_ignores_a_second_value_and_keeps_keys_without_values()
    {
        var map = new Map2D<int, int, string>();
        map.Add(1, 2, "first");
        map.Add(1, 2, "second");
        Assert.Equal("first", map.GetValue(1, 2));
        Assert.Null(map.GetValue(1, 3));
        Assert.True(map.RemoveBySubKey(1, 2));
        Assert.False(map.RemoveBySubKey(1, 2));
        Assert.True(map.ContainsKey(1));
        // Reading the absent key 7 also creates an empty entry for it, which is why 7 appears in
        // Keys next and can then be removed.
        Assert.Empty(map[7]);
        Assert.Equal([1, 7], map.Keys);
        Assert.True(map.RemoveByKey(7));
    }

    [Theory]
    [InlineData(10, 4, 3, 2)]
    [InlineData(8, 4, 2, 0)]
    [InlineData(3, 4, 1, 3)]
    [InlineData(0, 4, 1, 0)]
    public void Lists_are_split_into_pages(int rows, int pageSize, int pages, int remaining)
    {
        var list = Enumerable.Range(0, rows).ToList();
        ListUtil.ToListOfPage(list, out var totalPages, out var remainingRows, pageSize);
        Assert.Equal((pages, remaining), (totalPages, remainingRows));
        // Joining the pages must give back the whole list, so no row may be lost or repeated.
        // Pages count from 1, and page 0 adds nothing. Ten rows in pages of 4 give 4 + 4 + 2.
        Assert.Equal(list,
            Enumerable.Range(0, pages + 1).SelectMany(page => page == 0 ? [] : ListUtil.ToPageOfList(list, ListUtil.ToPageOfIndex(page, pageSize), pageSize)));
        Assert.Equal(0, ListUtil.ToPageOfIndex(0, pageSize));
    }

    /// <summary>
    /// The count stops at the first clear bit: 5 is binary 101, so it gives 1, while 7 gives 3.
    /// Both lead to 15 as the next mask.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(7, 3, 15)]
    [InlineData(5, 1, 15)]
    [InlineData(-1, 32, -1)]
    public void GetFlagCount_and_NextFlag_handle_runs_of_low_bits(int mask, int count, int next)
    {
        Assert.Equal(count, BitFlagUtil.GetFlagCount(mask));
        Assert.Equal(next, BitFlagUtil.NextFlag(mask));
        Assert.True(BitFlagUtil.GetFlag(BitFlagUtil.SetFlag(mask, 33), 1));
    }
}
