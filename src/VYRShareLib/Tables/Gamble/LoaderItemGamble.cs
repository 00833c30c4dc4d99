namespace VYRShareLib;

/// <summary>The possible results of item gambles. Clients do not have this table.</summary>
[TableRecord]
public partial class LoaderItemGamble : BaseLoader
{
    MultiMap<ItemGambleData> _itemGambleDataMap = new();

    [Index(0)] public virtual Dictionary<int, List<ItemGambleData>>? itemGambleDataSerialized { get; set; }

    public override void Read(string dataFilePath) =>
        _itemGambleDataMap = ConvertToMultiMap(GetDataGroups(dataFilePath + "/GameData/ItemGamble.json", "ItemGamble", (ItemGambleData row) => row.gambleGroupId));

    public override void OnMultiMapSerialize() => itemGambleDataSerialized = _itemGambleDataMap.GetMapDict();

    public override void OnMultiMapDeserialize()
    {
        _itemGambleDataMap = ConvertToMultiMap(itemGambleDataSerialized);
        itemGambleDataSerialized = null;
    }

    /// <summary>Returns the group's rows for a class. A group without rows gives a single null, which callers must skip.</summary>
    [PublicAPI]
    public IEnumerable<ItemGambleData?> GetGambleData(int gambleGroupId, eCharacterClassType myClass)
    {
        if (!_itemGambleDataMap.ContainsKey(gambleGroupId))
        {
            yield return null;
            yield break;
        }
        foreach (var row in _itemGambleDataMap[gambleGroupId])
        {
            if (row.gambleClass == eCharacterClassType.None || row.gambleClass == myClass)
                yield return row;
        }
    }

    [PublicAPI] public ItemGambleData[] GetItemGambleArray(int gambleGroupId, eCharacterClassType myClass) => [.. GetGambleData(gambleGroupId, myClass).OfType<ItemGambleData>()];
}
