/*
 * Runs coroutines as enumerators, each owned by a component. Start takes the first step at once;
 * later Step resumes those whose wait is over, and EndFrame those that wait for the end of the
 * frame. All three go through Resume, which runs a routine until it yields something to wait for,
 * ends or throws.
 */
using System.Collections;

namespace Engine;

static class RoutineRunner
{
    static readonly List<Routine> Running = [];

    public static Routine? Start(Component owner, IEnumerator steps)
    {
        if (!owner.IsActiveAndEnabled)
        {
            Log.Warning($"{owner}: no routine starts on an inactive object");
            return null;
        }
        var routine = new Routine(owner, steps);
        (owner.Routines ??= []).Add(routine);
        Running.Add(routine);
        Resume(routine);
        return routine;
    }

    /// <summary>Resumes what is due. Routines started meanwhile have already taken their first step.</summary>
    public static void Step()
    {
        // Routines started during the loop are appended beyond this count, and finished ones are
        // removed only after it, so the indices hold.
        var count = Running.Count;
        for (var i = 0; i < count && !FrameLoop.IsQuitting; i++)
        {
            var routine = Running[i];
            // Resume stamps BornFrame before each move, so a routine that has already run in this
            // frame waits for the next.
            if (!routine.IsDone && routine.BornFrame != Clock.FrameCount && IsDue(routine))
                Resume(routine);
        }
        Running.RemoveAll(static r => r.IsDone);
    }

    public static void EndFrame()
    {
        var count = Running.Count;
        for (var i = 0; i < count && !FrameLoop.IsQuitting; i++)
        {
            var routine = Running[i];
            if (!routine.IsDone && routine.Waits is WaitEndOfFrame)
                Resume(routine);
        }
    }

    public static void Clear()
    {
        foreach (var routine in Running)
            routine.IsDone = true;
        Running.Clear();
    }

    /// <summary>
    /// A yielded null or unknown value waits just until the next frame; WaitEndOfFrame is left to
    /// EndFrame.
    /// </summary>
    static bool IsDue(Routine routine) => routine.Waits switch
    {
        null => true,
        WaitSeconds => Clock.ExactTime >= routine.Due,
        WaitEndOfFrame => false,
        IWaitable waitable => waitable.IsDone,
        _ => true,
    };

    static void Resume(Routine routine)
    {
        try
        {
            while (!routine.IsDone)
            {
                routine.BornFrame = Clock.FrameCount;
                if (!routine.Steps.MoveNext())
                {
                    // A finished inner enumerator hands back to the one that yielded it, within
                    // the same call and without losing a frame.
                    if (routine.Outer is { Count: > 0 }) { routine.Steps = routine.Outer.Pop(); continue; }
                    routine.Stop();
                    return;
                }
                routine.Waits = routine.Steps.Current;
                switch (routine.Waits)
                {
                    // At time 10, a wait of 0.5 is due from 9.99999 + 0.5 = 10.49999.
                    case WaitSeconds wait:
                        // Frame lengths are floats: a sum that falls short by their rounding is due.
                        routine.Due = Clock.ExactTime + wait.Seconds - 1e-5;
                        return;
                    case IEnumerator inner:
                        (routine.Outer ??= new()).Push(routine.Steps);
                        routine.Steps = inner;
                        continue;
                    case IWaitable { IsDone: true }:
                        continue;
                    default:
                        return;
                }
            }
        }
        catch (Exception error)
        {
            // An exception in an inner enumerator ends the whole routine; the outer ones are not
            // resumed.
            routine.HasFailed = true;
            routine.Stop();
            Log.Exception(error, routine.Owner);
        }
    }
}
