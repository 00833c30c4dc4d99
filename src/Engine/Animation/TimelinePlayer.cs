namespace Engine;

/// <summary>
/// Plays a short scene whenever it is enabled: figures act, cameras move, effects appear and disappear. Each track has a name,
/// by which it can be given another object.
/// </summary>
public sealed class TimelinePlayer : Component, IAnimate
{
    /// <summary>Seconds.</summary>
    public float Duration { get; set; }
    public bool Loops { get; set; }
    public List<TimelineTrack> Tracks { get; set; } = [];
    public float Time { get; private set; }

    protected override void OnEnabled()
    {
        Time = 0;
        RestartTracks();
        // Cameras must be in place before the first frame is drawn.
        Apply();
    }

    public void Animate(float seconds)
    {
        Time += seconds;
        if (Time >= Duration)
        {
            Time = Loops && Duration > 0 ? Time % Duration : Duration;
            if (Loops)
                RestartTracks();
        }
        Apply();
    }

    void RestartTracks()
    {
        foreach (var track in Tracks)
            track.Begin();
    }

    void Apply()
    {
        foreach (var track in Tracks)
            track.Apply(Time);
    }
}
