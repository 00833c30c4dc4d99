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
        switch (NeighbourEdge(pair))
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
            var (edgeStart, edgeEnd) = EndsOf(holder, edge);
            if (!VectorMath.SegmentsIntersectXZ(start, end, edgeStart, edgeEnd))
                continue;
            for (var i = 0; i < connections.Count; i++)
            {
                int pair = connectedEdgePair[i];
                if (OwnEdge(pair) != edge || NeighbourEdge(pair) == 0 || connections[i] is not TriangleMeshNode other)
                    continue;
                if (other.nodeIndex == nodeIndex || other.nodeIndex == lastIndex)
                    continue;
                var (otherStart, otherEnd) = other.EndsOf(holder, NeighbourEdge(pair));
                if (VectorMath.SegmentsIntersectXZ(start, end, otherStart, otherEnd))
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
        return IsTouched(this, OwnEdge(pair)) && IsTouched((TriangleMeshNode)connections[connection], NeighbourEdge(pair));

        bool IsTouched(TriangleMeshNode node, int edge)
        {
            if (edge == 0)
                return false;
            var (edgeStart, edgeEnd) = node.EndsOf(holder, edge);
            return VectorMath.SegmentsTouchXZ(start, end, edgeStart, edgeEnd, Touching);
        }
    }

    internal static int PairOf(int ownEdge, int neighbourEdge) => (ownEdge << 2) | neighbourEdge;

    static int OwnEdge(int pair) => pair >> 2;

    static int NeighbourEdge(int pair) => pair & 3;

    (Vector3 Start, Vector3 End) EndsOf(INavmeshHolder holder, int edge) => edge switch
    {
        1 => (Corner(holder, v0), Corner(holder, v1)),
        2 => (Corner(holder, v0), Corner(holder, v2)),
        _ => (Corner(holder, v1), Corner(holder, v2)),
    };

    /// <summary>The edge of the triangle that has both corners, or 0.</summary>
    public static int IsContainVertexIdx(TriangleMeshNode triangle, int index1, int index2)
    {
        ReadOnlySpan<int> vertices = [triangle.v0, triangle.v1, triangle.v2];
        var first = vertices.IndexOf(index1);
        var second = vertices.IndexOf(index2);
        return first < 0 || second < 0 ? 0 : first + second;
    }

    /// <summary>The pair of edges that run along each other, for neighbours without common corners; 0 when there is none.</summary>
    public static byte FindOverlabEdge(TriangleMeshNode own, TriangleMeshNode other, Int3[] vertices)
    {
        for (var otherEdge = 1; otherEdge <= 3; otherEdge++)
        {
            for (var edge = 1; edge <= 3; edge++)
            {
                var (own1, own2) = EndsOf(own, edge, vertices);
                var (other1, other2) = EndsOf(other, otherEdge, vertices);
                var isAlongZ = IsOverlab(own1.x, own2.x, other1.x, other2.x, own1.z, own2.z, other1.z, other2.z);
                var isAlongX = IsOverlab(own1.z, own2.z, other1.z, other2.z, own1.x, own2.x, other1.x, other2.x);
                if (isAlongZ || isAlongX)
                    return (byte)PairOf(edge, otherEdge);
            }
        }
        return 0;
    }

    static (Int3, Int3) EndsOf(TriangleMeshNode node, int edge, Int3[] vertices) => edge switch
    {
        1 => (vertices[node.v0], vertices[node.v1]),
        2 => (vertices[node.v0], vertices[node.v2]),
        _ => (vertices[node.v1], vertices[node.v2]),
    };

    /// <summary>Whether both edges stand on one line across the axis u and share a stretch of it along v.</summary>
    public static bool IsOverlab(int ownU1, int ownU2, int otherU1, int otherU2, int ownV1, int ownV2, int otherV1, int otherV2)
    {
        var isOneLine = epsiloneEqual(ownU1, ownU2, EdgeTolerance) && epsiloneEqual(otherU1, otherU2, EdgeTolerance)
            && epsiloneEqual(ownU1, otherU1, EdgeTolerance);
        return isOneLine
            && Math.Max(ownV1, ownV2) >= Math.Min(otherV1, otherV2) + EdgeTolerance
            && Math.Max(otherV1, otherV2) >= Math.Min(ownV1, ownV2) + EdgeTolerance;
    }

    public static bool epsiloneEqual(int a, int b, int epsilon) => a - epsilon < b && b < a + epsilon;
}
