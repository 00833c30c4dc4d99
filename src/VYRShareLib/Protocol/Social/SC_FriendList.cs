/*
 * Answers CS_FriendList with the matching entries, repeating its type and status; friendList
 * starts empty, not null.
 */
namespace VYRShareLib;

/// <summary>Friends, enemies or blocked characters.</summary>
[Message(8001, 222)]
public partial class SC_FriendList : IPacket
{
    [Wire(1)] public eFriendType friendType;
    [Wire(2)] public eFriendStatus friendStatus;
    [Wire(3)] public List<Friend> friendList = [];
}
