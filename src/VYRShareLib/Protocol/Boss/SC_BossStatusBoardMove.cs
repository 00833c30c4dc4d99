namespace VYRShareLib;

/// <summary>Whether the character may teleport to the boss.</summary>
[Message(13353, 168, Releases = 13352)]
public partial class SC_BossStatusBoardMove : ActorPacket<SC_BossStatusBoardMove>
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int tryNumber;
}
