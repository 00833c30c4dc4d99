namespace VYRShareLib;

/// <summary>An item's recent prices.</summary>
[Message(13011, 131, Releases = 13010)]
public partial class SC_AuctionItemPriceCheck : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public AuctionPriceInfo info = new();
    [Wire(3)] public int auctionOpenIdx; // the day on which the auction house opened, as yyyyMMdd
}
