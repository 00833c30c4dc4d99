using Engine;

namespace VYRClient;

/// <summary>The alarms that wait for the popup, the oldest first.</summary>
public partial class AlarmPopupManager : iContents
{
    const int Capacity = 20;

    /// <summary>A window may keep the popup away for long. What is older than this, the player has found or forgotten.</summary>
    const float LongestWait = 60;

    readonly Queue<(AlarmManager.stAlarm Alarm, float Since, bool WasSeen)> queAlarm = [];

    /// <summary>After a victory the banners are read first. The open chat reaches to where the popup stands, and so do the quick slots while they are arranged.</summary>
    static bool HasPlace => UIManager.Instance.IsNewsPlaceFree && !ChatManager.Instance.HasBanner && UIManager.Shown<WidgetHudChatExpand>() == null
        && UIManager.Shown<PopupInventoryQuickSlot>() == null;

    public static AlarmPopupManager instance => ContentsManager.Get<AlarmPopupManager>(eContentsType.AlarmPopupManager)!;

    /// <summary>One is shown, or comes as soon as there is room.</summary>
    public bool HasAlarms => queAlarm.Count > 0 || IsAlarmActive();

    public bool IsAlarmActive() => UIManager.Instance.IsShow(UIName.POPUP_HUD_ALARM);

    public void PushAlarm(AlarmManager.stAlarm alarm)
    {
        if (queAlarm.Count == Capacity)
            queAlarm.Dequeue();
        if (!queAlarm.Any(waiting => waiting.Alarm == alarm))
            queAlarm.Enqueue((alarm, Clock.Time, false));
        if (alarm.immediatelyOpen || !IsAlarmActive())
            PopAlarm();
    }

    /// <summary>Its offer is made once more, when there is room again.</summary>
    public void PutBack(AlarmManager.stAlarm alarm) => queAlarm.Enqueue((alarm, Clock.Time, true));

    /// <summary>Shows the next alarm that still tells something new, if there is somebody to see it.</summary>
    public void PopAlarm()
    {
        while (HasPlace && queAlarm.TryDequeue(out var next))
        {
            if (Clock.Time - next.Since < LongestWait && AlarmManager.instance.HasAlarm(next.Alarm) && ShowPopup(next.Alarm, next.WasSeen))
                return;
        }
    }

    /// <summary>After a journey, and when a window has closed.</summary>
    public override void OnUpdate()
    {
        if (queAlarm.Count > 0 && !IsAlarmActive())
            PopAlarm();
    }

    public override void OnSceneLoad(eSceneType sceneType, int zoneID)
    {
        if (sceneType == eSceneType.Lobby)
            queAlarm.Clear();
    }

    static bool ShowPopup(AlarmManager.stAlarm alarm, bool wasSeen) => UIManager.Open<PopupHudAlarm>() is { } popup && popup.ShowAlarm(alarm, wasSeen);
}
