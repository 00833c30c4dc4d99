/*
 * Sends the client's web event requests through ZonePacketHandler and stores what the replies say.
 * A reply handler first writes the new steps and masks into the manager's shared state, then
 * refreshes whichever screens are open, because those screens read that state back. Progress is
 * kept per event type as two values, the steps reached and the rewards taken. ClaimNext also
 * records the rewards it has requested in _awaitedRewards, and the attendance reward reply removes
 * them again.
 */
using System.Numerics;
using VYRShareLib;

namespace VYRClient;

// Sends requests about web events, such as attendance, and handles their replies.
public partial class WebEventManager
{
    const int AllSteps = -1, RewardSound = 70437;

    /// <summary>For each event type, a bit mask of the steps whose requested reward has not arrived.</summary>
    readonly Dictionary<eEventType, int> _awaitedRewards = new(Comparer);

    public void SendWebEventInfo() => ZonePacketHandler.SendWebEventInfo();

    public void SendGetAttendanceList()
    {
        ZonePacketHandler.SendWebEventAttenanceList();
        // Records the day of this request for the accumulated attendance event, as a day of the
        // month from 1 to 31.
        SetLastResetDay(AttendanceEventType_Acc, Now.Day);
    }

    public void SendGetReward_Attendance(eEventType eventType, int step) => ZonePacketHandler.SendWebEventAttenanceReward(eventType, step);

    /// <summary>Requests the reward of the highest step with an unclaimed reward. Skips steps that were already requested.</summary>
    /// <param name="openStepBits">the steps with an unclaimed reward; bit n is step n + 1</param>
    public void ClaimNext(eEventType track, int openStepBits)
    {
        // With openStepBits 0b1011 and 0b1000 already requested, 0b0011 is left. Log2 gives bit 1,
        // the stored mask becomes 0b1010 and the request goes out for step 2. A further call with
        // the same bits then requests step 1, and the one after that returns early.
        var requested = _awaitedRewards.GetValueOrDefault(track);
        var notRequested = openStepBits & ~requested;
        if (notRequested == 0)
            return;
        var highest = BitOperations.Log2((uint)notRequested);
        // Marked before the reply comes, so that repeated calls do not request the same step
        // twice.
        _awaitedRewards[track] = requested | (1 << highest);
        SendGetReward_Attendance(track, highest + 1);
    }

    /// <summary>
    /// Sends step -1 in place of a step number. This path does not mark anything in
    /// _awaitedRewards.
    /// </summary>
    [PublicAPI] public void SendGetRewardAll_Attendance(eEventType eventType) => SendGetReward_Attendance(eventType, AllSteps);
    public void SendGetReward_Attendance7days(int step) => ZonePacketHandler.SendWebEventAttenance7daysReward(step);
    public void SendGetCouponList(eEventType eventType) => ZonePacketHandler.SendWebEventCouponList(eventType);
    public void SendGetReward_EventCoupon(eEventType eventType, int step) => ZonePacketHandler.SendWebEventCouponReward(eventType, step);
    [PublicAPI] public void SendGetRewardAll_EventCoupon(eEventType eventType) => SendGetReward_EventCoupon(eventType, AllSteps);
    public void SendGetLevelList() => ZonePacketHandler.SendWebEventLevelList();
    public void SendGetLevelReward(int step) => ZonePacketHandler.SendWebEventLevelReward(step);

    public void Process_SC_WebEventInfo(SC_WebEventInfo recv)
    {
        // The reply replaces the whole map, so an event missing from the new list must not keep
        // its old entry.
        mapWebEventInfo.Clear();
        SetUserAttendanceState(recv.attendanceSequentiallyState, recv.attendanceAccumulateState);
        foreach (var info in recv.webEventInfoList)
            mapWebEventInfo[info.eventType] = info;
        var bingo = GameManager.Instance.bingoInfo;
        // Reset first, because only a BingoEvent entry in the list below turns it on again.
        // Without such an entry, the other bingo fields keep their earlier values.
        bingo.isBingoTime = false;
        // Stores the player's progress in each event. Despite its name, webEndUserEventList contains running events.
        foreach (var progress in recv.webEndUserEventList)
        {
            SetProgress(progress.eventType, progress.stepCondition, progress.rewardValue);
            if (progress.eventType != eEventType.BingoEvent)
                continue;
            bingo.isBingoTime = true;
            bingo.rewardGainBitFlags = progress.rewardValue;
            bingo.rewardConditionCompleteBitFlags = progress.stepCondition;
            bingo.decisionPoint = progress.reserveFieldValue;
        }
        // Runs after the new event info is stored, since it looks up the restore event to decide
        // whether to start its coroutine. It also clears the restore counts, so they are requested
        // from the server again.
        RestartItemRestoreButtonUpdates();
        CheckAndShowAllAttendanceAutoPopups();
    }

    public void Process_SC_WebEventAttenanceList(SC_WebEventAttenanceList recv)
    {
        SetUserAttendanceState(recv.attendanceSequentiallyState, recv.attendanceAccumulateState);
        SetProgress(AttendanceEventType_Acc, recv.attendanceAccumulateCondition, recv.attendanceAccumulateRewardValue);
        SetStep(AttendanceEventType_Seq, recv.attendanceSequentiallyStep);
        SetProgress(AttendanceEventType_Seq, recv.attendanceSequentiallyStepCondition, recv.attendanceSequentiallyRewardValue);
        RefreshScreens(static window => window.RefreshAttendanceEvent());
    }

    /// <summary>
    /// rewardValue is the mask of rewards taken so far, not the step just claimed. Each step in it
    /// stops being awaited, while a requested step that it lacks stays marked and ClaimNext keeps
    /// skipping it.
    /// </summary>
    public void Process_SC_WebEventAttenanceReward(SC_WebEventAttenanceReward recv)
    {
        SetUserAttendanceState(recv.attendanceSequentiallyState, recv.attendanceAccumulateState);
        SetRewardValue(recv.eventType, recv.rewardValue);
        // Removes the steps whose rewards have arrived.
        _awaitedRewards[recv.eventType] = _awaitedRewards.GetValueOrDefault(recv.eventType) & ~recv.rewardValue;
        RefreshScreens(static window => window.RefreshAttendanceEvent());
        EffectManager.PlayEffect(RewardSound);
    }

    /// <returns>false for an error that the caller must handle</returns>
    public bool Process_SC_WebEventAttenance7daysList(SC_WebEventAttenance7daysList recv)
    {
        // On failure the stored progress and step stay as they were.
        if (recv.result == eCommonResult.Success)
        {
            SetProgress(eEventType.Attendance7daysEvent, recv.stepCondition, recv.rewardValue);
            SetStep(eEventType.Attendance7daysEvent, recv.step);
        }
        // The popup task gets the result in either case, so this call must stay ahead of the early
        // return.
        OnResult_AttendancePopupTask(AttendancePopupTaskType.Special_7Days, recv.result);
        // An event that has timed out counts as handled and returns true; other errors return
        // false.
        if (recv.result != eCommonResult.Success)
            return recv.result == eCommonResult.TimeOutWebEvent;
        // RefreshAttendanceEvent already updates the red dot, so the direct call is needed only
        // while the popup is closed.
        if (UIManager.Find<PopupEventDaily>() is { } popup)
            popup.RefreshAttendanceEvent();
        else
            PopupEventDaily.RefreshRedDot();
        return true;
    }

    public void Process_SC_WebEventAttenance7daysReward(SC_WebEventAttenance7daysReward recv)
    {
        SetRewardValue(eEventType.Attendance7daysEvent, recv.rewardValue);
        if (UIManager.Find<PopupEventDaily>() is { } popup)
            popup.RefreshAttendanceEvent();
        EffectManager.PlayEffect(RewardSound);
    }

    public void Process_SC_WebEventCouponList(SC_WebEventCouponList recv)
    {
        SetStep(recv.eventType, recv.step);
        SetProgress(recv.eventType, recv.stepCondition, recv.rewardValue);
        // Five counts are passed for each event type; SetEntryCounts decides how many of them are
        // used.
        SetEntryCounts(recv.eventType, recv.eventCouponCount_1, recv.eventCouponCount_2, recv.eventCouponCount_3, recv.eventCouponCount_4, recv.eventCouponCount_5);
        RefreshScreens(static window => window.RefreshCouponEvent());
    }

    public void Process_SC_WebEventCouponReward(SC_WebEventCouponReward recv)
    {
        // The inventory changes are applied before the screens refresh, so that item counts read
        // during the refresh are the new ones. Unlike the list reply, this one does not set the
        // event's step.
        InventoryManager.instance.Process_UsedItems(recv.changeItems);
        SetProgress(recv.eventType, recv.stepCondition, recv.rewardValue);
        SetEntryCounts(recv.eventType, recv.eventCouponCount_1, recv.eventCouponCount_2, recv.eventCouponCount_3, recv.eventCouponCount_4, recv.eventCouponCount_5);
        RefreshScreens(static window => window.RefreshCouponEvent());
        Toast.Say("UIEventItemsCouponRedemptionSuccess");
        UIManager.Refresh<WidgetHudQuickSlot>();
    }

    public void Process_SC_WebEventLevelUpList(SC_WebEventLevelupList recv)
    {
        SetProgress(eEventType.LevelUp, recv.stepCondition, recv.rewardValue);
        RefreshLevelRewards();
    }

    public void Process_SC_WebEventLevelUpReward(SC_WebEventLevelReward recv)
    {
        // Only the taken rewards change here; the steps reached keep the value from the last list
        // or info reply.
        SetRewardValue(eEventType.LevelUp, recv.rewardValue);
        RefreshLevelRewards();
    }

    /// <summary>Refreshes the page of level rewards and the event badges, which depend on the player's level.</summary>
    public void RefreshLevelRewards() => RefreshScreens(static window => window.RefreshLevelupEvent());

    /// <summary>Refreshes a tab of the event window, and the event badges.</summary>
    static void RefreshScreens(Action<WindowEvent> refreshTab)
    {
        // The tab is redrawn only if the event window is found. The badges on the HUD and in the
        // menu are updated separately, so they also follow a reply that arrives while the window
        // is closed.
        if (UIManager.Find<WindowEvent>() is { } window)
        {
            refreshTab(window);
            window.RefreshBadge();
        }
        if (UIManager.Find<WidgetHudBtn>() is { } buttons)
            buttons.RefreshBadge_Event();
        if (UIManager.Find<WidgetMenu>() is { } menu)
            menu.RefreshEventBtnBadge();
    }

    /// <summary>
    /// Both values are bit masks of steps: reached holds the steps whose condition is met, taken
    /// those whose reward was received.
    /// </summary>
    void SetProgress(eEventType eventType, int reached, int taken)
    {
        SetStepCondition(eventType, reached);
        SetRewardValue(eventType, taken);
    }

    void SetEntryCounts(eEventType eventType, params ReadOnlySpan<int> counts)
    {
        if (eventType == eEventType.CouponExchange)
            counts.CopyTo(eventCouponEntryCount);
        else
            SetEventAddControlEntryCount(eventType, counts[0]); // these events have one count
    }
}
