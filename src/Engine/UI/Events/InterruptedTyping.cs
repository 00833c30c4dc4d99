namespace Engine;

/// <summary>Ignores the keys of a player whose input field disappeared while typing, until the player pauses or clicks, or a few seconds pass.</summary>
public static class InterruptedTyping
{
    const double PauseSeconds = 1;
    /// <summary>Most seconds for which keys are ignored. If it were larger, players who are not typing, perhaps in a fight, would find that no key works.</summary>
    const double LongestSeconds = 3;

    static double _until, _end;

    public static bool TakesKeys => Clock.CappedRealTime < Math.Min(_until, _end);

    public static void Begin()
    {
        _until = Clock.CappedRealTime + PauseSeconds;
        _end = Clock.CappedRealTime + LongestSeconds;
    }

    internal static void End() => _until = 0;

    /// <summary>Prolongs the time for a player who still types, and ends it for one who clicks.</summary>
    internal static void Step()
    {
        if (Input.Touches.Count > 0)
            End();
        // Escape does not prolong the time, so that it soon works again for a player who presses it repeatedly.
        else if (TakesKeys && Input.Pressed.Count > 0 && !Input.WentDown(Key.Escape))
            _until = Clock.CappedRealTime + PauseSeconds;
    }
}
