namespace VYRShareLib;

public partial class DataManager
{
    /// <summary>None also while the zone settings are not loaded.</summary>
    public ZoneSettingData? GetZoneSettingData(int zoneId) => loaderZoneSetting?.GetZoneSettingData(zoneId);

    partial void ReadZoneSettings(string dataFilePath) => GetLoader<LoaderZoneSetting>(eLoaderType.LoaderZoneSetting)?.ReadManualy(dataFilePath);
}
