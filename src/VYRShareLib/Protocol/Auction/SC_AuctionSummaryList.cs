namespace VYRShareLib;

/// <summary>A summary of the auction listings, with one row for each item or enchant level.</summary>
[Message(13001, 121, Releases = 13000)]
public partial class SC_AuctionSummaryList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eAuctionSummaryType summaryType;
    [Wire(3)] public List<AuctionSummaryInfo> summaryList = [];
}
