/*
 * Accepts or declines the friend request that involves the given character, depending on accept.
 */
namespace VYRShareLib;

[Message(8004, 225)]
public partial class CS_FriendReply : ActorPacket<CS_FriendReply>
{
    [Wire(1)] public eFriendType friendType;
    [Wire(2)] public long targetCharGuId;
    [Wire(3)] public bool accept;
}
