using VYRShareLib;

namespace VYRClient;

/// <summary>Stores the player's stat runes and how far each is upgraded.</summary>
public class StatRuneManager : iContents
{
    public static StatRuneManager instance => ContentsManager.Get<StatRuneManager>(eContentsType.StatRune)!;

    public List<StatRune> statRuneList { get; } = [];

    public void SetStatRuneList(List<StatRune>? list)
    {
        if (list is null)
            return;
        statRuneList.Clear();
        statRuneList.AddRange(list);
    }

    /// <summary>Adds a rune, or replaces the player's rune of the same group.</summary>
    public void SetStatRune(StatRune rune)
    {
        var index = statRuneList.FindIndex(known => known.statRuneGroupId == rune.statRuneGroupId);
        if (index < 0)
            statRuneList.Add(rune);
        else
            statRuneList[index] = rune;
    }

    public StatRune? GetStatRune(int statRuneGroupId) => statRuneList.Find(rune => rune.statRuneGroupId == statRuneGroupId);

    /// <summary>Returns the sum of the stat bonuses from the player's runes.</summary>
    public Stat GetTotalStat()
    {
        var total = new Stat();
        foreach (var rune in statRuneList)
        {
            foreach (var (type, value) in DataManager.Instance.loaderStatRune.GetStatRuneData(rune.statRuneGroupId, rune.step)?.totalStat ?? [])
                total.AddStatUnit(type, (int)value);
        }
        return total;
    }
}
