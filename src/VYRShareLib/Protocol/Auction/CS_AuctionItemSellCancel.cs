namespace VYRShareLib;

/// <summary>Requests to withdraw an unsold listing and return its items.</summary>
[Message(13008, 128, Locks = true)]
public partial class CS_AuctionItemSellCancel : ActorPacket<CS_AuctionItemSellCancel>
{
    [Wire(1)] public AuctionItem itemInfo = new();
}
