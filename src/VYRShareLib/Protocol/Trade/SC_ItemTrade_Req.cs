namespace VYRShareLib;

/// <summary>A trade request. Both players get it.</summary>
[Message(3031, 316, Releases = 3030)]
public partial class SC_ItemTrade_Req : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? reqName;
    [Wire(3)] public long charGuId;
    [Wire(4)] public bool isRequester;
}
