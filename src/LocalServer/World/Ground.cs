using System.Numerics;
using VYRShareLib;
using Path = VYRShareLib.Pathfinding.Path;

namespace LocalServer;

/// <summary>The navmesh of a zone, with the current state of its gates.</summary>
public sealed class Ground(int zoneId, Random random)
{
    /// <summary>Default distance in metres up to which the nearest point of the navmesh is searched.</summary>
    const float SearchRadius = 5;

    /// <summary>Maximum metres that a player normally walks between two position reports.</summary>
    const float Stride = 4;

    /// <summary><see cref="NearestDry"/> searches for a bank up to <c>MaxWaterWidth</c> metres away, in <c>Directions</c> directions.</summary>
    const int MaxWaterWidth = 30, Directions = 16;

    /// <summary>Metres to keep from walls. With less, a character's cape would hang in the wall.</summary>
    const float WallDistance = 0.7f;

    readonly List<NNInfo> _pathFound = [];
    ulong _openGates = ulong.MaxValue;

    /// <summary>The zone's navmesh, loaded at its first use.</summary>
    Quillmarks Mesh => field ??= Paths.GetNavMesh(zoneId) is { nodes.Length: > 0 } mesh
        ? mesh
        : throw new InvalidOperationException($"Zone {zoneId} has no navmesh: the content is not built");

    static PathFindManager Paths => ServerTables.Paths;

    /// <summary>Build time of the navmesh in ticks. Clients show an error if theirs differs.</summary>
    public long Version => Mesh.createdTime.Ticks;

    public void SetGate(int gate, bool isOpen)
    {
        var bit = 1UL << gate;
        _openGates = isOpen ? _openGates | bit : _openGates & ~bit;
    }

    /// <summary>Returns the nearest position on the navmesh, or null if none lies within <paramref name="radius"/> metres.</summary>
    public Vector3? Nearest(Vector3 position, float radius = SearchRadius) => Find(position, radius, out var found) ? found.clampedPosition : null;

    /// <summary>Like <see cref="Nearest"/>, but for a position in water or a canyon, returns nearby land.</summary>
    public Vector3? NearestDry(Vector3 position)
    {
        if (!Find(position, SearchRadius, out var found))
            return null;
        if (IsDry(found))
            return found.clampedPosition;
        for (var radius = 1; radius <= MaxWaterWidth; radius++)
        {
            for (var direction = 0; direction < Directions; direction++)
            {
                var (sin, cos) = MathF.SinCos(direction * MathF.Tau / Directions);
                if (Find(position + new Vector3(sin, 0, cos) * radius, radius: 0, out found) && IsDry(found))
                    return found.clampedPosition;
            }
        }
        return null;
    }

    /// <summary>Returns where a straight walk ends: at its goal, or at the first obstacle.</summary>
    public Vector3 WalkStraight(Vector3 from, Vector3 to)
    {
        if (!Find(from, SearchRadius, out var start))
            return from;
        Paths.GetStraightEndPosition(zoneId, start, to, _openGates, Path.eMoveType.walk, out var end);
        return end.clampedPosition;
    }

    /// <summary>Returns a random position that can be reached straight from the centre.</summary>
    public Vector3 Around(Vector3 centre, float radius)
    {
        var (sin, cos) = Math.SinCos(random.NextDouble() * Math.Tau);
        // The square root spreads the positions evenly over the area of the circle.
        var distance = radius * MathF.Sqrt((float)random.NextDouble());
        return WalkStraight(centre, centre + new Vector3((float)sin, 0, (float)cos) * distance);
    }

    /// <summary>Like <see cref="Around"/>, but keeps away from walls if there is space.</summary>
    public Vector3 RandomRestingPlace(Vector3 centre, float radius) => AwayFromWalls(Around(centre, radius), WallDistance);

    /// <summary>Returns a nearby position that keeps <paramref name="room"/> metres from obstacles, if possible.</summary>
    Vector3 AwayFromWalls(Vector3 place, float room)
    {
        // Divisor for the sum of all pushes, because several probes hit the same wall.
        const float ProbesPerWall = 2.4f;
        const int Probes = 8, MaxSteps = 4;
        var negligiblePush = room * 0.1f;
        // Pushes the position several times, because one push may not lead out of a corner.
        for (var step = 0; step < MaxSteps; step++)
        {
            var push = Vector3.Zero;
            for (var probe = 0; probe < Probes; probe++)
            {
                var (sin, cos) = MathF.SinCos(probe * MathF.Tau / Probes);
                var direction = new Vector3(sin, 0, cos);
                var free = Vector3.Distance(place.Flat(), WalkStraight(place, place + direction * room).Flat());
                push -= direction * Math.Max(0, room - free);
            }
            if (push.Length() < negligiblePush)
                break;
            place = WalkStraight(place, place + push / ProbesPerWall);
        }
        return place;
    }

    /// <summary>Returns the path's length in metres. Null if the goal is off the navmesh or unreachable.</summary>
    public float? WayLength(Vector3 from, Vector3 to, float tolerance)
    {
        if (!Find(to, tolerance, out var end) || Vector3.Distance(end.clampedPosition, to.Flat()) > tolerance)
            return null;
        var straight = Vector3.Distance(from, end.clampedPosition);
        // Accepts tiny moves, and moves that start off the navmesh, for example in a gate that has closed.
        if (straight <= tolerance || !Find(from, tolerance, out var start))
            return straight;
        // Short moves ignore water, so that players can walk along banks.
        var gait = straight <= Stride ? Path.eMoveType.fly : Path.eMoveType.walk;
        if (Paths.GetStraightEndPosition(zoneId, start, end.clampedPosition, _openGates, gait, out _) == ePathfindResult.Success)
            return straight;
        var length = Paths.CalculatePathLength(zoneId, start, end, _openGates);
        return length >= 0 ? length : null;
    }

    /// <summary>Finds a path to <paramref name="stopBefore"/> metres before the goal. If there is none, <paramref name="path"/> stays unchanged.</summary>
    internal bool FindPath(Vector3 from, Vector3 to, float stopBefore, List<NNInfo> path)
    {
        if (!Find(from, SearchRadius, out var start) || !Find(to, SearchRadius, out var end))
            return false;
        if (Paths.CalculatePath(zoneId, start, end, _openGates, _pathFound, shortenPath: 0) != ePathfindResult.Success)
            return false;
        Shorten(_pathFound, stopBefore);
        if (_pathFound.Count < 2)
            return false;
        path.Clear();
        path.AddRange(_pathFound);
        return true;
    }

    static void Shorten(List<NNInfo> path, float metres)
    {
        while (metres > 0 && path.Count > 1)
        {
            var end = path[^1];
            var lastPart = end.clampedPosition - path[^2].clampedPosition;
            var length = lastPart.Length();
            // Shortens the last part of the path. Its node may then be wrong, but callers use only the position.
            if (length > metres)
                path[^1] = new NNInfo(end.node, end.clampedPosition - lastPart * (metres / length));
            else
                path.RemoveAt(path.Count - 1);
            metres -= length;
        }
    }

    static bool IsDry(NNInfo place) => AStarNode.IsLand(place.node!.Topography);

    bool Find(Vector3 position, float radius, out NNInfo found) => Mesh.GetNearest(position, out found, _openGates, walk: true, radius);
}
