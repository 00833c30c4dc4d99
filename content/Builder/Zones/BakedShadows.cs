using System.Numerics;

namespace Builder.Zones;

/// <summary>Computes the scenery's shadows on the ground, for distances beyond the shadow map.</summary>
sealed class BakedShadows
{
    const int CellsPerMetre = 2;

    /// <summary>Metres by which an object may stick out of the ground without shading it.</summary>
    const float Sunk = 0.15f;

    /// <summary>The default sun direction of <see cref="Engine.Atmosphere"/>, for zones that set none.</summary>
    static readonly Vector3 DefaultSun = new(0.45f, -0.75f, 0.6f);

    readonly int columns, rows;

    /// <summary>Metres by which sunlight moves along x and z for each metre that it falls.</summary>
    readonly Vector2 drift;

    /// <summary>Height in metres of the highest point that shades each cell.</summary>
    readonly float[] tops;

    readonly Terrain terrain;

    public BakedShadows(Zone zone, WalkObstacles models)
    {
        terrain = zone.Terrain;
        columns = terrain.Width * CellsPerMetre + 1;
        rows = terrain.Depth * CellsPerMetre + 1;
        var sun = SunOf(zone);
        drift = new Vector2(sun.X, sun.Z) / -sun.Y;
        tops = new float[columns * rows];
        Array.Fill(tops, float.MinValue);
        foreach (var placement in zone.Scenery)
            Add(placement, models);
    }

    static Vector3 SunOf(Zone zone)
    {
        if (zone.Air is not { } air || !air.Has("SunDirection"))
            return DefaultSun;
        var direction = air.Numbers(air.Text("SunDirection"), "SunDirection", 3);
        if (direction[1] >= 0)
            throw air.Mistake("SunDirection must lead down");
        return new Vector3(direction[0], direction[1], direction[2]);
    }

    /// <summary>Returns the sunlight at a vertex of the ground, 0 to 1.</summary>
    public float At(int x, int z)
    {
        var height = terrain.Height(x, z);
        var (column, row) = CellOf(new Vector3(x, height, z));
        var lit = 0;
        // The average of nine cells softens the shadow's edge.
        for (var right = -1; right <= 1; right++)
        {
            for (var up = -1; up <= 1; up++)
            {
                if (IsLit((int)MathF.Round(column) + right, (int)MathF.Round(row) + up, height))
                    lit++;
            }
        }
        // Steep ground stays lit: its vertices are too far apart for shadows.
        return float.Lerp(lit / 9f, 1, Lines.Smooth(0.6f, 1, terrain.Slope(x, z)));
    }

    bool IsLit(int column, int row, float height)
    {
        var isOutside = column < 0 || row < 0 || column >= columns || row >= rows;
        return isOutside || tops[row * columns + column] < height + Sunk;
    }

    /// <summary>Returns the cell at height 0 on which the shadow of a point falls.</summary>
    (float Column, float Row) CellOf(Vector3 point) => ((point.X + drift.X * point.Y) * CellsPerMetre, (point.Z + drift.Y * point.Y) * CellsPerMetre);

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
                AddTriangle(points[corners[i]], points[corners[i + 1]], points[corners[i + 2]]);
        }
    }

    /// <summary>Adds a triangle's shadow to <see cref="tops"/>. X and Z of its corners are in cells.</summary>
    void AddTriangle(Vector3 a, Vector3 b, Vector3 c)
    {
        var low = Vector3.Min(a, Vector3.Min(b, c));
        var high = Vector3.Max(a, Vector3.Max(b, c));
        for (var column = Math.Max(0, (int)MathF.Ceiling(low.X)); column <= Math.Min(columns - 1, high.X); column++)
        {
            for (var row = Math.Max(0, (int)MathF.Ceiling(low.Z)); row <= Math.Min(rows - 1, high.Z); row++)
            {
                // Within the triangle, the three barycentric weights have the same sign.
                var at = new Vector3(column, 0, row);
                var u = Cross(b - at, c - at);
                var v = Cross(c - at, a - at);
                var w = Cross(a - at, b - at);
                var area = u + v + w;
                var isInside = (u > 0) == (v > 0) && (v > 0) == (w > 0);
                if (area == 0 || !isInside)
                    continue;
                ref var top = ref tops[row * columns + column];
                top = MathF.Max(top, (u * a.Y + v * b.Y + w * c.Y) / area);
            }
        }

        static float Cross(Vector3 from, Vector3 to) => from.X * to.Z - from.Z * to.X;
    }
}
