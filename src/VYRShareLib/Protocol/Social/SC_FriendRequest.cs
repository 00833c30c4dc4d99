namespace VYRShareLib;

/// <summary>The new entry of the friend, hostile or block list.</summary>
[Message(8003, 224)]
public partial class SC_FriendRequest : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eFriendType friendType;
    [Wire(3)] public Friend target = new();
    [Wire(4)] public string? targetName;
}
