using Engine;
using VYRShareLib;

namespace VYRClient;

// Queue of the tasks that open the attendance popups, one after the other.
public partial class WebEventManager
{
    public enum AttendancePopupTaskType { None, DelayTask, Special_7Days, Normal_28Days }

    const float ResetRetrySeconds = 60;
    static readonly TimeSpan ResetHour = TimeSpan.FromHours(5);

    readonly Queue<IAttendancePopupTask> ReadyTasks = [];
    IAttendancePopupTask? CurrentTask;

    /// <summary>Whether the next automatic request may open the event's popup.</summary>
    bool IsFirstRequestAttendance_7Days = true, IsFirstRequestAttendance_28Days = true;
    /// <summary>Time after which the attendance events are requested again; MinValue before the first request.</summary>
    DateTime nextResetTimeAttendance;
    /// <summary>Day of the month of the last attendance update, or -1 before the first.</summary>
    int lastUpdateDay = -1;
    /// <summary>Seconds until <see cref="CheckResetTime"/> requests the attendance events. Counts down only after <see cref="nextResetTimeAttendance"/>.</summary>
    float sendWaitTime;

    bool HasOpenAttendance => IsCanReceiveAccumAttendance() > 0 || IsCanReceiveSeqAttendance() > 0;

    public static void ShowMessage_InvalidEventPeriod() => Toast.Say("UI_Event_7Days_NotDate");

    public void ShowAttendancePopup_Special_7Days() => AddAttendancePopupTask(AttendancePopupTaskType.Special_7Days, autoPopup: false);
    [PublicAPI] public void ShowAttendancePopup_Normal_28Days() => AddAttendancePopupTask(AttendancePopupTaskType.Normal_28Days, autoPopup: false);
    public void CloseAttenancePopup_Special_7Days() => OnClose_AttendancePopupTask(AttendancePopupTaskType.Special_7Days);

    /// <summary>Queues tasks that may open the popups of both attendance events. Does nothing while the character flies.</summary>
    public void CheckAndShowAllAttendanceAutoPopups()
    {
        if (ZonePlayer.OwnCharacter is { IsFlight: true })
            return;
        SetNextResetTimeForAttendance();
        AddAttendancePopupTask(AttendancePopupTaskType.Special_7Days, autoPopup: true);
    }

    public void AddAttendancePopupTask(AttendancePopupTaskType taskType, bool autoPopup, AttendancePopupTaskType nextTypeForDelayTask = AttendancePopupTaskType.None)
    {
        switch (taskType)
        {
            case AttendancePopupTaskType.DelayTask: ReadyTasks.Enqueue(new AttendancePopupTask_DelayTask(nextTypeForDelayTask, autoPopup)); break;
            case AttendancePopupTaskType.Special_7Days: ReadyTasks.Enqueue(new AttendancePopupTask_Special7Days(autoPopup)); break;
            case AttendancePopupTaskType.Normal_28Days: ReadyTasks.Enqueue(new AttendancePopupTask_Normal28Days(autoPopup)); break;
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
        CurrentTask = null;
    }

    void ResetAttendanceLastUpdateTime()
    {
        IsFirstRequestAttendance_7Days = true;
        IsFirstRequestAttendance_28Days = true;
        nextResetTimeAttendance = DateTime.MinValue;
        lastUpdateDay = -1;
    }

    void UpdateAttendancePopupTask()
    {
        if (CurrentTask is null)
        {
            if (ReadyTasks.TryDequeue(out CurrentTask))
                CurrentTask.Begin();
            return;
        }
        var isRunning = CurrentTask.Update();
        if (isRunning)
            return;
        CurrentTask.End();
        CurrentTask = null;
    }

    /// <summary>Schedules the next request of the attendance events for a minute after the server's daily reset.</summary>
    void SetNextResetTimeForAttendance()
    {
        var now = Now;
        var resetDay = now.TimeOfDay < ResetHour ? now.Date : now.Date.AddDays(1);
        nextResetTimeAttendance = resetDay + ResetHour + TimeSpan.FromMinutes(1);
    }

    void CheckResetTime()
    {
        if (nextResetTimeAttendance == DateTime.MinValue || Now <= nextResetTimeAttendance)
            return;
        sendWaitTime -= Clock.Delta;
        if (sendWaitTime >= 0)
            return;
        // Queues another request for the attendance events. That request also updates nextResetTimeAttendance.
        AddAttendancePopupTask(AttendancePopupTaskType.Special_7Days, autoPopup: true);
        sendWaitTime = ResetRetrySeconds;
    }

    void CheckDayChange()
    {
        if (lastUpdateDay < 1 || lastUpdateDay == Now.Day)
            return;
        lastUpdateDay = Now.Day;
        OnDayChange();
    }

    void OnDayChange()
    {
        if (HasOpenAttendance && !UIManager.Instance.isOnTutorial)
            UIManager.Open<WindowEvent>();
    }
}
