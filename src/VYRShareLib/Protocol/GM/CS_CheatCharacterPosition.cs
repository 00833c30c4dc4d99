namespace VYRShareLib;

/// <summary>Asks where the server sees everyone.</summary>
[Message(4010, 588)]
public partial class CS_CheatCharacterPosition : ActorPacket<CS_CheatCharacterPosition>;
