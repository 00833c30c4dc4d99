using System.Numerics;

namespace VYRShareLib;

/// <summary>A place on the ground: the piece that it lies on, and the place itself at height 0.</summary>
public struct NNInfo(AStarNode? node, Vector3 clampedPosition)
{
    public AStarNode? node = node;
    public Vector3 clampedPosition = clampedPosition;
}
