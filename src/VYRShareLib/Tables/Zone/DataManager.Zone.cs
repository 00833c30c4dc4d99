namespace VYRShareLib;

public partial class DataManager
{
    /// <summary>Returns null also while the zone settings are not loaded.</summary>
    public ZoneSettingData? GetZoneSettingData(int zoneId) => loaderZoneSetting?.GetZoneSettingData(zoneId);

    /// <summary>Only servers have this table.</summary>
    public SpawnMethodTable? GetSpawnTable(int spawnId) => loaderSpawnTable?.GetSpawnTable(spawnId);

    public AreaData[]? GetAreaData(short zoneId, short triggerId) => loaderArea.GetAreaData(zoneId, triggerId);

    /// <summary>Returns the zone and the spawner that a button of the world map leads to, or null.</summary>
    public int[]? GetWorldMapZoneId(short id) => loaderWorldMapData.GetWorldMapZoneArrayId(id);

    public short GetWorldMapType(short id) => loaderWorldMapData.GetWorldMapType(id);

    public MapData? GetMapData(int id) => loaderMapData._mapData?.GetValueOrDefault(id);

    partial void ReadZoneSettings(string dataFilePath) => GetLoader<LoaderZoneSetting>(eLoaderType.LoaderZoneSetting)?.ReadManualy(dataFilePath);
}
