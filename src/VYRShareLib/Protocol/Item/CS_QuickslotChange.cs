namespace VYRShareLib;

/// <summary>Requests to fill, switch or empty a quick slot.</summary>
[Message(3012, 285)]
public partial class CS_QuickslotChange : ActorPacket<CS_QuickslotChange>
{
    [Wire(1)] public int itemId;
    [Wire(2)] public eQuickSlotType quickSlotType;
    [Wire(3)] public bool isItemOn;
    [Wire(4)] public int item_mId;
    [Wire(5)] public int slotIndex;
}
