namespace VYRShareLib;

/// <summary>All items.</summary>
[TableRecord]
public partial class LoaderItem : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, ItemData>? _itemDataDict { get; set; }
    [Index(7)] public virtual Dictionary<int, List<ItemData>>? _itemEnchantGroupDataDic { get; set; } // an item at all its enchant levels

    public override void Read(string dataFilePath)
    {
        _itemDataDict = GetDataMap(dataFilePath + "/GameData/itemdata.json", "ItemData", (ItemData row) => row.itemId);
        _itemEnchantGroupDataDic = _itemDataDict.Values.Where(row => row.enchantGroup > 0).GroupBy(row => row.enchantGroup).ToDictionary(group => group.Key, group => group.ToList());
    }

    public ItemData? GetItemData(int id)
    {
        var row = _itemDataDict?.GetValueOrDefault(id);
        if (row == null && id != 0)
            VYRLog.Error($"ItemID : {id} ItemData is null.");
        return row;
    }

    public List<ItemData> GetItemData_ByItemType(eItemType itemType) => [.. _itemDataDict?.Values.Where(row => row.itemType == itemType) ?? []];

    public List<ItemData>? GetItemData_ByEnchantGroup(int enchantGroup) => _itemEnchantGroupDataDic?.GetValueOrDefault(enchantGroup);
}
