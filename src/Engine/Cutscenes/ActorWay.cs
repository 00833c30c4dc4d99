using System.Numerics;

namespace Engine;

/// <summary>Moves its actor along a smooth path. Positions are in the space of the cutscene's object, times count from the clip's start.</summary>
public sealed class ActorWay : CutsceneClip
{
    /// <summary>Metres above and below the path in which a ray searches for the ground.</summary>
    const float GroundReach = 20;

    public List<TimelineKeyframe> steps = [];

    /// <summary>Whether the actor stands upright on the ground. The heights of the steps are then ignored.</summary>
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

    /// <summary>Positions the actor during and after the clip. Clips run in the order of their starts, so the latest path that has begun wins.</summary>
    internal override void Settle(float time)
    {
        if (time >= start && IsValid)
            OnUpdate(Math.Min(time - start, length));
    }
}
