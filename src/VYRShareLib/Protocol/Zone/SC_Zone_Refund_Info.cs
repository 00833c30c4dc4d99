namespace VYRShareLib;

/// <summary>The reply to <see cref="CS_Zone_Refund_Info"/>. No client reads it.</summary>
[Message(16001, 639)]
public partial class SC_Zone_Refund_Info : IPacket;
