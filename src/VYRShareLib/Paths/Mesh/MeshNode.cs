using System.Numerics;
using VYRShareLib.Pathfinding;
using Path = VYRShareLib.Pathfinding.Path;

namespace VYRShareLib;

/// <summary>A node of a navmesh. This base class has no area.</summary>
public class MeshNode(int nodeIndex) : AStarNode(nodeIndex)
{
    /// <summary>Id of the road point that belongs to this node.</summary>
    public int linePathPointId { get; private set; }

    public void SetLinePathPointId(int pointId) => linePathPointId = pointId;

    public override void Read(Stream stream)
    {
        base.Read(stream);
        linePathPointId = stream.ReadInt();
    }

    public override void Open(Path path, PathNode pathNode, PathHandler handler)
    {
    }

    public override int GetVertexCount() => 0;
    public override Int3 GetVertex(INavmeshHolder holder, int i) => Int3.zero;
    public override Vector3 ClosestPointOnNode(INavmeshHolder holder, Vector3 p) => Vector3.Zero;
    public override Vector3 ClosestPointOnNodeXZ(INavmeshHolder holder, Vector3 p) => Vector3.Zero;
    public override bool ContainsPoint(INavmeshHolder holder, Vector3 p, float epsilon) => false;

    [PublicAPI]
    public virtual void GetConnections(GraphNodeDelegate callback, Path.eMoveType moveType)
    {
        for (int i = 0, count = GetConnectionNumber(moveType); i < count; i++)
            callback(connections[i]);
    }

    /// <summary>Finds the first point where the line from start to end crosses an edge, and the ends of that edge. False if there is none.</summary>
    public virtual bool GetConnectionPoint(INavmeshHolder holder, Vector3 start, Vector3 end, out Vector3 intersect, out Vector3 pointA, out Vector3 pointB)
    {
        intersect = pointA = pointB = Vector3.Zero;
        return false;
    }
}
