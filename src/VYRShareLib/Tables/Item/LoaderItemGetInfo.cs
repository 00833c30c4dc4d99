namespace VYRShareLib;

/// <summary>The sources of items.</summary>
[TableRecord]
public partial class LoaderItemGetInfo : BaseLoader
{
    MultiMap<ItemGetInfoData> _itemGetInfoDataMap = new();

    [Index(0)] public virtual Dictionary<int, List<ItemGetInfoData>>? itemInfoSerialized { get; set; }

    public override void Read(string dataFilePath) =>
        _itemGetInfoDataMap = ConvertToMultiMap(GetDataGroups(dataFilePath + "/GameData/ItemGetInfoData.json", "ItemGetInfoData", (ItemGetInfoData row) => row.itemGetInfoGroupId));

    public override void OnMultiMapSerialize() => itemInfoSerialized = _itemGetInfoDataMap.GetMapDict();

    public override void OnMultiMapDeserialize()
    {
        _itemGetInfoDataMap = ConvertToMultiMap(itemInfoSerialized);
        itemInfoSerialized = null;
    }

    /// <summary>Returns the sources of an item group's items. A group without rows gives a single null, which callers must skip.</summary>
    public IEnumerable<ItemGetInfoData?> GetInfo(int infoGroupId)
    {
        if (!_itemGetInfoDataMap.ContainsKey(infoGroupId))
        {
            yield return null;
            yield break;
        }
        foreach (var row in _itemGetInfoDataMap[infoGroupId])
            yield return row;
    }
}
