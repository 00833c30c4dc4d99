using System.Numerics;

namespace Builder.Models;

/// <summary>Calls <paramref name="follow"/> for each bone that moves a point, with the bone's name and weight.</summary>
public delegate void SkinWeights(Vector3 point, Action<string, float> follow);

/// <summary>A solid of an SDF model.</summary>
/// <param name="Melt">Width in metres of the smooth transition to other parts of the same material.</param>
public sealed record Part(Shape Shape, PartMaterial PartMaterial, SkinWeights SkinWeights, float Melt);
