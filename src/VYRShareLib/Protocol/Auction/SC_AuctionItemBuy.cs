namespace VYRShareLib;

/// <summary>The listing that the player bought.</summary>
[Message(13005, 125, Releases = 13004)]
public partial class SC_AuctionItemBuy : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public AuctionItem itemInfo = new();
}
