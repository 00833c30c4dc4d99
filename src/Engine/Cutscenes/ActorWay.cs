using System.Numerics;

namespace Engine;

/// <summary>Leads its actor along a smooth way. Places lie about the cutscene's object, times count from the clip's start.</summary>
public sealed class ActorWay : CutsceneClip
{
    const float GroundReach = 20;

    public List<TimelineKeyframe> steps = [];

    /// <summary>The actor stands upright on the ground, whatever heights the steps have.</summary>
    public bool onGround;

    public override bool IsValid => Actor != null && steps.Count > 0;

    protected override void OnUpdate(float localTime)
    {
        var (place, look) = TimelinePath.At(steps, localTime);
        place = Cutscene.Transform.TransformPoint(place);
        look = Cutscene.Transform.TransformPoint(look);
        if (onGround && PhysicsQueries.Ray(place + Vector3.UnitY * GroundReach, -Vector3.UnitY, 2 * GroundReach, Layers.Mask(Layers.MovableGround), out var hit))
        {
            place.Y = hit.Point.Y;
            look.Y = hit.Point.Y;
        }
        Actor!.Transform.Position = place;
        Actor.Transform.LookAt(look);
    }

    /// <summary>Clips are sampled in the order of their starts, so the latest way that has begun has the last word.</summary>
    internal override void Settle(float time)
    {
        if (time >= start && IsValid)
            OnUpdate(Math.Min(time - start, length));
    }
}
