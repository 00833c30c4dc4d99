using System.Numerics;

namespace VYRClient;

/// <summary>Reciprocal collision avoidance (ORCA) for walkers on a plane.</summary>
public sealed class CrowdSimulator(float neighbourDistance, int mostNeighbours, float timeHorizon, float radius, float topSpeed)
{
    const int Halvings = 10;

    public sealed class Walker
    {
        public Vector2 Position, Velocity, PreferredVelocity;
        internal Vector2 NextVelocity;
    }

    /// <summary>A half-plane of allowed velocities: their dot product with the normal is at least the offset.</summary>
    readonly record struct Limit(Vector2 Normal, float Offset);

    readonly List<(float DistanceSquared, Walker Walker)> _near = [];
    readonly List<Limit> _limits = [];

    public List<Walker> Walkers { get; } = [];
    public float TimeStep { get; set; }

    public void Add(Vector2 position) => Walkers.Add(new Walker { Position = position });

    public void Step()
    {
        if (TimeStep <= 0)
            return;
        foreach (var walker in Walkers)
            walker.NextVelocity = ChooseVelocity(walker);
        foreach (var walker in Walkers)
        {
            walker.Velocity = walker.NextVelocity;
            walker.Position += walker.NextVelocity * TimeStep;
        }
    }

    Vector2 ChooseVelocity(Walker walker)
    {
        _near.Clear();
        foreach (var other in Walkers)
        {
            var distanceSquared = Vector2.DistanceSquared(other.Position, walker.Position);
            if (other != walker && distanceSquared < neighbourDistance * neighbourDistance)
                _near.Add((distanceSquared, other));
        }
        _near.Sort(static (a, b) => a.DistanceSquared.CompareTo(b.DistanceSquared));
        _limits.Clear();
        for (var i = 0; i < Math.Min(_near.Count, mostNeighbours); i++)
            _limits.Add(LimitFor(walker, _near[i].Walker));
        if (FindAllowed(walker.PreferredVelocity, slack: 0) is { } allowed)
            return allowed;

        // No velocity meets all limits. Searches for the smallest slack that allows one.
        var tooLittle = 0f;
        var enough = 0f;
        var best = Vector2.Zero;
        foreach (var limit in _limits)
            enough = Math.Max(enough, limit.Offset);
        for (var i = 0; i < Halvings; i++)
        {
            var slack = (tooLittle + enough) / 2;
            if (FindAllowed(walker.PreferredVelocity, slack) is { } found)
            {
                enough = slack;
                best = found;
            }
            else
                tooLittle = slack;
        }
        return best;
    }

    /// <summary>Limits the velocity to avoid a collision. Each walker makes half the correction.</summary>
    Limit LimitFor(Walker walker, Walker other)
    {
        var offset = other.Position - walker.Position;
        var relativeVelocity = walker.Velocity - other.Velocity;
        var reach = 2 * radius;
        var overlaps = offset.Length() <= reach;
        var seconds = overlaps ? TimeStep : timeHorizon;
        // Relative velocities that cause a collision form a cone with a round tip around offset / seconds.
        var fromTip = relativeVelocity - offset / seconds;
        // normal * depth leads from relativeVelocity to the nearest point on the cone's edge.
        Vector2 normal;
        float depth;
        var isNearestToTip = -Vector2.Dot(fromTip, offset) > reach * fromTip.Length();
        if (overlaps || isNearestToTip)
        {
            normal = fromTip == Vector2.Zero ? Vector2.UnitX : Vector2.Normalize(fromTip);
            depth = reach / seconds - fromTip.Length();
        }
        else
        {
            var side = offset.X * fromTip.Y > offset.Y * fromTip.X ? 1 : -1;
            var coneAngle = MathF.Asin(reach / offset.Length());
            normal = Vector2.Transform(Vector2.Normalize(offset), Matrix3x2.CreateRotation(side * (coneAngle + MathF.PI / 2)));
            depth = -Vector2.Dot(relativeVelocity, normal);
        }
        return new Limit(normal, Vector2.Dot(walker.Velocity, normal) + depth / 2);
    }

    /// <summary>Returns the allowed velocity nearest to <paramref name="wanted"/>, or null if there is none.</summary>
    Vector2? FindAllowed(Vector2 wanted, float slack)
    {
        var best = wanted.Length() > topSpeed ? Vector2.Normalize(wanted) * topSpeed : wanted;
        for (var i = 0; i < _limits.Count; i++)
        {
            var normal = _limits[i].Normal;
            var offset = _limits[i].Offset - slack;
            if (Vector2.Dot(best, normal) >= offset)
                continue;
            if (offset > topSpeed)
                return null;
            // The nearest allowed velocity now lies on this limit's edge, between low and high.
            var foot = normal * offset;
            var along = new Vector2(-normal.Y, normal.X);
            var high = MathF.Sqrt(Math.Max(0, topSpeed * topSpeed - offset * offset));
            var low = -high;
            for (var j = 0; j < i; j++)
            {
                var rate = Vector2.Dot(along, _limits[j].Normal);
                var lack = _limits[j].Offset - slack - Vector2.Dot(foot, _limits[j].Normal);
                if (rate > 1e-6f)
                    low = Math.Max(low, lack / rate);
                else if (rate < -1e-6f)
                    high = Math.Min(high, lack / rate);
                else if (lack > 0)
                    return null;
            }
            if (low > high)
                return null;
            best = foot + along * Math.Clamp(Vector2.Dot(wanted, along), low, high);
        }
        return best;
    }
}
