using System.Numerics;
using VYRShareLib.Pathfinding;
using Path = VYRShareLib.Pathfinding.Path;

namespace VYRShareLib;

public partial class PathFindManager
{
    /// <summary>Greatest number of triangles that a straight walk crosses.</summary>
    const int MaxCrossings = 200;

    /// <summary>Distance from the border at which a walk stops, and within which it has reached the wall.</summary>
    const float WallDistance = 0.1f;

    /// <summary>
    /// Walks straight towards the end. The path consists of the start and the point reached. Returns <see cref="ePathfindResult.Modify"/> if a
    /// wall, a closed gate or water stops the walk.
    /// </summary>
    /// <param name="preventError">Stops slightly inside the border, so that rounding errors cannot put the point outside.</param>
    public ePathfindResult CalculateStraightPath(int zoneId, NNInfo start, Vector3 endPoint, ulong bit, List<NNInfo> resultPath,
        ePathSlideType slide, float shortenPath, Path.eMoveType moveType, bool preventError)
    {
        if (GetLoaded(zoneId) is { } navmesh && GetPath(zoneId) is { } p)
            return CalculateStraightPath(navmesh, p, start, bit, resultPath, slide, moveType, endPoint, shortenPath, preventError);
        resultPath.Clear();
        return ePathfindResult.Fail;
    }

    public ePathfindResult CalculateStraightPath(Quillmarks navmesh, ABPath p, NNInfo start, ulong bit, List<NNInfo> resultPath,
        ePathSlideType slide, Path.eMoveType moveType, Vector3 endPoint, float shortenPath, bool preventError)
    {
        resultPath.Clear();
        if (start.node is not TriangleMeshNode first)
            return ePathfindResult.InvalidStartPos;
        p.authBitBundle = bit;
        p.moveType = moveType;
        var end = endPoint.Flat();
        resultPath.Add(start);
        if (first.ContainsPoint(navmesh, end, epsilon: 0))
        {
            resultPath.Add(new NNInfo(first, end));
            return ePathfindResult.Success;
        }
        var last = WalkNodes(navmesh, p, first, start.clampedPosition, end);
        if (last == null || !last.ContainsPoint(navmesh, end, epsilon: 0))
            last = FollowLine(navmesh, p, first, start.clampedPosition, end);
        var result = ePathfindResult.Success;
        if (last.ContainsPoint(navmesh, end, epsilon: 0))
            resultPath.Add(new NNInfo(last, end));
        else
            result = StopAtWall(navmesh, p, start, last, end, bit, resultPath, slide, moveType, preventError);
        return CalculateShortenPath(resultPath, shortenPath) ? result : ePathfindResult.TooShortPath;
    }

    /// <summary>Follows the line from node to node and returns the last one, or null if the next one cannot be entered.</summary>
    static TriangleMeshNode? WalkNodes(Quillmarks navmesh, ABPath p, TriangleMeshNode first, Vector3 start, Vector3 end)
    {
        var node = first;
        var previousIndex = first.nodeIndex;
        for (var i = 0; i < MaxCrossings; i++)
        {
            if (!node.GetConnectionByIntersectLine(navmesh, start, end, out var next, previousIndex))
                break;
            if (!p.CanTraverse(next!) || !p.CanCrossNode(node, next!))
                return null;
            previousIndex = node.nodeIndex;
            node = next!;
        }
        return node;
    }

    /// <summary>
    /// Searches every triangle that the line touches, even at a vertex: a line along edges or through vertices has no single next triangle.
    /// Returns the triangle with the end of the line, or else the one in which the line comes nearest to its end.
    /// </summary>
    static TriangleMeshNode FollowLine(Quillmarks navmesh, ABPath p, TriangleMeshNode first, Vector3 start, Vector3 end)
    {
        var touched = ListPool<TriangleMeshNode>.Claim();
        touched.Add(first);
        var farthest = first;
        var leastRemaining = float.PositiveInfinity;
        // Number of edges between the first triangle and touched[i]. All triangles at that distance are before ringEnd.
        var crossings = 0;
        var ringEnd = 1;
        for (var i = 0; i < touched.Count; i++)
        {
            if (i == ringEnd)
            {
                ringEnd = touched.Count;
                crossings++;
            }
            var node = touched[i];
            if (node.ContainsPoint(navmesh, end, epsilon: 0))
            {
                farthest = node;
                break;
            }
            var remaining = Vector3.Distance(end, node.LastPointOnLine(navmesh, start, end, out _, out _));
            if (remaining < leastRemaining)
            {
                leastRemaining = remaining;
                farthest = node;
            }
            if (crossings < MaxCrossings)
                AddTouched(navmesh, p, node, start, end, touched);
        }
        ListPool<TriangleMeshNode>.Release(touched);
        return farthest;
    }

    static void AddTouched(Quillmarks navmesh, ABPath p, TriangleMeshNode node, Vector3 start, Vector3 end, List<TriangleMeshNode> touched)
    {
        for (var i = 0; i < node.connections.Count; i++)
        {
            if (node.connections[i] is not TriangleMeshNode next || !node.IsEdgeTouched(navmesh, i, start, end))
                continue;
            if (!touched.Contains(next) && p.CanTraverse(next) && p.CanCrossNode(node, next))
                touched.Add(next);
        }
    }

    /// <summary>Adds the point where the line leaves its last node, and slides along the wall from there if <paramref name="slide"/> asks for it.</summary>
    ePathfindResult StopAtWall(Quillmarks navmesh, ABPath p, NNInfo start, TriangleMeshNode node, Vector3 end, ulong bit, List<NNInfo> resultPath,
        ePathSlideType slide, Path.eMoveType moveType, bool preventError)
    {
        var exit = node.LastPointOnLine(navmesh, start.clampedPosition, end, out var wallStart, out var wallEnd);
        if (preventError)
            exit = Polygon.PreventFloatError(exit, (Vector3)node.position, WallDistance);
        if (!node.ContainsPoint(navmesh, exit, WallDistance))
            return ePathfindResult.CalculateException;
        var stop = new NNInfo(node, exit);
        resultPath.Add(stop);
        if (slide == ePathSlideType.Slide && Vector3.Distance(end, exit) > WallDistance)
            Slide(navmesh, p, start, stop, end, (wallEnd - wallStart).Normalized(), bit, resultPath, moveType);
        return ePathfindResult.Modify;
    }

    /// <summary>Moves the end of the path along the wall, by the part of the remaining walk in that direction. The path still leads straight from the start to its end.</summary>
    void Slide(Quillmarks navmesh, ABPath p, NNInfo start, NNInfo stop, Vector3 end, Vector3 wall, ulong bit, List<NNInfo> resultPath, Path.eMoveType moveType)
    {
        var walk = ListPool<NNInfo>.Claim();
        var awayFromWall = new Vector3(wall.Z, 0, -wall.X) * WallDistance;
        Walk(stop, stop.clampedPosition + awayFromWall, Path.eMoveType.walk);
        var besideWall = walk.Count > 0 ? walk[^1].clampedPosition : stop.clampedPosition;
        var alongWall = wall * Vector3.Dot(wall, end - stop.clampedPosition);
        Walk(stop, besideWall + alongWall, moveType);
        if (walk.Count > 0)
            Walk(start, walk[^1].clampedPosition, Path.eMoveType.walk);
        if (walk.Count > 0)
            resultPath[^1] = walk[^1];
        ListPool<NNInfo>.Release(walk);

        void Walk(NNInfo from, Vector3 to, Path.eMoveType type) =>
            CalculateStraightPath(navmesh, p, from, bit, walk, ePathSlideType.None, type, to, shortenPath: 0, preventError: true);
    }

    /// <summary>Finds the point where a straight walk ends. If the walk fails, <paramref name="result"/> is the start.</summary>
    public ePathfindResult GetStraightEndPosition(int zoneId, NNInfo start, Vector3 end, ulong authLevel, Path.eMoveType moveType, out NNInfo result)
    {
        if (GetLoaded(zoneId) is { } navmesh && GetPath(zoneId) is { } p)
            return GetStraightEndPosition(navmesh, p, start, end, authLevel, moveType, out result);
        result = start;
        return ePathfindResult.Fail;
    }

    public ePathfindResult GetStraightEndPosition(Quillmarks navmesh, ABPath p, NNInfo start, Vector3 end, ulong authLevel, Path.eMoveType moveType, out NNInfo result)
    {
        var walk = ListPool<NNInfo>.Claim();
        var pathResult = CalculateStraightPath(navmesh, p, start, authLevel, walk, ePathSlideType.None, moveType, end, shortenPath: 0, preventError: true);
        result = pathResult.IsOK() ? walk[^1] : start;
        ListPool<NNInfo>.Release(walk);
        return pathResult;
    }

    /// <summary>Whether a shot reaches the end, or a point within half a unit of it.</summary>
    /// <param name="diffHeight">Always 0: the navmesh is flat.</param>
    public bool CanShot(int zoneId, NNInfo start, Vector3 end, ulong authLevel, int shotType, out float diffHeight)
    {
        diffHeight = 0;
        return GetLoaded(zoneId) is { } navmesh && GetPath(zoneId) is { } p && CanShot(navmesh, p, start, end, authLevel);
    }

    bool CanShot(Quillmarks navmesh, ABPath p, NNInfo start, Vector3 end, ulong authLevel)
    {
        const float hitDistance = 0.5f;
        var walk = ListPool<NNInfo>.Claim();
        var result = CalculateStraightPath(navmesh, p, start, authLevel, walk, ePathSlideType.None, Path.eMoveType.fly, end, shortenPath: 0, preventError: false);
        var canShoot = result switch
        {
            ePathfindResult.Success or ePathfindResult.TooShortPath => true,
            ePathfindResult.Modify => walk[^1].clampedPosition.Distance2D(end) <= hitDistance,
            _ => false,
        };
        ListPool<NNInfo>.Release(walk);
        return canShoot;
    }
}
