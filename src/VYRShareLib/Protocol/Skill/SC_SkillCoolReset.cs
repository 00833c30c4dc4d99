namespace VYRShareLib;

/// <summary>All skill cooldowns ended.</summary>
[Message(3108, 505)]
public partial class SC_SkillCoolReset : IPacket
{
    [Wire(1)] public SkillSlot skillSlot = new();
}
