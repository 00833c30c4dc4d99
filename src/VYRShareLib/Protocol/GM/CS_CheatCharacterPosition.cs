namespace VYRShareLib;

/// <summary>Requests the positions at which the server has the characters, for developers.</summary>
[Message(4010, 588)]
public partial class CS_CheatCharacterPosition : ActorPacket<CS_CheatCharacterPosition>;
