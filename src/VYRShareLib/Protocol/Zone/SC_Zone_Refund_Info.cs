namespace VYRShareLib;

/// <summary>Answers <see cref="CS_Zone_Refund_Info"/>; nobody reads it.</summary>
[Message(16001, 639)]
public partial class SC_Zone_Refund_Info : IPacket;
