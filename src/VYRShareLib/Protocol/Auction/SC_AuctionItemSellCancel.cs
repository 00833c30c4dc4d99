namespace VYRShareLib;

/// <summary>The withdrawn or expired listing, whose items the player has back.</summary>
[Message(13009, 129, Releases = 13008)]
public partial class SC_AuctionItemSellCancel : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public AuctionItem itemInfo = new(); // in state CancelWait_Expired if it had expired
}
