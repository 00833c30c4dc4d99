namespace VYRShareLib;

/// <summary>Reports that a boss of the board spawned or died. Clients never send it.</summary>
[Message(13354, 169)]
public partial class CS_BossStatusBoardSpawn : ActorPacket<CS_BossStatusBoardSpawn>
{
    [Wire(1)] public int bossId;
    [Wire(2)] public bool isAlive;
}
