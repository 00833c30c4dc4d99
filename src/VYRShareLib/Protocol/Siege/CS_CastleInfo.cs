namespace VYRShareLib;

/// <summary>Asks for all castles.</summary>
[Message(11050, 468)]
public partial class CS_CastleInfo : ActorPacket<CS_CastleInfo>;
