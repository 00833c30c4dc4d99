namespace Engine;

/// <summary>A field was taken away from a player who types. For a few seconds, until he pauses or clicks, his keys still belong to its text, and do nothing else.</summary>
public static class InterruptedTyping
{
    const double PauseSeconds = 1;
    /// <summary>Whoever still presses keys then does not type: he wonders why nothing answers, perhaps in a fight.</summary>
    const double LongestSeconds = 3;

    static double _until, _end;

    public static bool TakesKeys => Clock.CappedRealTime < Math.Min(_until, _end);

    public static void Begin()
    {
        _until = Clock.CappedRealTime + PauseSeconds;
        _end = Clock.CappedRealTime + LongestSeconds;
    }

    internal static void End() => _until = 0;

    internal static void Step()
    {
        if (Input.Touches.Count > 0)
            End();
        // Escape is no letter: pressed again and again it is heard.
        else if (TakesKeys && Input.Pressed.Count > 0 && !Input.WentDown(Key.Escape))
            _until = Clock.CappedRealTime + PauseSeconds;
    }
}
