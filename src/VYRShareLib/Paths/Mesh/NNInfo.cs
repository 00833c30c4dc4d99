using System.Numerics;

namespace VYRShareLib;

/// <summary>A position at height 0 and the navmesh node or road point that it belongs to, if any.</summary>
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

    /// <summary>Sets the position to that of the node.</summary>
    public void UpdateInfo() => clampedPosition = node == null ? Vector3.Zero : (Vector3)node.position;

    public static explicit operator Vector3(NNInfo info) => info.clampedPosition;
}
