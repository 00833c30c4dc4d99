namespace VYRShareLib;

/// <summary>A boss of the boss board, which shows whether it is alive.</summary>
[TableRecord]
public class BossStatusBoardData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual int bossType { get; set; } // 1 field boss, 2 dungeon boss, 3 world boss
    [Index(2), RefersTo("BaseData.characterId")] public virtual int bossId { get; set; }
    [Index(3), RefersTo("ZoneSettingData.zoneId")] public virtual int zoneID { get; set; }
    [Index(4), RefersTo("BossStatusBoardCostData.costGroupid")] public virtual int costGroup { get; set; }
    [Index(5)] public virtual int spawnId { get; set; }
    [Index(6)] public virtual int costValue { get; set; }
    [Index(7)] public virtual int costType { get; set; }
    [Index(8)] public virtual string? mobTexture { get; set; }
    [Index(9), TextKey] public virtual string? zoneNameDesc { get; set; }
    [Index(10), TextKey] public virtual string? areaNameDesc { get; set; }
}
