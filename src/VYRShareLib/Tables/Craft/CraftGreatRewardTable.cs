namespace VYRShareLib;

/// <summary>A possible extra item for a great success in crafting.</summary>
[TableRecord]
public class CraftGreatRewardTable
{
    [Index(0)] public virtual int greatRewardId { get; set; }
    [Index(1)] public virtual int groupId { get; set; }
    [Index(2)] public virtual int rewardRate { get; set; } // weight; those of a group add up to 1,000,000 at most
    [Index(3), RefersTo("ItemData.itemId")] public virtual int itemId { get; set; }
    [Index(4)] public virtual int itemCount { get; set; }
    [Index(5)] public virtual byte greatRewardnotice { get; set; }

    /// <summary>Whether the extra item is announced to everyone.</summary>
    public bool IsContentNotice() => greatRewardnotice != 0;
}
