using System.Numerics;

namespace Builder.Models;

/// <summary>
/// A vertex of a finished mesh. The colour is linear and includes the ambient light. In figures, alpha marks the material: see <see cref="PartMaterial.Alpha"/>.
/// </summary>
public readonly record struct Vertex(Vector3 Point, Vector3 Normal, Vector3 Colour, Follow Follow, float Alpha = 1);
