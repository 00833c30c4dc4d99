namespace VYRShareLib;

/// <summary>An item that a castle sells to the guild that holds it.</summary>
[TableRecord]
public class SiegeRewardShopTable
{
    [Index(0)] public virtual int id { get; set; } // unique within the castle
    [Index(1), RefersTo("SiegeWarfareTable.Id")] public virtual int castleId { get; set; }
    [Index(2)] public virtual int week { get; set; }
    [Index(3)] public virtual int order { get; set; }
    [Index(4), TextKey] public virtual string? itemName { get; set; }
    [Index(5), TextKey] public virtual string? desc { get; set; }
    [Index(6), RefersTo("ItemData.itemId")] public virtual int itemId { get; set; }
    [Index(7)] public virtual int itemCount { get; set; }
    [Index(10)] public virtual eResetType buyLimitReset { get; set; }
    [Index(12)] public virtual int buyLimitCount { get; set; } // 0 without limit
    [Index(14)] public virtual int buyLimitRank { get; set; } // the lowest eGuildMemberPosition that may buy
    [Index(15)] public virtual eCurrencyType currencyType { get; set; }
    [Index(16)] public virtual int currencyAmount { get; set; }
    [Index(17)] public virtual int mileage { get; set; }
    [Index(20)] public virtual string? icon { get; set; }
}
