using System.Numerics;

namespace VYRShareLib;

/// <summary>A patrol path through a zone.</summary>
[CsvRecord]
public class WaypointData
{
    public int id;
    public string? name;
    public Vector3 center;
    public eWaypointType type;
    public Vector3[]? points;
    public float radius;

    int Count => points?.Length ?? 0;

    public bool IsValidWaypointIdx(short index) => index >= 0 && index < Count;

    /// <summary>Finds the index of the next point. False at the end of a path that does not loop: <paramref name="next"/> is then the number of points.</summary>
    /// <param name="previous">Index of the point before the current one; -1 at the start. Never the current one, or a shuttle would stand still.</param>
    public bool CalcNextWayPoint(out short next, short current, short previous)
    {
        var count = Count;
        switch (type)
        {
            case eWaypointType.oneWay:
                next = (short)Math.Min(current + 1, count);
                return next < count;
            case eWaypointType.shuttleLoop:
                next = (short)(current + (current - previous));
                if (next < 0)
                    next = 1;
                else if (next >= count)
                    // LoaderWayPoint.Check reports shuttle paths with fewer than two points.
                    next = (short)(count - 2);
                return true;
            case eWaypointType.loop:
                next = (short)(current + 1 < count ? current + 1 : 0);
                return true;
            default:
                next = current;
                return false;
        }
    }
}
