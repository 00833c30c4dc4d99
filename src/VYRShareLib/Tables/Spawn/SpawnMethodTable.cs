namespace VYRShareLib;

/// <summary>The monsters of a spawner, and when they spawn.</summary>
[TableRecord]
public class SpawnMethodTable
{
    [Index(0)] public virtual int spawnId { get; set; } // the spawnerId of the spawners that use this row
    [Index(1), RefersTo("BaseData.characterId")] public virtual int[]? monsterList { get; set; }
    [Index(2)] public virtual eSpawnMethod spawnType { get; set; }
    [Index(3)] public virtual int spawnNumber { get; set; }
    [Index(4)] public virtual int spawnDelay { get; set; }
    [Index(5)] public virtual int startDelay { get; set; }
    [Index(6)] public virtual int spawnCount { get; set; }
}
