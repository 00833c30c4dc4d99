namespace VYRShareLib;

/// <summary>The character that was removed from a list.</summary>
[Message(8007, 228)]
public partial class SC_FriendDelete : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eFriendType friendType;
    [Wire(3)] public long targetCharGuId;
    [Wire(4)] public bool targetDelete;
}
