/*
 * Describes a skill animation made of several clips and identifies itself as Chain through
 * GetSkillAniType.
 */
namespace VYRShareLib;

[TableRecord]
public class SkillChainData : ISkillAniData
{
    [Index(100)] public virtual List<int>? chain { get; set; }
    [Index(101)] public virtual List<SkillClipData>? chainData { get; set; }

    public override eSkillAniType GetSkillAniType => eSkillAniType.Chain;
}
