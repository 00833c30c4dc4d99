namespace VYRShareLib;

/// <summary>Requests the items of an unsold listing back, which ends it.</summary>
[Message(13008, 128, Locks = true)]
public partial class CS_AuctionItemSellCancel : ActorPacket<CS_AuctionItemSellCancel>
{
    [Wire(1)] public AuctionItem itemInfo = new();
}
