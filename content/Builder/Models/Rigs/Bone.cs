using System.Numerics;

namespace Builder.Models;

/// <summary>A bone of a skeleton in the rest pose, in model space.</summary>
/// <param name="Parent">Index of the parent; -1 for the root.</param>
/// <param name="Rotation">Identity, except for some bones that carry weapons.</param>
public sealed record Bone(string Name, int Parent, Vector3 Position, Quaternion Rotation);
