using System.Numerics;

namespace Builder.Models;

/// <summary>A corner of a finished mesh. The colour is linear light, shade included; the weights add up to 255.</summary>
public readonly record struct Vertex(Vector3 Point, Vector3 Normal, Vector3 Colour, Follow Follow, bool IsSkin = false);
