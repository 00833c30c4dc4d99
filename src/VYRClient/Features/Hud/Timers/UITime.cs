using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>A timer that runs callbacks. The first tick is at once.</summary>
public sealed class UITime : Component
{
    Coroutine? coTime;
    float elapsedTime;

    public float MaxTime { get; private set; }
    public float IntervalTime { get; private set; }

    /// <summary>Runs at each tick, with the next tick's time in seconds since the start.</summary>
    public Action<float>? EventTick { get; set; }

    /// <summary>Runs at the end, with the elapsed seconds.</summary>
    public Action<float>? EventQuit { get; set; }

    public void StartTimer(float maxTime, float intervalTime)
    {
        MaxTime = maxTime;
        IntervalTime = intervalTime;
        elapsedTime = 0;
        StopTimer();
        coTime = StartCoroutine(CoTime());
    }

    public void StopTimer() => HudUtil.Stop(ref coTime);

    IEnumerator CoTime()
    {
        while (elapsedTime < MaxTime)
        {
            // Adds the interval first, because each tick reports the time of the next tick.
            elapsedTime += IntervalTime;
            EventTick?.Invoke(elapsedTime);
            yield return Waiters.Seconds(IntervalTime);
        }
        EventQuit?.Invoke(elapsedTime);
    }
}
