namespace VYRShareLib;

/// <summary>The bids by castle, and whether they are open.</summary>
[Message(11053, 473)]
public partial class SC_SiegeBidRanking : IPacket
{
    [Wire(1)] public Dictionary<int, List<BiddingInfo>> biddingInfoDic = [];
    [Wire(2)] public Dictionary<int, eSiegeBidType> bidTypeDic = [];
    [Wire(3)] public long myBidGold;
}
