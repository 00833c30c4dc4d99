namespace VYRShareLib;

/// <summary>Order of an auction-house list.</summary>
[WireEnum(673)]
public enum eAuctionSortType
{
    None = 0,
    Increase = 1,
    Decrease = 2,
    Increase_one = 3,
    Decrease_one = 4,
    Max = 5,
}
