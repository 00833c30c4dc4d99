namespace VYRShareLib;

/// <summary>The rankings, and the rewards of their ranks.</summary>
[TableRecord]
public partial class LoaderRanking : BaseLoader
{
    [Index(0)] public virtual Dictionary<eRankingType, RankingData>? _rankingDict { get; set; }
    [Index(1)] public virtual Dictionary<eRankingType, List<RankingRewardData>>? _rankingRewardDict { get; set; }

    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/ranking.json";
        _rankingDict = GetDataMap(file, "ranking", (RankingData row) => row.rankingType);
        _rankingRewardDict = GetDataGroups(file, "rankingReward", (RankingRewardData row) => row.rankingType);
    }

    public override void ConnectCommon()
    {
        base.ConnectCommon();
        foreach (var row in _rankingRewardDict?.Values.SelectMany(rows => rows) ?? [])
            row.SetCheckReward();
    }

    /// <summary>Returns the type under which the tables list a ranking: Class for the rankings of all classes, else the type itself.</summary>
    public eRankingType GetRankingTypeConverter(eRankingType rankingType) =>
        rankingType is >= eRankingType.ClassMelee and <= eRankingType.ClassMagic ? eRankingType.Class : rankingType;

    public RankingData? GetRankingData(eRankingType rankingType) => _rankingDict?.GetValueOrDefault(GetRankingTypeConverter(rankingType));

    public Dictionary<eRankingType, RankingData>? GetRankingDataDic() => _rankingDict;

    /// <summary>Returns the rows of exactly this type, without <see cref="GetRankingTypeConverter"/>.</summary>
    public List<RankingRewardData>? GetRankingRewardData(eRankingType rankingType) => _rankingRewardDict?.GetValueOrDefault(rankingType);

    public Dictionary<eRankingType, List<RankingRewardData>>? GetRankingRewardData() => _rankingRewardDict;

    /// <summary>Returns the first row whose range contains the rank.</summary>
    public RankingRewardData? GetRankingReward(eRankingType rankingType, int ranking) =>
        GetRankingRewardData(GetRankingTypeConverter(rankingType)).FindRow(ranking, static (row, ranking) => row.startRanking <= ranking && ranking <= row.endRanking);

    /// <summary>Returns the status effects of the last row whose range contains the rank.</summary>
    [PublicAPI]
    public int[]? GetRankingRewardStatusEffect(int rank, eRankingType type) =>
        GetRankingRewardData(type)?.FindLast(row => row.startRanking <= rank && rank <= row.endRanking)?.statusEffectId;
}
