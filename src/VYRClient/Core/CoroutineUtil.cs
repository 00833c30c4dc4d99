using System.Collections;

namespace VYRClient;

/// <summary>The standard coroutines. The caller starts them on one of its components and may stop them early.</summary>
public static class CoroutineUtil
{
    public static IEnumerator DelayRoutine(float delaySeconds, Action? routine)
    {
        yield return Waiters.Seconds(delaySeconds);
        routine?.Invoke();
        yield return null;
    }

    /// <summary>Counts frames; below 1 the action runs at once.</summary>
    public static IEnumerator DelayRoutineTick(int tick, Action? routine)
    {
        for (; tick >= 1; tick--)
            yield return null;
        routine?.Invoke();
        yield return null;
    }

    /// <summary>Tests at once and then after every term; runs the action when the test holds.</summary>
    public static IEnumerator CheckRoutine(Func<bool>? checker, float checkTermSeconds, Action? routine)
    {
        while (checker is not null && !checker())
            yield return Waiters.Seconds(checkTermSeconds);
        routine?.Invoke();
    }

    public static IEnumerator WhileRoutine(float updateTermSeconds, Action? routine)
    {
        while (true)
        {
            routine?.Invoke();
            yield return Waiters.Seconds(updateTermSeconds);
        }
    }
}
