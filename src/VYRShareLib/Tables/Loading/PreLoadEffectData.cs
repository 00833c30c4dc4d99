namespace VYRShareLib;

/// <summary>Effects to load behind the loading screen.</summary>
[TableRecord]
public class PreLoadEffectData : iLoadingSceneData
{
    [Index(100), RefersTo("EffectData.id")] public virtual List<int>? effectIds { get; set; }
}
