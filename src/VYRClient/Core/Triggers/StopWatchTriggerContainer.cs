using System.Diagnostics.CodeAnalysis;
using Engine;

namespace VYRClient;

/// <summary>The stopwatches in the order in which they are due.</summary>
sealed class StopWatchTriggerContainer
{
    readonly SortedList<float, StopwatchTrigger> stopWatchSet = [];

    /// <summary>A copy of the keys, for loops that may add or remove stopwatches.</summary>
    float[] stopWatchSetKeys = [];

    public void Add(float due, StopwatchTrigger stopwatch)
    {
        stopWatchSet.Add(due, stopwatch);
        stopWatchSetKeys = [.. stopWatchSet.Keys];
    }

    public void Remove(float due)
    {
        stopWatchSet.Remove(due);
        stopWatchSetKeys = [.. stopWatchSet.Keys];
    }

    public bool TryGetValue(float due, [MaybeNullWhen(false)] out StopwatchTrigger stopwatch) => stopWatchSet.TryGetValue(due, out stopwatch);

    public void OnTimeListener()
    {
        foreach (var due in stopWatchSetKeys)
        {
            // Stops at the first stopwatch that is not due, because the keys are in ascending order.
            if (Clock.Time <= due)
                break;
            // Fires the stopwatch. A stopwatch that has already fired has no listeners, so OnTime does nothing.
            if (TryGetValue(due, out var stopwatch))
                stopwatch.OnTime();
        }
    }
}
