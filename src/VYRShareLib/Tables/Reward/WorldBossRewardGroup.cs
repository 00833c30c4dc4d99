namespace VYRShareLib;

/// <summary>What a fight against a world boss brings to whom.</summary>
[TableRecord]
public class WorldBossRewardGroup
{
    [Index(150)] public virtual int id { get; set; }
    [Index(151)] public virtual int WorldBossRewardGroupID { get; set; }
    [Index(152)] public virtual eWorldBossRewardGiveType GiveType { get; set; }
    [Index(153)] public virtual int GiveValue { get; set; } // the least share in percent, or the last place
    [Index(154), RefersTo("RewardData.rewardGroupId")] public virtual int Reward { get; set; }
}
