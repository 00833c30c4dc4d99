/*
 * Holds the asset path that prefab and material effects share; its conversion accepts any row
 * until a subclass overrides it.
 */
namespace VYRShareLib;

/// <summary>An effect that needs an asset.</summary>
[TableRecord]
public partial class EffectPreloadData : EffectData
{
    [Index(100)] public virtual string? dataPath { get; set; }
    [Index(101)] public virtual bool preLoad { get; set; }

    public override eEffectType CastType => eEffectType.Preload;

    public override bool EngineConvert() => true;
}
