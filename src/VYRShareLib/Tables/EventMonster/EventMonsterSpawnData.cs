namespace VYRShareLib;

/// <summary>How often the monsters of a group are summoned.</summary>
[TableRecord]
public partial class EventMonsterSpawnData
{
    [Index(0)] public virtual int groupId { get; set; }
    [Index(1)] public virtual int killCount { get; set; }
    [Index(2)] public virtual int spawnRate { get; set; }
}
