namespace Engine;

/// <summary>Keeps how the player leaves the window, while the game runs: a crash loses none of it.</summary>
/// <param name="opened">as the window was opened</param>
public sealed class WindowMemory(WindowPlace opened)
{
    /// <summary>The system tells size, place and state one after the other.</summary>
    const float SecondsToSettle = 0.5f;

    WindowPlace _kept = opened, _seen = opened;
    float _settledFor;

    /// <summary>Called in each frame in which the window is not minimised.</summary>
    /// <param name="now">with the size and place that it has, also where it is maximised</param>
    public void Follow(WindowPlace now, float seconds)
    {
        var place = PlaceToReturnTo(now);
        _settledFor = place == _seen ? _settledFor + seconds : 0;
        _seen = place;
        if (_settledFor >= SecondsToSettle)
            Keep();
    }

    /// <summary>At the end, whatever has just changed.</summary>
    public void Keep()
    {
        if (_seen == _kept)
            return;
        _kept = _seen;
        _kept.Store();
    }

    /// <summary>A window that fills the screen goes back to where it last stood free. Over the whole screen it hides whether it was maximised.</summary>
    WindowPlace PlaceToReturnTo(WindowPlace now)
    {
        if (now.IsFullScreen)
            return _kept with { IsFullScreen = true };
        return now.IsMaximised ? _kept with { IsMaximised = true, IsFullScreen = false } : now;
    }
}
