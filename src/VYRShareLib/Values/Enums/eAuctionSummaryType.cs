namespace VYRShareLib;

/// <summary>How an auction-house summary is grouped.</summary>
[WireEnum(672)]
public enum eAuctionSummaryType
{
    none = 0,
    category = 1,
    detail = 2,
}
