using System.Numerics;

namespace VYRShareLib;

/// <summary>
/// The way over the edges to the neighbours. An edge is told by the sum of its corners' places: 1 for the corners 0 and 1, 2 for 0 and 2,
/// 3 for 1 and 2.
/// </summary>
public partial class TriangleMeshNode
{
    /// <summary>Thousandths by which edges of neighbouring tiles may miss each other, and have to run along each other.</summary>
    const int EdgeTolerance = 10;

    /// <summary>Corners are known to a thousandth: so near to an edge a line counts as on it.</summary>
    const float Touching = 0.001f;

    public override bool GetPortal(INavmeshHolder holder, AStarNode other, List<Vector3> left, List<Vector3> right, bool backwards) =>
        GetPortal(holder, other, left, right, backwards, out _, out _);

    /// <param name="a">Which corners of the other triangle the edge has.</param>
    public bool GetPortal(INavmeshHolder holder, AStarNode other, List<Vector3> left, List<Vector3> right, bool backwards, out int a, out int b)
    {
        a = b = -1;
        if (backwards)
            return true;
        AStarNode? neighbour = null;
        var pair = 0;
        for (var i = connectedNodeIndex.Count - 1; i >= 0 && neighbour == null; i--)
        {
            if (connections[i].nodeIndex == other.nodeIndex)
            {
                neighbour = connections[i];
                pair = connectedEdgePair[i];
            }
        }
        switch (pair & 3)
        {
            case 1:
                a = 0;
                b = 1;
                break;
            case 2:
                a = 2;
                b = 0;
                break;
            case 3:
                a = 1;
                b = 2;
                break;
            default:
                return false;
        }
        left.Add((Vector3)neighbour!.GetVertex(holder, a));
        right.Add((Vector3)neighbour.GetVertex(holder, b));
        return true;
    }

    /// <summary>The neighbour into which the way from start to end leads.</summary>
    /// <param name="lastIndex">The node from which the way came: it never leads back.</param>
    public bool GetConnectionByIntersectLine(INavmeshHolder holder, Vector3 start, Vector3 end, out TriangleMeshNode? node, int lastIndex)
    {
        for (var edge = 1; edge <= 3; edge++)
        {
            if (!VectorMath.SegmentsIntersectXZ(start, end, Corner(holder, edge, false), Corner(holder, edge, true)))
                continue;
            for (var i = 0; i < connections.Count; i++)
            {
                int pair = connectedEdgePair[i];
                if (pair >> 2 != edge || (pair & 3) == 0 || connections[i] is not TriangleMeshNode other || other.nodeIndex == nodeIndex || other.nodeIndex == lastIndex)
                    continue;
                if (VectorMath.SegmentsIntersectXZ(start, end, other.Corner(holder, pair & 3, false), other.Corner(holder, pair & 3, true)))
                {
                    node = other;
                    return true;
                }
            }
        }
        node = null;
        return false;
    }

    public override bool GetConnectionPoint(INavmeshHolder holder, Vector3 start, Vector3 end, out Vector3 intersect, out Vector3 pointA, out Vector3 pointB)
    {
        intersect = pointA = pointB = Vector3.Zero;
        var nearest = float.PositiveInfinity;
        for (var i = 0; i < 3; i++)
        {
            Vector3 a = (Vector3)GetVertex(holder, i), b = (Vector3)GetVertex(holder, (i + 1) % 3);
            var crossing = VectorMath.SegmentIntersectionPointXZ(start, end, a, b, out var intersects);
            var distance = Vector3.DistanceSquared(crossing, start);
            if (intersects && distance < nearest)
            {
                nearest = distance;
                intersect = crossing;
                pointA = a;
                pointB = b;
            }
        }
        return nearest < float.PositiveInfinity;
    }

    /// <summary>
    /// Where a line that touches the triangle leaves it. A line that only grazes it, within the thousandth to which corners are known, may
    /// cross no edge: it leaves at the point nearest to its end, or has not left its start.
    /// </summary>
    public Vector3 LastPointOnLine(INavmeshHolder holder, Vector3 start, Vector3 end, out Vector3 pointA, out Vector3 pointB)
    {
        if (GetConnectionPoint(holder, end, start, out var exit, out pointA, out pointB))
            return exit;
        pointA = start;
        pointB = end;
        var closest = ClosestPointOnNode(holder, end);
        return VectorMath.DistancePointSegment(start, end, closest) <= Touching ? closest : start;
    }

    /// <summary>Whether a line comes to the edge towards a neighbour, its corners included.</summary>
    public bool IsEdgeTouched(INavmeshHolder holder, int connection, Vector3 start, Vector3 end)
    {
        int pair = connectedEdgePair[connection];
        return IsTouched(this, pair >> 2) && IsTouched((TriangleMeshNode)connections[connection], pair & 3);

        bool IsTouched(TriangleMeshNode node, int edge) =>
            edge != 0 && VectorMath.SegmentsTouchXZ(start, end, node.Corner(holder, edge, false), node.Corner(holder, edge, true), Touching);
    }

    /// <summary>The edge of the triangle that has both corners, or 0.</summary>
    public static int IsContainVertexIdx(TriangleMeshNode triangle, int index1, int index2)
    {
        int first = PlaceOf(triangle, index1), second = PlaceOf(triangle, index2);
        return first < 0 || second < 0 ? 0 : first + second;
    }

    static int PlaceOf(TriangleMeshNode triangle, int vertex) =>
        vertex == triangle.v0 ? 0 : vertex == triangle.v1 ? 1 : vertex == triangle.v2 ? 2 : -1;

    /// <summary>The pair of edges that run along each other, for neighbours without common corners; 0 when there is none.</summary>
    public static byte FindOverlabEdge(TriangleMeshNode own, TriangleMeshNode other, Int3[] vertices)
    {
        for (var otherEdge = 1; otherEdge <= 3; otherEdge++)
        {
            for (var edge = 1; edge <= 3; edge++)
            {
                var (a, b) = Ends(own, edge, vertices);
                var (c, d) = Ends(other, otherEdge, vertices);
                if (IsOverlab(a.x, b.x, c.x, d.x, a.z, b.z, c.z, d.z) || IsOverlab(a.z, b.z, c.z, d.z, a.x, b.x, c.x, d.x))
                    return (byte)((edge << 2) | otherEdge);
            }
        }
        return 0;
    }

    static (Int3, Int3) Ends(TriangleMeshNode node, int edge, Int3[] vertices) => edge switch
    {
        1 => (vertices[node.v0], vertices[node.v1]),
        2 => (vertices[node.v0], vertices[node.v2]),
        _ => (vertices[node.v1], vertices[node.v2]),
    };

    /// <summary>Whether both edges stand on one line across the axis u and share a stretch of it along v.</summary>
    public static bool IsOverlab(int ownU1, int ownU2, int otherU1, int otherU2, int ownV1, int ownV2, int otherV1, int otherV2) =>
        epsiloneEqual(ownU1, ownU2, EdgeTolerance) && epsiloneEqual(otherU1, otherU2, EdgeTolerance) && epsiloneEqual(ownU1, otherU1, EdgeTolerance)
        && Math.Max(ownV1, ownV2) >= Math.Min(otherV1, otherV2) + EdgeTolerance
        && Math.Max(otherV1, otherV2) >= Math.Min(ownV1, ownV2) + EdgeTolerance;

    public static bool epsiloneEqual(int a, int b, int epsilon) => a - epsilon < b && b < a + epsilon;
}
