using System.Numerics;

namespace Engine;

/// <summary>The animation of one node. An array has a key for each step or a single one for all, or is null if the clip does not change that part.</summary>
public sealed class ClipTrack(string node, Vector3[]? positions, Quaternion[]? rotations, Vector3[]? scales)
{
    /// <summary>The node's name, or its path below the object that plays the clip; empty for that object itself.</summary>
    public string Node { get; } = node;
    public Vector3[]? Positions { get; } = positions;
    public Quaternion[]? Rotations { get; } = rotations;
    public Vector3[]? Scales { get; } = scales;
}
