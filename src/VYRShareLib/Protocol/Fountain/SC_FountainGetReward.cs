namespace VYRShareLib;

/// <summary>The reward of a fountain. All rewards are 0 if the player won nothing.</summary>
[Message(3353, 202)]
public partial class SC_FountainGetReward : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eFountainType fountainType;
    [Wire(3)] public eFountainRequestType requestType;
    [Wire(4)] public long accumulateCurrency;
    [Wire(5)] public List<FountainRewardHistory> historyList = [];
    [Wire(6)] public ItemIdCountPair rewardItem = new();
    [Wire(7)] public long rewardCurrency;
    [Wire(8)] public int rewardEventId;
}
