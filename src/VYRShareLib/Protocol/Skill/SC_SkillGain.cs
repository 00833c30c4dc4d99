/*
 * Answers CS_SkillGain with the skill and its level, the skill points taken and the items used up.
 */
namespace VYRShareLib;

/// <summary>The learned skill and its cost.</summary>
[Message(3103, 503)]
public partial class SC_SkillGain : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int skillId;
    [Wire(3)] public short skillLvl;
    [Wire(4)] public int subSP;
    [Wire(5)] public Skill gainSkill = new();
    [Wire(6)] public List<Item> usedItem = [];
}
