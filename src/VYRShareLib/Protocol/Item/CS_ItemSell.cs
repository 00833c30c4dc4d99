namespace VYRShareLib;

/// <summary>Requests to sell stacks of the backpack to an NPC's shop.</summary>
[Message(3002, 270, Locks = true)]
public partial class CS_ItemSell : ActorPacket<CS_ItemSell>
{
    [Wire(1)] public List<TargetItem> itemList = [];
    [Wire(2)] public int npczId;
}
