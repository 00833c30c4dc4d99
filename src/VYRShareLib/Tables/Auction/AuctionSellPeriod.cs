namespace VYRShareLib;

/// <summary>A period for which an item can be listed.</summary>
[TableRecord]
public class AuctionSellPeriod
{
    [Index(0)] public virtual int day { get; set; }
    [Index(1)] public virtual int cost { get; set; } // the listing fee is the price times this factor
}
