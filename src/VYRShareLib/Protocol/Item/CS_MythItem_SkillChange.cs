namespace VYRShareLib;

/// <summary>Requests a new random skill for a myth-grade item.</summary>
[Message(3460, 332, Locks = true)]
public partial class CS_MythItem_SkillChange : ActorPacket<CS_MythItem_SkillChange>
{
    [Wire(1)] public int item_mId;
}
