/*
 * Describes one zone and holds the rows that other tables add to it. LoaderZoneSetting keeps the
 * zones in use by zoneId, then passes in the instance settings, time limit and manor through the
 * setters, and fills areaSettingData when the tables are connected. The area and instance methods
 * of this partial class read those fields, so they need the loader to have run. GetExitZoneId
 * turns the exit rule of the zone into the position to save for a player.
 */
namespace VYRShareLib;

/// <summary>A zone: its scene, its files and its rules.</summary>
[TableRecord]
public partial class ZoneSettingData
{
    public enum eZoneStyle : byte { PVE, PVP }

    public enum eZoneMode : byte { Common, ManorScramble, BattleField, AllianceBattleField, SiegeWarfare, GuildRaid }

    public enum eZoneType : byte { Field, Village, InstantDungeon, ScenarioDungeon, EventZone, InstanceTutorial, InstanceColosseum }

    public enum eFreeTeleportSaveType : byte { Not, Save }

    public enum eZoneActorThreadType { SingleThread, MultiThread, IsolateThread }

    public enum eExitZoneType : byte { Normal, CannotLastZone, UseExitZone, UserExitManorZone, AllSettingZone }

    /// <summary>
    /// __MAX__ is 10, the number of themes before it, and no theme itself. It stays right only
    /// while it is the last member.
    /// </summary>
    public enum eZoneTheme : byte { Normal, Type1, Type2, Type3, Type4, Type5, Type6, Type7, Type8, Type9, __MAX__ }

    /// <summary>
    /// The loader drops rows where this is false, so a lookup by their zoneId does not find them in
    /// its dictionary.
    /// </summary>
    [Index(0)] public virtual bool use { get; set; }
    [Index(1)] public virtual bool useMap { get; set; } // the world map may be opened
    /// <summary>
    /// Key of the loader's dictionary. It must be unique among the zones in use, because
    /// ToDictionary throws for a duplicate.
    /// </summary>
    [Index(2)] public virtual int zoneId { get; set; }
    [Index(3)] public virtual string? navName { get; set; }
    [Index(4), TextKey] public virtual string? zoneNameKey { get; set; }
    [Index(5)] public virtual string? sceneName { get; set; }
    [Index(6)] public virtual string? spawnerName { get; set; } // prefix of the zone's own files
    [Index(7)] public virtual eZoneStyle zoneStyle { get; set; }
    [Index(8)] public virtual eZoneMode zoneMode { get; set; }
    [Index(9)] public virtual eZoneType zoneType { get; set; }
    [Index(10), RefersTo("MapData.id")] public virtual int mapId { get; set; }
    [Index(14)] public virtual eFreeTeleportSaveType freeTeleport { get; set; }
    [Index(15)] public virtual int zoneGroupId { get; set; }
    [Index(16)] public virtual AreaData[]? areaSafety { get; set; }
    [Index(17)] public virtual bool isTutorial { get; set; }
    [Index(18)] public virtual int dungeonGroupId { get; set; }
    [Index(19), RefersTo("ZoneSettingData.zoneId")] public virtual int exitZoneID { get; set; }
    [Index(20)] public virtual int spawnerId { get; set; } // in the exit zone
    [Index(21)] public virtual int manorGroup { get; set; }
    [Index(22)] public virtual eZoneActorThreadType threadType { get; set; }
    [Index(23)] public virtual InstanceSettingData? _instanceSettingData { get; set; }
    /// <summary>
    /// Null for a zone without a time limit, which is how IsTimeDungeon tells. If several rows name
    /// this zone, the last one read stays.
    /// </summary>
    [Index(24)] public virtual TimeLimitZoneGroupData? _timeLimitGroupData { get; set; }
    [Index(25)] public virtual eExitZoneType exitZoneType { get; set; }
    [Index(26)] public virtual eZoneTheme zoneTheme { get; set; }
    [Index(27)] public virtual bool allowedGuestAccount { get; set; }
    [Index(28)] public virtual int minLevel { get; set; }
    [Index(29)] public virtual int maxLevel { get; set; }
    [Index(30)] public virtual int deathPenaltyExpRate { get; set; } // percent of the experience between two levels that a character loses at death
    [Index(31)] public virtual bool pkItemPlunder { get; set; }

    /// <summary>The areas, the most specific ones first.</summary>
    public List<AreaSettingData> areaSettingData = [];

    SiegeWarfareTable? _siegeWarfare;
    /// <summary>
    /// Filled by the loader from ManorData.json. If several manors name this zone, the last one
    /// read stays.
    /// </summary>
    ManorData? _manorData;

    public bool IsTown() => zoneType == eZoneType.Village;
    public bool IsField() => zoneType == eZoneType.Field;
    [PublicAPI] public bool IsFreeTeleportSave() => freeTeleport == eFreeTeleportSaveType.Save;
    [PublicAPI] public eFreeTeleportSaveType GetTeleportSaveType() => freeTeleport;
    [PublicAPI] public int GetDungeonGroupId() => dungeonGroupId;

    [PublicAPI] public static string GetZoneStyleNameKey(eZoneStyle zoneStyle) => zoneStyle == eZoneStyle.PVP ? "UIZoneCompetition" : "UIZoneCollaboration";

    /// <summary>Returns the zone and the spawner to save as the player's last position while he is in this zone.</summary>
    public int GetExitZoneId(int currentLastZoneId, out int spawnerId)
    {
        // Stays 0 unless the exit rule below names a spawner.
        spawnerId = 0;
        switch (exitZoneType)
        {
            // The player stays where he is: in zone 1201 the result is 1201 with spawner 0.
            case eExitZoneType.Normal:
                return zoneId;
            // These three types share one result. The qualifier "this" is needed, because the out
            // parameter hides the property of the same name.
            case eExitZoneType.UseExitZone or eExitZoneType.UserExitManorZone or eExitZoneType.AllSettingZone:
                spawnerId = this.spawnerId;
                return exitZoneID;
            // CannotLastZone, and any value without a case, keeps the position zone saved before.
            // A player who came from zone 1201 still has 1201 as his last zone, with spawner 0.
            default:
                return currentLastZoneId;
        }
    }

    /// <summary>
    /// Replaces the earlier row, so the last instance row read for a zone counts. Null brings back
    /// the defaults of the instance getters.
    /// </summary>
    public void SetInstanceSettingData(InstanceSettingData? instanceSettingData) => _instanceSettingData = instanceSettingData;

    public void SetTimeLimitGroupData(TimeLimitZoneGroupData? timeLimitGroupData) => _timeLimitGroupData = timeLimitGroupData;
    public TimeLimitZoneGroupData? GetTimeGroupData() => _timeLimitGroupData;
    public bool IsTimeDungeon() => _timeLimitGroupData != null;
    /// <summary>
    /// 0 if there is no time limit. Use IsTimeDungeon to tell that from a row whose group id is 0.
    /// </summary>
    public short GetTimeDataGroupId() => _timeLimitGroupData?.timeGroupId ?? 0;
    [PublicAPI] public int GetTimeValue() => _timeLimitGroupData?.timeValue ?? 0;

    /// <summary>
    /// Must be called before GetSiegeWareTable can return a castle; until then that method returns
    /// null.
    /// </summary>
    public void SetSiegeWarfareTable(SiegeWarfareTable? siegeWarfare) => _siegeWarfare = siegeWarfare;

    /// <summary>Returns the zone's castle, or null.</summary>
    public SiegeWarfareTable? GetSiegeWareTable() => _siegeWarfare;

    public void SetManorData(ManorData? manorData) => _manorData = manorData;
    public ManorData? GetManorData() => _manorData;
}
