using System.Numerics;

namespace VYRShareLib;

// Edges to the neighbours. The number of an edge is the sum of its vertex indices: 1 for vertices 0 and 1, 2 for 0 and 2, 3 for 1 and 2.
public partial class TriangleMeshNode
{
    /// <summary>Greatest gap between shared edges of neighbouring tiles, and their least overlap, in thousandths of a unit.</summary>
    const int EdgeTolerance = 10;

    /// <summary>Bits that the number of an edge takes in a pair.</summary>
    const int EdgeBits = 2;

    /// <summary>Distance at which a line touches an edge: vertices are only accurate to a thousandth of a unit.</summary>
    const float Touching = 0.001f;

    public override bool GetPortal(INavmeshHolder holder, AStarNode other, List<Vector3> left, List<Vector3> right, bool backwards) =>
        GetPortal(holder, other, left, right, backwards, out _, out _);

    /// <summary>Adds the ends of the edge between this triangle and a neighbour. False if they share none.</summary>
    /// <param name="backwards">If true, adds nothing and returns true. Path searches pass false.</param>
    /// <param name="a">Index of the edge's first vertex in the other triangle, 0 to 2.</param>
    /// <param name="b">Index of the edge's second vertex.</param>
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
        if (neighbour == null)
            return false;
        // Edge 1 joins the vertices 0 and 1, edge 2 joins 2 and 0, edge 3 joins 1 and 2. This clockwise order keeps each list on one side of the path.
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
            default: // 0: no shared edge
                return false;
        }
        left.Add((Vector3)neighbour.GetVertex(holder, a));
        right.Add((Vector3)neighbour.GetVertex(holder, b));
        return true;
    }

    /// <summary>Finds the neighbour that the line from start to end enters. False if there is none.</summary>
    /// <param name="lastIndex">Index of the node that the line came from, which is skipped.</param>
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
                // A long edge can have several neighbours, so the line must also cross the edge of the neighbour itself.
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
    /// Returns the point where a line leaves the triangle, and the ends of the edge that it crosses there. A line that only grazes the triangle
    /// may cross no edge: then returns the triangle's point nearest to the line's end, or the line's start if that point is not on the line.
    /// </summary>
    /// <param name="pointA">One end of the crossed edge, or the start of the line if it crosses none.</param>
    /// <param name="pointB">The other end of the edge, or the end of the line.</param>
    public Vector3 LastPointOnLine(INavmeshHolder holder, Vector3 start, Vector3 end, out Vector3 pointA, out Vector3 pointB)
    {
        // From the line's end backwards, the first crossing is the exit.
        if (GetConnectionPoint(holder, end, start, out var exit, out pointA, out pointB))
            return exit;
        pointA = start;
        pointB = end;
        var closest = ClosestPointOnNode(holder, end);
        return VectorMath.DistancePointSegment(start, end, closest) <= Touching ? closest : start;
    }

    /// <summary>Whether a line touches the edge shared with a neighbour, including its ends.</summary>
    /// <param name="connection">Index of the neighbour in <see cref="AStarNode.connections"/>.</param>
    public bool IsEdgeTouched(INavmeshHolder holder, int connection, Vector3 start, Vector3 end)
    {
        int pair = connectedEdgePair[connection];
        // The edges of both triangles may overlap only in part, so the line must touch both.
        return IsTouched(this, OwnEdge(pair)) && IsTouched((TriangleMeshNode)connections[connection], NeighbourEdge(pair));

        bool IsTouched(TriangleMeshNode node, int edge)
        {
            if (edge == 0) // the triangles share no edge
                return false;
            var (edgeStart, edgeEnd) = node.EndsOf(holder, edge);
            return VectorMath.SegmentsTouchXZ(start, end, edgeStart, edgeEnd, Touching);
        }
    }

    internal static int PairOf(int ownEdge, int neighbourEdge) => (ownEdge << EdgeBits) | neighbourEdge;

    static int OwnEdge(int pair) => pair >> EdgeBits;

    static int NeighbourEdge(int pair) => pair & ((1 << EdgeBits) - 1);

    /// <param name="edge">Sum of the indices of its vertices: 1 for v0 and v1, 2 for v0 and v2, 3 for v1 and v2.</param>
    (Vector3 Start, Vector3 End) EndsOf(INavmeshHolder holder, int edge) => edge switch
    {
        1 => (Corner(holder, v0), Corner(holder, v1)),
        2 => (Corner(holder, v0), Corner(holder, v2)),
        _ => (Corner(holder, v1), Corner(holder, v2)),
    };

    /// <summary>Returns the number of the edge between two vertices of the navmesh; 0 if the triangle lacks one of them.</summary>
    public static int IsContainVertexIdx(TriangleMeshNode triangle, int index1, int index2)
    {
        ReadOnlySpan<int> vertices = [triangle.v0, triangle.v1, triangle.v2];
        var first = vertices.IndexOf(index1);
        var second = vertices.IndexOf(index2);
        // The number of an edge is the sum of its vertex indices.
        return first < 0 || second < 0 ? 0 : first + second;
    }

    /// <summary>Returns the overlapping edges of neighbours without common vertices, as in <see cref="AStarNode.connectedEdgePair"/>; 0 if there are none.</summary>
    public static byte FindOverlabEdge(TriangleMeshNode own, TriangleMeshNode other, Int3[] vertices)
    {
        for (var otherEdge = 1; otherEdge <= 3; otherEdge++)
        {
            for (var edge = 1; edge <= 3; edge++)
            {
                var (own1, own2) = EndsOf(own, edge, vertices);
                var (other1, other2) = EndsOf(other, otherEdge, vertices);
                // The first four numbers must be equal, the ranges of the last four must overlap.
                var isAlongZ = IsOverlab(own1.x, own2.x, other1.x, other2.x, own1.z, own2.z, other1.z, other2.z);
                var isAlongX = IsOverlab(own1.z, own2.z, other1.z, other2.z, own1.x, own2.x, other1.x, other2.x);
                if (isAlongZ || isAlongX)
                    return (byte)PairOf(edge, otherEdge);
            }
        }
        return 0;
    }

    /// <param name="edge">Sum of the indices of its vertices: 1 for v0 and v1, 2 for v0 and v2, 3 for v1 and v2.</param>
    static (Int3, Int3) EndsOf(TriangleMeshNode node, int edge, Int3[] vertices) => edge switch
    {
        1 => (vertices[node.v0], vertices[node.v1]),
        2 => (vertices[node.v0], vertices[node.v2]),
        _ => (vertices[node.v1], vertices[node.v2]),
    };

    /// <summary>Whether both edges lie on one line of equal u and overlap along v. The axes u and v are x and z, or z and x.</summary>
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
