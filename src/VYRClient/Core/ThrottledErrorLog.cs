using System.Collections.Concurrent;
using Engine;

namespace VYRClient;

/// <summary>
/// Error lines of <see cref="Log"/> for failures that are survived and may come back every frame or with every message:
/// the same one is written at most once a minute. Any thread may write.
/// </summary>
public static class ThrottledErrorLog
{
    const double RepeatSeconds = 60;
    const int MaxRemembered = 1000;

    static readonly ConcurrentDictionary<(string What, Type Kind), double> _written = new();

    /// <param name="what">Names the culprit (a manager, a message id), never its data.</param>
    public static void Write(string what, Exception failure)
    {
        var key = (what, failure.GetType());
        var now = Clock.RealTime;
        var wasWritten = _written.TryGetValue(key, out var last);
        if (wasWritten && now >= last && now - last < RepeatSeconds)
            return;
        if (_written.Count >= MaxRemembered)
            _written.Clear();
        _written[key] = now;
        Log.Error($"{what} failed: {failure}");
    }
}
