/*
 * Holds one mixing recipe, which LoaderItem.GetItemMixData finds by mixGroupId and mainItemId
 * together; the three item ids refer to rows of ItemData.
 */
namespace VYRShareLib;

/// <summary>A recipe that mixes two items into a third.</summary>
[TableRecord]
public partial class ItemMixData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual int mixGroupId { get; set; }
    [Index(2), RefersTo("ItemData.itemId")] public virtual int mainItemId { get; set; }
    [Index(3), RefersTo("ItemData.itemId")] public virtual int needItemId { get; set; }
    [Index(4), RefersTo("ItemData.itemId")] public virtual int valueItemId { get; set; }
}
