using System.Numerics;

namespace Builder.Models;

/// <summary>A corner of a finished mesh. The colour is linear light, shade included; the weights add up to 255. Alpha marks what its wearer colours.</summary>
public readonly record struct Vertex(Vector3 Point, Vector3 Normal, Vector3 Colour, Follow Follow, float Alpha = 1);
