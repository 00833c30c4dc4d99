namespace VYRShareLib;

/// <summary>A world boss, whose raid all players can join.</summary>
[TableRecord]
public class WorldBossData
{
    [Index(0)] public virtual int worldBossGroup { get; set; }
    [Index(1)] public virtual int id { get; set; }
    [Index(2)] public virtual int order { get; set; } // position in the group's order; 0 if the group's bosses are drawn at random
    [Index(3), RefersTo("ZoneSettingData.zoneId")] public virtual int zoneId { get; set; }
    [Index(4)] public virtual int spawnerId { get; set; }
    [Index(5), RefersTo("ItemData.itemId")] public virtual int[]? rewardItemId { get; set; }
    [Index(6)] public virtual int[]? rewardItemCount { get; set; }
    [Index(7)] public virtual int worldBossLevel { get; set; }
    [Index(8), TextKey] public virtual string? worldBossNameTextKey { get; set; }
    [Index(9), TextKey] public virtual string? infoDescTextKey { get; set; }
    [Index(10)] public virtual string? monsterImgPath { get; set; }
}
