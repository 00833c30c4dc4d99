namespace VYRShareLib;

/// <summary>Holds the grades of costumes that can be mixed, and the possible results.</summary>
[TableRecord]
public partial class LoaderCostumeMixData : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, CostumeMixData>? _costumeMixDataDic { get; set; }
    [Index(1)] public virtual Dictionary<int, Dictionary<int, List<CostumeMixRewardGroupData>>>? _costumeMixRewardGroupDataDic { get; set; } // by mixRewardGroup, then by equipClassType

    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/costumeMix.json";
        _costumeMixDataDic = GetDataMap(file, "CostumeMix", (CostumeMixData row) => row.costumeRank);
        _costumeMixRewardGroupDataDic = GetDataGroups(file, "CostumeMixRewardGroup", (CostumeMixRewardGroupData row) => row.mixRewardGroup)
            .ToDictionary(group => group.Key, group => group.Value.GroupBy(row => row.equipClassType).ToDictionary(rows => rows.Key, rows => rows.ToList()));
    }

    public override void Check()
    {
        base.Check();
        foreach (var rows in _costumeMixRewardGroupDataDic?.Values.SelectMany(classes => classes.Values) ?? [])
        {
            foreach (var row in rows.FindAll(row => GetItemData_inner(row.itemId) == null))
            {
                AddErrorMessage("costumeMix.json", $"mixRewardGroup ({row.mixRewardGroup}), equipClassType({row.equipClassType}), itemId({row.itemId}) : invalid item");
                rows.Remove(row);
            }
        }
    }

    public CostumeMixData? GetCostumeMixData(int rank) => _costumeMixDataDic?.GetValueOrDefault(rank);
    public bool CanCostumeMixAboutProbability(int rank) => GetCostumeMixData(rank)?.probability > 0;

    /// <summary>Returns the chance in whole percent, rounded down.</summary>
    [PublicAPI] public int GetMixProbability(int mixRank) => (GetCostumeMixData(mixRank)?.probability ?? 0) / 10000;

    /// <summary>Returns the possible results of mixing costumes of a grade. Null if none has exactly the given <paramref name="equipClassType"/>.</summary>
    public List<CostumeMixRewardGroupData>? GetCostumeRewardGroupDataList(int mixRank, int equipClassType)
    {
        if (GetCostumeMixData(mixRank) is not { } row)
            return null;
        return _costumeMixRewardGroupDataDic?.GetValueOrDefault(row.mixRewardGroupId)?.GetValueOrDefault(equipClassType);
    }
}
