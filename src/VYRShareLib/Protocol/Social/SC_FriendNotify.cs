namespace VYRShareLib;

/// <summary>A change in a friendship.</summary>
[Message(8009, 229)]
public partial class SC_FriendNotify : IPacket
{
    [Wire(1)] public eFriendStatus friendStatus;
    [Wire(2)] public long newFriend_idx;
}
