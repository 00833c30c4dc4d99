/*
 * Describes a single skill clip, the row type that LoaderSkillAni reads.
 */
namespace VYRShareLib;

[TableRecord]
public class SkillClipData : ISkillAniData
{
    [Index(100)] public virtual bool loop { get; set; }
    [Index(101)] public virtual int length { get; set; }

    public override eSkillAniType GetSkillAniType => eSkillAniType.Clip;
}
