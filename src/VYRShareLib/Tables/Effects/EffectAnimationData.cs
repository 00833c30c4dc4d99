namespace VYRShareLib;

/// <summary>Starts an animation of the target.</summary>
[TableRecord]
public partial class EffectAnimationData : EffectData
{
    [Index(300)] public virtual eAnimationTargetType target { get; set; }
    [Index(301)] public virtual string? animationName { get; set; }
    [Index(302), RefersTo("EffectData.id")] public virtual List<int>? playEffect { get; set; } // played on each animated object

    public override eEffectType CastType => eEffectType.Animation;

    public override bool EngineConvert()
    {
        animationName ??= "";
        return true;
    }
}
