namespace VYRShareLib;

/// <summary>The buttons of the world map, which lead to zones.</summary>
[TableRecord]
public partial class LoaderWorldMapData : BaseLoader
{
    [Index(0)] public virtual Dictionary<short, WorldMapData>? _worldMapData { get; set; }

    public override void Read(string dataFilePath) =>
        _worldMapData = GetDataMap(dataFilePath + "/GameData/WorldMapData.json", nameof(WorldMapData), (WorldMapData row) => row.id);

    public Dictionary<short, WorldMapData> GetWorldMapDataList() => _worldMapData ?? [];

    /// <summary>Returns the zone and the spawner that a button leads to, or null.</summary>
    public int[]? GetWorldMapZoneArrayId(short id) => GetWorldMapData(id) is { } row ? [row.zoneId, row.spawnerId] : null;

    public short GetWorldMapType(short id) => GetWorldMapData(id)?.worldType ?? 0;
    [PublicAPI] public int[] GetWorldMapPosition(short key) => GetWorldMapData(key)?.positions ?? [0, 0];
    public WorldMapData? GetWorldMapData(short key) => _worldMapData?.GetValueOrDefault(key);

    /// <summary>Returns the buttons of a <see cref="WorldMapData.worldType"/>.</summary>
    public WorldMapData[] GetWorldMapDatas(short key, bool isIncludeNotViewData) =>
        [.. GetWorldMapDataList().Values.Where(row => row.worldType == key && (isIncludeNotViewData || row.view == 1))];
}
