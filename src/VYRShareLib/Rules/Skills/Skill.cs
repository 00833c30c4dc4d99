using System.Numerics;

namespace VYRShareLib;

public partial class Skill
{
    /// <summary>Table row of the skill at its level. Code that changes the id or the level must look it up again.</summary>
    public virtual SkillSequence? skillSequence { get; set; }

    // State of a skill that is being used, for servers and their monsters.
    public short skillUseRate;
    public bool IsSlotted;
    public float defaultCoolTime;
    public VYRVector dest;
    public Vector3 beginTargetPos, beginStartPos;
    public int curSkillUnitIndex;
    public long runTimeCurUnit;
    public CharacterAi? mainTarget;
}
