namespace VYRShareLib;

/// <summary>The reward of events that have none of their own.</summary>
[TableRecord]
public partial class SvrEventDefaultRewardData
{
    [Index(100)] public virtual int Id { get; set; }
    [Index(101), RefersTo("RewardData.rewardGroupId")] public virtual int rewardGroupId { get; set; }
    [Index(102)] public virtual int rewardType { get; set; }
    [Index(103)] public virtual int rewardValue { get; set; }
}
