using System.Numerics;

namespace Engine;

/// <summary>Controls one object of a timeline: plays its states, moves it along a path, or shows it for a while.</summary>
[TemplateData]
public sealed class TimelineTrack
{
    int _next;

    public string Name { get; set; } = "";
    public List<TimelineCue> Cues { get; set; } = [];
    public List<TimelineKeyframe> Way { get; set; } = [];
    /// <summary>The seconds from X to Y in which the object is shown; 0 for both leaves it as it is.</summary>
    public Vector2 Shown { get; set; }

    /// <summary>The object that the track controls. Setting it also repeats the last cue.</summary>
    public SceneObject? Source
    {
        get;
        set
        {
            field = value;
            _next = Math.Max(0, _next - 1);
        }
    }

    internal void Begin() => _next = 0;

    internal void Apply(float time)
    {
        if (Source == null)
            return;
        while (_next < Cues.Count && Cues[_next].At <= time)
        {
            var cue = Cues[_next];
            _next++;
            Play(Source, cue);
        }
        if (Way.Count > 0)
            Lead(Source.Transform, time);
        if (Shown != Vector2.Zero)
            Source.SetActive(time >= Shown.X && time < Shown.Y);
    }

    static void Play(SceneObject figure, TimelineCue cue)
    {
        // The figure may still be inactive, and wake together with the timeline.
        var animator = figure.GetInChildren<Animator>(inactiveToo: true);
        if (animator != null)
            animator.Play(Animator.HashOf(cue.State), normalizedTime: 0, cue.Fade);
    }

    void Lead(Transform moved, float time)
    {
        var (place, look) = TimelinePath.At(Way, time);
        moved.LocalPosition = place;
        if (Vector3.DistanceSquared(look, place) > 1e-6f)
            moved.LocalRotation = Angles.LookRotation(look - place, Vector3.UnitY);
    }
}
