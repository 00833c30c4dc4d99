/*
 * Carries an offered stack as a flat wire record and turns it into an Item on request.
 * Implementing IReforged lets GetItem hand the reforge values over through CopyReforge instead of
 * naming each slot.
 */
namespace VYRShareLib;

/// <summary>An item offered in a trade between players. The client names stack, kind and count; the server fills in the rest.</summary>
[WireRecord(61)]
public partial class TradeItem : IReforged
{
    [Wire(1)] public int item_mId { get; set; }
    [Wire(2)] public int itemId { get; set; }
    [Wire(3)] public long count { get; set; }
    [Wire(4)] public long serial { get; set; }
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
    [Wire(16)] public int itemExp { get; set; }
    [Wire(17)] public eItemState itemState { get; set; }
    [Wire(18)] public eCommonResult result { get; set; }
    [Wire(19)] public virtual ItemMythOpt? mythOpt { get; set; }

    /// <summary>
    /// Builds a new Item on every call. itemState and result are not passed on, and neither is a
    /// bag, as this record has no slotType.
    /// </summary>
    public virtual Item GetItem()
    {
        var item = new Item
        {
            mId = item_mId,
            itemId = itemId,
            count = count,
            serial = serial,
            itemExp = itemExp,
            mythOpt = mythOpt?.Clone(),
        };
        // An extension method cannot run inside the initializer, so reforgeEnchant and the ten ids
        // follow once the item exists.
        item.CopyReforge(this);
        return item;
    }
}
