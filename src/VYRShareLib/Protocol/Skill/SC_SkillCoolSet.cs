namespace VYRShareLib;

/// <summary>New cooldowns of all skill slots.</summary>
[Message(3109, 506)]
public partial class SC_SkillCoolSet : IPacket
{
    [Wire(1)] public SkillSlot skillSlot = new();
}
