namespace VYRShareLib;

/// <summary>Picks random entries from weighted lists.</summary>
public class VYRRandom
{
    const int PartsPerMillion = 1_000_000;

    static VYRRandom? _instance;

    public static VYRRandom Instance => _instance ??= new VYRRandom();

    /// <summary>An entry of a weighted list. It is never picked if <see cref="probability"/> is 0.</summary>
    [TableRecord]
    public class RandomRouletteUnit
    {
        /// <summary>Id of the item, reward group or row that the entry gives.</summary>
        [Index(0)] public virtual int value { get; set; }
        [Index(1)] public virtual int probability { get; set; }
        /// <summary>Character class that a gamble entry is for; None for all.</summary>
        [Index(2)] public virtual eCharacterClassType gambleClass { get; set; }
    }

    /// <summary>Picks an entry; its chance is its weight divided by the sum of all weights. False if that sum is 0 or exceeds <paramref name="totalRange"/>.</summary>
    public bool Roulette(IEnumerable<RandomRouletteUnit> units, out int index, out double prob, int totalRange)
    {
        index = 0;
        prob = 0;
        if (!TrySum(units, totalRange, out var sum))
            return false;
        var isPicked = Pick(units, sum, out index, out var weight);
        prob = (double)weight / sum;
        return isPicked;
    }

    /// <summary>Picks an entry or none; the chance of an entry is its weight divided by <paramref name="totalRange"/>. False if none is picked.</summary>
    public bool RouletteWithFail(IEnumerable<RandomRouletteUnit> units, out int index, out double prob, int totalRange)
    {
        index = 0;
        prob = 0;
        var hasValidWeights = TrySum(units, totalRange, out _);
        if (!hasValidWeights)
            return false;
        var isPicked = Pick(units, totalRange, out index, out var weight);
        prob = (double)weight / totalRange;
        return isPicked;
    }

    public bool ReforgeRoulette(List<RandomRouletteUnit> units, out int index) => Roulette(units, out index, out _, PartsPerMillion);

    static bool TrySum(IEnumerable<RandomRouletteUnit> units, int totalRange, out int sum)
    {
        long total = 0;
        foreach (var unit in units)
            total += unit.probability;
        sum = total > 0 && total <= totalRange ? (int)total : 0;
        return sum > 0;
    }

    /// <summary>Picks an entry or none. False if none is picked: <paramref name="index"/> is then the number of entries.</summary>
    static bool Pick(IEnumerable<RandomRouletteUnit> units, int range, out int index, out int weight)
    {
        var drawn = ThreadSafeRandom.Instance.Next(range);
        var reached = 0;
        index = 0;
        foreach (var unit in units)
        {
            weight = unit.probability;
            reached += weight;
            if (weight > 0 && drawn < reached)
                return true;
            index++;
        }
        weight = 0;
        return false;
    }
}
