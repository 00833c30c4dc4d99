namespace VYRShareLib;

/// <summary>All cooldowns are over.</summary>
[Message(3108, 505)]
public partial class SC_SkillCoolReset : IPacket
{
    [Wire(1)] public SkillSlot skillSlot = new();
}
