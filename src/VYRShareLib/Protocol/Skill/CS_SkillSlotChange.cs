namespace VYRShareLib;

/// <summary>Requests to put a skill into a slot. A <see cref="skillId"/> of 0 empties the slot.</summary>
[Message(3100, 500)]
public partial class CS_SkillSlotChange : ActorPacket<CS_SkillSlotChange>
{
    [Wire(1)] public byte slotId; // an eSkillSlot
    [Wire(2)] public int skillId;
}
