using Engine;

namespace VYRClient;

/// <summary>Base class of the notices in the waiting room, with an optional countdown.</summary>
[OptionalKeys("lbl_remainTime")]
public abstract class ColosseumWaitingNotice : UIVYRWidget, IEachFrame
{
    const int NoTime = -1, NotShown = -2;

    /// <summary>End of the wait in <see cref="GameTime.GetRealtime"/>, or 0 without a countdown.</summary>
    float waiting_done_time;

    int _shownSeconds = NotShown;

    /// <summary>Key of the text that shows the remaining seconds; null for a notice without a countdown.</summary>
    protected abstract string? CountdownKey { get; }

    /// <summary>Opens the notice first and then sets its time, because OnEnableUI clears the time.</summary>
    public static void ShowUpdate<T>(float remainTime) where T : ColosseumWaitingNotice => UIManager.Open<T>()!.SetWindowData(remainTime);

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        waiting_done_time = 0;
        _shownSeconds = NotShown;
    }

    void SetWindowData(float remainTime)
    {
        if (remainTime > 0)
            waiting_done_time = GameTime.GetRealtime() + remainTime;
    }

    void IEachFrame.EachFrame()
    {
        var seconds = waiting_done_time > 0 ? Math.Max(0, (int)(waiting_done_time - GameTime.GetRealtime())) : NoTime;
        if (seconds == _shownSeconds || CountdownKey is not { } key)
            return;
        _shownSeconds = seconds;
        SetLabel("lbl_remainTime", seconds == NoTime ? "" : Localization.Format(key, seconds));
    }
}
