namespace VYRShareLib;

/// <summary>The chances of strengthening costumes.</summary>
[TableRecord]
public partial class LoaderCostumeEnchantData : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, CostumeEnchantData>? _costumeEnchantDataDic { get; set; }

    public override void Read(string dataFilePath) =>
        _costumeEnchantDataDic = GetDataMap(dataFilePath + "/GameData/CostumeEnchant.json", "CostumeEnchant", (CostumeEnchantData row) => row.costumeRank);

    /// <summary>In whole percent: a chance below 1 % is none.</summary>
    public int GetProbability(int enchantItemRank, int materialItemRank) =>
        (_costumeEnchantDataDic?.GetValueOrDefault(enchantItemRank)?.GetProbability(materialItemRank) ?? 0) / 10000;
}
