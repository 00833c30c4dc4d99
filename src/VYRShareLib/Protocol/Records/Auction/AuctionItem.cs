/*
 * Describes one auction listing and turns it back into an item. The reforge ids travel as text,
 * which GetItem has ReforgeIdList parse into the item's slots. Copy and GetItem both clone
 * mythOpt, so that their results do not share that object with the listing.
 */
namespace VYRShareLib;

/// <summary>A listing of the auction house.</summary>
[WireRecord(8)]
public partial class AuctionItem
{
    [Wire(1)] public virtual long idx { get; set; }
    [Wire(2)] public virtual int itemId { get; set; }
    [Wire(3)] public virtual int count { get; set; }
    [Wire(4)] public virtual long serial { get; set; }
    [Wire(5)] public virtual int price { get; set; } // for all items
    [Wire(6)] public virtual DateTime expireTime { get; set; }
    [Wire(7)] public virtual DateTime selledTime { get; set; }
    [Wire(8)] public virtual byte auctionState { get; set; } // an eAuctionState
    [Wire(9)] public virtual double avgPrice { get; set; }
    [Wire(14)] public virtual int reforgeEnchant { get; set; }
    [Wire(15)] public virtual string? reforgeIdListStr { get; set; } // reforge ids in slot order, separated by colons
    [Wire(16)] public virtual ItemMythOpt? mythOpt { get; set; }

    [PublicAPI]
    public virtual void Copy(AuctionItem source)
    {
        idx = source.idx;
        itemId = source.itemId;
        count = source.count;
        serial = source.serial;
        price = source.price;
        expireTime = source.expireTime;
        selledTime = source.selledTime;
        auctionState = source.auctionState;
        avgPrice = source.avgPrice;
        reforgeEnchant = source.reforgeEnchant;
        reforgeIdListStr = source.reforgeIdListStr;
        // A null mythOpt stays null and replaces whatever this listing had before.
        mythOpt = source.mythOpt?.Clone();
    }

    /// <summary>Returns the listed item. Its reforge ids end at the first empty one.</summary>
    public virtual Item GetItem()
    {
        var item = new Item { itemId = itemId, count = count, reforgeEnchant = reforgeEnchant, mythOpt = mythOpt?.Clone() };
        // The text "5::7" fills only the first slot, with 5; AuctionHistory would also read the 7
        // into the third. Null or empty text leaves the slots untouched.
        ReforgeIdList.Read(reforgeIdListStr, item, endsAtGap: true);
        return item;
    }

    /// <summary>
    /// The cast keeps the fraction: a price of 1000 for 3 items gives about 333.33, not 333. A
    /// count below 1 gives 0 instead of a division by zero.
    /// </summary>
    public virtual double GetItemPricePer() => count < 1 ? 0 : (double)price / count;
}
