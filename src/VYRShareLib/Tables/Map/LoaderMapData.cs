namespace VYRShareLib;

/// <summary>The maps of the zones and of their parts.</summary>
[TableRecord]
public partial class LoaderMapData : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, MapData>? _mapData { get; set; }

    public override void Read(string dataFilePath) =>
        _mapData = GetDataMap(dataFilePath + "/GameData/MapData.json", nameof(MapData), (MapData row) => row.id);
}
