namespace VYRShareLib;

/// <summary>The reward for a range of ranks in a battle.</summary>
[TableRecord]
public class RankRewardTable
{
    [Index(0)] public virtual int Id { get; set; }
    [Index(1)] public virtual eWinLoseType winLoseType { get; set; }
    [Index(2)] public virtual eArrangeType arrangType { get; set; } // whether arrangeFrom and arrangeTo are ranks or percentages
    [Index(3)] public virtual int arrangeFrom { get; set; }
    [Index(4)] public virtual int arrangeTo { get; set; }
    [Index(5)] public virtual int rewardFamePoint { get; set; }
    [Index(6)] public virtual int rewardGuildFamePoint { get; set; }
    [Index(7)] public virtual int rewardAllianceContribution { get; set; }
    [Index(8), RefersTo("RewardData.rewardGroupId")] public virtual int rewardGroupId { get; set; }
}
