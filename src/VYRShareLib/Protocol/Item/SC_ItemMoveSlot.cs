namespace VYRShareLib;

/// <summary>Changes in backpack and warehouse after stacks were moved.</summary>
[Message(3005, 275, Releases = 3004)]
public partial class SC_ItemMoveSlot : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<TargetItem> items = []; // the requested stacks, each with its own result
    [Wire(3)] public eInventoryType slotType;
    [Wire(4)] public List<TargetItem> updateItems = []; // stacks with their new counts, 0 if removed
    [Wire(5)] public List<Item> newItems = [];
}
