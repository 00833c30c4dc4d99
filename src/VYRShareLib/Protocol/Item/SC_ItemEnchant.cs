namespace VYRShareLib;

/// <summary>The item after an attempt to enchant it, which may have failed.</summary>
[Message(3011, 284, Releases = 3010)]
public partial class SC_ItemEnchant : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int enchantedItem_mId;
    [Wire(3)] public int enchantedItemId; // each enchant level has an itemId of its own; 0 if the item broke
    [Wire(4)] public int scrollItem_mId;
    [Wire(5)] public long scrollItem_Count; // scrolls left in the stack
}
