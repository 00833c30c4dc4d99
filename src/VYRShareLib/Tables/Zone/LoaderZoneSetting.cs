namespace VYRShareLib;

/// <summary>The zones of the world.</summary>
[TableRecord]
public partial class LoaderZoneSetting : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, ZoneSettingData> _zoneSettingDataDict { get; set; }

    public override byte LoaderPriority => 11;

    /// <summary>Nothing: the zones are read before all other tables, which look them up.</summary>
    public override void Read(string dataFilePath)
    {
    }

    public void ReadManualy(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/ZoneSettingData.json";
        _zoneSettingDataDict = GetDataObjects<ZoneSettingData>(file, nameof(ZoneSettingData)).Where(zone => zone.use).ToDictionary(zone => zone.zoneId);
        foreach (var instance in GetDataObjects<InstanceSettingData>(file, nameof(InstanceSettingData)))
        {
            if (GetZoneSettingData(instance.zoneId) is { } zone)
                zone._instanceSettingData = instance;
        }
    }

    public ZoneSettingData? GetZoneSettingData(int zoneId) => _zoneSettingDataDict.GetValueOrDefault(zoneId);

    public string? GetSceneName(int zoneId) => GetZoneSettingData(zoneId)?.sceneName;

    public string? GetNavName(int zoneId) => GetZoneSettingData(zoneId)?.navName;

    public ZoneSettingData.eZoneTheme GetSceneTheme(int zoneId) => GetZoneSettingData(zoneId) is { } zone ? zone.zoneTheme : default;
}
