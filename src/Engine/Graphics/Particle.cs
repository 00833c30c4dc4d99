using System.Numerics;

namespace Engine;

/// <summary>One live particle, in the world or in its system's own space.</summary>
public struct Particle
{
    public Vector3 Position, Velocity;
    public float Age, Lifetime, Size, Angle, Spin;
    public Color Color;

    /// <summary>From 0 at birth to 1 at the end.</summary>
    public readonly float Progress => Lifetime > 0 ? Math.Min(Age / Lifetime, 1) : 1;
}
