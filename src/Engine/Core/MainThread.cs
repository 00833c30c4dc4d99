using System.Collections.Concurrent;

namespace Engine;

/// <summary>Runs actions of other threads (downloads, decoding) on the main thread, at the start of its next frame.</summary>
public static class MainThread
{
    static readonly ConcurrentQueue<Action> Posted = new();

    public static void Post(Action action) => Posted.Enqueue(action);

    internal static void Clear() => Posted.Clear();

    internal static void RunPosted()
    {
        for (var left = Posted.Count; left > 0 && Posted.TryDequeue(out var action); left--)
        {
            try { action(); }
            catch (Exception error) { Log.Exception(error, where: null); }
        }
    }
}
