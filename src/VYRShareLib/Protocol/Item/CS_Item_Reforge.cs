namespace VYRShareLib;

/// <summary>Requests to reforge an item with a stone or a scroll.</summary>
[Message(3450, 287, Locks = true)]
public partial class CS_Item_Reforge : ActorPacket<CS_Item_Reforge>
{
    [Wire(1)] public int stoneItem_mId;
    [Wire(2)] public int reforgeTargetItem_mId;
}
