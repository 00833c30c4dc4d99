using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Finds the path to the player's destination, and shows markers on its next nDrawPoint points.
public partial class PathFindingManager
{
    const float GroundReach = 5, Smoothness = 0.3f;

    /// <summary>Number of path points before and after <see cref="startPoint"/> to search for the one nearest to the character.</summary>
    const int SearchedPoints = 10;

    readonly List<NNInfo> temporaryPath = new(100);
    readonly List<Vector3> newPathPoint = new(100);

    /// <summary>Points of the marked path, from the character to the destination.</summary>
    public readonly List<Vector3> pathPoints = [];

    /// <summary>Marker of each point in <see cref="pathPoints"/>, or null if none is shown. The destination has <see cref="lastPositionEffect"/> instead.</summary>
    readonly List<SceneObject?> drawPoint = [];

    readonly Stack<SceneObject> objectPool = [];
    SceneObject? lastPositionEffect;

    /// <summary>Index in <see cref="pathPoints"/> of the point nearest to the character.</summary>
    int startPoint;

    /// <summary>Removes all markers, and fills <see cref="pathPoints"/> with a point every <see cref="stepDist"/> metres. False if there is no path.</summary>
    public bool CreatePathPoint()
    {
        ClearAllEffects();
        pathPoints.Clear();
        if (!FindPath())
            return false;

        pathPoints.Add(newPathPoint[^1]);
        // Metres from the start of a path segment to the next point of pathPoints.
        var next = stepDist;
        for (var i = newPathPoint.Count - 1; i > 0; i--)
        {
            var from = newPathPoint[i];
            var to = newPathPoint[i - 1];
            var length = Vector3.Distance(from, to);
            for (; next <= length; next += stepDist)
                pathPoints.Add(Vector3.Lerp(from, to, next / length));
            next -= length;
        }
        pathPoints.Reverse();
        // Adds an empty entry to drawPoint for each path point. AddPoint creates the markers later.
        foreach (var _ in pathPoints)
            drawPoint.Add(null);
        startPoint = 0;
        return true;
    }

    /// <summary>Fills <see cref="newPathPoint"/> with the path to the destination. False if there is none.</summary>
    bool FindPath()
    {
        if (targetLocomotion == null || ZoneManager.Instance.GetCurrentZoneSettingData() is not { } zone)
            return false;
        var paths = PathFindManager.Instance;
        var gates = targetLocomotion.authBitBundle;
        if (!paths.GetNearest(zone.zoneId, targetLocomotion.Position, out var start, gates, walk: true, GroundReach))
            return false;
        if (!paths.GetNearest(zone.zoneId, dest, out var end, gates, walk: true, GroundReach))
            return false;
        // With rightSideDepth -1, the distance from the road's middle depends on the destination.
        var result = paths.CalculatePathByLinePath(zone.zoneId, start, end, gates, temporaryPath, shortenPath: 0, rightSideDepth: -1);
        if (result != ePathfindResult.Success)
            return false;
        return paths.GetRoundingPath(temporaryPath, radius, newPathPoint, Smoothness);
    }

    IEnumerator DrawPath()
    {
        while (targetLocomotion != null)
        {
            // Repeats the search, because a fast character may have passed more points than one search covers.
            for (var i = 0; i < SearchedPoints; i++)
            {
                var moved = MoveNextStep();
                if (moved == 0)
                    break;
            }
            if (targetLocomotion == null)
                yield break;
            var point = startPoint + 1;
            // Creates the destination's marker if necessary. The code below moves or hides it.
            if (point < pathPoints.Count)
                SetLastPosition(pathPoints[point], Vector3.UnitZ, enable: true);
            if (point >= pathPoints.Count - 2)
            {
                HidePath();
                yield break;
            }
            ReCalculatePoint(point);
            yield return updateTimer > 0 ? Waiters.Seconds(updateTimer) : null;
        }
    }

    /// <summary>Moves <see cref="startPoint"/> along with the character, or calculates a new path.</summary>
    /// <returns>number of points by which <see cref="startPoint"/> has moved; also 0 if the character has left the path</returns>
    public int MoveNextStep()
    {
        if (startPoint < 0 || startPoint >= pathPoints.Count || targetLocomotion == null)
            return 0;
        var position = targetLocomotion.Position;
        var nearest = position.Distance2D(pathPoints[startPoint]);
        var moved = 0;
        for (var offset = -SearchedPoints; offset <= SearchedPoints; offset++)
        {
            var index = startPoint + offset;
            // Skips the start of the path, indices outside the path, and points that are not nearer.
            if (index <= 0 || index >= pathPoints.Count || position.Distance2D(pathPoints[index]) >= nearest)
                continue;
            nearest = position.Distance2D(pathPoints[index]);
            moved = offset;
        }
        if (nearest <= recalcualteDist)
        {
            startPoint += moved;
            return moved;
        }
        var hasNewPath = CreatePathPoint();
        if (!hasNewPath)
            HidePath();
        return 0;
    }

    /// <summary>Shows <see cref="nDrawPoint"/> markers from the given point on, removes all others, and updates <see cref="frontPos"/>.</summary>
    public void ReCalculatePoint(int currentStartIndex)
    {
        if (pathPoints.Count == 0)
            return;
        var frontIndex = currentStartIndex + (int)(nFrontDist / stepDist);
        frontPos = OnGround(pathPoints[Math.Min(frontIndex, pathPoints.Count - 1)]);
        for (var i = 0; i < pathPoints.Count; i++)
        {
            var isDrawn = i >= currentStartIndex && i < currentStartIndex + nDrawPoint;
            if (!isDrawn)
                RemovePoint(i);
        }
        // AddPoint ignores an index beyond the last point.
        for (var i = 0; i < nDrawPoint; i++)
            AddPoint(currentStartIndex + i);
    }

    public void AddPoint(int index)
    {
        if (index < 0 || index >= pathPoints.Count)
            return;
        if (index == pathPoints.Count - 1)
            SetLastPosition(pathPoints[index], Vector3.UnitZ, enable: true);
        else if (drawPoint[index] == null)
            drawPoint[index] = PopObject(pathPoints[index], Vector3.UnitZ);
    }

    public void RemovePoint(int index)
    {
        if (index < 0 || index >= drawPoint.Count)
            return;
        if (index == drawPoint.Count - 1)
            HideEndMarker();
        else if (drawPoint[index] is { } marker)
            PushObject(marker);
        // Clears the entry but does not remove it, because drawPoint has an entry for each point.
        drawPoint[index] = null;
    }

    [PublicAPI]
    public void RemoveallEffect()
    {
        for (var i = 0; i < drawPoint.Count; i++)
            RemovePoint(i);
    }

    public void ClearAllEffects()
    {
        foreach (var marker in drawPoint)
        {
            if (marker != null)
                PushObject(marker);
        }
        drawPoint.Clear();
        HideEndMarker();
    }

    /// <summary>Places a marker from the pool, or a new one, on the ground.</summary>
    public SceneObject? PopObject(Vector3 pos, Vector3 forward)
    {
        if (!objectPool.TryPop(out var marker))
            marker = CreateMarker(StepMarker);
        if (marker != null)
            Put(marker, pos, forward);
        return marker;
    }

    public void PushObject(SceneObject marker)
    {
        marker.SetActive(false);
        objectPool.Push(marker);
    }

    /// <summary>Shows or hides the destination's marker.</summary>
    public void SetLastPosition(Vector3 pos, Vector3 forward, bool enable)
    {
        if (lastPositionEffect == null && enable)
            lastPositionEffect = CreateMarker(EndMarker);
        if (lastPositionEffect == null)
            return;
        if (enable)
            Put(lastPositionEffect, pos, forward);
        else
            lastPositionEffect.SetActive(false);
    }

    void HideEndMarker() => SetLastPosition(pos: default, forward: default, enable: false);

    SceneObject? CreateMarker(string path)
    {
        var template = ResourceManager.GetAsset<Template>(path);
        return template != null ? template.Instantiate(Object) : null;
    }

    static void Put(SceneObject marker, Vector3 pos, Vector3 forward)
    {
        marker.SetActive(true);
        marker.Transform.Position = OnGround(pos);
        marker.Transform.Forward = forward;
    }

    static Vector3 OnGround(Vector3 point)
    {
        ZoneManager.Instance.CalcNavHeight(ref point);
        return point;
    }
}
