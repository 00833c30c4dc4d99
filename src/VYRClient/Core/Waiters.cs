using Engine;

namespace VYRClient;

/// <summary>The waits that coroutines yield. They are shared, so waiting allocates nothing once each length was asked for.</summary>
public static class Waiters
{
    static readonly Dictionary<float, WaitSeconds> _timeInterval = new(100);

    public static WaitEndOfFrame EndOfFrame => WaitEndOfFrame.Instance;

    /// <summary>Rounded to tenths of a second; what is no duration counts as 0.</summary>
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
