namespace VYRShareLib;

/// <summary>One thing that a reward group gives.</summary>
[TableRecord]
public class RewardData
{
    [Index(0)] public virtual int rewardGroupId { get; set; }
    [Index(1)] public virtual eRewardType rewardType { get; set; }
    [Index(2)] public virtual int rewardId { get; set; } // an item, or what the type says
    [Index(3)] public virtual int rewardCount { get; set; }
    [Index(4)] public virtual eCharacterClassType rewardClass { get; set; } // None is for all

    public ItemIdCountPair GetItemIdCountPair() => new(rewardId, rewardCount);
}
