namespace VYRShareLib;

/// <summary>A reward for fighting a world boss, and who receives it.</summary>
[TableRecord]
public class WorldBossRewardGroup
{
    [Index(150)] public virtual int id { get; set; }
    [Index(151)] public virtual int WorldBossRewardGroupID { get; set; }
    [Index(152)] public virtual eWorldBossRewardGiveType GiveType { get; set; }
    [Index(153)] public virtual int GiveValue { get; set; } // the lowest contribution in percent or the last rank that receives the reward, depending on GiveType
    [Index(154), RefersTo("RewardData.rewardGroupId")] public virtual int Reward { get; set; }
}
