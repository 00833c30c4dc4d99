using System.Numerics;
using VYRShareLib.Pathfinding;
using Path = VYRShareLib.Pathfinding.Path;

namespace VYRShareLib;

/// <summary>A triangle of a navmesh. Its vertices are in clockwise order, seen from above.</summary>
public partial class TriangleMeshNode(int nodeIndex, int v0 = -1, int v1 = -1, int v2 = -1) : MeshNode(nodeIndex)
{
    public int v0 = v0;
    public int v1 = v1;
    public int v2 = v2;

    public override void Read(Stream stream)
    {
        base.Read(stream);
        v0 = stream.ReadInt();
        v1 = stream.ReadInt();
        v2 = stream.ReadInt();
    }

    public override void Open(Path path, PathNode pathNode, PathHandler handler) => OpenConnections(path, pathNode, handler);

    public override int GetVertexCount() => 3;

    public override Int3 GetVertex(INavmeshHolder holder, int i) => i switch
    {
        0 => holder.GetVertex(v0),
        1 => holder.GetVertex(v1),
        2 => holder.GetVertex(v2),
        _ => Int3.zero,
    };

    [PublicAPI] public int[] GetVertexIndexes() => [v0, v1, v2];

    /// <summary>Whether the point is inside or on an edge, seen from above.</summary>
    /// <param name="epsilon">If above 0, accepts instead all points up to this distance from the triangle in space.</param>
    public override bool ContainsPoint(INavmeshHolder holder, Vector3 p, float epsilon)
    {
        if (epsilon > 0)
            return Vector3.Distance(p, ClosestPointOnNode(holder, p)) <= epsilon;
        Vector3 a = Corner(holder, v0), b = Corner(holder, v1), c = Corner(holder, v2);
        return !IsBeyond(a, b, p) && !IsBeyond(b, c, p) && !IsBeyond(c, a, p);
    }

    /// <summary>Whether the point is beyond an edge. Double precision gives both neighbours the same edge, so that no point falls between them.</summary>
    static bool IsBeyond(Vector3 first, Vector3 second, Vector3 p) =>
        ((double)p.Z - first.Z) * ((double)second.X - first.X) - ((double)p.X - first.X) * ((double)second.Z - first.Z) > 0;

    public override Vector3 ClosestPointOnNode(INavmeshHolder holder, Vector3 p) =>
        Polygon.ClosestPointOnTriangle(Corner(holder, v0), Corner(holder, v1), Corner(holder, v2), p);

    public override Vector3 ClosestPointOnNodeXZ(INavmeshHolder holder, Vector3 p)
    {
        var q = (Int3)p;
        Int3 a = holder.GetVertex(v0), b = holder.GetVertex(v1), c = holder.GetVertex(v2);
        // For a point beyond two edges, returns the closest point on the first, although the second may be nearer at an obtuse vertex.
        if (IsBeyond(a, b, q))
            return OnEdge(a, b, q);
        if (IsBeyond(b, c, q))
            return OnEdge(b, c, q);
        return IsBeyond(c, a, q) ? OnEdge(c, a, q) : p;
    }

    static bool IsBeyond(Int3 first, Int3 second, Int3 q) =>
        (long)(q.z - first.z) * (second.x - first.x) - (long)(q.x - first.x) * (second.z - first.z) >= 1;

    static Vector3 OnEdge(Int3 first, Int3 second, Int3 q)
    {
        var along = Math.Clamp(VectorMath.ClosestPointOnLineFactor(first, second, q), 0f, 1f);
        return new Vector3(first.x + (second.x - first.x) * along, q.y, first.z + (second.z - first.z) * along) * Int3.PrecisionFactor;
    }

    static Vector3 Corner(INavmeshHolder holder, int vertex) => (Vector3)holder.GetVertex(vertex);
}
