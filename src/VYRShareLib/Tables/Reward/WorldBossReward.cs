namespace VYRShareLib;

/// <summary>The condition of a reward for fighting a world boss.</summary>
[TableRecord]
public class WorldBossReward
{
    [Index(100)] public virtual int id { get; set; }
    [Index(101)] public virtual int Group { get; set; }
    [Index(102)] public virtual eWorldBossRewardConditionType ConditionType { get; set; }
    [Index(103)] public virtual int ConditionValue { get; set; }
    [Index(104), RefersTo("WorldBossRewardGroup.WorldBossRewardGroupID")] public virtual int WorldBossRewardGroupID { get; set; }
}
