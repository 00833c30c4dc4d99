namespace VYRShareLib;

/// <summary>Requests a friendship, or adds a character to the hostile or block list.</summary>
[Message(8002, 223)]
public partial class CS_FriendRequest : ActorPacket<CS_FriendRequest>
{
    [Wire(1)] public eFriendType friendType;
    [Wire(2)] public string? targetName;
    [Wire(3)] public long targetCharGuId;
}
