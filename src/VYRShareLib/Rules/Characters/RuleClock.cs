namespace VYRShareLib;

/// <summary>What the rules take for the time. The program that runs them may put its own clock here.</summary>
public static class RuleClock
{
    static readonly long _started = VYRLibExtensions.GetCurrentTimeMs();

    /// <summary>Seconds since the program started.</summary>
    public static Func<float> Seconds = static () => (VYRLibExtensions.GetCurrentTimeMs() - _started) * 0.001f;

    /// <summary>The device's local clock in milliseconds.</summary>
    public static Func<long> Milliseconds = VYRLibExtensions.GetCurrentTimeMs;
}
