namespace VYRShareLib;

/// <summary>Collects the price of a sold listing, or of all with -1.</summary>
[Message(13014, 134, Locks = true)]
public partial class CS_AuctionItemSellCalculate : ActorPacket<CS_AuctionItemSellCalculate>
{
    [Wire(1)] public long auctionIdx;
    [Wire(2)] public AuctionItem itemInfo = new();
}
