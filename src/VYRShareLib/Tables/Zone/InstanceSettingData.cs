namespace VYRShareLib;

/// <summary>What holds in a zone that is opened anew for each group.</summary>
[TableRecord]
public partial class InstanceSettingData
{
    public enum eDungeonType : byte
    {
        None = 0,
        WeekBoss = 1,
        WeekDungeon = 2,
        Tower = 3,
        LatiumDungeon = 4,
        BattleField = 5,
        RaidDungeon = 6,
        ReligionDungeon = 7,
        GuildDungeon = 8,
        PartyDugenon = 9,
        ColosseumDungeon = 11,
        SoloEvent = 12,
        WorldRaidBoss = 13,
    }

    [Index(0)] public virtual short zoneId { get; set; }
    [Index(1)] public virtual eDungeonType dungeonType { get; set; }
}
