namespace VYRShareLib;

/// <summary>The reward of the n-th use of a bonus package.</summary>
[TableRecord]
public class BonusPackageData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual int bonusGroupId { get; set; }
    [Index(2)] public virtual int order { get; set; } // the n of the n-th use
    [Index(3), RefersTo("RewardData.rewardGroupId")] public virtual int rewardGroupId { get; set; }
    [Index(4), RefersTo("ItemGambleData.gambleGroupId")] public virtual int gambleGroupId { get; set; }
}
