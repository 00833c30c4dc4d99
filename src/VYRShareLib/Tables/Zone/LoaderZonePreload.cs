namespace VYRShareLib;

/// <summary>Ids of the monsters, spawn tables and towers in each zone's scene.</summary>
[TableRecord]
public partial class LoaderZonePreload : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, ZonePreloadData>? _zonePreloadDic { get; set; }

    /// <summary>Reads the rows. Skips scenes that no zone uses.</summary>
    public override void Read(string dataFilePath)
    {
        _zonePreloadDic = [];
        foreach (var row in GetDataObjects<ZonePreloadData>(dataFilePath + "/GameData/ZonePreloadData.json", "zonePreloadData"))
        {
            if (GetZoneIdByName(row.sceneName) is not { } zoneId)
                continue;
            if (row.totalCount == 0)
                row.UpdateTotalCount();
            _zonePreloadDic.Add(zoneId, row);
        }
    }

    [PublicAPI] public ZonePreloadData? GetZonePreloadData(int zoneId) => _zonePreloadDic?.GetValueOrDefault(zoneId);

    /// <summary>Returns the first zone that uses the scene.</summary>
    public int? GetZoneIdByName(string? sceneName)
    {
        foreach (var zone in GetZoneSettingDatas_inner().Values)
        {
            if (zone.sceneName == sceneName)
                return zone.zoneId;
        }
        return null;
    }
}
