namespace VYRShareLib;

/// <summary>Changes in backpack and warehouse after stacks were moved.</summary>
[Message(3005, 275, Releases = 3004)]
public partial class SC_ItemMoveSlot : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<TargetItem> items = []; // those of the request, with what became of each
    [Wire(3)] public eInventoryType slotType;
    [Wire(4)] public List<TargetItem> updateItems = []; // stacks with another count; 0 is gone
    [Wire(5)] public List<Item> newItems = [];
}
