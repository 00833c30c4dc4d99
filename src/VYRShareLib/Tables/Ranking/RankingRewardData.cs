namespace VYRShareLib;

/// <summary>The reward for a range of ranks in a ranking.</summary>
[TableRecord]
public class RankingRewardData
{
    [Index(0)] public virtual eRankingType rankingType { get; set; }
    [Index(1)] public virtual int startRanking { get; set; }
    [Index(2)] public virtual int endRanking { get; set; } // included
    [Index(3), RefersTo("StatusEffect.id")] public virtual int[]? statusEffectId { get; set; }
    [Index(4)] public virtual string? icon { get; set; }
    [Index(5), RefersTo("ItemData.itemId")] public virtual int rewardItemId { get; set; }
    [Index(6)] public virtual int rewardItemCount { get; set; }

    /// <summary>Whether the ranks give a status effect. Set when the tables are linked.</summary>
    [JsonIgnore] public virtual bool isExistReward { get; set; }

    public void SetCheckReward() => isExistReward = statusEffectId?.Any(id => id > 0) == true;
}
