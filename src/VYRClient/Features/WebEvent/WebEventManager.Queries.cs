using Engine;
using VYRShareLib;

namespace VYRClient;

// Checks which rewards can be claimed, and which events are running. Sends no requests.
public partial class WebEventManager
{
    public static readonly eEventType[] CouponEventTypes =
    [
        eEventType.CouponExchange, eEventType.CouponExchangeAddControl1, eEventType.CouponExchangeAddControl2,
        eEventType.CouponExchangeAddControl3, eEventType.CouponExchangeAddControl4,
    ];

    static LoaderWebEvent Table => DataManager.Instance.loaderWebEvent;

    public static bool HasStep(int bits, int step) => (bits & (1 << (step - 1))) != 0;

    public bool IsReceivedReward(eEventType eventType, int step) => HasStep(GetRewardValue(eventType), step);
    public bool IsCompleteCondition(eEventType eventType, int step) => HasStep(GetStepCondition(eventType), step);
    [PublicAPI] public bool IsComplete(eEventType eventType, int step) => GetStep(eventType) >= step;

    // Bit masks of claimable steps: bit 0 is step 1.
    public int IsCanReceiveAccumAttendance() => OpenSteps(AttendanceEventType_Acc);
    public int IsCanReceiveSeqAttendance() => OpenSteps(AttendanceEventType_Seq);
    public int IsCanReceiveAttendance7Day() => OpenSteps(eEventType.Attendance7daysEvent);

    /// <param name="message">the reason why the reward cannot be claimed; empty if it can</param>
    public bool IsCanGetReward(eEventType eventType, int step, out string message)
    {
        var isAttendance = IsAttendanceAccumulateEvent(eventType) || IsAttendanceSequenceEvent(eventType);
        string? reason = null;
        if (Table.GetWebEventData(eventType, step) is not { } row)
            reason = Localization.Get("UIEventMsgNotFindData");
        else if (isAttendance && IsReceivedReward(eventType, step))
            reason = Localization.Get("UIEventMsgRewardReceived");
        else if (isAttendance && !IsCompleteCondition(eventType, step))
            reason = Localization.Get("UIEventMsgRewardUnableToReceive");
        else if (row.exchangeItemID != 0 && !HoldsCoupons(row))
            reason = Localization.Format("UIEventMsgRequireItem", EventRewards.NameOf(row.exchangeItemID), row.eventValue);
        message = reason ?? "";
        return reason is null;
    }

    /// <summary>Whether the player can claim the reward of the current step or of an earlier one.</summary>
    /// <param name="message">the reason why the current step's reward cannot be claimed; empty if any reward can</param>
    [PublicAPI]
    public bool IsCanGetRewardAll(eEventType eventType, out string message)
    {
        message = "";
        for (var tried = 1; tried <= GetStep(eventType); tried++)
        {
            if (IsCanGetReward(eventType, tried, out message))
                return true;
        }
        return false;
    }

    public bool IsCanGetReward_Level(int step)
    {
        if (IsReceivedReward(eEventType.LevelUp, step) || Table.GetWebEventData(eEventType.LevelUp, step) is not { } row)
            return false;
        var level = EventRewards.OwnLevel;
        return level > 0 && level >= row.eventValue;
    }

    public bool IsCanGetRewardAll_LevelUp() => Enumerable.Range(1, Table.GetWebEventDatas(eEventType.LevelUp).Count).Any(IsCanGetReward_Level);
    public bool IsCanGetReward_Coupon(eEventType eventType, int step) => Table.GetWebEventData(eventType, step) is { } row && HoldsCoupons(row);

    public bool IsCanReceiveGetReward_Coupon(bool withCheckEventPeriod) =>
        CouponEventTypes.Any(type => (!withCheckEventPeriod || IsEventPeriod(type)) && Table.GetWebEventDatas(type).Exists(HoldsCoupons));

    /// <summary>Whether the event button has a badge.</summary>
    public bool IsCanSomeEvent() => (IsEventPeriod(eEventType.LevelUp) && IsCanGetRewardAll_LevelUp())
        || (IsEventPeriod(AttendanceEventType_Acc) && IsCanReceiveAccumAttendance() > 0)
        || (CouponEventTypes.Any(IsEventPeriod) && IsCanReceiveGetReward_Coupon(withCheckEventPeriod: false));

    public bool IsEventPeriod(eEventType eventType) => GetEventInfo(eventType) is { } info && IsRunning(info);

    /// <summary>Returns true at most once a day for each event type, and stores that day.</summary>
    public bool IsEventResetTime(eEventType eventType)
    {
        var now = Now;
        if (now.TimeOfDay < TimeSpan.FromSeconds(1) || GetLastResetDay(eventType) == now.Day)
            return false;
        SetLastResetDay(eventType, now.Day);
        return true;
    }

    public static bool HoldsCoupons(WebEventData row) => InventoryManager.instance.GetItemHaveCount_byItemId(row.exchangeItemID) >= row.eventValue;

    static bool IsRunning(WebEventInfoForPacket info) => info.reserveStartTime <= Now && Now < info.reserveEndTime;
    int OpenSteps(eEventType eventType) => GetStepCondition(eventType) & ~GetRewardValue(eventType);
}
