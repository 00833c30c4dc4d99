using System.Numerics;

namespace Builder.Models;

/// <summary>How much of a point follows which bone.</summary>
public delegate void SkinWeights(Vector3 point, Action<string, float> follow);

/// <summary>One solid of an SDF model.</summary>
/// <param name="Melt">How far, in metres, it melts into others of its tone.</param>
public sealed record Part(Shape Shape, PartMaterial PartMaterial, SkinWeights SkinWeights, float Melt);
