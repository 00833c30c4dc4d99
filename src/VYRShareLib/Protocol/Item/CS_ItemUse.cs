namespace VYRShareLib;

/// <summary>Requests to use items of a stack.</summary>
[Message(3006, 278)]
public partial class CS_ItemUse : ActorPacket<CS_ItemUse>
{
    [Wire(1)] public int useItem_mId;
    [Wire(2)] public int targetzId;
    [Wire(3)] public long useItemCount;
    [Wire(4)] public bool isAuto; // whether a quick slot used the item automatically
}
