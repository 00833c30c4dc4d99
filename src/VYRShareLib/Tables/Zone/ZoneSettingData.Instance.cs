/*
 * Answers questions about a zone's instance from _instanceSettingData, which LoaderZoneSetting
 * attaches while it reads the tables. The getters pass on a single value or a default, and the
 * checks below build on them, on zoneType and on zoneMode. Before the loader has run, a zone
 * answers as if it had no instance settings.
 */
namespace VYRShareLib;

// The instance settings of a zone. Zones without them return default values.
public partial class ZoneSettingData
{
    public InstanceSettingData.eStageType GetStageType() => _instanceSettingData?.stageType ?? default;
    [PublicAPI] public InstanceSettingData.eDifficult GetDifficult() => _instanceSettingData?.difficult ?? default;
    public int GetMaxMember() => _instanceSettingData?.maxMember ?? 0;
    public bool IsTarget(int targetId) => _instanceSettingData?.IsTarget(targetId) ?? false;
    [PublicAPI] public InstanceSettingData.eClearType GetClearType() => _instanceSettingData?.clearType ?? default;
    /// <summary>
    /// Without settings this is the enumeration's zero value, and the checks below compare it like
    /// a type that was read from the table.
    /// </summary>
    public InstanceSettingData.eDungeonType GetDungeonType() => _instanceSettingData?.dungeonType ?? default;
    [PublicAPI] public int GetEnterStatusEffect() => _instanceSettingData?.enterStatusEffect ?? 0;
    [PublicAPI] public InstanceSettingData.ePCSurvivalFlag GetPcSurvivalFlag() => _instanceSettingData?.PCSurvivalFlag ?? default;
    public int GetRewardGroupId() => _instanceSettingData?.rewardGroupId ?? 0;
    public int GetFailRewardGroupId() => _instanceSettingData?.failRewardGroupId ?? 0;
    [PublicAPI] public int GetRandomRewardId() => _instanceSettingData?.randomRewardId ?? 0;
    [PublicAPI] public int GetPartyRewardId(int memberCount) => _instanceSettingData?.GetPartyRewardId(memberCount) ?? 0;
    /// <summary>
    /// Null if the zone has no settings, unlike the numeric getters, so callers must check before
    /// they loop.
    /// </summary>
    public List<int>? GetUIRewardId() => _instanceSettingData?.GetUIRewardId();
    [PublicAPI] public List<int>? GetIgnoreMonsterCount() => _instanceSettingData?.GetIgnoreMonsterCount();
    [PublicAPI] public bool IsIgnoreMonsterCount(int monsterId) => _instanceSettingData?.IsIgnoreMonsterCount(monsterId) ?? false;
    [PublicAPI] public List<int>? GetTargetIds() => _instanceSettingData?.targetId;
    public InstanceSettingData.eDugeonTicketType GetTicketType() => _instanceSettingData?.ticketType ?? default;
    [PublicAPI] public short GetWeek() => _instanceSettingData?.week ?? 0;
    public int GetTimeAttack() => _instanceSettingData?.timeAttack ?? 0;
    public int GetClearMonsterCount() => _instanceSettingData?.clearMonsterCount ?? 0;
    [PublicAPI] public int GetCreateLimitCount() => _instanceSettingData?.createLimit ?? 0;
    [PublicAPI] public bool IsTimeMonster(int monterId) => _instanceSettingData?.IsTimeMonster(monterId) ?? false;
    [PublicAPI] public int GetPlusTime() => _instanceSettingData?.plusTime ?? 0;
    public int GetUsePoint() => _instanceSettingData?.usePoint ?? 0;
    [PublicAPI] public int GetRaidId() => _instanceSettingData?.raidId ?? 0;

    /// <summary>
    /// Goes by zoneType alone, so a zone can be an instance even if it has no instance settings
    /// row.
    /// </summary>
    public bool IsInstanceDungeon() =>
        zoneType is eZoneType.InstantDungeon or eZoneType.ScenarioDungeon or eZoneType.InstanceTutorial or eZoneType.InstanceColosseum;

    /// <summary>
    /// Covers the daily dungeons and the destroy dungeons; the clear count separates these two
    /// kinds.
    /// </summary>
    public bool IsWeekDungeon() => GetDungeonType() == InstanceSettingData.eDungeonType.WeekDungeon;

    /// <summary>Whether the zone is a daily dungeon of offence or defence. Only <see cref="GetWeek"/> tells these two apart.</summary>
    public bool IsDailyOffence() => IsWeekDungeon() && GetClearMonsterCount() < 1;

    /// <summary>
    /// Gives the same answer as IsDailyOffence, so a true result here does not tell defence from
    /// offence.
    /// </summary>
    public bool IsDailyDeffence() => IsDailyOffence();
    /// <summary>
    /// The counterpart of IsDailyOffence: a week dungeon with a clear count of 30 is true here and
    /// false there, and with 0 it is the other way round.
    /// </summary>
    public bool IsDestoryDungeon() => IsWeekDungeon() && GetClearMonsterCount() > 0;
    public bool IsLatiumDungeon() => GetDungeonType() == InstanceSettingData.eDungeonType.LatiumDungeon;
    public bool IsRaidDungeon() => GetDungeonType() == InstanceSettingData.eDungeonType.RaidDungeon;
    public bool IsGuildRaidDungeon() => GetDungeonType() == InstanceSettingData.eDungeonType.GuildDungeon;
    public bool IsPartyDungeon() => GetDungeonType() == InstanceSettingData.eDungeonType.PartyDugenon;
    public bool IsColosseumDungeon() => GetDungeonType() == InstanceSettingData.eDungeonType.ColosseumDungeon;
    public bool IsSoloEventDungeon() => GetDungeonType() == InstanceSettingData.eDungeonType.SoloEvent;
    public bool IsWorldBossRaidDungeon() => GetDungeonType() == InstanceSettingData.eDungeonType.WorldRaidBoss;
    /// <summary>
    /// Needs both the zone's mode and the dungeon type; IsGuildRaidDungeon looks at the type only.
    /// </summary>
    [PublicAPI] public bool IsGuildRaidZone() => zoneMode == eZoneMode.GuildRaid && IsGuildRaidDungeon();
    /// <summary>
    /// Decided by the ticket that the entry takes, not by the dungeon type, so it can be true
    /// together with one of the type checks.
    /// </summary>
    [PublicAPI] public bool IsDailyBoss() => GetTicketType() == InstanceSettingData.eDugeonTicketType.RaidTicket;
    /// <summary>
    /// Decided by the stage type, so it is independent of the dungeon type.
    /// </summary>
    public bool IsTowerDungeon() => GetStageType() == InstanceSettingData.eStageType.Tower;

    /// <summary>
    /// Leaves out some kinds on purpose of the list below: a raid, a solo event or a week dungeon
    /// with a clear count of 0 is true here only through its zoneType or the Tower stage.
    /// </summary>
    public bool IsDungeon() =>
        IsDestoryDungeon() || IsInstanceDungeon() || IsLatiumDungeon() || IsTowerDungeon() || IsGuildRaidDungeon() || IsPartyDungeon() || IsWorldBossRaidDungeon();
}
