namespace VYRShareLib;

/// <summary>The cash that the player received for sold listings.</summary>
[Message(13015, 135, Releases = 13014)]
public partial class SC_AuctionItemSellCalculate : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public long addCashAmount;
}
