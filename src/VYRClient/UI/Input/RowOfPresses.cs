using Engine;

namespace VYRClient;

/// <summary>Presses of one key that began before something came up. They mean it only after a pause, or when they go on for long.</summary>
public struct RowOfPresses
{
    public const double Longest = 2;

    double _until, _end;

    /// <param name="pause">how long he may take to see what has come up</param>
    public void Begin(double pause = UIUtil.GlanceSeconds) => (_until, _end) = (Clock.RealTime + pause, Clock.RealTime + Longest);
    public void End() => _until = 0;

    /// <summary>Asked once for each press.</summary>
    public bool GoesOn()
    {
        if (Clock.RealTime >= _until)
            return false;
        _until = Math.Min(Clock.RealTime + UIUtil.GlanceSeconds, _end);
        return true;
    }
}
