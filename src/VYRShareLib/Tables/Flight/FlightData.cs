namespace VYRShareLib;

/// <summary>A flight that an NPC offers.</summary>
[TableRecord]
public class FlightData
{
    [Index(0), RefersTo("ZoneSettingData.zoneId")] public virtual int zoneId { get; set; }
    [Index(1)] public virtual int pathId { get; set; } // in the zone's route file
    [Index(2)] public virtual int cost { get; set; }
    [Index(3), RefersTo("BaseData.characterId")] public virtual int NPCId { get; set; }
    [Index(4), RefersTo("ModelDataBase.modelId")] public virtual int modelId { get; set; }
    [Index(5), TextKey] public virtual string? destinationName { get; set; }
}
