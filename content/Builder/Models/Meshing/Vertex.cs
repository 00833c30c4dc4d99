using System.Numerics;

namespace Builder.Models;

/// <summary>A corner of a finished mesh. The colour is linear light, shade included; the weights add up to 255.</summary>
public readonly record struct Vertex(Vector3 Point, Vector3 Normal, Vector3 Colour, Follow Follow);

/// <summary>Up to four bones, one a byte from the lowest on, and how much the vertex follows each.</summary>
public readonly record struct Follow(uint Bones, uint Weights)
{
    public int Bone(int i) => (int)(Bones >> (i * 8) & 255);

    public float Weight(int i) => (Weights >> (i * 8) & 255) / 255f;
}
