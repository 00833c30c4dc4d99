namespace VYRShareLib;

/// <summary>A stack, identified by its bag and mId, with enough of the item to show it.</summary>
[WireRecord(58)]
public partial class TargetItem : IReforged
{
    [Wire(1)] public int item_mId { get; set; }
    [Wire(2)] public long count { get; set; } // an amount or what is left, depending on the message
    [Wire(3)] public int itemId { get; set; }
    [Wire(4)] public eInventoryType slotType { get; set; }
    [Wire(5)] public int reforgeEnchant { get; set; }
    [Wire(6)] public int reforgeId1 { get; set; }
    [Wire(7)] public int reforgeId2 { get; set; }
    [Wire(8)] public int reforgeId3 { get; set; }
    [Wire(9)] public int reforgeId4 { get; set; }
    [Wire(10)] public int reforgeId5 { get; set; }
    [Wire(11)] public int reforgeId6 { get; set; }
    [Wire(12)] public int reforgeId7 { get; set; }
    [Wire(13)] public int reforgeId8 { get; set; }
    [Wire(14)] public int reforgeId9 { get; set; }
    [Wire(15)] public int reforgeId10 { get; set; }
    [Wire(16)] public eCommonResult result { get; set; }
    [Wire(17)] public virtual ItemMythOpt? mythOpt { get; set; }
    [Wire(18)] public bool restoration { get; set; }

    public TargetItem()
    {
    }

    public TargetItem(int _item_mId, int _itemId, long _count, eInventoryType _slotType)
    {
        item_mId = _item_mId;
        itemId = _itemId;
        count = _count;
        slotType = _slotType;
    }

    public TargetItem(Item item)
    {
        item_mId = item.mId;
        itemId = item.itemId;
        count = item.count;
        slotType = (eInventoryType)item.slotType;
        this.CopyReforge(item);
        mythOpt = item.mythOpt?.Clone();
        restoration = item.IsRestoration();
    }

    /// <summary>Returns the item. Its bag is not set: the caller stores the item in the bag of <see cref="slotType"/>.</summary>
    public virtual Item GetItem()
    {
        var item = new Item
        {
            mId = item_mId,
            itemId = itemId,
            count = count,
            mythOpt = mythOpt?.Clone(),
        };
        item.CopyReforge(this);
        item.SetRestoration(restoration);
        return item;
    }
}
