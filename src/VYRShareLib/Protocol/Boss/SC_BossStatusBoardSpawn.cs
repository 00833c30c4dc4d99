namespace VYRShareLib;

/// <summary>A boss of the board spawned or died.</summary>
[Message(13355, 170)]
public partial class SC_BossStatusBoardSpawn : ActorPacket<SC_BossStatusBoardSpawn>
{
    [Wire(1)] public int id;
    [Wire(2)] public bool isAlive;
}
