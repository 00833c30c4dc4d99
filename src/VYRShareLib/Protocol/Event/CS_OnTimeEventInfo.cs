namespace VYRShareLib;

/// <summary>Requests the times at which timed rewards can be taken.</summary>
[Message(14200, 526)]
public partial class CS_OnTimeEventInfo : ActorPacket<CS_OnTimeEventInfo>;
