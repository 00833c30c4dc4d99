using System.Numerics;

namespace VYRShareLib;

/// <summary>A place on the ground: the node that it lies on, or none, and the place itself at height 0.</summary>
public struct NNInfo
{
    public AStarNode? node;
    public Vector3 clampedPosition;

    public NNInfo(AStarNode? node)
    {
        this.node = node;
        UpdateInfo();
    }

    public NNInfo(AStarNode? node, Vector3 clampedPosition)
    {
        this.node = node;
        this.clampedPosition = clampedPosition;
    }

    /// <summary>Moves the place to the node's reference point.</summary>
    public void UpdateInfo() => clampedPosition = node == null ? Vector3.Zero : (Vector3)node.position;

    public static explicit operator Vector3(NNInfo info) => info.clampedPosition;
}
