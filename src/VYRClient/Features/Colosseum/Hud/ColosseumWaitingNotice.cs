using Engine;

namespace VYRClient;

/// <summary>A notice of the waiting room, which may count down.</summary>
[OptionalKeys("lbl_remainTime")]
public abstract class ColosseumWaitingNotice : UIVYRWidget, IEachFrame
{
    const int NoTime = -1, NotShown = -2;

    /// <summary>By the game's clock; 0 for a wait without an end.</summary>
    float waiting_done_time;

    int _shownSeconds = NotShown;

    /// <summary>The text that takes the seconds; none for a notice that does not count.</summary>
    protected abstract string? CountdownKey { get; }

    /// <summary>Showing comes first, as it forgets the last wait.</summary>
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
