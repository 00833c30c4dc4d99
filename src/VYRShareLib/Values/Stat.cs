namespace VYRShareLib;

/// <summary>A bag of stats. What a character can do is the sum of such bags: class and level, equipment, growth, pets, effects.</summary>
[WireRecord(95)]
[TableRecord]
public partial class Stat
{
    /// <summary>Messages know the bag but carry nothing of it. A stat that is missing counts as 0.</summary>
    [Index(0)] public virtual Dictionary<eStat, int> statDict { get; set; } = [];

    static readonly eStat[] getValues = [.. Enum.GetValues<eStat>().Order()];

    public static IReadOnlyList<eStat> GetAllValues() => getValues;

    /// <summary>The stat of a number from a table.</summary>
    public static eStat ConvertType(int type)
    {
        if (type is >= 0 and <= (int)eStat.eStat_Max)
            return (eStat)type;
        VYRLog.Error($"Int2eStat에서 eStat_Max 범위를 넘어감{type}");
        return eStat.None;
    }

    public int GetStat(eStat type) => statDict.GetValueOrDefault(type);

    /// <summary>Replaces a value. A 0 is ignored: the old value stays.</summary>
    public void SetStat(eStat type, int value)
    {
        if (value != 0)
            statDict[type] = value;
    }

    public void AddStatUnit(eStat type, int value)
    {
        if (value != 0)
            statDict[type] = GetStat(type) + value;
    }

    public void SubStatUnit(eStat type, int value) => AddStatUnit(type, -value);

    public void AddStat(Stat? diff)
    {
        if (diff is null)
            return;
        foreach (var (type, value) in diff.statDict)
            AddStatUnit(type, value);
    }

    public void SubStat(Stat? diff)
    {
        if (diff is null)
            return;
        foreach (var (type, value) in diff.statDict)
            SubStatUnit(type, value);
    }

    public void Clear() => statDict.Clear();

    public Dictionary<eStat, int>.Enumerator GetEnumerator() => statDict.GetEnumerator();
}
