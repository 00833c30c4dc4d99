namespace VYRShareLib;

/// <summary>Requests to learn a skill or its next level.</summary>
[Message(3102, 502)]
public partial class CS_SkillGain : ActorPacket<CS_SkillGain>
{
    [Wire(1)] public eSkillGainType gainType;
    [Wire(2)] public int skillId;
    [Wire(3)] public short skillLvl;
    [Wire(4)] public short item_mId;
}
