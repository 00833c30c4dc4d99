/*
 * Tests the weighted picks of VYRRandom and the two Shuffle methods with real random numbers.
 * Units turns plain weights into roulette entries, and each roll gets a fresh list. Since results
 * vary between runs, frequencies are checked against wide bounds, while rules such as never
 * picking weight 0 are checked exactly.
 */
using VYRShareLib;

namespace VYRShareLibTests;

public class RandomTests
{
    /// <summary>
    /// Range is the weight that stands for certainty, so 300,000 means a probability of 0.3.
    /// </summary>
    const int Range = 1_000_000, Rolls = 4000;

    static List<VYRRandom.RandomRouletteUnit> Units(params int[] weights) =>
        weights.Select(weight => new VYRRandom.RandomRouletteUnit { probability = weight }).ToList();

    [Fact]
    public void Roulette_picks_by_relative_weight_and_never_an_entry_of_weight_0()
    {
        var picks = new int[3];
        for (var i = 0; i < Rolls; i++)
        {
            Assert.True(VYRRandom.Instance.Roulette(Units(0, 300_000, 700_000), out var index, out var probability, Range));
            Assert.Equal(index == 1 ? 0.3 : 0.7, probability);
            picks[index]++;
            // This roulette takes no range, so a single weight of 1 next to a 0 is enough to be
            // picked every time.
            Assert.True(VYRRandom.Instance.ReforgeRoulette(Units(0, 1), out index));
            Assert.Equal(1, index);
        }
        Assert.Equal(0, picks[0]);
        // About 1200 of 4000 rolls are expected, with a standard deviation near 29. The bounds of
        // 1000 and 1400 lie almost seven deviations away, so a correct roulette practically cannot
        // fail here.
        Assert.InRange(picks[1], Rolls * 0.25, Rolls * 0.35);
    }

    [Fact]
    public void RouletteWithFail_picks_nothing_for_the_rest_of_the_range()
    {
        var misses = 0;
        for (var i = 0; i < Rolls; i++)
        {
            var picked = VYRRandom.Instance.RouletteWithFail(Units(250_000, 250_000), out var index, out var probability, Range);
            Assert.Equal(picked ? 0.25 : 0, probability);
            // After a miss the index lies outside the two entries, so it must not be used to read
            // the list.
            Assert.Equal(picked, index < 2);
            if (!picked)
                misses++;
        }
        // The weights cover 500,000 of 1,000,000, so about half of the rolls should miss.
        Assert.InRange(misses, Rolls * 0.45, Rolls * 0.55);
    }

    [Fact]
    public void Roulettes_pick_nothing_if_the_total_weight_is_0_or_beyond_the_range()
    {
        // The third list exceeds the range by just 1. The last sums to 2^32, which would wrap to 0
        // in 32-bit arithmetic.
        foreach (var units in new[] { Units(), Units(0, 0), Units(Range, 1), Units(int.MaxValue, int.MaxValue, 2) })
        {
            Assert.False(VYRRandom.Instance.Roulette(units, out var index, out var probability, Range));
            Assert.Equal((0, 0.0), (index, probability));
            Assert.False(VYRRandom.Instance.RouletteWithFail(units, out _, out _, Range));
            Assert.False(VYRRandom.Instance.ReforgeRoulette(units, out _));
        }
    }

    [Fact]
    public void Shuffled_lists_keep_their_items_and_all_orders_are_equally_likely()
    {
        var list = Enumerable.Range(0, 1000).ToList();
        ETCUtils.Shuffle(list);
        // The chance that a fair shuffle leaves 1000 items in order is 1 in 1000!, so this can be
        // asserted outright. The sorted comparison then shows that no item was lost or doubled.
        Assert.NotEqual(Enumerable.Range(0, 1000), list);
        Assert.Equal(Enumerable.Range(0, 1000), list.Order());

        // Counts how often Shuffle returns each of the six orders of three items.
        var orders = Enumerable.Range(0, 6000).Select(_ =>
        {
            var three = new[] { 1, 2, 3 };
            ListUtil.Shuffle(three);
            // The array is shuffled in place, so its joined digits, such as "231", identify the
            // order.
            return string.Concat(three);
        }).CountBy(order => order).ToList();
        Assert.Equal(6, orders.Count);
        // Each order is expected 1000 times with a deviation near 29, so the bounds leave ample
        // room for chance.
        Assert.All(orders, order => Assert.InRange(order.Value, 800, 1200));
    }
}
