using System.Numerics;

namespace Engine;

/// <summary>The movement of one node. A list holds one key for each step, one for all, or is missing when the clip leaves that part alone.</summary>
public sealed class ClipTrack(string node, Vector3[]? positions, Quaternion[]? rotations, Vector3[]? scales)
{
    /// <summary>The node's name, or its path below the object that plays the clip; empty for that object itself.</summary>
    public string Node { get; } = node;
    public Vector3[]? Positions { get; } = positions;
    public Quaternion[]? Rotations { get; } = rotations;
    public Vector3[]? Scales { get; } = scales;
}
