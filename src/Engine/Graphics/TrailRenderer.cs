/*
 * Records where the object has been as a list of timed points, which LateFrame trims at the old
 * end and extends at the new one. Bounds encloses these points and the object itself.
 */
using System.Numerics;

namespace Engine;

/// <summary>The ribbon that a moving object leaves behind.</summary>
public sealed class TrailRenderer : Renderer, ILateFrame
{
    public readonly record struct Point(Vector3 Position, float Time);

    readonly List<Point> _points = [];

    /// <summary>Runs after everything has moved.</summary>
    public int LateOrder => 300;

    /// <summary>Seconds that a piece of the ribbon stays.</summary>
    public float Time { get; set; } = 0.5f;
    public float StartWidth { get; set; } = 0.2f;
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = new(1, 1, 1, 0);
    public float MinDistance { get; set; } = 0.05f;

    /// <summary>From the oldest to the newest.</summary>
    public IReadOnlyList<Point> Points => _points;

    public void Clear() => _points.Clear();

    public override Bounds Bounds
    {
        get
        {
            // Starting from the object covers an empty list and the gap between the newest point
            // and the object.
            var min = Transform.Position;
            var max = Transform.Position;
            for (var i = 0; i < _points.Count; i++)
            {
                min = Vector3.Min(min, _points[i].Position);
                max = Vector3.Max(max, _points[i].Position);
            }
            var half = new Vector3(StartWidth / 2);
            return Bounds.FromMinMax(min - half, max + half);
        }
    }

    public void LateFrame()
    {
        var oldestTime = Clock.Time - Time;
        var expired = 0;
        // Points are added in time order, so the search stops at the first one young enough. At
        // time 10 with a Time of 0.5, points before 9.5 go.
        while (expired < _points.Count && _points[expired].Time < oldestTime)
            expired++;
        if (expired > 0)
            _points.RemoveRange(0, expired);
        var position = Transform.Position;
        // An object at rest adds nothing until its last point expires; the empty list then takes a
        // new one.
        if (_points.Count == 0 || Vector3.Distance(_points[^1].Position, position) >= MinDistance)
            _points.Add(new Point(position, Clock.Time));
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // Without this, a trail enabled again elsewhere could still hold points from its old
        // place.
        Clear();
    }
}
