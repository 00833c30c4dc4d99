namespace VYRShareLib;

/// <summary>Looks for characters by name.</summary>
[Message(8010, 230)]
public partial class CS_FriendSearch : ActorPacket<CS_FriendSearch>
{
    [Wire(1)] public eFriendType friendType;
    [Wire(2)] public string? charName;
    [Wire(3)] public short pageNum;
}
