namespace VYRShareLib;

/// <summary>Requests an item's recent prices.</summary>
[Message(13010, 130, Locks = true)]
public partial class CS_AuctionItemPriceCheck : ActorPacket<CS_AuctionItemPriceCheck>
{
    [Wire(1)] public int itemId;
}
