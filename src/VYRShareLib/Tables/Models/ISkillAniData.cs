namespace VYRShareLib;

/// <summary>An animation that skills use.</summary>
[TableRecord, TableUnion(nameof(GetSkillAniType), typeof(SkillChainData), typeof(SkillClipData))]
public abstract class ISkillAniData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual string? name { get; set; } // of the clip
    [Index(2), RefersTo("EffectData.id")] public virtual int effectId { get; set; } // played by its hits

    public abstract eSkillAniType GetSkillAniType { get; }
}
