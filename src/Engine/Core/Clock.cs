using System.Diagnostics;

namespace Engine;

/// <summary>The frame's clocks. They stand still within a frame; only <see cref="RealTime"/> runs on.</summary>
public static class Clock
{
    const float SmoothShare = 0.2f;
    /// <summary>Most seconds of game time in a frame: after a longer hitch, moving objects would jump through walls.</summary>
    const float LongestFrame = 0.3333f;
    /// <summary>Most seconds that a frame adds to <see cref="CappedRealTime"/>: if it were larger, a slow machine would miss double clicks.</summary>
    const float LongestCappedFrame = 0.15f;

    static long _started = Stopwatch.GetTimestamp();
    static double _time, _stepped, _asleep;

    /// <summary>Seconds of game time of this frame.</summary>
    public static float Delta { get; private set; }
    /// <summary><see cref="Delta"/> without the frame-to-frame jitter.</summary>
    public static float SmoothDelta { get; private set; } = 1f / 60;
    /// <summary>Real seconds of this frame, without <see cref="Scale"/>.</summary>
    public static float RealDelta { get; private set; }
    public static float Time => (float)_time;
    public static double ExactTime => _time;
    public static int FrameCount { get; private set; }
    public static float Scale { get; set; } = 1;

    /// <summary>True while tests drive the loop: real time then is the sum of the frames.</summary>
    public static bool IsStepped { get; set; }

    /// <summary>Seconds since the program started.</summary>
    public static double RealTime => IsStepped ? _stepped : Stopwatch.GetElapsedTime(_started).TotalSeconds;

    /// <summary><see cref="RealTime"/> plus the time that the machine has slept: for dates. Durations leave the sleep out.</summary>
    public static double CalendarTime => RealTime + _asleep;

    /// <summary>
    /// Real seconds, of which a long frame adds only <see cref="LongestCappedFrame"/>. Measures the player's reactions: during a frame, the screen does
    /// not change and no input is handled.
    /// </summary>
    public static double CappedRealTime { get; private set; }

    /// <summary>
    /// Whether the time budget of <paramref name="seconds"/> that began at <paramref name="since"/> is used up. Always false while tests drive the loop,
    /// so that a game takes the same frames on any machine.
    /// </summary>
    public static bool IsOverBudget(double seconds, long since) => !IsStepped && Stopwatch.GetElapsedTime(since).TotalSeconds >= seconds;

    /// <summary>Removes the time that the machine has slept from <see cref="RealTime"/>.</summary>
    internal static void LeaveOut(double seconds) => _started += (long)(seconds * Stopwatch.Frequency);

    internal static void AddSleep(TimeSpan missed) => _asleep += missed.TotalSeconds;

    internal static void Advance(float seconds)
    {
        _stepped += seconds;
        CappedRealTime += Math.Min(seconds, LongestCappedFrame);
        RealDelta = seconds;
        Delta = Math.Min(seconds, LongestFrame) * Scale;
        SmoothDelta += (Delta - SmoothDelta) * SmoothShare;
        _time += Delta;
        FrameCount++;
    }

    internal static void Reset()
    {
        _time = _stepped = _asleep = CappedRealTime = 0;
        Delta = RealDelta = 0;
        SmoothDelta = 1f / 60;
        FrameCount = 0;
        Scale = 1;
        _started = Stopwatch.GetTimestamp();
    }
}
