using System.Numerics;
using Path = VYRShareLib.Pathfinding.Path;

namespace VYRShareLib;

public partial class Quillmarks
{
    /// <summary>Distance from land up to which a position in the water counts as land. Paths run along banks, and a character slightly in the water could not leave it.</summary>
    const float BankWidth = 0.01f;

    /// <summary>Finds the node under a position, or else the nearest one within the radius.</summary>
    /// <param name="authLevel">Mask of open gates.</param>
    /// <param name="walk">Not used: walkers and flyers find the same nodes.</param>
    public bool GetNearest(Vector3 position, out NNInfo result, ulong authLevel, bool walk, float radius)
    {
        result = default;
        if (nodes.Length == 0 || bbTree == null)
        {
            VYRLog.PathError("NavGraph hasn't been generated yet or does not contain any nodes");
            return false;
        }
        var constraint = new NNConstraint(authLevel);
        var onGround = position.Flat();
        result = bbTree.Query(onGround, constraint);
        if (result.node == null && radius > 0)
            result = bbTree.QueryCircle(onGround, radius, constraint);
        if (result.node is not TriangleMeshNode node)
            return false;
        // Prefers land right beside the position: a character slightly in the water could not leave it.
        if (!AStarNode.IsLand(node.Topography))
        {
            var bank = bbTree.QueryCircle(onGround, BankWidth, new NNConstraint(authLevel, landOnly: true));
            node = bank.node as TriangleMeshNode ?? node;
        }
        result.node = node;
        result.clampedPosition = ClosestPointOnNode(node, onGround).Flat();
        return true;
    }

    /// <summary>Returns the point of the node that is closest to <paramref name="p"/>, moved 0.001 inside so that later queries find the same node.</summary>
    public Vector3 ClosestPointOnNode(TriangleMeshNode node, Vector3 p) =>
        Polygon.PreventFloatError(node.ClosestPointOnNode(this, p), (Vector3)node.position, 0.001f);

    /// <summary>Finds a random position that is between <paramref name="minDist"/> and <paramref name="radius"/> away from <paramref name="pos"/>.</summary>
    /// <param name="nearRadius">Greatest distance between the random position and the navmesh.</param>
    public bool GetRandomPositionInRadius(Vector3 pos, out NNInfo result, float minDist, float radius, ulong authLevel, float nearRadius)
    {
        var angle = ThreadSafeRandom.Instance.NextDouble() * 2 * Math.PI;
        var distance = ThreadSafeRandom.Instance.NextDouble() * MathF.Max(0, radius - minDist) + minDist;
        // GetNearest ignores the height.
        var chosen = new Vector3((float)(pos.X + distance * Math.Cos(angle)), 0, (float)(pos.Z + distance * Math.Sin(angle)));
        return GetNearest(chosen, out result, authLevel, walk: true, nearRadius);
    }

    /// <summary>Finds the end of a straight walk in a random direction, over a random distance up to <paramref name="radius"/>.</summary>
    [PublicAPI]
    public bool GetRandomPositionInRadius(NNInfo pos, float radius, out NNInfo result, ulong authLevel)
    {
        var angle = ThreadSafeRandom.Instance.NextDouble() * 2 * Math.PI;
        var distance = ThreadSafeRandom.Instance.NextDouble() * radius;
        // A straight walk ignores the height.
        var target = new Vector3((float)(pos.clampedPosition.X + distance * Math.Cos(angle)), 0, (float)(pos.clampedPosition.Z + distance * Math.Sin(angle)));
        return PathFindManager.Instance.GetStraightEndPosition(zoneId, pos, target, authLevel, Path.eMoveType.walk, out result).IsOK();
    }

    /// <summary>Whether closed gates or missing connections separate the two regions.</summary>
    public bool IsBlockedRegion(uint regionA, uint regionB, ulong authBitBundle)
    {
        if (IsClosed(regionA, authBitBundle) || IsClosed(regionB, authBitBundle))
            return true;
        if (regionA == regionB)
            return false;
        if (regionConnections.Count == 0)
            return true;
        var seen = ListPool<uint>.Claim();
        var open = ListPool<uint>.Claim();
        seen.Add(regionA);
        open.Add(regionA);
        var isReached = false;
        while (open.Count > 0 && !isReached)
        {
            var region = open[^1];
            open.RemoveAt(open.Count - 1);
            if (regionConnections.TryGetValue(region, out var passages))
                isReached = AddNeighbours(passages, goal: regionB, authBitBundle, seen, open);
            else
                VYRLog.PathError($"IsBlockedRegion: {region}is not exist regionConnections {name}");
        }
        ListPool<uint>.Release(open);
        ListPool<uint>.Release(seen);
        return !isReached;
    }

    bool IsClosed(uint region, ulong authBitBundle)
    {
        if (regionTriggerId.TryGetValue(region, out var gate))
            return !CheckAuth(authBitBundle, (int)gate);
        VYRLog.PathError($"IsBlockedRegion: {region}is not exist regionTriggerId {name}");
        return true;
    }

    /// <summary>Adds the neighbours behind open gates to <paramref name="open"/>. True if <paramref name="goal"/> is one of them.</summary>
    static bool AddNeighbours(Dictionary<uint, HashSet<uint>> passages, uint goal, ulong authBitBundle, List<uint> seen, List<uint> open)
    {
        foreach (var (gate, neighbours) in passages)
        {
            if (!CheckAuth(authBitBundle, (int)gate))
                continue;
            foreach (var neighbour in neighbours)
            {
                if (neighbour == goal)
                    return true;
                if (seen.Contains(neighbour))
                    continue;
                seen.Add(neighbour);
                open.Add(neighbour);
            }
        }
        return false;
    }
}
