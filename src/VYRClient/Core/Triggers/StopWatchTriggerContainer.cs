using System.Diagnostics.CodeAnalysis;
using Engine;

namespace VYRClient;

/// <summary>The stopwatches in the order in which they are due.</summary>
sealed class StopWatchTriggerContainer
{
    readonly SortedList<float, StopwatchTrigger> stopWatchSet = [];

    /// <summary>A copy of the keys for loops. Each change creates a new copy, so that a running loop is not disturbed.</summary>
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
            // The keys are in ascending order, so that none of the following stopwatches is due either.
            if (Clock.Time <= due)
                break;
            // After it has fired, the stopwatch has no listeners. TriggerManager removes it later.
            if (TryGetValue(due, out var stopwatch))
                stopwatch.OnTime();
        }
    }
}
