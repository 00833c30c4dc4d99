/*
 * Holds one row that groups the spawners in spawnerList under a zone, with spawnerSelectType as
 * the rule for choosing among them; it has no logic of its own.
 */
namespace VYRShareLib;

/// <summary>Several spawners of a zone that take turns.</summary>
[TableRecord, CsvRecord]
public class ParentsSpawnerTable
{
    [Index(0)] public virtual int parentsSpawnerId { get; set; }
    [Index(1)] public virtual int[]? spawnerList { get; set; }
    [Index(2)] public virtual eSpawnerSelectType spawnerSelectType { get; set; }
    [Index(3)] public virtual int despawnTime { get; set; }
    [Index(4), RefersTo("ZoneSettingData.zoneId")] public virtual int zoneId { get; set; }
    [Index(5)] public virtual string? description { get; set; }
}
