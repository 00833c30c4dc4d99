using System.Numerics;

namespace Builder.Models;

/// <summary>A node of a skeleton at rest: its place in the model, and its own turn, which only nodes that carry things have.</summary>
public sealed record Bone(string Name, int Parent, Vector3 Place, Quaternion Turn);
