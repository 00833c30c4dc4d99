namespace VYRShareLib;

/// <summary>The items that the character bought back.</summary>
[Message(3027, 277, Releases = 3026)]
public partial class SC_ItemRestore : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eInventoryType slotType;
    [Wire(3)] public List<TargetItem> dropItems = []; // removed from the bag of lost items; counts are the removed amounts
    [Wire(4)] public List<TargetItem> invenItems = []; // added to the other bags
}
