namespace VYRShareLib;

/// <summary>A destination of a siege elevator.</summary>
[TableRecord]
public class ZoneTeleportTable
{
    [Index(0)] public virtual int Id { get; set; }
    [Index(1), RefersTo("ZoneSettingData.zoneId")] public virtual int zoneId { get; set; }
    [Index(2)] public virtual int spawnerId { get; set; }
    [Index(3)] public virtual int conditionType { get; set; }
    [Index(4), RefersTo("ItemData.itemId")] public virtual int costItemId { get; set; }
    [Index(5)] public virtual int cost { get; set; }
    [Index(6)] public virtual int npcId { get; set; } // npcTypeValue of the elevator, not its characterId
    [Index(7), TextKey] public virtual string? destinationName { get; set; }
}
