namespace VYRShareLib;

/// <summary>Shows an object on a widget.</summary>
[TableRecord]
public partial class EffectUIData : EffectPrefabData
{
    [Index(300)] public virtual eUIRenderType renderSide { get; set; }

    public override eEffectType CastType => eEffectType.UI;

    /// <summary>Leaves the offsets at 0, because the object stays at its widget's position.</summary>
    public override bool EngineConvert() => true;
}
