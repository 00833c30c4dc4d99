namespace VYRShareLib;

/// <summary>A skill that rose with the character's level.</summary>
[WireRecord(297)]
public partial class SkillLevelUp
{
    [Wire(1)] public int skillId;
    [Wire(2)] public int skillLvl;
}
