namespace VYRShareLib;

/// <summary>Requests the borders of the zone's sections, for developers.</summary>
[Message(4016, 591)]
public partial class CS_CheatAskSectionThreadInfo : ActorPacket<CS_CheatAskSectionThreadInfo>;
