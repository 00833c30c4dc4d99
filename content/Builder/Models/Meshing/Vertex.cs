using System.Numerics;

namespace Builder.Models;

/// <summary>A vertex of a finished mesh. The colour is linear and includes baked ambient occlusion.</summary>
/// <param name="Alpha">Marks the material in models with a skeleton: see <see cref="PartMaterial.Alpha"/>.</param>
public readonly record struct Vertex(Vector3 Point, Vector3 Normal, Vector3 Colour, Follow Follow, float Alpha = 1);
