namespace VYRShareLib;

/// <summary>Puts a skill into a slot, or empties it with 0.</summary>
[Message(3100, 500)]
public partial class CS_SkillSlotChange : ActorPacket<CS_SkillSlotChange>
{
    [Wire(1)] public byte slotId; // an eSkillSlot
    [Wire(2)] public int skillId;
}
