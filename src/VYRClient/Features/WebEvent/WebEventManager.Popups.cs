using Engine;
using VYRShareLib;

namespace VYRClient;

// The queue that asks for the two kinds of attendance one after the other, and opens their popups.
public partial class WebEventManager
{
    public enum AttendancePopupTaskType { None, DelayTask, Special_7Days, Normal_28Days }

    const short SettledLevel = 5;
    const float ResetRetrySeconds = 60, QuietSeconds = 10, SecondsAfterLesson = 3, SecondsAfterLevel = 10;
    static readonly TimeSpan ResetHour = TimeSpan.FromHours(5);

    /// <summary>What the player asks for never waits behind what opens by itself.</summary>
    readonly Queue<IAttendancePopupTask> ReadyTasks = [], AutoTasks = [];
    IAttendancePopupTask? CurrentTask;
    float lastUnrestTime, _lastOccupiedTime;

    /// <summary>A lesson or a window was open when a popup was due: it comes once that has been closed for a moment.</summary>
    bool _isPutOff;

    /// <summary>A popup opens by itself only for the first request of a login.</summary>
    bool IsFirstRequestAttendance_7Days = true, IsFirstRequestAttendance_28Days = true;
    DateTime nextResetTimeAttendance;
    int lastUpdateDay = -1;
    float sendWaitTime;

    /// <summary>A lesson would point at what a popup covers, gifts should not be a newcomer's first sight, and what the player has opened stays.</summary>
    static bool MayInterrupt => !UIManager.Instance.isOnTutorial && UIManager.Instance.IsGameInFront && !GameManager.IsTyping
        && SceneLoader.Instance.GetZoneData() is not { isTutorial: true } && IsSettled;

    static bool IsSettled => ZonePlayer.Instance.PCLevel >= SettledLevel;

    /// <summary>What opens by itself covers no fight: it waits for a safe area, or for some quiet seconds. What only asks for news does not.</summary>
    bool MayBeginAuto => IsQuiet || !IsFirstRequestAttendance_7Days && !IsFirstRequestAttendance_28Days;

    bool IsQuiet => Clock.Time - lastUnrestTime > QuietSeconds
        || ZonePlayer.OwnCharacter != null && ZonePlayer.Instance.PCAreaType is eZoneAreaType.Town or eZoneAreaType.Basecamp or eZoneAreaType.ManorBasecamp;

    bool HasOpenAttendance => IsCanReceiveAccumAttendance() > 0 || IsCanReceiveSeqAttendance() > 0;

    public static void ShowMessage_InvalidEventPeriod() => Toast.Say("UI_Event_7Days_NotDate");

    public void ShowAttendancePopup_Special_7Days() => AddAttendancePopupTask(AttendancePopupTaskType.Special_7Days, false);
    public void ShowAttendancePopup_Normal_28Days() => AddAttendancePopupTask(AttendancePopupTaskType.Normal_28Days, false);
    public void CloseAttenancePopup_Special_7Days() => OnClose_AttendancePopupTask(AttendancePopupTaskType.Special_7Days);

    public void CheckAndShowAllAttendanceAutoPopups()
    {
        if (ZonePlayer.OwnCharacter is { IsFlight: true })
            return;
        SetNextResetTimeForAttendance();
        AddAttendancePopupTask(AttendancePopupTaskType.Special_7Days, true);
    }

    public void AddAttendancePopupTask(AttendancePopupTaskType taskType, bool autoPopup, AttendancePopupTaskType nextTypeForDelayTask = AttendancePopupTaskType.None)
    {
        var tasks = autoPopup ? AutoTasks : ReadyTasks;
        switch (taskType)
        {
            case AttendancePopupTaskType.DelayTask: tasks.Enqueue(new AttendancePopupTask_DelayTask(nextTypeForDelayTask, autoPopup)); break;
            case AttendancePopupTaskType.Special_7Days: tasks.Enqueue(new AttendancePopupTask_Special7Days(autoPopup)); break;
            case AttendancePopupTaskType.Normal_28Days: tasks.Enqueue(new AttendancePopupTask_Normal28Days(autoPopup)); break;
        }
    }

    public void OnResult_AttendancePopupTask(AttendancePopupTaskType taskType, eCommonResult result)
    {
        if (CurrentTask?.GetTaskType() == taskType)
            CurrentTask.OnResult(result);
    }

    public void OnClose_AttendancePopupTask(AttendancePopupTaskType taskType)
    {
        if (CurrentTask?.GetTaskType() == taskType)
            CurrentTask.OnClose();
    }

    public void ResetAllAttendancePopupTask()
    {
        ReadyTasks.Clear();
        AutoTasks.Clear();
        CurrentTask = null;
        _isPutOff = false;
    }

    void ResetAttendanceLastUpdateTime()
    {
        IsFirstRequestAttendance_7Days = IsFirstRequestAttendance_28Days = true;
        (nextResetTimeAttendance, lastUpdateDay) = (DateTime.MinValue, -1);
    }

    void UpdateAttendancePopupTask()
    {
        if (CurrentTask is null)
        {
            if (ReadyTasks.TryDequeue(out CurrentTask) || MayBeginAuto && AutoTasks.TryDequeue(out CurrentTask))
                CurrentTask.Begin();
        }
        else if (!CurrentTask.Update())
        {
            CurrentTask.End();
            CurrentTask = null;
        }
    }

    /// <summary>The level that settles a newcomer has its own news, and perhaps a lesson.</summary>
    void BringWhatWasPutOff()
    {
        if (!MayInterrupt)
            _lastOccupiedTime = Clock.Time + (IsSettled ? 0 : SecondsAfterLevel);
        if (!_isPutOff || CurrentTask is not null || AutoTasks.Count > 0 || Clock.Time - _lastOccupiedTime < SecondsAfterLesson)
            return;
        _isPutOff = false;
        CheckAndShowAllAttendanceAutoPopups();
    }

    /// <summary>A minute after the server's day turns.</summary>
    void SetNextResetTimeForAttendance()
    {
        var now = Now;
        nextResetTimeAttendance = now.Date.AddDays(now.TimeOfDay < ResetHour ? 0 : 1).AddMinutes(1) + ResetHour;
    }

    void WatchForUnrest()
    {
        if (isZoneLoading || ZonePlayer.OwnCharacter is not { } own || own.GetCharacterAi().IsBattle())
            lastUnrestTime = Clock.Time;
    }

    void CheckResetTime()
    {
        if (AutoTasks.Count > 0 || nextResetTimeAttendance == DateTime.MinValue || Now <= nextResetTimeAttendance || (sendWaitTime -= Clock.Delta) >= 0)
            return;
        AddAttendancePopupTask(AttendancePopupTaskType.Special_7Days, true);
        sendWaitTime = ResetRetrySeconds;
    }

    void CheckDayChange()
    {
        if (lastUpdateDay < 1 || lastUpdateDay == Now.Day || !IsQuiet)
            return;
        lastUpdateDay = Now.Day;
        OnDayChange();
    }

    void OnDayChange()
    {
        if (HasOpenAttendance && MayInterrupt)
            UIManager.Open<WindowEvent>();
    }
}
