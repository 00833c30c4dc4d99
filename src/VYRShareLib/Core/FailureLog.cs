using System.Collections.Concurrent;

namespace VYRShareLib;

/// <summary>
/// Error lines for failures that are survived and may come back every frame or with every message:
/// the same one is written at most once a minute.
/// </summary>
public static class FailureLog
{
    const long RepeatMs = 60_000;
    const int MaxRemembered = 1000;

    static readonly ConcurrentDictionary<(string What, Type Kind), long> _written = new();

    /// <param name="what">Names the culprit (a manager, a message id), never its data.</param>
    public static void Write(string what, Exception failure)
    {
        var key = (what, failure.GetType());
        var now = Environment.TickCount64;
        if (_written.TryGetValue(key, out var last) && now - last < RepeatMs)
            return;
        if (_written.Count >= MaxRemembered)
            _written.Clear();
        _written[key] = now;
        VYRLog.Error($"{what} failed: {failure}");
    }
}
