using System.Numerics;

namespace VYRShareLib;

public partial class Skill
{
    /// <summary>The row of the skill at its level. Who changes one of the two looks it up again.</summary>
    public virtual SkillSequence? skillSequence { get; set; }

    // A use in progress, for servers and the monsters they lead.
    public short skillUseRate;
    public bool IsSlotted;
    public float defaultCoolTime;
    public VYRVector dest;
    public Vector3 beginTargetPos, beginStartPos;
    public int curSkillUnitIndex;
    public long runTimeCurUnit;
    public CharacterAi? mainTarget;
}
