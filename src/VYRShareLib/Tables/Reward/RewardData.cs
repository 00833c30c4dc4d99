namespace VYRShareLib;

/// <summary>One reward of a reward group.</summary>
[TableRecord]
public class RewardData
{
    [Index(0)] public virtual int rewardGroupId { get; set; }
    [Index(1)] public virtual eRewardType rewardType { get; set; }
    [Index(2)] public virtual int rewardId { get; set; } // an itemId, or another id, depending on rewardType
    [Index(3)] public virtual int rewardCount { get; set; }
    [Index(4)] public virtual eCharacterClassType rewardClass { get; set; } // None is for all classes

    public ItemIdCountPair GetItemIdCountPair() => new(rewardId, rewardCount);
}
