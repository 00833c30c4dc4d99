namespace VYRShareLib;

/// <summary>A button on the world map.</summary>
[TableRecord]
public class WorldMapData
{
    [Index(0)] public virtual short id { get; set; }
    [Index(1)] public virtual int[]? positions { get; set; } // x and y on the map
    [Index(2), TextKey] public virtual string? localKey { get; set; }
    [Index(3), RefersTo("ZoneSettingData.zoneId")] public virtual int zoneId { get; set; }
    [Index(4)] public virtual int spawnerId { get; set; }
    [Index(5)] public virtual short worldType { get; set; } // 1 for PvP zones
    [Index(6)] public virtual short view { get; set; } // 1 is shown
}
