/*
 * Reads statGrow.json into a dictionary keyed by statId and serves lookups from it. Until the
 * dictionary is filled, a single lookup gives null, as for an unknown id, and the full listing is
 * empty.
 */
namespace VYRShareLib;

/// <summary>Holds the stats that growth points raise.</summary>
[TableRecord]
public partial class LoaderStatGrow : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, StatGrowData>? _statGrowDataDict { get; set; }

    public override void Read(string dataFilePath) =>
        _statGrowDataDict = GetDataMap(dataFilePath + "/GameData/statGrow.json", "statGrow", (StatGrowData row) => row.statId);

    public StatGrowData? GetStatGrowData(int statId) => _statGrowDataDict?.GetValueOrDefault(statId);
    public IEnumerable<KeyValuePair<int, StatGrowData>> GetStatGrowDataDic() => _statGrowDataDict ?? [];
}
