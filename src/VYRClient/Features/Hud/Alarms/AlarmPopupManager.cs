namespace VYRClient;

/// <summary>Shows alarms in a popup one after another, the oldest first.</summary>
public partial class AlarmPopupManager : iContents
{
    const int Capacity = 20;

    readonly Queue<AlarmManager.stAlarm> queAlarm = [];

    public static AlarmPopupManager instance => ContentsManager.Get<AlarmPopupManager>(eContentsType.AlarmPopupManager)!;

    public bool IsAlarmActive() => UIManager.IsShown<PopupHudAlarm>();

    /// <summary>Queues an alarm, and shows the oldest one if none is visible or <see cref="AlarmManager.stAlarm.immediatelyOpen"/> is set.</summary>
    public void PushAlarm(AlarmManager.stAlarm alarm)
    {
        // Drops the oldest alarm if the queue is full, because alarms are only reminders.
        if (queAlarm.Count == Capacity)
            queAlarm.Dequeue();
        if (!queAlarm.Contains(alarm))
            queAlarm.Enqueue(alarm);
        if (alarm.immediatelyOpen || !IsAlarmActive())
            PopAlarm();
    }

    /// <summary>Shows the next alarm in the queue. Drops alarms that have no item to show.</summary>
    public void PopAlarm()
    {
        while (queAlarm.TryDequeue(out var next))
        {
            if (ShowPopup(next))
                return;
        }
    }

    public override void OnSceneLoad(eSceneType sceneType, int zoneID)
    {
        if (sceneType == eSceneType.Lobby)
            queAlarm.Clear();
    }

    static bool ShowPopup(AlarmManager.stAlarm alarm) => UIManager.Open<PopupHudAlarm>() is { } popup && popup.ShowAlarm(alarm);
}
