namespace VYRShareLib;

[Message(8118, 416)]
public partial class CS_PartyLeave : ActorPacket<CS_PartyLeave>;
