namespace VYRShareLib;

/// <summary>All skills were reset.</summary>
[Message(3107, 504)]
public partial class SC_SkillInit : IPacket;
