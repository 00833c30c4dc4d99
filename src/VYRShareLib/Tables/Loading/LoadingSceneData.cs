namespace VYRShareLib;

/// <summary>The loading screen between two scenes, and what is loaded behind it.</summary>
[TableRecord]
public class LoadingSceneData
{
    [Index(0)] public virtual int fromSceneType { get; set; } // 0 loading, 1 login, 2 lobby, 3 character creation, 4 a zone
    [Index(1)] public virtual int fromZoneId { get; set; }
    [Index(2)] public virtual int toSceneType { get; set; }
    [Index(3), RefersTo("ZoneSettingData.zoneId")] public virtual int toZoneId { get; set; }
    [Index(4), RefersTo("LoadingSceneTip.id")] public virtual List<int>? tips { get; set; }
    [Index(5)] public virtual bool randomTip { get; set; } // starts with a random image
    [Index(6)] public virtual float showTipTime { get; set; } // seconds for each image; 0 waits until the player turns the page
    [Index(7), RefersTo("PreLoadAssetBundleData.id")] public virtual List<int>? preLoadAssetBundles { get; set; }
    [Index(8), RefersTo("PreLoadModelData.id")] public virtual List<int>? preLoadModels { get; set; }
    [Index(9), RefersTo("PreLoadEffectData.id")] public virtual List<int>? preLoadEffects { get; set; }
    [Index(10), RefersTo("PreLoadUIData.id")] public virtual List<int>? preLoadUIs { get; set; }
    [Index(11)] public virtual List<LoadingSceneTip>? cTips { get; set; } // the rows for the ids in tips; the next four members hold those of the preLoad lists
    [Index(12)] public virtual List<PreLoadAssetBundleData>? cPreLoadAssetBundles { get; set; }
    [Index(13)] public virtual List<PreLoadModelData>? cPreLoadModels { get; set; }
    [Index(14)] public virtual List<PreLoadEffectData>? cPreLoadEffects { get; set; }
    [Index(15)] public virtual List<PreLoadUIData>? cPreLoadUIs { get; set; }
    [Index(16)] public virtual int preLoadCount { get; set; }

    public List<LoadingSceneTip>? GetTips() => cTips;

    /// <summary>Returns a random tip, or null if there are none.</summary>
    [PublicAPI] public LoadingSceneTip? GetTip() => cTips is { Count: > 0 } rows ? rows[ThreadSafeRandom.Instance.Next(rows.Count)] : null;

    /// <summary>Counts the models, effects and windows to load, but not the asset bundles.</summary>
    public void CalculatePreloadCount() => preLoadCount = (cPreLoadModels?.Count ?? 0) + (cPreLoadEffects?.Count ?? 0) + (cPreLoadUIs?.Count ?? 0);
}
