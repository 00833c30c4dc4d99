namespace VYRShareLib;

/// <summary>The items that the character bought back.</summary>
[Message(3027, 277, Releases = 3026)]
public partial class SC_ItemRestore : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eInventoryType slotType;
    [Wire(3)] public List<TargetItem> dropItems = []; // out of the bag of lost items, so many of each
    [Wire(4)] public List<TargetItem> invenItems = []; // into the other bags
}
