using VYRShareLib.Pathfinding;
using Path = VYRShareLib.Pathfinding.Path;

namespace VYRShareLib;

public partial class PathFindManager
{
    const int MaxSteps = 1000000;

    /// <summary>Finds the shortest path for a walker, as a list of its corners.</summary>
    /// <param name="openGates">Mask of open gates.</param>
    /// <param name="shortenPath">Distance before the end at which the path stops.</param>
    public ePathfindResult CalculatePath(int zoneId, NNInfo start, NNInfo end, ulong openGates, List<NNInfo> resultPath, float shortenPath)
    {
        if (GetLoaded(zoneId) is { } navmesh)
            return CalculatePath(navmesh, GetPath(zoneId), start, end, openGates, resultPath, shortenPath);
        resultPath.Clear();
        return ePathfindResult.Fail;
    }

    public ePathfindResult CalculatePath(Quillmarks navmesh, ABPath? search, NNInfo start, NNInfo end, ulong openGates, List<NNInfo> resultPath, float shortenPath)
    {
        resultPath.Clear();
        if (search == null)
            return ePathfindResult.PathIsNull;
        if (start.node == null || end.node == null)
            return ePathfindResult.InitError;
        search.authBitBundle = openGates;
        search.moveType = Path.eMoveType.walk;
        if (navmesh.IsBlockedRegion((uint)start.node.Area, (uint)end.node.Area, openGates))
            return ePathfindResult.BlockedArea;
        if (start.node.nodeIndex == end.node.nodeIndex)
        {
            resultPath.Add(start);
            resultPath.Add(end);
            return ePathfindResult.Success;
        }
        search.PrepareBase();
        search.Prepare(start, end);
        try
        {
            // Clear removes the last result and begins the search between the nodes that Prepare has set.
            var canSearch = search.Clear();
            if (!canSearch)
            {
                VYRLog.PathError("길찾기 초기화 실패");
                return ePathfindResult.InitError;
            }
            if (search.CalculateStep(MaxSteps) != PathCompleteState.Complete)
                return ePathfindResult.Fail;
        }
        catch (Exception error) when (error is InvalidOperationException or IndexOutOfRangeException or NullReferenceException)
        {
            // Thrown if a node belongs to another navmesh, or if too many nodes are open.
            VYRLog.PathError($"CalculatePath: zoneName: {navmesh.name} pos:{start.clampedPosition}, dest: {end.clampedPosition} \n{error}");
            return ePathfindResult.CalculateException;
        }
        startEndModifier.Apply(search);
        funnelModifier.Apply(navmesh, search);
        for (var i = 0; i < search.vectorPath.Count; i++)
            resultPath.Add(new NNInfo(search.nodePath[i], search.vectorPath[i]));
        return CalculateShortenPath(resultPath, shortenPath) ? ePathfindResult.Success : ePathfindResult.TooShortPath;
    }

    /// <summary>Shortens the last segment of the path, or removes it if it is not longer than <paramref name="shortenPath"/>. False if no path is left.</summary>
    public static bool CalculateShortenPath(List<NNInfo> path, float shortenPath)
    {
        if (shortenPath <= 0)
            return true;
        if (path.Count < 2)
            return false;
        var last = path[^1];
        var segment = last.clampedPosition - path[^2].clampedPosition;
        var length = segment.Length();
        if (shortenPath < length)
        {
            path[^1] = new NNInfo(last.node, last.clampedPosition - segment * shortenPath / length);
            return true;
        }
        if (path.Count < 3)
        {
            path.Clear();
            return false;
        }
        path.RemoveAt(path.Count - 1);
        return true;
    }

    /// <summary>Returns the length of the shortest path on the ground plane: -1 if there is no path, 0 if there is no navmesh.</summary>
    public float CalculatePathLength(int zoneId, NNInfo start, NNInfo end, ulong openGates) =>
        GetLoaded(zoneId) is { } navmesh ? CalculatePathLength(navmesh, GetPath(zoneId), start, end, openGates) : 0;

    /// <summary>Returns the length of the shortest path; -1 if there is none.</summary>
    public float CalculatePathLength(Quillmarks navmesh, ABPath? search, NNInfo start, NNInfo end, ulong openGates)
    {
        var path = ListPool<NNInfo>.Claim();
        var result = CalculatePath(navmesh, search, start, end, openGates, path, shortenPath: 0);
        var length = result == ePathfindResult.Success ? LengthOf(path) : -1;
        ListPool<NNInfo>.Release(path);
        return length;
    }

    /// <summary>Returns the length of a path on the ground plane.</summary>
    public static float LengthOf(List<NNInfo> path)
    {
        float length = 0;
        for (var i = 1; i < path.Count; i++)
            length += path[i].clampedPosition.Distance2D(path[i - 1].clampedPosition);
        return length;
    }
}
