namespace VYRShareLib;

/// <summary>Requests to leave the party.</summary>
[Message(8118, 416)]
public partial class CS_PartyLeave : ActorPacket<CS_PartyLeave>;
