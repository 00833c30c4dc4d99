using System.Numerics;
using VYRShareLib.Pathfinding;
using Path = VYRShareLib.Pathfinding.Path;

namespace VYRShareLib;

public partial class PathFindManager
{
    /// <summary>Finds a path towards a target that may be behind closed gates. It ends at the first closed gate.</summary>
    public ePathfindResult CalculateChasePath(int zoneId, NNInfo start, NNInfo end, ulong openGates, List<NNInfo> resultPath)
    {
        if (GetLoaded(zoneId) is { } navmesh)
            return CalculateChasePath(navmesh, GetPath(zoneId), start, end, openGates, resultPath);
        resultPath.Clear();
        return ePathfindResult.Fail;
    }

    public ePathfindResult CalculateChasePath(Quillmarks navmesh, ABPath? search, NNInfo start, NNInfo end, ulong openGates, List<NNInfo> resultPath)
    {
        if (CalculatePath(navmesh, search, start, end, openGates, resultPath, shortenPath: 0) == ePathfindResult.Success)
            return ePathfindResult.Success;
        // Searches as if all gates were open. The loop below cuts the path off at the first closed one.
        if (CalculatePath(navmesh, search, start, end, ulong.MaxValue, resultPath, shortenPath: 0) != ePathfindResult.Success)
            return ePathfindResult.PathIsNull;
        var walk = ListPool<NNInfo>.Claim();
        for (var i = 0; i + 1 < resultPath.Count; i++)
        {
            // search is not null: without it, CalculatePath above does not succeed.
            var result = CalculateStraightPath(navmesh, search!, resultPath[i], openGates, walk, ePathSlideType.None, Path.eMoveType.walk,
                resultPath[i + 1].clampedPosition, shortenPath: 0, stopsBeforeWall: true);
            var isStoppedByGate = result == ePathfindResult.Modify;
            if (!isStoppedByGate)
                continue;
            resultPath.RemoveRange(i + 1, resultPath.Count - i - 1);
            resultPath.Add(walk[^1]);
            break;
        }
        ListPool<NNInfo>.Release(walk);
        return ePathfindResult.Success;
    }

    /// <summary>Replaces the corners of a path by arcs. The resulting points have no node.</summary>
    /// <param name="length">Distance from the corner to both ends of its arc.</param>
    /// <param name="smoothness">Distance between the points of an arc.</param>
    [PublicAPI]
    public bool GetRoundingPath(List<NNInfo> path, float length, List<NNInfo> roundPath, float smoothness)
    {
        var points = ListPool<Vector3>.Claim();
        var isRounded = GetRoundingPath(path, length, points, smoothness);
        roundPath.Clear();
        foreach (var point in points)
            roundPath.Add(new NNInfo(node: null, point));
        ListPool<Vector3>.Release(points);
        return isRounded;
    }

    /// <param name="length">Distance from the corner to both ends of its arc. A corner is not rounded if one of its sides is shorter than twice this distance.</param>
    /// <param name="smoothness">Distance between the points of an arc.</param>
    public bool GetRoundingPath(List<NNInfo> path, float length, List<Vector3> roundPath, float smoothness)
    {
        roundPath.Clear();
        if (path.Count < 2)
            return false;
        roundPath.Add(path[0].clampedPosition);
        for (var i = 1; i < path.Count - 1; i++)
            AddCorner(path[i - 1].clampedPosition, path[i].clampedPosition, path[i + 1].clampedPosition, length, smoothness, roundPath);
        roundPath.Add(path[^1].clampedPosition);
        return true;
    }

    /// <summary>Adds the arc that replaces a corner, or the corner itself if it cannot be rounded.</summary>
    static void AddCorner(Vector3 before, Vector3 corner, Vector3 after, float distanceToArcEnd, float pointDistance, List<Vector3> points)
    {
        const float almostStraight = 89f;
        var toBefore = (before - corner).Normalized();
        var toAfter = (after - corner).Normalized();
        var halfAngle = MathF.Acos(Math.Clamp(Vector3.Dot(toBefore, toAfter), -1f, 1f)) * VYRLibExtensions.DegreesPerRadian / 2;
        var tangent = MathF.Tan(halfAngle / VYRLibExtensions.DegreesPerRadian);
        var isSideTooShort = Vector3.Distance(before, corner) < 2 * distanceToArcEnd || Vector3.Distance(after, corner) < 2 * distanceToArcEnd;
        if (halfAngle > almostStraight || tangent == 0 || isSideTooShort)
        {
            points.Add(corner);
            return;
        }
        var radius = tangent * distanceToArcEnd;
        var arcStart = corner + toBefore * distanceToArcEnd;
        var arcEnd = corner + toAfter * distanceToArcEnd;
        var centre = corner + (toBefore + toAfter).Normalized() * MathF.Sqrt(distanceToArcEnd * distanceToArcEnd + radius * radius);
        var startAngle = GetAngle((arcStart - centre).Normalized());
        var sweep = GetAngle((arcEnd - centre).Normalized()) - startAngle;
        if (sweep > 180)
            sweep -= 360;
        else if (sweep < -180)
            sweep += 360;
        var count = (int)MathF.Abs(radius * 2 * MathF.PI * (sweep / 360) / pointDistance);
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos((startAngle + sweep / count * i) / VYRLibExtensions.DegreesPerRadian);
            points.Add(centre + radius * new Vector3(cos, 0, sin));
        }
        points.Add(arcEnd);
    }

    /// <summary>Returns the heading on the ground plane in degrees from 0 to 360: 0 along +x, 90 along +z, 270 for a zero vector.</summary>
    public static float GetAngle(Vector3 dir)
    {
        if (dir.X == 0)
            return dir.Z > 0 ? 90 : 270;
        var angle = MathF.Atan2(dir.Z, dir.X) * VYRLibExtensions.DegreesPerRadian;
        return angle < 0 ? angle + 360 : angle;
    }
}
