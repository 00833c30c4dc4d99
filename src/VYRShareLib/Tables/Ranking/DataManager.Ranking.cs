namespace VYRShareLib;

public partial class DataManager
{
    public Dictionary<eRankingType, RankingData>? GetRankingDataDic() => loaderRanking.GetRankingDataDic();
    public List<RankingRewardData>? GetRankingRewardData(eRankingType rankingType) => loaderRanking.GetRankingRewardData(rankingType);
    public Dictionary<eRankingType, List<RankingRewardData>>? GetRankingRewardData() => loaderRanking.GetRankingRewardData();
}
