namespace VYRShareLib;

/// <summary>The limits of the auction house.</summary>
[TableRecord]
public class AuctionConfigConstant
{
    [Index(1)] public virtual int sellRegisterMaxCount { get; set; }
    [Index(2)] public virtual int sellMinCash { get; set; }
    [Index(3)] public virtual int sellMaxCash { get; set; }
    [Index(4)] public virtual int sellWaitingTime { get; set; } // seconds until a new listing is shown
    [Index(5)] public virtual int sellCommissionRate { get; set; } // percent
    [Index(6)] public virtual int searchCountPerPage { get; set; }
    [Index(7)] public virtual int sellHistoryMaxCount { get; set; }
    [Index(8)] public virtual int buyHistoryMaxCount { get; set; }
    [Index(9)] public virtual int sellHistoryStorageDate { get; set; } // days
    [Index(10)] public virtual int buyHistoryStorageDate { get; set; } // days
    [Index(11)] public virtual int priceInfoCalcuatePeriod { get; set; } // days
    [Index(12)] public virtual int auctionLimitLevel { get; set; } // required character level
    [Index(13)] public virtual int fillterEnableEnchantNum { get; set; } // lowest enchant level at which the search can filter by reforging
}
