namespace VYRShareLib;

/// <summary>Requests the cash for a sold listing, or for all of them if <see cref="auctionIdx"/> is -1.</summary>
[Message(13014, 134, Locks = true)]
public partial class CS_AuctionItemSellCalculate : ActorPacket<CS_AuctionItemSellCalculate>
{
    [Wire(1)] public long auctionIdx;
    [Wire(2)] public AuctionItem itemInfo = new();
}
