/*
 * Passes ranking lookups on to loaderRanking. GetRankingRewardData matches the given type exactly,
 * so class rankings are not mapped to Class here.
 */
namespace VYRShareLib;

public partial class DataManager
{
    [PublicAPI] public Dictionary<eRankingType, RankingData>? GetRankingDataDic() => loaderRanking.GetRankingDataDic();
    public List<RankingRewardData>? GetRankingRewardData(eRankingType rankingType) => loaderRanking.GetRankingRewardData(rankingType);
    [PublicAPI] public Dictionary<eRankingType, List<RankingRewardData>>? GetRankingRewardData() => loaderRanking.GetRankingRewardData();
}
