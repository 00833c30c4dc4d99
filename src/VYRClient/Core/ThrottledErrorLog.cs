using System.Collections.Concurrent;
using Engine;

namespace VYRClient;

/// <summary>Writes errors to <see cref="Log"/>, at most one a minute for each source and exception type. Thread-safe.</summary>
public static class ThrottledErrorLog
{
    const double RepeatSeconds = 60;
    const int MaxRemembered = 1000;

    static readonly ConcurrentDictionary<(string What, Type Kind), double> _written = new();

    /// <param name="what">the source of the error, such as a manager; must be the same for repeated errors</param>
    public static void Write(string what, Exception failure)
    {
        var key = (what, failure.GetType());
        var now = Clock.RealTime;
        var wasWritten = _written.TryGetValue(key, out var last);
        // Skips an error that was written less than RepeatSeconds ago. If now is below last, the clock was reset.
        if (wasWritten && now >= last && now - last < RepeatSeconds)
            return;
        if (_written.Count >= MaxRemembered)
            _written.Clear();
        _written[key] = now;
        Log.Error($"{what} failed: {failure}");
    }
}
