namespace VYRShareLib;

/// <summary>Asks which bosses are there.</summary>
[Message(13350, 165, Locks = true)]
public partial class CS_BossStatusBoardInfo : ActorPacket<CS_BossStatusBoardInfo>;
