namespace VYRShareLib;

/// <summary>Asks for past purchases.</summary>
[Message(13018, 138, Locks = true)]
public partial class CS_AuctionItemBuyHistory : ActorPacket<CS_AuctionItemBuyHistory>;
