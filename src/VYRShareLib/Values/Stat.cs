namespace VYRShareLib;

/// <summary>A set of stats. A character's stats are the sum of several sets: class and level, equipment, growth, pets, status effects.</summary>
[WireRecord(95)]
[TableRecord]
public partial class Stat
{
    /// <summary>Values by stat. A missing stat counts as 0. Messages do not carry the values.</summary>
    [Index(0)] public virtual Dictionary<eStat, int> statDict { get; set; } = [];

    static readonly eStat[] getValues = [.. Enum.GetValues<eStat>().Order()];

    public static IReadOnlyList<eStat> GetAllValues() => getValues;

    /// <summary>Converts a number from a table to a stat. Logs an error and returns None if it is out of range.</summary>
    public static eStat ConvertType(int type)
    {
        // eStat_Max is itself a valid number.
        if (type is >= 0 and <= (int)eStat.eStat_Max)
            return (eStat)type;
        VYRLog.Error($"Int2eStat에서 eStat_Max 범위를 넘어감{type}");
        return eStat.None;
    }

    public int GetStat(eStat type) => statDict.GetValueOrDefault(type);

    /// <summary>Replaces a value. Ignores 0: the old value stays.</summary>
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
