/*
 * Answers point queries on a zone's triangle mesh in the XZ plane; heights are ignored and found
 * places have height 0. GetNearest looks for the triangle under or closest to a position.
 * GetRandomPositionInRadius picks a random direction and distance, has WalkStraight shorten the
 * way at the first gap, and asks GetNearest for the triangle at its end. Cut and ClosestPoint do
 * the geometry for one triangle, on corners that OnGround converts from thousandths to units. The
 * queries go through nodes one by one, so their cost grows with the mesh.
 */
using System.Numerics;

namespace VYRShareLib;

/// <summary>The walkable ground of a zone, seen from above.</summary>
public partial class Quillmarks(int zoneId, Int3[] intVertices, TriangleMeshNode[] nodes)
{
    public int zoneId = zoneId;
    public Int3[] intVertices = intVertices;
    public TriangleMeshNode[] nodes = nodes;

    /// <summary>The ground under a position, or else the nearest within the radius.</summary>
    public bool GetNearest(Vector3 position, out NNInfo result, ulong authLevel, bool walk, float radius)
    {
        result = default;
        if (nodes.Length == 0)
        {
            VYRLog.Error("NavGraph hasn't been generated yet or does not contain any nodes");
            return false;
        }
        var point = new Vector2(position.X, position.Z);
        // A closer place must lie strictly below this limit. With a radius of 0 or less, only a
        // triangle that contains the point can match, through the separate test for distance 0.
        float best = MathF.Max(radius, 0);
        foreach (var node in nodes)
        {
            var closest = ClosestPoint(node, point);
            float distance = Vector2.Distance(closest, point);
            if (distance == 0 || distance < best)
            {
                best = distance;
                result = new NNInfo(node, new Vector3(closest.X, 0, closest.Y));
                if (distance == 0)
                    break;
            }
        }
        // The result keeps its default, with a null node, if no triangle was near enough.
        return result.node != null;
    }

    /// <summary>A place in a chance direction, as far as one can walk straight. False when one cannot leave the centre.</summary>
    public bool GetRandomPositionInRadius(NNInfo pos, float radius, out NNInfo result, ulong authLevel)
    {
        var (sin, cos) = MathF.SinCos(ThreadSafeRandom.Instance.NextSingle() * MathF.Tau);
        // The distance is spread evenly over 0 to radius, so places near the centre come up more
        // often for their area than those at the rim.
        float distance = ThreadSafeRandom.Instance.NextSingle() * radius;
        result = pos;
        if (pos.node == null)
            return false;
        var from = new Vector2(pos.clampedPosition.X, pos.clampedPosition.Z);
        var step = new Vector2(cos, sin) * distance;
        // For a step of 5 units and a share of 0.6, the end lies 3 units from the start.
        var end = from + (step * WalkStraight(from, step));
        // The end often lies exactly on a triangle's edge. The radius of 0.01 still finds the
        // triangle when rounding has put the end slightly outside.
        return GetNearest(new Vector3(end.X, 0, end.Y), out result, authLevel, true, 0.01f);
    }

    /// <summary>Which share of the way leads over ground without a gap.</summary>
    float WalkStraight(Vector2 from, Vector2 way)
    {
        const float touching = 1e-4f;
        float reached = 0;
        // The nodes are in no walking order, so passes repeat until none gets further. If
        // triangles cover the shares 0.4 to 1 and 0 to 0.4 in that array order, the first pass
        // reaches 0.4 and the second 1.
        for (bool isLonger = true; isLonger && reached < 1;)
        {
            isLonger = false;
            foreach (var node in nodes)
            {
                // The tolerance bridges rounding between neighbours that share an edge. It also
                // demands real progress from each extension, so the loop ends.
                if (Cut(node, from, way, out float enter, out float leave) && enter <= reached + touching && leave > reached + touching)
                    (reached, isLonger) = (leave, true);
            }
        }
        return reached;
    }

    /// <summary>Between which shares of the way it leads over the triangle.</summary>
    bool Cut(TriangleMeshNode node, Vector2 from, Vector2 way, out float enter, out float leave)
    {
        (enter, leave) = (0, 1);
        var (a, b, c) = Corners(node);
        // Corners may run either way round. The sign makes the inner side of each edge positive
        // for both.
        float side = Cross(b - a, c - a) < 0 ? -1 : 1;
        return Clip(a, b, ref enter, ref leave) && Clip(b, c, ref enter, ref leave) && Clip(c, a, ref enter, ref leave);

        bool Clip(Vector2 start, Vector2 end, ref float enter, ref float leave)
        {
            // At share t of the way the value is inside + t * change, so the edge is crossed at
            // -inside / change. With inside 2 and change -4 the way leaves at 0.5.
            float inside = Cross(end - start, from - start) * side, change = Cross(end - start, way) * side;
            // The way runs parallel to the edge and never crosses it, so its start decides for the
            // whole way. This also avoids dividing by nearly 0.
            if (MathF.Abs(change) < 1e-9f)
                return inside >= -1e-4f;
            if (change > 0)
                enter = MathF.Max(enter, -inside / change);
            else
                leave = MathF.Min(leave, -inside / change);
            return enter <= leave;
        }
    }

    Vector2 ClosestPoint(TriangleMeshNode node, Vector2 point)
    {
        var (a, b, c) = Corners(node);
        float ab = Cross(b - a, point - a), bc = Cross(c - b, point - b), ca = Cross(a - c, point - c);
        // Equal signs mean that the point is inside, whichever way round the corners run; 0 means
        // that it is on the line of an edge.
        if ((ab >= 0 && bc >= 0 && ca >= 0) || (ab <= 0 && bc <= 0 && ca <= 0))
            return point;
        var (p, q, r) = (OnEdge(a, b, point), OnEdge(b, c, point), OnEdge(c, a, point));
        var nearest = Vector2.DistanceSquared(p, point) <= Vector2.DistanceSquared(q, point) ? p : q;
        return Vector2.DistanceSquared(nearest, point) <= Vector2.DistanceSquared(r, point) ? nearest : r;
    }

    static Vector2 OnEdge(Vector2 start, Vector2 end, Vector2 point)
    {
        var edge = end - start;
        float length = edge.LengthSquared();
        // The clamp keeps the place between the two ends. An edge without length would divide by
        // 0, so its start is returned.
        return length == 0 ? start : start + (edge * Math.Clamp(Vector2.Dot(point - start, edge) / length, 0, 1));
    }

    (Vector2, Vector2, Vector2) Corners(TriangleMeshNode node) => (OnGround(node.v0), OnGround(node.v1), OnGround(node.v2));

    Vector2 OnGround(int vertex)
    {
        var position = intVertices[vertex].ToVector3();
        return new Vector2(position.X, position.Z);
    }

    static float Cross(Vector2 a, Vector2 b) => (a.X * b.Y) - (a.Y * b.X);
}
