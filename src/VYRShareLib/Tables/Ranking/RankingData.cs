/*
 * Describes one ranking. LoaderRanking keys the rows by rankingType and looks up class rankings
 * under Class, so they share that row.
 */
namespace VYRShareLib;

[TableRecord]
public class RankingData
{
    [Index(0)] public virtual eRankingCategory rankingCategory { get; set; } // tab that lists the ranking
    [Index(2)] public virtual eRankingType rankingType { get; set; }
    [Index(3)] public virtual long registerMinScore { get; set; }
    [Index(4)] public virtual int maxListCount { get; set; } // ranks shown
    [Index(5)] public virtual int maxCheckCount { get; set; }
}
