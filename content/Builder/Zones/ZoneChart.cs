using System.Numerics;

namespace Builder.Zones;

/// <summary>
/// A square of a zone for the map window: its ground and all that stands on it from above, north up, lit from the north-west.
/// The row of MapData with its name says the same middle and breadth.
/// </summary>
sealed class ZoneChart(ZoneElement element, Terrain terrain)
{
    public const int Size = 1024;

    /// <summary>It is drawn twice as fine as it is kept, for smooth edges.</summary>
    const int Fine = 2 * Size;
    const float ContourMetres = 4, LongestShadow = 5;

    static readonly Vector3 Paper = new(0.62f, 0.5f, 0.3f), Ink = new(0.03f, 0.022f, 0.015f), Sun = Vector3.Normalize(new Vector3(-1, 1.6f, 1));
    static readonly Vector3 Shallows = new(0.16f, 0.38f, 0.42f), Deep = new(0.04f, 0.15f, 0.27f), Foam = new(0.7f, 0.78f, 0.72f), Crust = new(0.36f, 0.07f, 0.02f);

    readonly Vector2 middle = element.Has("at") ? element.Place("at") : new Vector2(terrain.Width, terrain.Depth) / 2;
    readonly float breadth = element.Number("breadth", terrain.Width);

    /// <summary>Follows the zone's name in that of the picture.</summary>
    public string Ending { get; } = EndingOf(element);

    public static string EndingOf(ZoneElement chart) => chart.Has("part") ? "_" + chart.Text("part") : "";

    float Step => breadth / Fine;

    public byte[] Pixels(IEnumerable<Placement> placements, WalkObstacles models)
    {
        var colours = new Vector3[Fine * Fine];
        var ground = new float[Fine * Fine];
        Parallel.For(0, Fine * Fine, i => (colours[i], ground[i]) = Ground(middle + new Vector2(i % Fine - Fine / 2 + 0.5f, Fine / 2 - i / Fine - 0.5f) * Step));
        var tops = (float[])ground.Clone();
        foreach (var placement in placements)
            Draw(placement, models.Load(placement.Model), colours, tops);
        var pixels = new byte[Size * Size * 4];
        Array.Fill(pixels, byte.MaxValue);
        Parallel.For(0, Size * Size, i =>
        {
            int x = i % Size * 2, y = i / Size * 2;
            var colour = (Inked(x, y) + Inked(x + 1, y) + Inked(x, y + 1) + Inked(x + 1, y + 1)) / 4;
            SoilMaps.OnScreen(Vector3.Lerp(colour, Paper * colour.Length(), 0.3f)).CopyTo(pixels, i * 4);
        });
        return pixels;

        // What stands has a fine line round it, and a short shadow.
        Vector3 Inked(int x, int y)
        {
            float own = tops[y * Fine + x], shade = 1;
            for (var metres = 0.4f; metres < LongestShadow && shade == 1; metres += 0.4f)
                shade = Above(x - (int)(metres / Step), y - (int)(metres / Step), own + metres * 2.4f) ? 0.6f : 1;
            var isRim = Above(x - 1, y, own + 0.8f) || Above(x + 1, y, own + 0.8f) || Above(x, y - 1, own + 0.8f) || Above(x, y + 1, own + 0.8f);
            return Vector3.Lerp(colours[y * Fine + x] * shade, Ink, isRim ? 0.7f : 0);
        }

        bool Above(int x, int y, float height) => x is >= 0 and < Fine && y is >= 0 and < Fine && tops[y * Fine + x] > MathF.Max(height, ground[y * Fine + x]);
    }

    (Vector3 Colour, float Height) Ground(Vector2 place)
    {
        var height = Between(place, (x, z) => new Vector3(terrain.Height(x, z))).X;
        if (height < 0)
        {
            // Molten rock is hottest in the middle, and has no foam.
            var (edge, middle, rim) = terrain.Soil.Glow > 0 ? (terrain.Soil.Deep, terrain.Soil.Shallow, Crust) : (Shallows, Deep, Foam);
            return (Vector3.Lerp(Vector3.Lerp(edge, middle, Lines.Smooth(0, -2.5f, height)), rim, Lines.Smooth(-0.22f, -0.1f, height) * 0.7f), 0);
        }
        var laid = Between(place, (x, z) => new Vector3(terrain.SurfaceAt(x, z).Earth, terrain.SurfaceAt(x, z).Paved, terrain.SurfaceAt(x, z).Wheat));
        var colour = Between(place, terrain.BareColour) * (1 - 0.18f * laid.Z * Lines.Smooth(-0.3f, 0.3f, MathF.Sin(place.Y * 3)));
        colour = Vector3.Lerp(colour, terrain.Soil.Earth * 0.5f, Lines.Smooth(0.22f, 0.32f, laid.X));
        colour = Vector3.Lerp(colour, terrain.Soil.Earth * 1.25f, Lines.Smooth(0.38f, 0.5f, laid.X));
        colour = Vector3.Lerp(colour, terrain.Soil.Paving, Lines.Smooth(0.4f, 0.55f, laid.Y));
        var normal = Vector3.Normalize(Between(place, terrain.Normal));
        var rise = MathF.Sqrt(1 - MathF.Min(1, normal.Y * normal.Y)) / normal.Y * Step;
        var contour = Lines.Smooth(1.5f * rise + 0.001f, 0, MathF.Abs(height - MathF.Round(height / ContourMetres) * ContourMetres));
        return (colour * Lit(normal) * (1 - 0.3f * contour * (1 - laid.X)), height);
    }

    static float Lit(Vector3 normal) => 0.25f + 0.95f * MathF.Max(0, Vector3.Dot(normal, Sun));

    static Vector3 Between(Vector2 place, Func<int, int, Vector3> at)
    {
        int x = (int)MathF.Floor(place.X), z = (int)MathF.Floor(place.Y);
        return Vector3.Lerp(Vector3.Lerp(at(x, z), at(x + 1, z), place.X - x), Vector3.Lerp(at(x, z + 1), at(x + 1, z + 1), place.X - x), place.Y - z);
    }

    void Draw(Placement placement, Engine.Mesh mesh, Vector3[] colours, float[] tops)
    {
        var matrix = placement.Matrix;
        var points = Array.ConvertAll(mesh.Vertices, vertex => Vector3.Transform(vertex, matrix) is var world
            ? new Vector3((world.X - middle.X) / Step + Fine / 2, (middle.Y - world.Z) / Step + Fine / 2, world.Y) : default);
        foreach (var corners in mesh.Submeshes)
        {
            for (var i = 0; i + 2 < corners.Length; i += 3)
            {
                Vector3 a = points[corners[i]], b = points[corners[i + 1]], c = points[corners[i + 2]];
                Vector3 low = Vector3.Min(a, Vector3.Min(b, c)), high = Vector3.Max(a, Vector3.Max(b, c));
                for (var y = Math.Max(0, (int)MathF.Ceiling(low.Y)); y <= MathF.Min(Fine - 1, high.Y); y++)
                {
                    for (var x = Math.Max(0, (int)MathF.Ceiling(low.X)); x <= MathF.Min(Fine - 1, high.X); x++)
                    {
                        var at = new Vector3(x, y, 0);
                        var shares = new Vector3(Vector3.Cross(b - at, c - at).Z, Vector3.Cross(c - at, a - at).Z, Vector3.Cross(a - at, b - at).Z);
                        shares /= shares.X + shares.Y + shares.Z;
                        var height = Vector3.Dot(shares, new Vector3(a.Z, b.Z, c.Z));
                        if (shares is { X: >= 0, Y: >= 0, Z: >= 0 } && height > tops[y * Fine + x])
                            (colours[y * Fine + x], tops[y * Fine + x]) = (ColourOf(corners[i]), height);
                    }
                }
            }
        }

        Vector3 ColourOf(int corner)
        {
            var shown = mesh.Colors[corner];
            return new Vector3(shown.R * shown.R, shown.G * shown.G, shown.B * shown.B) * Lit(Vector3.Normalize(Vector3.TransformNormal(mesh.Normals[corner], matrix)));
        }
    }
}
