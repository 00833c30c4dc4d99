namespace VYRShareLib;

public abstract partial class BaseLoader
{
    /// <summary>Returns every zone in the order of its table, which is read before all others.</summary>
    protected Dictionary<int, ZoneSettingData> GetZoneSettingDatas_inner() => Zones?.GetZoneSettingData() ?? [];

    protected ZoneSettingData? GetZoneSettingData_inner(int id) => Zones?.GetZoneSettingData(id);

    static LoaderZoneSetting? Zones => DataManager.Instance.GetLoader<LoaderZoneSetting>(eLoaderType.LoaderZoneSetting);
}
