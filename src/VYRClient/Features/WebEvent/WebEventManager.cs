/*
 * Stores the progress of each event type and drives the timed work of the manager. OnSpawn lifts
 * isZoneLoading and requests fresh data, after which OnUpdate advances the popup tasks and the
 * reset checks. OnSceneLoad starts the coroutine that checks the timed rewards once a second.
 * OnSceneUnload sets the flag again, which pauses both paths and discards pending tasks. Getters
 * fall back to a default for a missing entry, so Init can simply empty the dictionaries.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The schedule of web events, such as attendance events, and the player's progress in them.</summary>
public partial class WebEventManager : iContents
{
    public sealed class EventTypeComparer : IEqualityComparer<eEventType>
    {
        public bool Equals(eEventType x, eEventType y) => x == y;
        public int GetHashCode(eEventType obj) => (int)obj;
    }

    static readonly EventTypeComparer Comparer = new();

    /// <summary>
    /// An event type without an entry here counts as not running, because IsEventPeriod gets null
    /// from GetEventInfo.
    /// </summary>
    public readonly Dictionary<eEventType, WebEventInfoForPacket> mapWebEventInfo = new(Comparer);

    /// <summary>Item id of the event tickets. The event window shows how many the player has.</summary>
    public int eventCouponId;

    /// <summary>
    /// The step is a number, but the other two are bit masks with one bit per step. OpenSteps
    /// combines them: condition 0b0111 with reward 0b0011 leaves 0b0100, so step 3 can be claimed.
    /// </summary>
    readonly Dictionary<eEventType, int> step = new(Comparer), stepCondition = new(Comparer), rewardValue = new(Comparer);
    readonly Dictionary<eEventType, int> dailyPlayTimeSec = new(Comparer), mapLastResetDay = new(Comparer);
    readonly Dictionary<eEventType, float> absoluteTime = new(Comparer);
    readonly int[] eventCouponEntryCount = new int[5], eventAddControlCouponEntryCount = new int[4];
    eUserAttendanceState _attendenceState_Seq, _attendenceState_Acc;
    int totalKillCount;
    /// <summary>
    /// Starts as true, so that OnUpdate and OnTimer do nothing before the first spawn.
    /// </summary>
    bool isZoneLoading = true;

    public static WebEventManager instance => ContentsManager.Get<WebEventManager>(eContentsType.WebEvent)!;

    public int TotalKillCount => totalKillCount;
    public eEventType AttendanceEventType_Acc => ConvertEventTypeByUserAttendanceState_Accumulate(_attendenceState_Acc);
    public eEventType AttendanceEventType_Seq => ConvertEventTypeByUserAttendanceState_Sequence(_attendenceState_Seq);

    /// <summary>
    /// The day and period checks all read this clock, so their results agree with each other.
    /// </summary>
    static DateTime Now => GameManager.Instance.GetServerLocalTime();

    /// <summary>Clears the data of the previous character.</summary>
    public void Init()
    {
        // A new dictionary of int progress must join this list, or the previous character's values
        // survive.
        foreach (var values in (Dictionary<eEventType, int>[])[step, stepCondition, rewardValue, dailyPlayTimeSec, mapLastResetDay])
            values.Clear();
        absoluteTime.Clear();
        Array.Clear(eventCouponEntryCount);
        Array.Clear(eventAddControlCouponEntryCount);
        totalKillCount = 0;
        SetUserAttendanceState(eUserAttendanceState.Normal, eUserAttendanceState.Normal);
        mapWebEventInfo.Clear();
        onTimeEventInfoList.Clear();
        onTimeRewardedDict.Clear();
        // Also sets the reset time to MinValue and the last day to -1, which keeps CheckResetTime
        // and CheckDayChange idle until attendance has been requested again.
        ResetAttendanceLastUpdateTime();
        ResetAllAttendancePopupTask();
        ClearItemRestoreEvent();
        // The limit is 0 if the table or the event is missing.
        _maxItemRestoreCount = DataManager.Instance.loaderEvent?.GetSvrEvent(eEventType.ItemRestoreEvent)?.actionValue ?? 0;
    }

    /// <summary>Stops automatic requests and popups while a zone is loading. Discards queued popups and awaited replies.</summary>
    public void SetZoneLoadingFlag(bool isLoading)
    {
        isZoneLoading = isLoading;
        if (!isLoading)
            return;
        // Stops waiting for replies, because the client may ignore them during a zone change.
        ResetAllAttendancePopupTask();
        _awaitedRewards.Clear();
    }

    public override void OnSpawn(SC_ZoneMySpawn news, bool isFirst)
    {
        // Later spawns need no new data. The first one must lift the flag that OnSceneUnload or
        // the end of the coroutine has set, or the automatic work stays paused.
        if (!isFirst)
            return;
        SetZoneLoadingFlag(false);
        ZonePacketHandler.RefreshWebEventBySpawn();
        ZonePacketHandler.SendOnTimeInfo();
    }

    public override void OnUpdate()
    {
        if (isZoneLoading)
            return;
        // Does one step per call: it begins a task, or updates the current one and ends it when
        // done. A task that CheckResetTime queues below therefore begins in a later update at the
        // earliest.
        UpdateAttendancePopupTask();
        CheckResetTime();
        CheckDayChange();
    }

    public override void OnSceneUnload(eSceneType sceneType, int zoneID)
    {
        if (sceneType != eSceneType.Zone)
            return;
        SetZoneLoadingFlag(true);
        ClearItemRestoreEvent();
    }

    public override void OnSceneLoad(eSceneType sceneType, int zoneID)
    {
        if (sceneType == eSceneType.Zone)
        {
            // Keeps a second loop from starting beside a live one, which would run OnTimer twice
            // as often. The loop may start before the spawn, because OnTimer returns while
            // isZoneLoading is set.
            var isRunning = coCheckTimer is { IsDone: false };
            if (!isRunning)
                coCheckTimer = StartCoroutine(CoCheckOnTimeEvent());
            ClearItemRestoreEvent();
        }
        base.OnSceneLoad(sceneType, zoneID);
    }

    public void SetStep(eEventType eventType, int value) => step[eventType] = value;
    public void SetStepCondition(eEventType eventType, int value) => stepCondition[eventType] = value;
    public void SetRewardValue(eEventType eventType, int value) => rewardValue[eventType] = value;
    [PublicAPI] public void SetDailyPlayTime(eEventType eventType, int value) => dailyPlayTimeSec[eventType] = value;
    [PublicAPI] public void SetAbsoluteTime(eEventType eventType, float value) => absoluteTime[eventType] = value;
    public void SetLastResetDay(eEventType eventType, int day) => mapLastResetDay[eventType] = day;

    /// <summary>
    /// Returns -1 for an event without data, which differs from step 0. IsCanGetRewardAll then
    /// tries no step and returns false.
    /// </summary>
    public int GetStep(eEventType eventType) => step.GetValueOrDefault(eventType, -1);
    public int GetStepCondition(eEventType eventType) => stepCondition.GetValueOrDefault(eventType);
    public int GetRewardValue(eEventType eventType) => rewardValue.GetValueOrDefault(eventType);
    [PublicAPI] public int GetDailyPlayTime(eEventType eventType) => dailyPlayTimeSec.GetValueOrDefault(eventType);
    /// <summary>
    /// The default 0 is no day of a month, so the first IsEventResetTime check after Init does not
    /// mistake it for today.
    /// </summary>
    public int GetLastResetDay(eEventType eventType) => mapLastResetDay.GetValueOrDefault(eventType);
    [PublicAPI] public float GetAbsoluteTime(eEventType eventType) => absoluteTime.GetValueOrDefault(eventType);
    /// <summary>
    /// Adds the time since the stored clock value to the stored play time, cut to whole seconds.
    /// With 600 stored at clock 100 and the clock now at 130.9, the result is 630. Set both values
    /// together, because a missing clock value counts as 0.
    /// </summary>
    [PublicAPI] public int GetDailyPlayTimeSec(eEventType eventType) => GetDailyPlayTime(eventType) + (int)(Clock.Time - GetAbsoluteTime(eventType));
    public WebEventInfoForPacket? GetEventInfo(eEventType eventType) => mapWebEventInfo.GetValueOrDefault(eventType);

    /// <summary>
    /// An index outside the array reads as 0, and Put ignores writes to it, so
    /// AddEventCouponEntryCount has no effect there.
    /// </summary>
    public int GetEventCouponEntryCount(int index) => eventCouponEntryCount.ElementAtOrDefault(index);
    [PublicAPI] public void SetEventCouponEntryCount(int index, int value) => Put(eventCouponEntryCount, index, value);
    [PublicAPI] public void AddEventCouponEntryCount(int index, int addValue) => SetEventCouponEntryCount(index, GetEventCouponEntryCount(index) + addValue);

    /// <summary>
    /// The slot is the distance from CouponExchangeAddControl1: that type uses slot 0, and a type
    /// two values above it uses slot 2. Types outside the four slots read as 0.
    /// </summary>
    [PublicAPI]
    public int GetEventAddControlCouponEntryCount(eEventType eventType) =>
        eventAddControlCouponEntryCount.ElementAtOrDefault(eventType - eEventType.CouponExchangeAddControl1);

    public void SetEventAddControlEntryCount(eEventType eventType, int value) =>
        Put(eventAddControlCouponEntryCount, eventType - eEventType.CouponExchangeAddControl1, value);

    /// <summary>
    /// Both parameters have the same type, so swapped arguments would compile; the sequence state
    /// comes first. The AttendanceEventType properties convert the state on each read, so a change
    /// takes effect at once.
    /// </summary>
    public void SetUserAttendanceState(eUserAttendanceState seq, eUserAttendanceState acc)
    {
        _attendenceState_Seq = seq;
        _attendenceState_Acc = acc;
    }

    /// <summary>
    /// Normal and any other state fall through to the regular event. Progress is stored by the
    /// resulting type, so each variant has its own.
    /// </summary>
    public static eEventType ConvertEventTypeByUserAttendanceState_Accumulate(eUserAttendanceState state) => state switch
    {
        eUserAttendanceState.Newbie => eEventType.AttendanceAccumulateNewbieEvent,
        eUserAttendanceState.Comeback => eEventType.AttendanceAccumulateComebackEvent,
        _ => eEventType.AttendanceAccumulateEvent,
    };

    public static eEventType ConvertEventTypeByUserAttendanceState_Sequence(eUserAttendanceState state) => state switch
    {
        eUserAttendanceState.Newbie => eEventType.AttendanceSequentiallyNewbieEvent,
        eUserAttendanceState.Comeback => eEventType.AttendanceSequentiallyComebackEvent,
        _ => eEventType.AttendanceSequentiallyEvent,
    };

    /// <summary>
    /// Accepts all three variants, whatever the player's current state is.
    /// </summary>
    public static bool IsAttendanceAccumulateEvent(eEventType eventType) =>
        eventType is eEventType.AttendanceAccumulateEvent or eEventType.AttendanceAccumulateComebackEvent or eEventType.AttendanceAccumulateNewbieEvent;

    public static bool IsAttendanceSequenceEvent(eEventType eventType) =>
        eventType is eEventType.AttendanceSequentiallyEvent or eEventType.AttendanceSequentiallyComebackEvent or eEventType.AttendanceSequentiallyNewbieEvent;

    /// <summary>
    /// Drops writes outside the array silently, including the negative index of an event type below
    /// CouponExchangeAddControl1.
    /// </summary>
    static void Put(int[] slots, int index, int value)
    {
        if (index >= 0 && index < slots.Length)
            slots[index] = value;
    }
}
