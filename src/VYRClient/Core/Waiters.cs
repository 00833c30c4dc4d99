using Engine;

namespace VYRClient;

/// <summary>Shared wait instructions for coroutines: each length is allocated only once.</summary>
public static class Waiters
{
    static readonly Dictionary<float, WaitSeconds> _timeInterval = new(100);

    public static WaitEndOfFrame EndOfFrame => WaitEndOfFrame.Instance;

    /// <summary>Returns a wait that is rounded to tenths of a second.</summary>
    public static WaitSeconds Seconds(float seconds)
    {
        var rounded = float.IsFinite(seconds) ? (float)Math.Round((double)seconds, 1) : 0;
        if (_timeInterval.TryGetValue(rounded, out var known))
            return known;
        var wait = new WaitSeconds(rounded);
        _timeInterval.Add(rounded, wait);
        return wait;
    }
}
