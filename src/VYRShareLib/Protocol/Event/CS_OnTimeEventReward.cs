namespace VYRShareLib;

/// <summary>Takes the rewards whose time has come. Nothing answers it.</summary>
[Message(14202, 525)]
public partial class CS_OnTimeEventReward : ActorPacket<CS_OnTimeEventReward>;
