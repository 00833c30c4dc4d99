namespace VYRShareLib;

/// <summary>Holds the chances to enchant costumes.</summary>
[TableRecord]
public partial class LoaderCostumeEnchantData : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, CostumeEnchantData>? _costumeEnchantDataDic { get; set; }

    public override void Read(string dataFilePath) =>
        _costumeEnchantDataDic = GetDataMap(dataFilePath + "/GameData/CostumeEnchant.json", "CostumeEnchant", (CostumeEnchantData row) => row.costumeRank);

    /// <summary>Returns the chance in whole percent, rounded down.</summary>
    public int GetProbability(int enchantItemRank, int materialItemRank) =>
        (_costumeEnchantDataDic?.GetValueOrDefault(enchantItemRank)?.GetProbability(materialItemRank) ?? 0) / 10000;
}
