namespace VYRShareLib;

/// <summary>A zone: which scene shows it and what holds there.</summary>
[TableRecord]
public partial class ZoneSettingData
{
    public enum eZoneStyle : byte { PVE, PVP }

    public enum eZoneMode : byte { Common, ManorScramble, BattleField, AllianceBattleField, SiegeWarfare, GuildRaid }

    public enum eZoneType : byte { Field, Village, InstantDungeon, ScenarioDungeon, EventZone, InstanceTutorial, InstanceColosseum }

    public enum eZoneTheme : byte { Normal, Type1, Type2, Type3, Type4, Type5, Type6, Type7, Type8, Type9, __MAX__ }

    [Index(0)] public virtual bool use { get; set; }
    [Index(1)] public virtual bool useMap { get; set; } // the world map may be opened
    [Index(2)] public virtual int zoneId { get; set; }
    [Index(3)] public virtual string? navName { get; set; }
    [Index(4)] public virtual string? zoneNameKey { get; set; }
    [Index(5)] public virtual string? sceneName { get; set; }
    [Index(6)] public virtual string? spawnerName { get; set; }
    [Index(7)] public virtual eZoneStyle zoneStyle { get; set; }
    [Index(8)] public virtual eZoneMode zoneMode { get; set; }
    [Index(9)] public virtual eZoneType zoneType { get; set; }
    [Index(17)] public virtual bool isTutorial { get; set; }
    [Index(23)] public virtual InstanceSettingData? _instanceSettingData { get; set; }
    [Index(26)] public virtual eZoneTheme zoneTheme { get; set; }

    public bool IsInstanceDungeon() =>
        zoneType is eZoneType.InstantDungeon or eZoneType.ScenarioDungeon or eZoneType.InstanceTutorial or eZoneType.InstanceColosseum;

    public InstanceSettingData.eDungeonType GetDungeonType() => _instanceSettingData is { } instance ? instance.dungeonType : default;
}
