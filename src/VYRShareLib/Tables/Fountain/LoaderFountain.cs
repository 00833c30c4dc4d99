namespace VYRShareLib;

/// <summary>The wishing fountains. The money in a fountain decides its grade, and the grade its rewards.</summary>
[TableRecord]
public partial class LoaderFountain : BaseLoader
{
    const string FileName = "fountainData.json";

    [Index(0)] public virtual Dictionary<eFountainType, List<FountainData>>? _fountainDic { get; set; } // by grade
    [Index(1)] public virtual Dictionary<int, List<FountainItemRewardData>>? _fountainItemRewardDic { get; set; }
    [Index(2)] public virtual FountainConfigConstant? configConstant { get; set; }
    [Index(3)] public virtual Dictionary<int, eFountainType>? _fountainServerEventIdDic { get; set; }

    public override void Read(string dataFilePath)
    {
        var file = $"{dataFilePath}/GameData/{FileName}";
        var rows = GetDataObjects<FountainData>(file, "fountainData");
        _fountainDic = rows.GroupBy(row => row.type).ToDictionary(group => group.Key, group => group.OrderBy(row => row.grade).ToList(), new eFountainTypeComparer());
        _fountainServerEventIdDic = rows.Where(row => row.buffEventId > 0).ToDictionary(row => row.buffEventId, row => row.type);
        _fountainItemRewardDic = GetDataGroups(file, "fountainItemRewardData", (FountainItemRewardData row) => row.groupId);
        configConstant = GetDataObject<FountainConfigConstant>(file, "FountainConfigConstant");
    }

    public override void ConnectCommon()
    {
        base.ConnectCommon();
        foreach (var row in ItemRewards)
            row.SetItemRank();
    }

    IEnumerable<FountainItemRewardData> ItemRewards => _fountainItemRewardDic?.Values.SelectMany(rows => rows) ?? [];

    public override void Check()
    {
        base.Check();
        foreach (var (type, rows) in _fountainDic ?? [])
        {
            // Cash and Max have the same value, so ToString could return either name.
            var name = type == eFountainType.Cash ? nameof(eFountainType.Cash) : type.ToString();
            long before = -2; // below the amount of any first grade
            foreach (var row in rows)
            {
                if (row.accumulateCurrency < before)
                    AddErrorMessage(FileName, $"type:{name},grade:{row.grade} accumulateCurrency is less than beforeGrade");
                before = row.accumulateCurrency;
                if (row.itemRewardGroupId != 0 && _fountainItemRewardDic?.ContainsKey(row.itemRewardGroupId) != true)
                    AddErrorMessage(FileName, $"itemRewardGroupId{row.itemRewardGroupId}: not Exists itemRewardGroupId");
                if (row.buffEventId != 0 && DataManager.Instance.GetServerEventData(row.buffEventId)?.eventType != eEventType.FountainWorldBuff)
                    AddErrorMessage(FileName, $"eventId{row.buffEventId}: invalid eventId");
            }
        }
        foreach (var row in ItemRewards.Where(row => GetItemData_inner(row.itemId) == null))
            AddErrorMessage(FileName, $"itemId{row.itemId}: not Exists itemId");
    }

    List<FountainData> Grades(eFountainType type) => _fountainDic?.GetValueOrDefault(type) ?? [];

    /// <summary>Returns the fountain that a buff event belongs to.</summary>
    public eFountainType GetFountainType(int buffEventId) => _fountainServerEventIdDic?.GetValueOrDefault(buffEventId) ?? eFountainType.None;

    /// <summary>Returns the row of the grade that an amount of money belongs to. Returns the highest grade for larger amounts.</summary>
    public FountainData? GetFountainData(eFountainType type, long accumulateCurrency) =>
        Grades(type).FindRow(accumulateCurrency, static (row, amount) => row.accumulateCurrency >= amount) ?? Grades(type).LastOrDefault();

    /// <summary>Returns the grade that an amount of money belongs to, or 0 if the amount is larger than that of the highest grade.</summary>
    public int GetFountainGrade(eFountainType type, long accumulateCurrency) =>
        Grades(type).FindRow(accumulateCurrency, static (row, amount) => row.accumulateCurrency >= amount)?.grade ?? 0;

    /// <summary>Draws an item of the group by weight. Draws only from items of <paramref name="cheatItemGrade"/>, unless it is None. Does not change <paramref name="rewardItem"/> if there is no such item.</summary>
    public void GetFountainRewardItem(int groupId, eItemGrade cheatItemGrade, ref ItemIdCountPair? rewardItem)
    {
        if (_fountainItemRewardDic?.GetValueOrDefault(groupId) is not { } group)
            return;
        var rows = group.Where(row => cheatItemGrade == eItemGrade.None || row.itemRank == (short)cheatItemGrade).ToList();
        var drawn = ThreadSafeRandom.Instance.Next(rows.Sum(row => row.prob));
        foreach (var row in rows)
        {
            drawn -= row.prob;
            if (drawn >= 0)
                continue;
            rewardItem = new ItemIdCountPair(row.itemId, row.count);
            return;
        }
    }

    public int GetFountainCurrentEffectId(eFountainType type, int grade) => Grades(type).FindRow(grade, static (row, grade) => row.grade == grade)?.effectId ?? 0;
    [PublicAPI] public List<int> GetListFountainEffectId(eFountainType type) => [.. Grades(type).Select(row => row.effectId)];

    /// <summary>Returns the highest amount that a fountain can hold.</summary>
    public long GetFountainMaxAccumulatedCurrency(eFountainType type) => Grades(type).LastOrDefault()?.accumulateCurrency ?? 0;
}
