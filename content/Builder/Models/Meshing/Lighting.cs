using System.Numerics;

namespace Builder.Models;

/// <summary>Calculates the ambient occlusion of an SDF model, and the reflections on its metal parts.</summary>
public static class Lighting
{
    static readonly Vector3[] Sky = SkyDirections();

    /// <summary>Returns the ambient light of each point, 0 to 1.</summary>
    /// <param name="grain">Points in the same cube of this width in metres share one value; 0 measures every point.</param>
    public static float[] Measure(SdfModel sdfModel, Vector3[] points, float step, float grain = 0)
    {
        var light = new float[points.Length];
        if (grain <= 0)
        {
            Parallel.For(0, points.Length, i => light[i] = Measure(sdfModel, points[i], step));
            return light;
        }
        var groups = Enumerable.Range(0, points.Length).GroupBy(i => CellOf(points[i])).ToArray();
        Parallel.ForEach(groups, group =>
        {
            var shared = Measure(sdfModel, points[group.First()], step);
            foreach (var i in group)
            {
                light[i] = shared;
            }
        });
        return light;

        (int, int, int) CellOf(Vector3 point) => ((int)MathF.Floor(point.X / grain), (int)MathF.Floor(point.Y / grain), (int)MathF.Floor(point.Z / grain));
    }

    /// <summary>Returns the colour of a material in ambient light. Shadows are warm, because grey hollows look dirty.</summary>
    public static Vector3 Shade(PartMaterial material, float open)
    {
        if (material.Glows)
            return material.Linear;
        return material.Linear * Vector3.Lerp(new(0.30f, 0.22f, 0.24f), Vector3.One, open);
    }

    /// <summary>Returns the brightness of polished metal, which reflects sky, horizon or ground.</summary>
    public static float Mirrored(Vector3 normal)
    {
        ReadOnlySpan<(float Up, float Light)> surroundings = [(-1, 0.62f), (-0.35f, 0.92f), (0.05f, 0.72f), (0.30f, 0.90f), (0.62f, 1.45f), (1, 1.12f)];
        var i = 1;
        while (i < surroundings.Length - 1 && normal.Y > surroundings[i].Up)
        {
            i++;
        }
        var low = surroundings[i - 1];
        var high = surroundings[i];
        // Upright plates reflect their surroundings as a few bright and dark strips.
        var strip = 0.38f * (1 - normal.Y * normal.Y) * MathF.Cos(MathF.Atan2(normal.X, normal.Z) * 4 + 0.8f);
        var part = Math.Clamp((normal.Y - low.Up) / (high.Up - low.Up), 0, 1);
        return float.Lerp(low.Light, high.Light, part) + strip;
    }

    /// <summary>Returns the ambient light of a point, 0 to 1.</summary>
    public static float Measure(SdfModel sdfModel, Vector3 point, float step, Vector3? knownNormal = null)
    {
        var reach = step * 14;
        Span<int> buffer = stackalloc int[sdfModel.Parts.Count];
        var parts = sdfModel.PartsNear(Bounds.Around(point, new(reach)), buffer);
        var normal = knownNormal ?? SurfaceMesher.Slope(sdfModel, point, step * 0.5f, parts);
        var start = point + normal * step * 0.8f;
        var open = 0f;
        var all = 0f;
        foreach (var direction in Sky)
        {
            var facing = Vector3.Dot(direction, normal);
            if (facing < 0.15f)
                continue;
            // Surfaces block more light the closer they are to a sample point.
            var free = 1f;
            for (var far = reach * 0.12f; far < reach; far *= 1.9f)
            {
                free = MathF.Min(free, 0.15f + sdfModel.Distance(start + direction * far, parts) / far * 1.6f);
            }
            open += facing * Math.Clamp(free, 0, 1);
            all += facing;
        }
        return all > 0 ? open / all : 1;
    }

    static Vector3[] SkyDirections()
    {
        // Spreads the directions evenly over a sphere.
        const float GoldenAngle = 2.399963f;
        var directions = new Vector3[28];
        for (var i = 0; i < directions.Length; i++)
        {
            var y = 1 - (i + 0.5f) * 2 / directions.Length;
            var angle = i * GoldenAngle;
            var radius = MathF.Sqrt(1 - y * y);
            directions[i] = new(radius * MathF.Cos(angle), y, radius * MathF.Sin(angle));
        }
        return directions;
    }
}
