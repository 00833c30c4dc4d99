/*
 * Describes one event: where it applies, when it runs, what triggers it and what it does.
 * LoaderEvent reads rows of the derived classes from JSON and finds them by id, type, zone or
 * spawner. The family tests look only at eventType, while IsGlobalEvent looks at serverType.
 * IsZoneNotifyEvent joins several of these tests and finally asks IsNotifyEventData, which a
 * subclass can override. GetCheatCmd turns a number that it does not list, such as 6, into None.
 */
namespace VYRShareLib;

/// <summary>The members that all kinds of events share.</summary>
[TableRecord]
public partial class EventData
{
    /// <summary>
    /// Key of the dictionaries in LoaderEvent. Server events are searched in list order instead, so
    /// the first of two equal ids wins there.
    /// </summary>
    [Index(0)] public virtual int Id { get; set; }
    [Index(1), RefersTo("ZoneSettingData.zoneId")] public virtual int zoneId { get; set; }
    [Index(2)] public virtual eEventType eventType { get; set; }
    [Index(3)] public virtual eServerType serverType { get; set; }
    [Index(4)] public virtual eTimeEventType timeEventType { get; set; }
    [Index(5)] public virtual int sourceId { get; set; }
    /// <summary>
    /// In an event made from a world boss's reward, this is the reward's ConditionValue.
    /// </summary>
    [Index(6)] public virtual int triggerId { get; set; }
    [Index(7)] public virtual eEventTargetType targetType { get; set; }
    [Index(8)] public virtual int targetId { get; set; }
    [Index(9)] public virtual eEventActionType actionType { get; set; }
    [Index(10)] public virtual int actionValue { get; set; } // the status effect of a buff event
    [Index(11)] public virtual int actionParam { get; set; }
    [Index(12)] public virtual int eventRadius { get; set; }
    [Index(13)] public virtual int hour { get; set; }
    [Index(14)] public virtual int minute { get; set; }
    [Index(15)] public virtual int randomAddMinute { get; set; }
    [Index(16)] public virtual int endMinute { get; set; } // duration in minutes
    /// <summary>
    /// Null if the event names no spawners; GetServerEventDatasHasParentsSpawnerIds then leaves the
    /// row out.
    /// </summary>
    [Index(17), RefersTo("ParentsSpawnerTable.parentsSpawnerId")] public virtual int[]? parentsSpawnerId { get; set; }
    [Index(18)] public virtual short dayOfWeek { get; set; } // bits of eDayOfWeekFlag; 0 for every day
    [Index(19)] public virtual int eventTypeValue { get; set; }

    /// <summary>
    /// A buff type that is not listed here makes LoaderEvent.IsZoneBuffEvent answer false for its
    /// events.
    /// </summary>
    [PublicAPI]
    public bool IsZoneBuffEvent() => eventType is eEventType.FountainWorldBuff or eEventType.HottimeBuff
        or eEventType.Zone_LevelBuff_1 or eEventType.Zone_LevelBuff_2 or eEventType.Zone_LevelBuff_3;

    [PublicAPI] public bool IsZoneManorEvent() => IsManorEvent(eventType);

    /// <summary>
    /// Static, so it also works for a bare event type; IsZoneManorEvent passes in the row's own.
    /// </summary>
    [PublicAPI]
    public static bool IsManorEvent(eEventType eventType) =>
        eventType is eEventType.ManorScrambleEntry or eEventType.ManorScrambleReady or eEventType.ManorScramble;

    [PublicAPI] public bool IsSiegeWarfareEvent() => eventType is eEventType.SiegeWarfareBidding or eEventType.SiegeWarfarePrepare or eEventType.SiegeWarfare;
    /// <summary>
    /// Differs from the notification test, which accepts ColosseumEnter by type, but ColosseumReady
    /// and ColosseumStart only through IsNotifyEventData.
    /// </summary>
    [PublicAPI] public bool IsColosseumLinkEvent() => eventType is eEventType.ColosseumReady or eEventType.ColosseumStart;

    /// <summary>Whether players in the zones are notified of the event.</summary>
    [PublicAPI]
    public bool IsZoneNotifyEvent() =>
        IsZoneManorEvent() || IsZoneBuffEvent() || IsSiegeWarfareEvent()
        || eventType is (eEventType.ColosseumEnter or eEventType.WorldBossRaidEnter or eEventType.WorldBossRaidStartForSpawn or eEventType.WorldBossRaidStartForNotify)
        || IsNotifyEventData(); // whether the event has a text for its notification

    /// <summary>
    /// Called last by IsZoneNotifyEvent, so an override decides only for events that the tests by
    /// type have not accepted.
    /// </summary>
    [PublicAPI] public virtual bool IsNotifyEventData() => false;

    /// <summary>Whether the event runs in all worlds at once.</summary>
    [PublicAPI] public bool IsGlobalEvent() => serverType == eServerType.CommunityServer;

    /// <summary>Returns the first day of <see cref="dayOfWeek"/>, or today if it is 0.</summary>
    [PublicAPI]
    public DayOfWeek GetDayOfWeek()
    {
        // DayOfWeek runs from Sunday = 0 to Saturday = 6, so bit n stands for day n. A mask of 10
        // has bits 1 and 3 set: the loop returns Monday and does not get to Wednesday.
        for (var day = DayOfWeek.Sunday; day <= DayOfWeek.Saturday; day++)
        {
            if ((dayOfWeek & (1 << (int)day)) != 0)
                return day;
        }
        // Reached when none of bits 0 to 6 is set. The day comes from the machine's local clock,
        // so the result changes at local midnight.
        return DateTime.Now.DayOfWeek;
    }

    /// <summary>Returns the event type for the number in a game master's command.</summary>
    [PublicAPI]
    public static eEventType GetCheatCmd(long cmd) => cmd switch
    {
        1 => eEventType.AllianceBattleField,
        2 => eEventType.SiegeWarfare,
        3 => eEventType.ManorScrambleEntry,
        4 => eEventType.ManorScrambleReady,
        5 => eEventType.ManorScramble,
        7 => eEventType.HottimeBuff,
        8 => eEventType.LimitItemDrop_A,
        9 => eEventType.FountainWorldBuff,
        10 => eEventType.LimitItemDrop_B,
        11 => eEventType.ZoneToActorActionEvent,
        12 => eEventType.ZoneToSpawnerActionEvent,
        13 => eEventType.HuntEvent,
        40 => eEventType.WorldBossRaidEnter,
        41 => eEventType.WorldBossRaidStartForSpawn,
        42 => eEventType.WorldBossRaidStartForNotify,
        _ => eEventType.None,
    };
}
