namespace VYRShareLib;

/// <summary>The side of the trade that was locked or unlocked.</summary>
[Message(3039, 324, Releases = 3038)]
public partial class SC_ItemTrade_Lock : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? reqName;
    [Wire(3)] public long charGuId;
    [Wire(4)] public eItemTradeType tradeType;
    [Wire(5)] public bool isLock;
}
