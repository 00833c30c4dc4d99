using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>A timer that runs one callback on every tick and another at the end. The first tick is at once.</summary>
public sealed class UITime : Component
{
    Coroutine? coTime;
    float elapsedTime;

    public float MaxTime { get; private set; }
    public float IntervalTime { get; private set; }

    /// <summary>Runs on every tick, with the seconds that will have elapsed at the next tick.</summary>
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
            // The first tick comes at once. Each tick reports the time at the end of the interval that begins with it.
            elapsedTime += IntervalTime;
            EventTick?.Invoke(elapsedTime);
            yield return Waiters.Seconds(IntervalTime);
        }
        EventQuit?.Invoke(elapsedTime);
    }
}
