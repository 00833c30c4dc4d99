namespace VYRShareLib;

/// <summary>Shows an object on a widget.</summary>
[TableRecord]
public partial class EffectUIData : EffectPrefabData
{
    [Index(300)] public virtual eUIRenderType renderSide { get; set; }

    public override eEffectType CastType => eEffectType.UI;

    /// <summary>The object sits where its widget does: offsets would move it away.</summary>
    public override bool EngineConvert() => true;
}
