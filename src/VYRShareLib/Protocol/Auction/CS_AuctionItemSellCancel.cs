namespace VYRShareLib;

/// <summary>Takes a listing back.</summary>
[Message(13008, 128, Locks = true)]
public partial class CS_AuctionItemSellCancel : ActorPacket<CS_AuctionItemSellCancel>
{
    [Wire(1)] public AuctionItem itemInfo = new();
}
