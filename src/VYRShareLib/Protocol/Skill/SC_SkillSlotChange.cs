namespace VYRShareLib;

/// <summary>The new skill of a slot.</summary>
[Message(3101, 501)]
public partial class SC_SkillSlotChange : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public byte slotId;
    [Wire(3)] public int skillId;
}
