namespace VYRShareLib;

/// <summary>Tells the board of a boss; clients never do.</summary>
[Message(13354, 169)]
public partial class CS_BossStatusBoardSpawn : ActorPacket<CS_BossStatusBoardSpawn>
{
    [Wire(1)] public int bossId;
    [Wire(2)] public bool isAlive;
}
