/*
 * Runs iterators in slices, each up to its next wait. Start registers a coroutine and runs its
 * first slice at once; Step later resumes those whose wait is over, and EndFrame those that wait
 * for the end of the frame. All three go through Resume, which stores the new wait that IsDue
 * checks. A stopped coroutine is only marked as done and stays in the shared list until Step
 * sweeps it out.
 */
using System.Collections;

namespace Engine;

static class CoroutineRunner
{
    static readonly List<Coroutine> Running = [];

    public static Coroutine? Start(Component owner, IEnumerator steps)
    {
        if (!owner.IsActiveAndEnabled)
        {
            Log.Warning($"{owner}: a coroutine cannot start on an inactive object");
            return null;
        }
        var coroutine = new Coroutine(owner, steps);
        owner.Coroutines ??= [];
        owner.Coroutines.Add(coroutine);
        Running.Add(coroutine);
        Resume(coroutine);
        return coroutine;
    }

    /// <summary>Resumes the coroutines whose wait is over. One that was started in this frame has already run.</summary>
    public static void Step()
    {
        // Resumed code may start coroutines, which append to the list. The fixed count leaves them
        // out of this pass.
        var count = Running.Count;
        for (var i = 0; i < count && !FrameLoop.IsQuitting; i++)
        {
            var coroutine = Running[i];
            if (!coroutine.IsDone && coroutine.LastFrame != Clock.FrameCount && IsDue(coroutine))
                Resume(coroutine);
        }
        // Removal waits until the loop is over, because removing an entry earlier would shift the
        // indices.
        Running.RemoveAll(static r => r.IsDone);
    }

    public static void EndFrame()
    {
        var count = Running.Count;
        for (var i = 0; i < count && !FrameLoop.IsQuitting; i++)
        {
            var coroutine = Running[i];
            // LastFrame is not checked here, so a coroutine that reached this wait during Step
            // goes on in the same frame.
            if (!coroutine.IsDone && coroutine.Waits is WaitEndOfFrame)
                Resume(coroutine);
        }
    }

    public static void Clear()
    {
        foreach (var coroutine in Running)
            coroutine.IsDone = true;
        Running.Clear();
    }

    static bool IsDue(Coroutine coroutine) => coroutine.Waits switch
    {
        null => true,
        WaitSeconds => Clock.ExactTime >= coroutine.Due,
        // EndFrame resumes these.
        WaitEndOfFrame => false,
        IWaitable waitable => waitable.IsDone,
        _ => true,
    };

    static void Resume(Coroutine coroutine)
    {
        try
        {
            // The steps may stop their own coroutine, so this is checked again before each move.
            while (!coroutine.IsDone)
            {
                coroutine.LastFrame = Clock.FrameCount;
                var hasNext = coroutine.Steps.MoveNext();
                if (!hasNext)
                {
                    if (coroutine.Outer is not { Count: > 0 })
                    {
                        coroutine.Stop();
                        return;
                    }
                    // An inner iterator has ended: its caller goes on at once, without losing a
                    // frame.
                    coroutine.Steps = coroutine.Outer.Pop();
                    continue;
                }
                coroutine.Waits = coroutine.Steps.Current;
                switch (coroutine.Waits)
                {
                    case WaitSeconds wait:
                        // Subtracts a tolerance, because the sum of the frame lengths may fall short of the wait by a rounding error.
                        coroutine.Due = Clock.ExactTime + wait.Seconds - 1e-5;
                        return;
                    // A yielded iterator runs within the same coroutine, and its caller waits on
                    // the stack.
                    case IEnumerator inner:
                        coroutine.Outer ??= new();
                        coroutine.Outer.Push(coroutine.Steps);
                        coroutine.Steps = inner;
                        continue;
                    case IWaitable { IsDone: true }:
                        continue;
                    // With null, for example, IsDue is true at once, but LastFrame holds the
                    // coroutine back until the next frame.
                    default:
                        return;
                }
            }
        }
        catch (Exception error)
        {
            // An exception in an inner iterator also ends its callers, while other coroutines keep
            // running.
            coroutine.HasFailed = true;
            coroutine.Stop();
            Log.Exception(error, coroutine.Owner);
        }
    }
}
