using System.Numerics;

namespace Engine;

/// <summary>The bones that move a vertex, at most four, and their weights, which add up to 1.</summary>
public readonly record struct BoneWeight(byte Bone0, byte Bone1, byte Bone2, byte Bone3, Vector4 Shares)
{
    public const int MostBones = 128;
}
