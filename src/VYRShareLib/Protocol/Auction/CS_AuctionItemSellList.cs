namespace VYRShareLib;

/// <summary>Requests the player's own listings.</summary>
[Message(13012, 132, Locks = true)]
public partial class CS_AuctionItemSellList : ActorPacket<CS_AuctionItemSellList>;
