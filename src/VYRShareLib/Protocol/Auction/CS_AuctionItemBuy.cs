namespace VYRShareLib;

/// <summary>Requests to buy a whole listing.</summary>
[Message(13004, 124, Locks = true)]
public partial class CS_AuctionItemBuy : ActorPacket<CS_AuctionItemBuy>
{
    [Wire(1)] public AuctionItem itemInfo = new();
}
