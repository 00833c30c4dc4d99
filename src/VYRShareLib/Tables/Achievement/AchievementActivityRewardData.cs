namespace VYRShareLib;

/// <summary>Activity score that a rank requires, and its reward.</summary>
[TableRecord]
public partial class AchievementActivityRewardData
{
    [Index(0)] public virtual int rank { get; set; }
    [Index(1)] public virtual int score { get; set; }
    [Index(2), RefersTo("RewardData.rewardGroupId")] public virtual int rewardGroupId { get; set; }
}
