using System.Numerics;

namespace Builder.Zones;

/// <summary>
/// The shadows that all scenery throws on the ground, for as far as one sees: the game itself draws those around the camera alone.
/// </summary>
sealed class BakedShadows
{
    /// <summary>Cells for each metre.</summary>
    const int Fine = 2;

    /// <summary>So much of a thing may stick in the ground without darkening it.</summary>
    const float Sunk = 0.15f;

    /// <summary>A clear day's, as in <see cref="Engine.Atmosphere"/>.</summary>
    static readonly Vector3 Usual = new(0.45f, -0.75f, 0.6f);

    readonly int columns, rows;

    /// <summary>How far light moves east and north on its way down by a metre.</summary>
    readonly Vector2 drift;

    /// <summary>For each cell of the ground at height 0 the highest thing between it and the sun.</summary>
    readonly float[] tops;

    readonly Terrain terrain;

    public BakedShadows(Zone zone, WalkObstacles models)
    {
        terrain = zone.Terrain;
        columns = terrain.Width * Fine + 1;
        rows = terrain.Depth * Fine + 1;
        var sun = Usual;
        if (zone.Air is { } air && air.Has("SunDirection"))
        {
            var way = air.Numbers(air.Text("SunDirection"), "SunDirection", 3);
            sun = way[1] < 0 ? new Vector3(way[0], way[1], way[2]) : throw air.Mistake("SunDirection leads down");
        }
        drift = new Vector2(sun.X, sun.Z) / -sun.Y;
        tops = new float[columns * rows];
        Array.Fill(tops, float.MinValue);
        foreach (var placement in zone.Scenery)
            Add(placement, models);
    }

    /// <summary>How much of the sun reaches a corner of the ground, 0 to 1. On a wall corners lie too far apart to tell.</summary>
    public float At(int x, int z)
    {
        var height = terrain.Height(x, z);
        var (column, row) = CellOf(new Vector3(x, height, z));
        var lit = 0;
        for (var i = 0; i < 9; i++)
        {
            int u = (int)MathF.Round(column) + i % 3 - 1, v = (int)MathF.Round(row) + i / 3 - 1;
            if (u < 0 || v < 0 || u >= columns || v >= rows || tops[v * columns + u] < height + Sunk)
                lit++;
        }
        return float.Lerp(lit / 9f, 1, Lines.Smooth(0.6f, 1, terrain.Slope(x, z)));
    }

    /// <summary>Where the shadow of a point falls.</summary>
    (float Column, float Row) CellOf(Vector3 point) => ((point.X + drift.X * point.Y) * Fine, (point.Z + drift.Y * point.Y) * Fine);

    void Add(Placement placement, WalkObstacles models)
    {
        var mesh = models.Load(placement.Model);
        var points = Array.ConvertAll(mesh.Vertices, vertex =>
        {
            var point = Vector3.Transform(vertex, placement.Matrix);
            var (column, row) = CellOf(point);
            return new Vector3(column, point.Y, row);
        });
        foreach (var corners in mesh.Submeshes)
        {
            for (var i = 0; i + 2 < corners.Length; i += 3)
                Cover(points[corners[i]], points[corners[i + 1]], points[corners[i + 2]]);
        }
    }

    void Cover(Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 low = Vector3.Min(a, Vector3.Min(b, c)), high = Vector3.Max(a, Vector3.Max(b, c));
        for (var column = Math.Max(0, (int)MathF.Ceiling(low.X)); column <= Math.Min(columns - 1, high.X); column++)
        {
            for (var row = Math.Max(0, (int)MathF.Ceiling(low.Z)); row <= Math.Min(rows - 1, high.Z); row++)
            {
                var at = new Vector3(column, 0, row);
                float u = Side(b - at, c - at), v = Side(c - at, a - at), w = Side(a - at, b - at), area = u + v + w;
                if (area == 0 || u > 0 != v > 0 || v > 0 != w > 0)
                    continue;
                ref var top = ref tops[row * columns + column];
                top = MathF.Max(top, (u * a.Y + v * b.Y + w * c.Y) / area);
            }
        }

        static float Side(Vector3 from, Vector3 to) => from.X * to.Z - from.Z * to.X;
    }
}
