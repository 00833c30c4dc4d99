using System.Collections;

namespace VYRClient;

/// <summary>Coroutines that run an action later or repeatedly.</summary>
public static class CoroutineUtil
{
    /// <summary>Runs the action after <paramref name="delaySeconds"/>. The coroutine ends one frame later.</summary>
    public static IEnumerator DelayRoutine(float delaySeconds, Action? routine)
    {
        yield return Waiters.Seconds(delaySeconds);
        routine?.Invoke();
        yield return null;
    }

    /// <summary>Runs the action after <paramref name="tick"/> frames, or at once if <paramref name="tick"/> is below 1.</summary>
    public static IEnumerator DelayRoutineTick(int tick, Action? routine)
    {
        for (; tick >= 1; tick--)
            yield return null;
        routine?.Invoke();
        // Ends this coroutine one frame after the action.
        yield return null;
    }

    /// <summary>Calls <paramref name="checker"/> every <paramref name="checkTermSeconds"/> seconds until it returns true, then runs the action.</summary>
    public static IEnumerator CheckRoutine(Func<bool>? checker, float checkTermSeconds, Action? routine)
    {
        while (checker is not null && !checker())
            yield return Waiters.Seconds(checkTermSeconds);
        routine?.Invoke();
    }

    [PublicAPI]
    public static IEnumerator WhileRoutine(float updateTermSeconds, Action? routine)
    {
        while (true)
        {
            routine?.Invoke();
            yield return Waiters.Seconds(updateTermSeconds);
        }
    }
}
