namespace VYRShareLib;

/// <summary>A character's profile.</summary>
[Message(8301, 425)]
public partial class SC_CommunityCharacterInfo : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public CharDetailInfo charInfo = new();
    [Wire(3)] public DateTime lastGuildMoveDateTime; // when the player may teleport to a guild member again
}
