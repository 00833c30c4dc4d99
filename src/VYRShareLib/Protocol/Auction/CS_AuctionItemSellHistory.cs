namespace VYRShareLib;

/// <summary>Requests the player's past sales.</summary>
[Message(13016, 136, Locks = true)]
public partial class CS_AuctionItemSellHistory : ActorPacket<CS_AuctionItemSellHistory>;
