using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>Shows how long the player has waited for matchmaking, or the time left until a limit.</summary>
public class WidgetTimer : UIVYRWidget
{
    public delegate void SelectTickEventDelegate(string time);
    public delegate void SelectTimerDelegate();

    const int SecondsOfADay = 86400;

    int _limitTime;
    bool reverse;
    Coroutine? coFn;

    public SelectTickEventDelegate? EventTick { get; set; }
    public SelectTimerDelegate? EventClick { get; set; }
    public SelectTimerDelegate? EventQuit { get; set; }

    public static double CurrTime => (GameManager.Instance.GetServerLocalTime() - DungeonManager.Instance.waitMatchTime).TotalSeconds;

    public static bool ConditionCheck(float limit) => CurrTime < limit;

    /// <param name="isReverse">true to show the time that has passed, false to show the time left</param>
    public void StartTimer(int limit, bool isReverse)
    {
        if (limit <= 0)
            return;
        HudUtil.Stop(ref coFn);
        _limitTime = limit;
        reverse = isReverse;
        coFn = StartCoroutine(CoTimer());
    }

    public void InifinityTimer() => StartTimer(SecondsOfADay, isReverse: true);

    [PublicAPI]
    public void EndTimer(bool excuteEventQuit)
    {
        if (coFn is null)
            return; // the timer was never started
        Hide(); // also stops the timer
        if (excuteEventQuit)
            EventQuit?.Invoke();
    }

    public void CalcurateTimes(out int processTime, out int minutes, out int seconds)
    {
        processTime = (int)(reverse ? CurrTime : _limitTime - CurrTime);
        (minutes, seconds) = Math.DivRem(processTime, 60);
    }

    public override void OnEnableUI() { }

    public override void OnDisableUI()
    {
        _limitTime = 0;
        coFn?.Stop();
    }

    IEnumerator CoTimer()
    {
        while (ConditionCheck(_limitTime)) // the limit is not reached yet
        {
            CalcurateTimes(out _, out var minutes, out var seconds); // there are no hours: minutes can exceed 59
            var text = $"{minutes}:{seconds:D2}";
            SetLabel("lbl_time", text);
            EventTick?.Invoke(text);
            yield return Waiters.Seconds(1);
        }
        EventQuit?.Invoke();
        Hide();
    }
}
