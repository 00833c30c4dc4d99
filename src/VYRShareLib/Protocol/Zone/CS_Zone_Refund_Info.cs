namespace VYRShareLib;

/// <summary>Requests refund information. No client sends it.</summary>
[Message(16000, 638)]
public partial class CS_Zone_Refund_Info : ZonePacket<CS_Zone_Refund_Info>;
