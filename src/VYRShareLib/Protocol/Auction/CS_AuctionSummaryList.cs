namespace VYRShareLib;

/// <summary>Requests a summary of the auction listings, by item or by enchant level.</summary>
[Message(13000, 120, Locks = true)]
public partial class CS_AuctionSummaryList : ActorPacket<CS_AuctionSummaryList>
{
    [Wire(1)] public eAuctionSummaryType summaryType;
    [Wire(2)] public int value; // a category's subType, or an itemId
}
