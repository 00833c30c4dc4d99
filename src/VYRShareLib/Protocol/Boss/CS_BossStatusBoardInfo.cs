namespace VYRShareLib;

/// <summary>Requests the boss board, which tells whether each boss is alive.</summary>
[Message(13350, 165, Locks = true)]
public partial class CS_BossStatusBoardInfo : ActorPacket<CS_BossStatusBoardInfo>;
