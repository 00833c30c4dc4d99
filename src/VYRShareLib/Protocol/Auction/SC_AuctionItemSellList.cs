/*
 * Answers message 13012, which it releases, and sends the server's time along with the listings.
 */
namespace VYRShareLib;

/// <summary>The player's own listings.</summary>
[Message(13013, 133, Releases = 13012)]
public partial class SC_AuctionItemSellList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<AuctionItem> auctionItemList = [];
    [Wire(3)] public DateTime serverNow;
}
