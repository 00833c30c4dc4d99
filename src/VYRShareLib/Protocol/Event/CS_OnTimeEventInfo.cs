namespace VYRShareLib;

/// <summary>Asks for rewards that come at their time.</summary>
[Message(14200, 526)]
public partial class CS_OnTimeEventInfo : ActorPacket<CS_OnTimeEventInfo>;
