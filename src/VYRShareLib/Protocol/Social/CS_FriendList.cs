namespace VYRShareLib;

/// <summary>Requests friends, enemies or blocked characters.</summary>
[Message(8000, 221)]
public partial class CS_FriendList : ActorPacket<CS_FriendList>
{
    [Wire(1)] public eFriendType friendType;
    [Wire(2)] public eFriendStatus friendStatus;
}
