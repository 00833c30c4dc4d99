namespace VYRShareLib;

/// <summary>Where one can travel to on the map of the world.</summary>
[TableRecord]
public partial class LoaderWorldMapData : BaseLoader
{
    [Index(0)] public virtual Dictionary<short, WorldMapData>? _worldMapData { get; set; }

    public override void Read(string dataFilePath) =>
        _worldMapData = GetDataMap(dataFilePath + "/GameData/WorldMapData.json", nameof(WorldMapData), (WorldMapData row) => row.id);

    public Dictionary<short, WorldMapData> GetWorldMapDataList() => _worldMapData ?? [];

    /// <summary>The zone and the spawner that a button leads to.</summary>
    public int[]? GetWorldMapZoneArrayId(short id) => GetWorldMapData(id) is { } row ? [row.zoneId, row.spawnerId] : null;

    public short GetWorldMapType(short id) => GetWorldMapData(id)?.worldType ?? 0;
    public int[] GetWorldMapPosition(short key) => GetWorldMapData(key)?.positions ?? [0, 0];
    public WorldMapData? GetWorldMapData(short key) => _worldMapData?.GetValueOrDefault(key);

    /// <summary>The buttons of a kind of world, such as 1 for those where players fight each other.</summary>
    public WorldMapData[] GetWorldMapDatas(short key, bool isIncludeNotViewData) =>
        [.. GetWorldMapDataList().Values.Where(row => row.worldType == key && (isIncludeNotViewData || row.view == 1))];
}
