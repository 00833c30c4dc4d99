/*
 * A row with one floor's spawns, clear condition, timing and reward. LoaderTowerTable keys it by
 * spawnFloor, so that number identifies the row.
 */
namespace VYRShareLib;

/// <summary>A floor of the tower.</summary>
[TableRecord]
public class TowerTable
{
    [Index(0)] public virtual short spawnFloor { get; set; }
    [Index(1), RefersTo("SpawnMethodTable.spawnId")] public virtual int[]? spawnId { get; set; }
    [Index(2)] public virtual int spawnNumber { get; set; }
    [Index(3)] public virtual int spawnDelay { get; set; }
    [Index(4)] public virtual int startDelay { get; set; }
    [Index(5)] public virtual int spawnCount { get; set; }
    [Index(6)] public virtual InstanceSettingData.eClearType clearType { get; set; }
    [Index(7)] public virtual int clearMonsterCount { get; set; }
    [Index(8)] public virtual int timeAttack { get; set; }
    [Index(9), RefersTo("RewardData.rewardGroupId")] public virtual int rewardGroupId { get; set; }
    [Index(10), RefersTo("BaseData.characterId")] public virtual int targetId { get; set; }

    /// <summary>
    /// Compares with the row's single target. "this." is needed to reach the property, which the
    /// parameter hides.
    /// </summary>
    [PublicAPI] public bool IsTarget(int targetId) => targetId == this.targetId;
}
