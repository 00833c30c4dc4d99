namespace VYRShareLib;

/// <summary>The guilds' bids and the phase of the bidding, by castle.</summary>
[Message(11053, 473)]
public partial class SC_SiegeBidRanking : IPacket
{
    [Wire(1)] public Dictionary<int, List<BiddingInfo>> biddingInfoDic = [];
    [Wire(2)] public Dictionary<int, eSiegeBidType> bidTypeDic = [];
    [Wire(3)] public long myBidGold;
}
