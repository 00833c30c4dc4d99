namespace VYRShareLib;

/// <summary>The reply to a trade request. Both players get it.</summary>
[Message(3033, 318, Releases = 3032)]
public partial class SC_ItemTrade_Ack : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? reqName;
    [Wire(3)] public long charGuId;
    [Wire(4)] public bool bAck;
}
