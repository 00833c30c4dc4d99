using System.Numerics;

namespace Builder.Zones;

/// <summary>Geometry on the ground, where a <see cref="Vector2"/> is (x, z).</summary>
static class Lines
{
    /// <summary>Returns the point of a polyline that is nearest to a place.</summary>
    public static Vector2 Nearest(Vector2[] line, Vector2 place)
    {
        var best = line[0];
        for (var i = 1; i < line.Length; i++)
        {
            var found = Nearest(line[i - 1], line[i], place);
            if (Vector2.DistanceSquared(found, place) < Vector2.DistanceSquared(best, place))
                best = found;
        }
        return best;
    }

    /// <summary>Returns the point of a line segment that is nearest to a place.</summary>
    public static Vector2 Nearest(Vector2 a, Vector2 b, Vector2 place)
    {
        var way = b - a;
        var length = way.LengthSquared();
        return length == 0 ? a : a + way * Math.Clamp(Vector2.Dot(place - a, way) / length, 0, 1);
    }

    /// <summary>Returns a Catmull-Rom spline with a point about every metre. Fewer than three places stay as they are.</summary>
    public static Vector2[] Soften(Vector2[] places)
    {
        if (places.Length < 3)
            return places;
        var points = new List<Vector2>();
        for (var i = 0; i + 1 < places.Length; i++)
        {
            var a = places[Math.Max(i - 1, 0)];
            var b = places[i];
            var c = places[i + 1];
            var d = places[Math.Min(i + 2, places.Length - 1)];
            var steps = Math.Max(1, (int)Vector2.Distance(b, c));
            for (var step = 0; step < steps; step++)
            {
                var t = (float)step / steps;
                points.Add(0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t));
            }
        }
        points.Add(places[^1]);
        return [.. points];
    }

    /// <summary>Smoothstep: rises softly from 0 at <paramref name="low"/> to 1 at <paramref name="high"/>. Falls if high is below low.</summary>
    public static float Smooth(float low, float high, float value)
    {
        var part = Math.Clamp((value - low) / (high - low), 0, 1);
        return part * part * (3 - 2 * part);
    }
}
