namespace VYRShareLib;

/// <summary>Weighted picks from lists whose weights are parts of a total range.</summary>
public class VYRRandom
{
    const int PartsPerMillion = 1_000_000;

    static VYRRandom? _instance;

    public static VYRRandom Instance => _instance ??= new VYRRandom();

    /// <summary>One entry of a weighted list. Weight 0 is never picked.</summary>
    [TableRecord]
    public class RandomRouletteUnit
    {
        /// <summary>What the entry stands for: an item, a reward group, a row.</summary>
        [Index(0)] public virtual int value { get; set; }
        [Index(1)] public virtual int probability { get; set; }
        /// <summary>The class that a gamble entry is meant for, None when for all.</summary>
        [Index(2)] public virtual eCharacterClassType gambleClass { get; set; }
    }

    /// <summary>Always picks one: the weights are shares of their own sum. False when there is none to pick or the sum exceeds the range.</summary>
    public bool Roulette(IEnumerable<RandomRouletteUnit> units, out int index, out double prob, int totalRange)
    {
        prob = 0;
        if (!TrySum(units, totalRange, out index, out var sum))
            return false;
        var isPicked = Pick(units, sum, out index, out var weight);
        prob = (double)weight / sum;
        return isPicked;
    }

    /// <summary>The weights are shares of the whole range; what they leave over is the chance of no pick.</summary>
    public bool RouletteWithFail(IEnumerable<RandomRouletteUnit> units, out int index, out double prob, int totalRange)
    {
        prob = 0;
        if (!TrySum(units, totalRange, out index, out _))
            return false;
        var isPicked = Pick(units, totalRange, out index, out var weight);
        prob = (double)weight / totalRange;
        return isPicked;
    }

    public bool ReforgeRoulette(List<RandomRouletteUnit> units, out int index) => Roulette(units, out index, out _, PartsPerMillion);

    static bool TrySum(IEnumerable<RandomRouletteUnit> units, int totalRange, out int index, out int sum)
    {
        index = 0;
        long total = 0;
        foreach (var unit in units)
            total += unit.probability;
        sum = total > 0 && total <= totalRange ? (int)total : 0;
        return sum > 0;
    }

    /// <summary>Without a pick the index is the number of entries.</summary>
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
