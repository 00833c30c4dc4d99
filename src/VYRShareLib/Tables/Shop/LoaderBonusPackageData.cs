/*
 * Finds the reward for the n-th use of a bonus package. Read groups the rows by bonusGroupId into
 * a MultiMap; OnMultiMapSerialize exposes that map as a plain dictionary, and
 * OnMultiMapDeserialize rebuilds it from there.
 */
namespace VYRShareLib;

/// <summary>The rewards of bonus packages, use by use.</summary>
[TableRecord]
public partial class LoaderBonusPackageData : BaseLoader
{
    MultiMap<BonusPackageData> _bonusPackageDataMap = new();

    [Index(0)] public virtual Dictionary<int, List<BonusPackageData>>? bonusPackageDataSerialized { get; set; }

    public override void Read(string dataFilePath) =>
        _bonusPackageDataMap = ConvertToMultiMap(GetDataGroups(dataFilePath + "/GameData/BonusPackageData.json", "BonusPackageData", (BonusPackageData row) => row.bonusGroupId));

    public override void OnMultiMapSerialize() => bonusPackageDataSerialized = _bonusPackageDataMap.GetMapDict();

    public override void OnMultiMapDeserialize()
    {
        // The map must be rebuilt before the property is cleared, because the property is its
        // source.
        _bonusPackageDataMap = ConvertToMultiMap(bonusPackageDataSerialized);
        bonusPackageDataSerialized = null;
    }

    /// <summary>
    /// The match is exact: use 3 needs a row whose order is 3, and a higher count does not fall
    /// back to the last row. An unknown group gives null.
    /// </summary>
    public BonusPackageData? GetBonusPackageData(int itemGroup, int useCount) =>
        _bonusPackageDataMap.ContainsKey(itemGroup) ? _bonusPackageDataMap[itemGroup].FindRow(useCount, static (row, useCount) => row.order == useCount) : null;
}
