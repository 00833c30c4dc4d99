/*
 * A plain row without logic, which ties a zone to its reward items, their counts and a text key
 * for the description.
 */
namespace VYRShareLib;

/// <summary>Rewards of a time-limited dungeon for awakened classes.</summary>
[TableRecord]
public class AwakeningDungeonData
{
    [Index(0), RefersTo("ZoneSettingData.zoneId")] public virtual int zoneID { get; set; }
    [Index(1), RefersTo("ItemData.itemId")] public virtual List<int>? rewardItemIDs { get; set; }
    [Index(2)] public virtual List<int>? rewardItemCounts { get; set; }
    [Index(3), TextKey] public virtual string? infoDesc { get; set; }
}
