/*
 * Groups stages by zone in a MultiMap, which lookups use, and converts it to and from a plain
 * dictionary for serialization. Only the dictionary has an Index, so the two hooks must run around
 * serialization to carry the stages over.
 */
namespace VYRShareLib;

/// <summary>Holds the stages of each zone. Only servers have this table.</summary>
[TableRecord]
public partial class LoaderStageTable : BaseLoader
{
    MultiMap<StageTable> _stageTableMap = new();

    [Index(0)] public virtual Dictionary<int, List<StageTable>>? stageTableSerialized { get; set; }

    public override void Read(string dataFilePath)
    {
        // Starts from an empty map, so that reading again does not add the stages twice.
        _stageTableMap = new MultiMap<StageTable>();
        foreach (var stage in GetDataObjects<StageTable>(dataFilePath + "/GameData/StageTable.json", nameof(StageTable)))
            _stageTableMap.Add(stage.zoneId, stage);
    }

    public override void OnMultiMapSerialize() => stageTableSerialized = _stageTableMap.GetMapDict();

    public override void OnMultiMapDeserialize()
    {
        _stageTableMap = ConvertToMultiMap(stageTableSerialized);
        // Drops the dictionary, as lookups use only the map from here on.
        stageTableSerialized = null;
    }

    public List<StageTable>? GetStageTable(int zoneId) => _stageTableMap.ContainsKey(zoneId) ? _stageTableMap[zoneId] : null;
}
