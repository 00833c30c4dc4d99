using System.Numerics;

namespace VYRShareLib;

/// <summary>A box along the world's axes.</summary>
public readonly record struct AreaBox(Vector3 Min, Vector3 Max)
{
    /// <summary>Whether a position is in the box or on its edge. Ignores heights.</summary>
    public bool Contains(Vector3 position) => Min.X <= position.X && position.X <= Max.X && Min.Z <= position.Z && position.Z <= Max.Z;
}
