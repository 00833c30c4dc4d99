namespace VYRShareLib;

/// <summary>Asks how the zone is cut into sections.</summary>
[Message(4016, 591)]
public partial class CS_CheatAskSectionThreadInfo : ActorPacket<CS_CheatAskSectionThreadInfo>;
