namespace VYRShareLib;

/// <summary>Requests the timed rewards that can be taken now. No reply follows.</summary>
[Message(14202, 525)]
public partial class CS_OnTimeEventReward : ActorPacket<CS_OnTimeEventReward>;
