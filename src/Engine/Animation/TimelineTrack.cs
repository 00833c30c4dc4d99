using System.Numerics;

namespace Engine;

/// <summary>What a timeline does with one object: it plays states, leads it along a way, or shows it for a while.</summary>
[TemplateData]
public sealed class TimelineTrack
{
    SceneObject? _source;
    int _next;

    public string Name { get; set; } = "";
    public List<TimelineCue> Cues { get; set; } = [];
    public List<TimelineStep> Way { get; set; } = [];
    /// <summary>From when until when the object is shown; no span leaves it alone.</summary>
    public Vector2 Shown { get; set; }

    /// <summary>A new one takes up what the old one did last.</summary>
    public SceneObject? Source
    {
        get => _source;
        set
        {
            _source = value;
            _next = Math.Max(0, _next - 1);
        }
    }

    internal void Begin() => _next = 0;

    internal void Apply(float time)
    {
        if (Source == null) return;
        while (_next < Cues.Count && Cues[_next].At <= time) Play(Source, Cues[_next++]);
        if (Way.Count > 0) Lead(Source.Transform, time);
        if (Shown != Vector2.Zero) Source.SetActive(time >= Shown.X && time < Shown.Y);
    }

    static void Play(SceneObject figure, TimelineCue cue)
    {
        // The figure may be about to wake with the timeline.
        var animator = figure.GetInChildren<Animator>(true);
        if (animator != null) animator.Play(Animator.HashOf(cue.State), 0, cue.Fade);
    }

    void Lead(Transform moved, float time)
    {
        var to = 0;
        while (to < Way.Count - 1 && Way[to].At <= time) to++;
        var from = Math.Max(0, to - 1);
        var length = Way[to].At - Way[from].At;
        var share = length > 0 ? Math.Clamp((time - Way[from].At) / length, 0, 1) : 1;
        var place = Between(from, to, share, static step => step.Place);
        moved.LocalPosition = place;
        var forward = Between(from, to, share, static step => step.Look) - place;
        if (forward.LengthSquared() > 1e-6f) moved.LocalRotation = Angles.LookRotation(forward, Vector3.UnitY);
    }

    /// <summary>A smooth curve through all steps that rests at both ends.</summary>
    Vector3 Between(int from, int to, float share, Func<TimelineStep, Vector3> value)
    {
        var length = Way[to].At - Way[from].At;
        var (square, cube) = (share * share, share * share * share);
        return value(Way[from]) * (2 * cube - 3 * square + 1) + value(Way[to]) * (3 * square - 2 * cube)
            + Slope(from, value) * length * (cube - 2 * square + share) + Slope(to, value) * length * (cube - square);
    }

    Vector3 Slope(int at, Func<TimelineStep, Vector3> value) =>
        at == 0 || at == Way.Count - 1 ? Vector3.Zero : (value(Way[at + 1]) - value(Way[at - 1])) / (Way[at + 1].At - Way[at - 1].At);
}
