using System.Numerics;

namespace Engine;

/// <summary>Moves the <see cref="DirectorCamera"/> along a smooth path. Positions are in the space of the clip's object, times count from the clip's start.</summary>
public sealed class DirectorShot : CutsceneClip
{
    public List<TimelineKeyframe> steps = [];
    public float fieldOfView = 45;

    public override bool IsValid => steps.Count > 0;
    public Vector3 FirstPosition => Transform.TransformPoint(steps[0].Place);

    protected override void OnEnter() => DirectorCamera.SwitchOn(fieldOfView);

    protected override void OnUpdate(float localTime)
    {
        var (place, look) = TimelinePath.At(steps, localTime);
        DirectorCamera.Current.Transform.Position = Transform.TransformPoint(place);
        DirectorCamera.Current.Transform.LookAt(Transform.TransformPoint(look));
    }

    protected override void OnExit() => DirectorCamera.SwitchOff();
}
