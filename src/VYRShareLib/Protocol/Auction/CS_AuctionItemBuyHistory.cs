namespace VYRShareLib;

/// <summary>Requests the player's past purchases.</summary>
[Message(13018, 138, Locks = true)]
public partial class CS_AuctionItemBuyHistory : ActorPacket<CS_AuctionItemBuyHistory>;
