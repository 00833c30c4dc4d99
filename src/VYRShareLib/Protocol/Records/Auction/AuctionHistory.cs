namespace VYRShareLib;

/// <summary>A finished sale or purchase.</summary>
[WireRecord(9)]
public partial class AuctionHistory
{
    [Wire(2)] public virtual int itemId { get; set; }
    [Wire(3)] public virtual int count { get; set; }
    [Wire(4)] public virtual long serial { get; set; }
    [Wire(5)] public virtual int price { get; set; } // for all items
    [Wire(6)] public virtual int commissionPrice { get; set; } // the auction house's part of the price
    [Wire(7)] public virtual double avgPrice { get; set; } // of one item
    [Wire(8)] public virtual DateTime regDate { get; set; }
    [Wire(14)] public virtual int reforgeEnchant { get; set; }
    [Wire(15)] public virtual string? reforgeIdListStr { get; set; } // reforge ids in slot order, separated by colons
    public ItemData? itemData;
    [Wire(16)] public virtual int mythOptSkillId1 { get; set; }
    [Wire(17)] public virtual int mythOptSkillValue1 { get; set; }

    /// <summary>Returns the traded item. An empty reforge id leaves its slot empty.</summary>
    public virtual Item GetItem()
    {
        var item = new Item { itemId = itemId, count = count, reforgeEnchant = reforgeEnchant };
        ReforgeIdList.Read(reforgeIdListStr, item, endsAtGap: false);
        if (ItemData.IsMythGrade(itemId))
            item.mythOpt = new() { itemId = itemId, serial = serial, skillId1 = mythOptSkillId1, skillValue1 = mythOptSkillValue1 };
        return item;
    }
}
