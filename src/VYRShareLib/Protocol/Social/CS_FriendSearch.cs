namespace VYRShareLib;

/// <summary>Requests a page of the characters whose name contains a text.</summary>
[Message(8010, 230)]
public partial class CS_FriendSearch : ActorPacket<CS_FriendSearch>
{
    [Wire(1)] public eFriendType friendType;
    [Wire(2)] public string? charName;
    [Wire(3)] public short pageNum;
}
