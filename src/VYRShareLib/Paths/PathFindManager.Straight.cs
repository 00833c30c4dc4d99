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
    /// <param name="openGates">Mask of open gates.</param>
    /// <param name="shortenPath">Distance before the end at which the path stops.</param>
    /// <param name="stopsBeforeWall">Stops slightly inside the border, so that rounding errors cannot put the point outside.</param>
    public ePathfindResult CalculateStraightPath(int zoneId, NNInfo start, Vector3 endPoint, ulong openGates, List<NNInfo> resultPath,
        ePathSlideType slide, float shortenPath, Path.eMoveType moveType, bool stopsBeforeWall)
    {
        if (GetLoaded(zoneId) is { } navmesh && GetPath(zoneId) is { } search)
            return CalculateStraightPath(navmesh, search, start, openGates, resultPath, slide, moveType, endPoint, shortenPath, stopsBeforeWall);
        resultPath.Clear();
        return ePathfindResult.Fail;
    }

    public ePathfindResult CalculateStraightPath(Quillmarks navmesh, ABPath search, NNInfo start, ulong openGates, List<NNInfo> resultPath,
        ePathSlideType slide, Path.eMoveType moveType, Vector3 endPoint, float shortenPath, bool stopsBeforeWall)
    {
        resultPath.Clear();
        if (start.node is not TriangleMeshNode first)
            return ePathfindResult.InvalidStartPos;
        search.authBitBundle = openGates;
        search.moveType = moveType;
        var end = endPoint.Flat();
        resultPath.Add(start);
        if (first.ContainsPoint(navmesh, end, epsilon: 0))
        {
            resultPath.Add(new NNInfo(first, end));
            return ePathfindResult.Success;
        }
        // WalkNodes can fail on a line along an edge or through a vertex. FollowLine is slower, but handles such lines too.
        var last = WalkNodes(navmesh, search, first, start.clampedPosition, end);
        if (last == null || !last.ContainsPoint(navmesh, end, epsilon: 0))
            last = FollowLine(navmesh, search, first, start.clampedPosition, end);
        var result = ePathfindResult.Success;
        if (last.ContainsPoint(navmesh, end, epsilon: 0))
            resultPath.Add(new NNInfo(last, end));
        else
            result = StopAtWall(navmesh, search, start, last, end, openGates, resultPath, slide, moveType, stopsBeforeWall);
        return CalculateShortenPath(resultPath, shortenPath) ? result : ePathfindResult.TooShortPath;
    }

    /// <summary>Follows the line from node to node and returns the last one, or null if the next one cannot be entered.</summary>
    static TriangleMeshNode? WalkNodes(Quillmarks navmesh, ABPath search, TriangleMeshNode first, Vector3 start, Vector3 end)
    {
        var node = first;
        var previousIndex = first.nodeIndex;
        for (var i = 0; i < MaxCrossings; i++)
        {
            if (!node.GetConnectionByIntersectLine(navmesh, start, end, out var next, previousIndex))
                break;
            if (!search.CanTraverse(next!) || !search.CanCrossNode(node, next!))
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
    static TriangleMeshNode FollowLine(Quillmarks navmesh, ABPath search, TriangleMeshNode first, Vector3 start, Vector3 end)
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
                AddTouched(navmesh, search, node, start, end, touched);
        }
        ListPool<TriangleMeshNode>.Release(touched);
        return farthest;
    }

    static void AddTouched(Quillmarks navmesh, ABPath search, TriangleMeshNode node, Vector3 start, Vector3 end, List<TriangleMeshNode> touched)
    {
        for (var i = 0; i < node.connections.Count; i++)
        {
            if (node.connections[i] is not TriangleMeshNode next || !node.IsEdgeTouched(navmesh, i, start, end))
                continue;
            if (!touched.Contains(next) && search.CanTraverse(next) && search.CanCrossNode(node, next))
                touched.Add(next);
        }
    }

    /// <summary>
    /// Adds the point where the line leaves its last node. If <paramref name="slide"/> is <see cref="ePathSlideType.Slide"/>, slides along the wall from
    /// there.
    /// </summary>
    ePathfindResult StopAtWall(Quillmarks navmesh, ABPath search, NNInfo start, TriangleMeshNode node, Vector3 end, ulong openGates, List<NNInfo> resultPath,
        ePathSlideType slide, Path.eMoveType moveType, bool stopsBeforeWall)
    {
        var exit = node.LastPointOnLine(navmesh, start.clampedPosition, end, out var wallStart, out var wallEnd);
        // Moves the exit towards the centre of the node.
        if (stopsBeforeWall)
            exit = Polygon.PreventFloatError(exit, (Vector3)node.position, WallDistance);
        if (!node.ContainsPoint(navmesh, exit, WallDistance))
            return ePathfindResult.CalculateException;
        var stop = new NNInfo(node, exit);
        resultPath.Add(stop);
        if (slide == ePathSlideType.Slide && Vector3.Distance(end, exit) > WallDistance)
            Slide(navmesh, search, start, stop, end, (wallEnd - wallStart).Normalized(), openGates, resultPath, moveType);
        return ePathfindResult.Modify;
    }

    /// <summary>Slides the path's end along the wall, by the projection of the remaining distance. The path stays one straight line from the start.</summary>
    /// <param name="wall">Unit vector along the wall. The node is on its right.</param>
    void Slide(Quillmarks navmesh, ABPath search, NNInfo start, NNInfo stop, Vector3 end, Vector3 wall, ulong openGates, List<NNInfo> resultPath,
        Path.eMoveType moveType)
    {
        var awayFromWall = new Vector3(wall.Z, 0, -wall.X) * WallDistance;
        GetStraightEndPosition(navmesh, search, stop, stop.clampedPosition + awayFromWall, openGates, Path.eMoveType.walk, out var besideWall);
        var alongWall = wall * Vector3.Dot(wall, end - stop.clampedPosition);
        // Starts at the wall again: besideWall only keeps the end of the slide away from it.
        GetStraightEndPosition(navmesh, search, stop, besideWall.clampedPosition + alongWall, openGates, moveType, out var slideEnd);
        GetStraightEndPosition(navmesh, search, start, slideEnd.clampedPosition, openGates, Path.eMoveType.walk, out var pathEnd);
        resultPath[^1] = pathEnd;
    }

    /// <summary>Finds the point where a straight walk ends. If the walk fails, <paramref name="result"/> is the start.</summary>
    public ePathfindResult GetStraightEndPosition(int zoneId, NNInfo start, Vector3 end, ulong openGates, Path.eMoveType moveType, out NNInfo result)
    {
        if (GetLoaded(zoneId) is { } navmesh && GetPath(zoneId) is { } search)
            return GetStraightEndPosition(navmesh, search, start, end, openGates, moveType, out result);
        result = start;
        return ePathfindResult.Fail;
    }

    public ePathfindResult GetStraightEndPosition(Quillmarks navmesh, ABPath search, NNInfo start, Vector3 end, ulong openGates,
        Path.eMoveType moveType, out NNInfo result)
    {
        var walk = ListPool<NNInfo>.Claim();
        var pathResult = CalculateStraightPath(navmesh, search, start, openGates, walk, ePathSlideType.None, moveType, end, shortenPath: 0, stopsBeforeWall: true);
        result = pathResult.IsOK() ? walk[^1] : start;
        ListPool<NNInfo>.Release(walk);
        return pathResult;
    }

    /// <summary>Whether a shot reaches the end, or a point within half a unit of it.</summary>
    /// <param name="diffHeight">Always 0: the navmesh is flat.</param>
    public bool CanShot(int zoneId, NNInfo start, Vector3 end, ulong openGates, int shotType, out float diffHeight)
    {
        diffHeight = 0;
        return GetLoaded(zoneId) is { } navmesh && GetPath(zoneId) is { } search && CanShot(navmesh, search, start, end, openGates);
    }

    bool CanShot(Quillmarks navmesh, ABPath search, NNInfo start, Vector3 end, ulong openGates)
    {
        const float hitDistance = 0.5f;
        var walk = ListPool<NNInfo>.Claim();
        var result = CalculateStraightPath(navmesh, search, start, openGates, walk, ePathSlideType.None, Path.eMoveType.fly, end, shortenPath: 0, stopsBeforeWall: false);
        var canShoot = result switch
        {
            ePathfindResult.Success or ePathfindResult.TooShortPath => true,
            ePathfindResult.Modify => walk[^1].clampedPosition.Distance2D(end) <= hitDistance, // stopped on its way
            _ => false,
        };
        ListPool<NNInfo>.Release(walk);
        return canShoot;
    }
}
