using System.Numerics;
using Engine;
using VYRDataLib;

namespace VYRClient;

/// <summary>The marker of a path, with a child object for each point.</summary>
public class ZoneAreaPath : ZoneArea
{
    /// <summary>The index that stands for all points of the path.</summary>
    const int EveryPoint = -1;

    public SyncPath path;

    readonly List<ZoneAreaPathPoint> pathPointList = [];

    List<Vector3> Points => path.points ??= [];

    /// <summary>Sets the path. Call <see cref="UpdatePathPoint"/> with index -1 afterwards, to remove the objects of a previous path.</summary>
    public override void UpdateArea(object value)
    {
        path = (SyncPath)value;
        Transform.Position = path.center;
        for (var i = 0; i < Points.Count; i++)
            CreatePathPoint(i);
    }

    /// <param name="index">index of the point to set to <paramref name="pos"/>, or -1 to move the objects of all points into place</param>
    /// <param name="pos">the new position; ignored if <paramref name="index"/> is -1</param>
    [PublicAPI]
    public void UpdatePathPoint(int index, Vector3 pos = default)
    {
        if (index != EveryPoint)
            Points[index] = pos;
        for (var i = 0; i < Points.Count; i++)
        {
            if (i >= pathPointList.Count)
                CreatePathPoint(i);
            else if (index == EveryPoint)
                pathPointList[i].SetPoint(i, Points[i]);
        }
        while (pathPointList.Count > Points.Count)
        {
            DestroyNow(pathPointList[^1].Object);
            pathPointList.RemoveAt(pathPointList.Count - 1);
        }
    }

    /// <summary>Adds a point after the given one.</summary>
    /// <returns>the index of the new point</returns>
    [PublicAPI]
    public int AddPoint(int index)
    {
        var points = Points;
        // Inserts the point after the given index, or at the end if the path has fewer than two points.
        var at = points.Count < 2 ? points.Count : Math.Min(index + 1, points.Count);
        points.Insert(at, NewPoint(points, at));
        UpdatePathPoint(index: EveryPoint);
        return at;
    }

    /// <summary>Returns a position between the new point's neighbours, or beyond the path's end.</summary>
    /// <param name="at">index of the new point: 1 or more, unless the path is empty</param>
    Vector3 NewPoint(List<Vector3> points, int at)
    {
        if (points.Count == 0)
            return path.center + Vector3.UnitX;
        if (points.Count == 1)
            return points[0] + Vector3.UnitX;
        var isBetweenPoints = at < points.Count || path.loop;
        if (isBetweenPoints)
            return (points[at - 1] + points[at % points.Count]) / 2;
        return 2 * points[^1] - points[^2];
    }

    /// <returns>the index of a neighbouring point; -1 if the path is now empty, 0 if nothing was removed</returns>
    [PublicAPI]
    public int RemovePoint(int index)
    {
        if (index >= Points.Count)
            return 0;
        Points.RemoveAt(index);
        UpdatePathPoint(index: EveryPoint);
        return Math.Min(index, Points.Count - 1);
    }

    void CreatePathPoint(int index)
    {
        var point = new SceneObject("", Object).AddComponent<ZoneAreaPathPoint>();
        point.root = this;
        point.SetPoint(index, Points[index]);
        point.Transform.Rotation = Quaternion.Identity;
        pathPointList.Add(point);
    }
}
