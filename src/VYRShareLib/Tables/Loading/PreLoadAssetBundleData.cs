namespace VYRShareLib;

/// <summary>Asset bundles to load behind the loading screen.</summary>
[TableRecord]
public class PreLoadAssetBundleData : iLoadingSceneData
{
    [Index(100)] public virtual List<string>? assetbundleNames { get; set; }
}
