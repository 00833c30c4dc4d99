namespace VYRShareLib;

/// <summary>The outcome of the player's reply to a friend request.</summary>
[Message(8005, 226)]
public partial class SC_FriendReply : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eFriendType friendType;
    [Wire(3)] public long targetCharGuId;
    [Wire(4)] public bool accept;
    [Wire(5)] public Friend? target;
}
