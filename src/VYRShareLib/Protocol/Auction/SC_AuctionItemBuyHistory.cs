/*
 * Answers message 13018, which it releases, with a result code beside the list.
 */
namespace VYRShareLib;

/// <summary>The player's past purchases.</summary>
[Message(13019, 139, Releases = 13018)]
public partial class SC_AuctionItemBuyHistory : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<AuctionHistory> auctionHistoryList = [];
}
