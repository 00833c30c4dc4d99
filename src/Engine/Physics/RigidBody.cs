using System.Numerics;

namespace Engine;

/// <summary>Moves its object by a velocity, in steps of equal length. It comes to rest on the colliders below it.</summary>
public sealed class RigidBody : Component, IEachFrame
{
    public const float StepSeconds = 0.02f;
    const float HighestStep = 0.5f;

    readonly List<IFixedStep> _drivers = [];
    float _due;

    public Vector3 Velocity { get; set; }

    public void EachFrame()
    {
        _drivers.Clear();
        Object.GetComponents(_drivers);
        for (_due += Clock.Delta; _due >= StepSeconds; _due -= StepSeconds)
        {
            foreach (var driver in _drivers)
                driver.FixedStep();
            var from = Transform.Position;
            var to = Transform.Position + Velocity * StepSeconds;
            // The body stands on the ground that it would fall or walk into, up to HighestStep above its feet.
            var top = to with { Y = from.Y + HighestStep };
            if (top.Y > to.Y && PhysicsQueries.Ray(top, -Vector3.UnitY, top.Y - to.Y, mask: -1, out var ground))
                to = ground.Point;
            Transform.Position = to;
        }
    }
}
