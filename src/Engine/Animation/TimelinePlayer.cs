namespace Engine;

/// <summary>
/// Plays a short scene whenever its object comes alive: figures act, cameras travel, effects come and go. Each track has a name,
/// by which another object can take the part.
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
        Begin();
        // Cameras stand right before the first picture.
        Apply();
    }

    public void Animate(float seconds)
    {
        Time += seconds;
        if (Time >= Duration)
        {
            Time = Loops && Duration > 0 ? Time % Duration : Duration;
            if (Loops)
                Begin();
        }
        Apply();
    }

    void Begin()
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
