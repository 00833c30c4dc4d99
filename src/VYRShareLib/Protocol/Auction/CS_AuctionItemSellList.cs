namespace VYRShareLib;

/// <summary>Asks for the own listings.</summary>
[Message(13012, 132, Locks = true)]
public partial class CS_AuctionItemSellList : ActorPacket<CS_AuctionItemSellList>;
