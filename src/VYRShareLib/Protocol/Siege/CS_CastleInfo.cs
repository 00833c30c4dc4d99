namespace VYRShareLib;

/// <summary>Requests all castles.</summary>
[Message(11050, 468)]
public partial class CS_CastleInfo : ActorPacket<CS_CastleInfo>;
