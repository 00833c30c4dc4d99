/*
 * A row with one stage's spawns, clear condition, timing and reward. LoaderStageTable groups these
 * rows by zone, so several rows can share a zoneId, which alone does not identify a stage.
 */
namespace VYRShareLib;

/// <summary>A stage of a dungeon.</summary>
[TableRecord]
public class StageTable
{
    [Index(0), RefersTo("ZoneSettingData.zoneId")] public virtual int zoneId { get; set; }
    [Index(1)] public virtual int stageId { get; set; }
    [Index(2)] public virtual InstanceSettingData.eClearType clearType { get; set; }
    [Index(3)] public virtual int[]? spawnDataId { get; set; }
    [Index(4), RefersTo("BaseData.characterId")] public virtual int targetId { get; set; }
    [Index(5)] public virtual int clearMonsterCount { get; set; }
    [Index(6)] public virtual int limitTime { get; set; }
    [Index(7)] public virtual int startDelay { get; set; }
    [Index(8), RefersTo("RewardData.rewardGroupId")] public virtual int rewardGroupId { get; set; }
    [Index(9)] public virtual int stageGroup { get; set; }
    [Index(10)] public virtual InstanceSettingData.eStageSpawnType spawnerType { get; set; }

    /// <summary>
    /// The parameter hides the property of the same name; without "this." the comparison would be
    /// of the parameter with itself, and true for every id.
    /// </summary>
    [PublicAPI] public bool IsTarget(int targetId) => targetId == this.targetId;
}
