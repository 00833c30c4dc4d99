namespace VYRShareLib;

/// <summary>Requests the player's bingo board.</summary>
[Message(14024, 557, Locks = true)]
public partial class CS_WebEventBingoInfo : ActorPacket<CS_WebEventBingoInfo>;
