namespace VYRShareLib;

/// <summary>Asks what can be refunded. The client shows no refunds and never sends it.</summary>
[Message(16000, 638)]
public partial class CS_Zone_Refund_Info : ZonePacket<CS_Zone_Refund_Info>;
