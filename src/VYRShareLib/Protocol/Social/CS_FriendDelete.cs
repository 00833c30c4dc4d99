namespace VYRShareLib;

/// <summary>Requests to remove a character from a list, or to withdraw a friend request.</summary>
[Message(8006, 227)]
public partial class CS_FriendDelete : ActorPacket<CS_FriendDelete>
{
    [Wire(1)] public eFriendType friendType;
    [Wire(2)] public long targetCharGuId;
    [Wire(3)] public bool targetDelete; // false withdraws the friend request
    [Wire(4)] public string? targetName;
}
