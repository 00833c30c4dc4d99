using System.Numerics;
using VYRShareLib;
using Path = VYRShareLib.Pathfinding.Path;

namespace LocalServer;

/// <summary>Where one can walk in a zone, with its gates as they stand.</summary>
public sealed class Ground(int zoneId, Random random)
{
    /// <summary>How far from the ground a place of the tables may lie.</summary>
    const float SearchRadius = 5;

    /// <summary>The most that a client walks between two reports.</summary>
    const float Stride = 4;

    /// <summary>How far and in how many directions a bank is looked for.</summary>
    const int MaxWaterWidth = 30, Directions = 16;

    /// <summary>With less, the cape of who turns his back to a wall hangs in the stone.</summary>
    const float WallDistance = 0.7f;

    readonly List<NNInfo> _pathFound = [];
    ulong _openGates = ulong.MaxValue;

    /// <summary>Loaded at the first question.</summary>
    Quillmarks Mesh => field ??= Paths.GetNavMesh(zoneId) is { nodes.Length: > 0 } mesh
        ? mesh
        : throw new InvalidOperationException($"Zone {zoneId} has no ground: the content is not built");

    static PathFindManager Paths => ServerTables.Paths;

    /// <summary>Clients must have the same.</summary>
    public long Version => Mesh.createdTime.Ticks;

    public void SetGate(int gate, bool isOpen)
    {
        var bit = 1UL << gate;
        _openGates = isOpen ? _openGates | bit : _openGates & ~bit;
    }

    /// <summary>The nearest place on the ground; none when there is none within the radius.</summary>
    public Vector3? Nearest(Vector3 position, float radius = SearchRadius) => Find(position, radius, out var found) ? found.clampedPosition : null;

    /// <summary>The same for one who is put down there: nobody can walk out of water or a canyon, so the nearest bank counts.</summary>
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
                if (Find(position + new Vector3(sin, 0, cos) * radius, 0, out found) && IsDry(found))
                    return found.clampedPosition;
            }
        }
        return null;
    }

    /// <summary>Where a straight walk ends: at its goal, or at what is in the way.</summary>
    public Vector3 WalkStraight(Vector3 from, Vector3 to)
    {
        if (!Find(from, SearchRadius, out var start))
            return from;
        Paths.GetStraightEndPosition(zoneId, start, to, _openGates, Path.eMoveType.walk, out var end);
        return end.clampedPosition;
    }

    /// <summary>A chance place that can be reached straight from the centre.</summary>
    public Vector3 Around(Vector3 centre, float radius)
    {
        var (sin, cos) = Math.SinCos(random.NextDouble() * Math.Tau);
        // The root spreads the places evenly over the circle's area.
        var distance = radius * MathF.Sqrt((float)random.NextDouble());
        return WalkStraight(centre, centre + new Vector3((float)sin, 0, (float)cos) * distance);
    }

    /// <summary>The same for who stays there a while: clear of walls and flower boxes, at which many a straight way ends.</summary>
    public Vector3 RestAround(Vector3 centre, float radius) => AwayFromWalls(Around(centre, radius), WallDistance);

    /// <summary>The place itself, or one beside it with so much room to whatever is solid, as far as there is.</summary>
    Vector3 AwayFromWalls(Vector3 place, float room)
    {
        // A wall is met by several of the looks, which push this much farther than one would. Out of a corner it takes some steps.
        const float ProbesPerWall = 2.4f;
        const int Probes = 8, MaxSteps = 4;
        var negligiblePush = room * 0.1f;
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

    /// <summary>How far it is on foot; none when the goal is farther off the ground than the tolerance, or no path leads there.</summary>
    public float? WayLength(Vector3 from, Vector3 to, float tolerance)
    {
        if (!Find(to, tolerance, out var end) || Vector3.Distance(end.clampedPosition, to.Flat()) > tolerance)
            return null;
        var straight = Vector3.Distance(from, end.clampedPosition);
        // Who stood in a gate when it closed may step out of it.
        if (straight <= tolerance || !Find(from, tolerance, out var start))
            return straight;
        // A place right on a bank may be found in the water, so a single stride does not mind it.
        var gait = straight <= Stride ? Path.eMoveType.fly : Path.eMoveType.walk;
        if (Paths.GetStraightEndPosition(zoneId, start, end.clampedPosition, _openGates, gait, out _) == ePathfindResult.Success)
            return straight;
        var length = Paths.CalculatePathLength(zoneId, start, end, _openGates);
        return length >= 0 ? length : null;
    }

    /// <summary>Puts the corners of the path into the list, from its start. Without a path the list stays as it is.</summary>
    internal bool FindPath(Vector3 from, Vector3 to, float stopBefore, List<NNInfo> path)
    {
        if (!Find(from, SearchRadius, out var start) || !Find(to, SearchRadius, out var end))
            return false;
        if (Paths.CalculatePath(zoneId, start, end, _openGates, _pathFound, 0) != ePathfindResult.Success)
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
            if (length > metres)
                path[^1] = new NNInfo(end.node, end.clampedPosition - lastPart * (metres / length));
            else
                path.RemoveAt(path.Count - 1);
            metres -= length;
        }
    }

    static bool IsDry(NNInfo place) => AStarNode.IsLand(place.node!.Topography);

    bool Find(Vector3 position, float radius, out NNInfo found) => Mesh.GetNearest(position, out found, _openGates, true, radius);
}
