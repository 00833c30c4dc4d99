namespace VYRShareLib;

/// <summary>The content of a fountain and its recent winners.</summary>
[Message(3351, 200)]
public partial class SC_FountainInfo : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eFountainType type;
    [Wire(3)] public long accumulateCurrency;
    [Wire(4)] public List<FountainRewardHistory> historyList = [];
}
