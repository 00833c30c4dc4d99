namespace VYRShareLib;

/// <summary>Clock of the rules. The program that runs them may replace it by its own.</summary>
public static class RuleClock
{
    static readonly long _started = VYRLibExtensions.GetCurrentTimeMs();

    /// <summary>Seconds since the program started.</summary>
    public static Func<float> Seconds = static () => (VYRLibExtensions.GetCurrentTimeMs() - _started) * 0.001f;

    /// <summary>The device's local time in milliseconds.</summary>
    public static Func<long> Milliseconds = VYRLibExtensions.GetCurrentTimeMs;
}
