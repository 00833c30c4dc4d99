namespace VYRShareLib;

/// <summary>Holds the stat runes. Each step of a rune costs an item and raises a stat.</summary>
[TableRecord]
public partial class LoaderStatRune : BaseLoader
{
    const string File = "statRune.json";

    [Index(0)] public virtual Dictionary<int, Dictionary<int, StatRuneData>>? _statRuneDataDic { get; set; } // by rune and step
    [Index(1)] public virtual Dictionary<int, StatRuneData>? _statRuneInitDataDic { get; set; } // the first steps

    public override void Read(string dataFilePath)
    {
        _statRuneDataDic = GetDataObjects<StatRuneData>(dataFilePath + "/GameData/" + File, "statRune")
            .GroupBy(row => row.groupId).ToDictionary(rune => rune.Key, rune => rune.ToDictionary(row => row.step));
        _statRuneInitDataDic = _statRuneDataDic.Where(rune => rune.Value.ContainsKey(1)).ToDictionary(rune => rune.Key, rune => rune.Value[1]);
    }

    public override void ConnectCommon()
    {
        foreach (var (group, steps) in _statRuneDataDic ?? [])
        {
            var total = new Dictionary<eStat, double>(new eStatComparer());
            for (var step = 1; steps.ContainsKey(step); step++)
            {
                var row = steps[step];
                Add(total, row);
                row.totalStat = new Dictionary<eStat, double>(total, total.Comparer);
            }
            // After loading a table file, _statRuneInitDataDic holds a separate copy of the first step, which needs its total too.
            if (_statRuneInitDataDic?.GetValueOrDefault(group) is { } first)
                first.totalStat = steps.GetValueOrDefault(1)?.totalStat;
        }
    }

    static void Add(Dictionary<eStat, double> total, StatRuneData row) =>
        total[(eStat)row.statId] = total.GetValueOrDefault((eStat)row.statId) + row.statValue;

    public override void Check()
    {
        foreach (var (group, steps) in _statRuneDataDic ?? [])
        {
            if (!steps.ContainsKey(1))
                AddErrorMessage(File, $"id ({group}) : step 1 is not exist");
        }
    }

    public StatRuneData? GetStatRuneData(int statRuneGroupId, int step) => _statRuneDataDic?.GetValueOrDefault(statRuneGroupId)?.GetValueOrDefault(step);
    public Dictionary<int, StatRuneData> GetStatRuneInitdataDic() => _statRuneInitDataDic ?? [];

    /// <summary>Returns the sum of all steps of a rune up to <paramref name="curStep"/>. Missing steps are skipped.</summary>
    public Dictionary<eStat, double> GetTotalStat(int statRuneGroupId, int curStep)
    {
        var total = new Dictionary<eStat, double>(new eStatComparer());
        foreach (var row in Steps(statRuneGroupId).Where(row => row.step <= curStep))
            Add(total, row);
        return total;
    }

    [PublicAPI] public int GetMaxLevel(int statRuneGroupId) => Steps(statRuneGroupId).Select(row => row.level).Append(0).Max();

    /// <summary>Returns the highest level among the rune's steps that raise the given stat.</summary>
    public int GetMaxLevel(int statRuneGroupId, int statID) => Steps(statRuneGroupId).Where(row => row.statId == statID).Select(row => row.level).Append(0).Max();

    IEnumerable<StatRuneData> Steps(int statRuneGroupId) => _statRuneDataDic?.GetValueOrDefault(statRuneGroupId)?.Values ?? Enumerable.Empty<StatRuneData>();
}
