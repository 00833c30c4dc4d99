namespace VYRShareLib;

/// <summary>A destination of a dungeon elevator.</summary>
[TableRecord]
public class DungeonInfo
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual int npcId { get; set; } // npcTypeValue of the elevator, not its characterId
    [Index(2), RefersTo("ZoneSettingData.zoneId")] public virtual int zoneId { get; set; }
    [Index(3)] public virtual int spawnId { get; set; }
    [Index(4)] public virtual int cost { get; set; } // gold
    [Index(5), TextKey] public virtual string? destinationName { get; set; }
}
