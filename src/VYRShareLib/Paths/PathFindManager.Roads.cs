using System.Numerics;
using VYRShareLib.Pathfinding;
using Path = VYRShareLib.Pathfinding.Path;

namespace VYRShareLib;

public partial class PathFindManager
{
    /// <summary>Greatest distance between a road point and the navmesh.</summary>
    const float RoadReach = 5f;

    const float SamePoint = 1e-5f;

    /// <summary>Greatest number of points in a short path. A path with more counts as long, even if its ends are close together.</summary>
    const int PointsOfShortPath = 4;

    /// <summary>Finds the shortest path. If it is long and touches the zone's roads, replaces it by a path along them.</summary>
    /// <param name="shortenPath">Distance before the end at which the path stops.</param>
    /// <param name="rightSideDepth">Distance to the right of the middle of the road. Below 0, the end position decides, so that characters do not all walk on one line.</param>
    public ePathfindResult CalculatePathByLinePath(int zoneId, NNInfo start, NNInfo end, ulong openGates, List<NNInfo> resultPath,
        float shortenPath, float rightSideDepth)
    {
        if (GetLoaded(zoneId) is { } navmesh)
            return CalculatePathByLinePath(navmesh, GetPath(zoneId), roadSearch: GetLinePath(zoneId), start, end, openGates, resultPath, shortenPath, rightSideDepth);
        resultPath.Clear();
        return ePathfindResult.Fail;
    }

    public ePathfindResult CalculatePathByLinePath(Quillmarks navmesh, ABPath? search, ABPath? roadSearch, NNInfo start, NNInfo end, ulong openGates,
        List<NNInfo> resultPath, float shortenPath, float rightSideDepth)
    {
        var result = CalculatePath(navmesh, search, start, end, openGates, resultPath, shortenPath: 0);
        if (result != ePathfindResult.Success)
            return result;
        var isLong = Vector3.Distance(start.clampedPosition, end.clampedPosition) >= Quillmarks.minLengthLinePath || resultPath.Count > PointsOfShortPath;
        if (isLong && roadSearch != null && navmesh.lineNodes is { } roads)
        {
            var points = ListPool<Vector3>.Claim();
            var hasRoad = FindRoad(navmesh, search!, roadSearch, roads, start, end, openGates, resultPath, points);
            var isOnRoad = hasRoad && FollowRoad(navmesh, search!, start, end, openGates, resultPath, points);
            ListPool<Vector3>.Release(points);
            // Below 0, the destination decides the distance, so that characters spread over the road. If the result is negative too, they stay in the middle.
            if (rightSideDepth < 0)
                rightSideDepth = end.clampedPosition.X % 3 + 0.5f;
            if (isOnRoad && rightSideDepth > 0)
                WalkOnTheRight(navmesh, search!, openGates, resultPath, rightSideDepth);
        }
        return CalculateShortenPath(resultPath, shortenPath) ? ePathfindResult.Success : ePathfindResult.TooShortPath;
    }

    /// <summary>Finds the road points between the first and the last one that <paramref name="path"/> passes. False if there are none.</summary>
    bool FindRoad(Quillmarks navmesh, ABPath search, ABPath roadSearch, Dictionary<int, LineNode> roads, NNInfo start, NNInfo end, ulong openGates,
        List<NNInfo> path, List<Vector3> points)
    {
        LineNode? first = null, last = null;
        for (var i = 0; i < path.Count && first == null; i++)
            first = RoadOf(path[i]);
        for (var i = path.Count - 1; i >= 0 && last == null; i--)
            last = RoadOf(path[i]);
        if (first == null || last == null)
            return false;
        roadSearch.authBitBundle = openGates;
        roadSearch.moveType = Path.eMoveType.walk;
        roadSearch.PrepareBase();
        roadSearch.Prepare(new NNInfo(first), new NNInfo(last));
        // Clear removes the last result and begins the search between the nodes that Prepare has set.
        var canSearch = roadSearch.Clear();
        if (!canSearch)
        {
            VYRLog.PathError("linepath 길찾기 초기화 실패");
            return false;
        }
        if (roadSearch.CalculateStep(MaxSteps) != PathCompleteState.Complete)
            return false;
        points.AddRange(roadSearch.vectorPath);
        TrimRoad(navmesh, search, start, openGates, points, fromEnd: false);
        TrimRoad(navmesh, search, end, openGates, points, fromEnd: true);
        // Drops a single road point if the path would turn back there.
        if (points.Count == 1)
        {
            var toPoint = (points[0] - start.clampedPosition).Flat();
            var toEnd = (end.clampedPosition - points[0]).Flat();
            if (Vector3.Dot(toPoint, toEnd) < 0)
                points.Clear();
        }
        if (points.Count == 0)
            VYRLog.Path("calculate line path pathline is zero");
        return points.Count > 0;

        LineNode? RoadOf(NNInfo info) => info.node is MeshNode node ? roads.GetValueOrDefault(node.linePathPointId) : null;
    }

    /// <summary>Removes road points at the start or the end of the road that would make the character walk back.</summary>
    /// <param name="from">Start of the path, or its end if <paramref name="fromEnd"/> is set.</param>
    void TrimRoad(Quillmarks navmesh, ABPath search, NNInfo from, ulong openGates, List<Vector3> points, bool fromEnd)
    {
        while (points.Count >= 2)
        {
            var first = At(0);
            var second = At(1);
            var roadDirection = (second - first).Flat().Normalized();
            var isPastFirst = Vector3.Dot((from.clampedPosition - first).Flat().Normalized(), roadDirection) > 0;
            if (from.clampedPosition.Equal(first, SamePoint))
                Drop(1);
            else if (from.clampedPosition.Equal(second, SamePoint))
                Drop(2);
            // Also drops the next point if a straight walk reaches the one after it. isPastFirst still refers to the point before the drops above.
            if (!isPastFirst || points.Count < 2)
                return;
            var result = GetStraightEndPosition(navmesh, search, from, At(1), openGates, Path.eMoveType.walk, out _);
            if (result != ePathfindResult.Success)
                return;
            Drop(1);
        }

        Vector3 At(int index) => fromEnd ? points[points.Count - 1 - index] : points[index];

        void Drop(int count) => points.RemoveRange(fromEnd ? points.Count - count : 0, count);
    }

    /// <summary>Replaces the path by one along the road points. False if there is none: the path then stays as it is.</summary>
    bool FollowRoad(Quillmarks navmesh, ABPath search, NNInfo start, NNInfo end, ulong openGates, List<NNInfo> path, List<Vector3> points)
    {
        var roadPath = ListPool<NNInfo>.Claim();
        var lastPart = ListPool<NNInfo>.Claim();
        var isComplete = Build();
        if (isComplete)
        {
            path.Clear();
            path.AddRange(roadPath);
        }
        ListPool<NNInfo>.Release(lastPart);
        ListPool<NNInfo>.Release(roadPath);
        return isComplete;

        bool Build()
        {
            if (!navmesh.GetNearest(points[0], out var entry, openGates, walk: true, RoadReach))
                return false;
            if (!WalkOrSearch(navmesh, search, start, entry, openGates, roadPath))
                return false;
            // The loop below adds the entry again, as the first road point.
            roadPath.RemoveAt(roadPath.Count - 1);
            if (roadPath.Count == 0)
                return false; // no point is left from which to walk to the entry
            var position = roadPath[^1];
            foreach (var point in points)
            {
                var result = GetStraightEndPosition(navmesh, search, position, point, openGates, Path.eMoveType.walk, out position);
                if (result != ePathfindResult.Success)
                    return false;
                roadPath.Add(position);
            }
            if (!navmesh.GetNearest(points[^1], out var exit, openGates, walk: true, RoadReach))
                return false;
            if (!WalkOrSearch(navmesh, search, exit, end, openGates, lastPart))
                return false;
            for (var i = 1; i < lastPart.Count; i++)
                roadPath.Add(lastPart[i]);
            return true;
        }
    }

    /// <summary>Finds the straight path, or else the shortest one. False if there is none.</summary>
    bool WalkOrSearch(Quillmarks navmesh, ABPath search, NNInfo from, NNInfo to, ulong openGates, List<NNInfo> path)
    {
        var result = CalculateStraightPath(navmesh, search, from, openGates, path, ePathSlideType.None, Path.eMoveType.walk,
            to.clampedPosition, shortenPath: 0, stopsBeforeWall: true);
        // CalculatePath clears the path first.
        if (result != ePathfindResult.Success || path.Count == 0)
            result = CalculatePath(navmesh, search, from, to, openGates, path, shortenPath: 0);
        return result == ePathfindResult.Success && path.Count > 0;
    }

    /// <summary>Moves the corners of a path to the right, as seen along the path.</summary>
    public void WalkOnTheRight(Quillmarks navmesh, ABPath search, ulong openGates, List<NNInfo> path, float rightSideDepth)
    {
        var corners = ListPool<NNInfo>.Claim();
        var part = ListPool<NNInfo>.Claim();
        corners.Add(path[0]);
        for (var i = 1; i < path.Count - 1; i++)
        {
            var corner = path[i].clampedPosition;
            var arriving = (corner - path[i - 1].clampedPosition).Normalized();
            var leaving = (path[i + 1].clampedPosition - corner).Normalized();
            var direction = (arriving + leaving).Normalized();
            var toTheRight = new Vector3(direction.Z, 0, -direction.X) * rightSideDepth;
            GetStraightEndPosition(navmesh, search, path[i], corner + toTheRight, openGates, Path.eMoveType.walk, out var moved);
            corners.Add(moved);
        }
        corners.Add(path[^1]);

        path.Clear();
        for (var i = 1; i < corners.Count; i++)
        {
            var hasPath = WalkOrSearch(navmesh, search, corners[i - 1], corners[i], openGates, part);
            // Leaves out a corner from which no path leads to the next one.
            if (!hasPath)
                continue;
            for (var k = 0; k < part.Count - 1; k++)
                path.Add(part[k]);
        }
        path.Add(corners[^1]);
        ListPool<NNInfo>.Release(part);
        ListPool<NNInfo>.Release(corners);
    }
}
