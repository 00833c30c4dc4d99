namespace VYRShareLib;

/// <summary>The side that accepted the trade.</summary>
[Message(3041, 326, Releases = 3040)]
public partial class SC_ItemTrade_Apply : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eItemTradeType tradeType;
}
