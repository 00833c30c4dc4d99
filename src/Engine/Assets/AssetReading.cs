namespace Engine;

/// <summary>Reads assets on other threads, and counts the unfinished reads.</summary>
public static class AssetReading
{
    static int _underWay;

    public static bool IsUnderWay => Volatile.Read(ref _underWay) > 0;

    internal static Task<T> Start<T>(Func<T> read)
    {
        Interlocked.Increment(ref _underWay);
        var reading = Task.Run(read);
        // Counts down only after the task is completed: when IsUnderWay is false, every request is done.
        reading.ContinueWith(static _ => Interlocked.Decrement(ref _underWay), TaskContinuationOptions.ExecuteSynchronously);
        return reading;
    }
}
