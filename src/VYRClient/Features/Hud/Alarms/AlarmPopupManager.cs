namespace VYRClient;

/// <summary>Queues alarms for the alarm popup, the oldest first.</summary>
public partial class AlarmPopupManager : iContents
{
    const int Capacity = 20;

    readonly Queue<AlarmManager.stAlarm> queAlarm = [];

    public static AlarmPopupManager instance => ContentsManager.Get<AlarmPopupManager>(eContentsType.AlarmPopupManager)!;

    public bool IsAlarmActive() => UIManager.IsShown<PopupHudAlarm>();

    /// <summary>Queues an alarm. Shows the oldest queued alarm if the popup is free, or if <paramref name="alarm"/> must open at once.</summary>
    public void PushAlarm(AlarmManager.stAlarm alarm)
    {
        if (queAlarm.Count == Capacity)
            queAlarm.Dequeue();
        if (!queAlarm.Contains(alarm))
            queAlarm.Enqueue(alarm);
        if (alarm.immediatelyOpen || !IsAlarmActive())
            PopAlarm();
    }

    /// <summary>Shows the next alarm that the popup can display.</summary>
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
