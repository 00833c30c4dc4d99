namespace VYRShareLib;

/// <summary>The distribution of each zone's sections among the threads of a server.</summary>
public partial class LoaderSectionThreadId : BaseLoader
{
    public Dictionary<int, SectionThreadInfo> _sectionThreadInfo = [];

    public override void Read(string dataFilePath)
    {
        _sectionThreadInfo = [];
        foreach (var (zoneId, zone) in GetZoneSettingDatas_inner())
        {
            var path = $"{dataFilePath}/ServerAreaLatticeData/{zone.sceneName}_sectionThread.bytes";
            if (!DataManager.Loader.FileExists(path))
                continue;
            var info = new SectionThreadInfo();
            info.Deserialize(File.OpenRead(path)); // closes the file
            _sectionThreadInfo.Add(zoneId, info);
        }
    }
}
