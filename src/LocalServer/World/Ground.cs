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
    const int WidestWater = 30, Directions = 16;

    /// <summary>With less, the cape of who turns his back to a wall hangs in the stone.</summary>
    const float BackRoom = 0.7f;

    readonly List<NNInfo> _found = [];
    ulong _openGates = ulong.MaxValue;

    /// <summary>Loaded at the first question.</summary>
    Quillmarks Mesh => field ??= Paths.GetNavMesh(zoneId) is { nodes.Length: > 0 } mesh
        ? mesh
        : throw new InvalidOperationException($"Zone {zoneId} has no ground: the content is not built");

    static PathFindManager Paths => ServerTables.Paths;

    /// <summary>Clients must have the same.</summary>
    public long Version => Mesh.createdTime.Ticks;

    public void SetGate(int gate, bool isOpen) => _openGates = isOpen ? _openGates | 1UL << gate : _openGates & ~(1UL << gate);

    /// <summary>The nearest place on the ground; none when there is none within the radius.</summary>
    public Vector3? Nearest(Vector3 position, float radius = SearchRadius) => Find(position, radius, out var found) ? found.clampedPosition : null;

    /// <summary>The same for one who is put down there: nobody can walk out of water or a canyon, so the nearest bank counts.</summary>
    public Vector3? NearestDry(Vector3 position)
    {
        if (!Find(position, SearchRadius, out var found))
            return null;
        if (IsDry(found))
            return found.clampedPosition;
        for (var radius = 1; radius <= WidestWater; radius++)
        {
            for (var turn = 0; turn < Directions; turn++)
            {
                var (sin, cos) = MathF.SinCos(turn * MathF.Tau / Directions);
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
        return WalkStraight(centre, centre + new Vector3((float)sin, 0, (float)cos) * (radius * MathF.Sqrt((float)random.NextDouble())));
    }

    /// <summary>The same for who stays there a while: clear of walls and flower boxes, at which many a straight way ends.</summary>
    public Vector3 RestAround(Vector3 centre, float radius) => WithRoom(Around(centre, radius), BackRoom);

    /// <summary>The place itself, or one beside it with so much room to whatever is solid, as far as there is.</summary>
    Vector3 WithRoom(Vector3 place, float room)
    {
        // A wall is met by several of the looks, which push this much farther than one would. Out of a corner it takes some steps.
        const float Together = 2.4f;
        const int Looks = 8, MostSteps = 4;
        for (var step = 0; step < MostSteps; step++)
        {
            var push = Vector3.Zero;
            for (var turn = 0; turn < Looks; turn++)
            {
                var (sin, cos) = MathF.SinCos(turn * MathF.Tau / Looks);
                var way = new Vector3(sin, 0, cos);
                push -= way * Math.Max(0, room - Vector3.Distance(place.Flat(), WalkStraight(place, place + way * room).Flat()));
            }
            if (push.Length() < room * 0.1f)
                break;
            place = WalkStraight(place, place + push / Together);
        }
        return place;
    }

    /// <summary>How far it is on foot; none when the goal is farther off the ground than the tolerance, or no way leads there.</summary>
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
        return Paths.CalculatePathLength(zoneId, start, end, _openGates) is >= 0 and var length ? length : null;
    }

    /// <summary>Puts the corners of the way into the list, from its start. Without a way the list stays as it is.</summary>
    internal bool FindWay(Vector3 from, Vector3 to, float stopBefore, List<NNInfo> way)
    {
        if (!Find(from, SearchRadius, out var start) || !Find(to, SearchRadius, out var end))
            return false;
        if (Paths.CalculatePath(zoneId, start, end, _openGates, _found, 0) != ePathfindResult.Success)
            return false;
        Shorten(_found, stopBefore);
        if (_found.Count < 2)
            return false;
        way.Clear();
        way.AddRange(_found);
        return true;
    }

    static void Shorten(List<NNInfo> way, float by)
    {
        while (by > 0 && way.Count > 1)
        {
            var last = way[^1].clampedPosition - way[^2].clampedPosition;
            var length = last.Length();
            if (length > by)
                way[^1] = new NNInfo(way[^1].node, way[^1].clampedPosition - last * (by / length));
            else
                way.RemoveAt(way.Count - 1);
            by -= length;
        }
    }

    static bool IsDry(NNInfo place) => AStarNode.IsLand(place.node!.Topography);

    bool Find(Vector3 position, float radius, out NNInfo found) => Mesh.GetNearest(position, out found, _openGates, true, radius);
}
