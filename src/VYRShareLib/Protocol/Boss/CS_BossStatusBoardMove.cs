namespace VYRShareLib;

/// <summary>Requests a teleport to a boss of the board.</summary>
[Message(13352, 167, Locks = true)]
public partial class CS_BossStatusBoardMove : ActorPacket<CS_BossStatusBoardMove>
{
    [Wire(1)] public int id;
}
