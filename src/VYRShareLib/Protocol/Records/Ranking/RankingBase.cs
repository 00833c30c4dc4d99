namespace VYRShareLib;

/// <summary>An entry of a ranking.</summary>
[WireRecord(81)]
[WireDerived(1000, typeof(CharacterRanking))]
[WireDerived(1001, typeof(GuildRanking))]
public partial class RankingBase
{
    [Wire(1)] public virtual int rankingType { get; set; } // an eRankingType
    [Wire(2)] public virtual long score { get; set; }
    [Wire(4)] public virtual int ranking { get; set; }
    [Wire(5)] public virtual int lastRanking { get; set; } // 0 for a new entry
    [Wire(6)] public virtual DateTime regDate { get; set; }

    public virtual long GetScore() => score;
}
