/*
 * Read loads one CSV file of markers for each zone, named after the zone's spawnerName, and stores
 * the rows by zone id. It takes the zones from GetZoneSettingDatas_inner, so those must be
 * available first. The overloads of GetZoneMapData all start from the stored list of a zone.
 */
namespace VYRShareLib;

/// <summary>The markers on the maps of the zones.</summary>
[TableRecord]
public partial class LoaderMapUI : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, List<MapUIData>>? _mapSpawnData { get; set; }

    public override void Read(string dataFilePath)
    {
        _mapSpawnData = [];
        foreach (var (zoneId, zone) in GetZoneSettingDatas_inner())
        {
            var file = $"{dataFilePath}/MapUIData/{zone.spawnerName}_mapdata.csv";
            // A zone whose file is missing or empty gets no entry, and lookups return an empty
            // list for it.
            if (DataManager.Loader.FileExists(file) && ReadDataFromFile(file) is { Length: > 0 } text)
                _mapSpawnData.Add(zoneId, [.. GetCsvRows<MapUIData>(file, text) ?? []]);
        }
    }

    /// <summary>Returns the stored list itself, not a copy.</summary>
    public List<MapUIData> GetZoneMapData(int mapId) => _mapSpawnData?.GetValueOrDefault(mapId) ?? [];

    /// <summary>
    /// Builds a new list that shares the stored markers. With subMap true, Local and Both pass,
    /// while World and No are left out.
    /// </summary>
    public List<MapUIData> GetZoneMapData(int mapId, bool subMap)
    {
        var wanted = subMap ? eShowTargetMap.Local : eShowTargetMap.World;
        return GetZoneMapData(mapId).FindAll(mark => mark.showTargetMap == eShowTargetMap.Both || mark.showTargetMap == wanted);
    }

    /// <summary>
    /// Here mapId is the zone id that keys the dictionary, not the marker's own mapId.
    /// </summary>
    public MapUIData? GetZoneMapData(int mapId, int id) => GetZoneMapData(mapId).FindRow(id, static (mark, id) => mark.id == id);
}
