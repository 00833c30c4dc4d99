namespace Engine;

/// <summary>Saves the window's position, size and state while the game runs, so that a crash does not lose them.</summary>
/// <param name="opened">the window's place when it was opened</param>
public sealed class WindowMemory(WindowPlace opened)
{
    /// <summary>Time without a change before the place is saved, because the system reports size, position and state one after the other.</summary>
    const float SecondsToSettle = 0.5f;

    WindowPlace _kept = opened, _seen = opened;
    float _settledFor;

    /// <summary>Called in each frame in which the window is not minimised.</summary>
    /// <param name="now">the current position and size, also while maximised</param>
    public void Follow(WindowPlace now, float seconds)
    {
        var place = PlaceToReturnTo(now);
        _settledFor = place == _seen ? _settledFor + seconds : 0;
        _seen = place;
        if (_settledFor >= SecondsToSettle)
            SaveIfChanged();
    }

    /// <summary>Saves the last change at once. Called at the end of the game too.</summary>
    public void SaveIfChanged()
    {
        if (_seen == _kept)
            return;
        _kept = _seen;
        _kept.Store();
    }

    /// <summary>Returns the window's place, or its last normal place while maximised or in full screen. Full screen keeps the last IsMaximised.</summary>
    WindowPlace PlaceToReturnTo(WindowPlace now)
    {
        if (now.IsFullScreen)
            return _kept with { IsFullScreen = true };
        return now.IsMaximised ? _kept with { IsMaximised = true, IsFullScreen = false } : now;
    }
}
