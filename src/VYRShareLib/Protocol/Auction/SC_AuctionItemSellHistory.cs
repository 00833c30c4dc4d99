/*
 * Answers message 13016, which it releases, with the same record type as the purchase history.
 */
namespace VYRShareLib;

/// <summary>The player's past sales.</summary>
[Message(13017, 137, Releases = 13016)]
public partial class SC_AuctionItemSellHistory : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<AuctionHistory> auctionHistoryList = [];
}
