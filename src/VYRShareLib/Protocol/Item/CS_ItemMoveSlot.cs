namespace VYRShareLib;

/// <summary>Requests to move stacks between backpack and warehouse.</summary>
[Message(3004, 274, Locks = true)]
public partial class CS_ItemMoveSlot : ActorPacket<CS_ItemMoveSlot>
{
    [Wire(1)] public List<TargetItem> itemList = [];
    [Wire(2)] public eInventoryType slotTo;
    [Wire(3)] public int npczId;
}
