using System.Numerics;

namespace Builder.Zones;

/// <summary>Draws a zone's chart for the map window. The chart's row in MapData must have the same centre.</summary>
sealed class ZoneChart(ZoneElement element, Terrain terrain)
{
    public const int Size = 1024;

    /// <summary>Side length in pixels before the chart is scaled down for smooth edges.</summary>
    const int DrawnSize = 2 * Size;

    /// <summary>Height in metres between contour lines.</summary>
    const float ContourMetres = 4;

    /// <summary>Maximum length in metres of a shadow along each axis.</summary>
    const float LongestShadow = 5;

    static readonly Vector3 Paper = new(0.62f, 0.5f, 0.3f), Ink = new(0.03f, 0.022f, 0.015f), Sun = Vector3.Normalize(new Vector3(-1, 1.6f, 1));
    static readonly Vector3 Shallows = new(0.16f, 0.38f, 0.42f), Deep = new(0.04f, 0.15f, 0.27f), Foam = new(0.7f, 0.78f, 0.72f), Crust = new(0.36f, 0.07f, 0.02f);

    readonly Vector2 middle = element.Has("at") ? element.Place("at") : new Vector2(terrain.Width, terrain.Depth) / 2;

    /// <summary>Side length in metres. In MapData, <c>mapScale</c> must be <see cref="Size"/> / breadth.</summary>
    readonly float breadth = element.Number("breadth", terrain.Width);

    /// <summary>Suffix of the file's name, after the zone's name.</summary>
    public string Ending { get; } = EndingOf(element);

    public static string EndingOf(ZoneElement chart) => chart.Has("part") ? "_" + chart.Text("part") : "";

    /// <summary>Metres per pixel of the chart before it is scaled down.</summary>
    float Step => breadth / DrawnSize;

    /// <summary>Draws the chart at double size, scales it down, and returns its pixels with four bytes each.</summary>
    public byte[] Pixels(IEnumerable<Placement> placements, WalkObstacles models)
    {
        var colours = new Vector3[DrawnSize * DrawnSize];
        var ground = new float[DrawnSize * DrawnSize];
        Parallel.For(0, DrawnSize * DrawnSize, i =>
        {
            var offset = new Vector2(i % DrawnSize - DrawnSize / 2 + 0.5f, DrawnSize / 2 - i / DrawnSize - 0.5f);
            var (colour, height) = Ground(middle + offset * Step);
            colours[i] = colour;
            ground[i] = height;
        });
        // Height of the highest object or the ground at each pixel.
        var tops = (float[])ground.Clone();
        foreach (var placement in placements)
            Draw(placement, models.Load(placement.Model), colours, tops);
        var pixels = new byte[Size * Size * 4];
        Array.Fill(pixels, byte.MaxValue);
        Parallel.For(0, Size * Size, i =>
        {
            var x = i % Size * 2;
            var y = i / Size * 2;
            var colour = (Inked(x, y) + Inked(x + 1, y) + Inked(x, y + 1) + Inked(x + 1, y + 1)) / 4;
            // Mixes in the colour of paper, darker on dark ground.
            SoilMaps.OnScreen(Vector3.Lerp(colour, Paper * colour.Length(), 0.3f)).CopyTo(pixels, i * 4);
        });
        return pixels;

        // Returns a pixel's colour, after adding the outlines of objects and their short shadows.
        Vector3 Inked(int x, int y)
        {
            var own = tops[y * DrawnSize + x];
            var shade = IsInShadow(x, y, own) ? 0.6f : 1;
            var isRim = Rises(x - 1, y, own + 0.8f) || Rises(x + 1, y, own + 0.8f) || Rises(x, y - 1, own + 0.8f) || Rises(x, y + 1, own + 0.8f);
            return Vector3.Lerp(colours[y * DrawnSize + x] * shade, Ink, isRim ? 0.7f : 0);
        }

        bool IsInShadow(int x, int y, float own)
        {
            for (var metres = 0.4f; metres < LongestShadow; metres += 0.4f)
            {
                var distance = (int)(metres / Step);
                // The ray rises more steeply than the vector Sun, so that shadows are short.
                if (Rises(x - distance, y - distance, own + metres * 2.4f))
                    return true;
            }
            return false;
        }

        // Whether an object, not the ground, is higher than the given height.
        bool Rises(int x, int y, float height) =>
            x is >= 0 and < DrawnSize && y is >= 0 and < DrawnSize && tops[y * DrawnSize + x] > MathF.Max(height, ground[y * DrawnSize + x]);
    }

    (Vector3 Colour, float Height) Ground(Vector2 place)
    {
        var height = Between(place, (x, z) => new Vector3(terrain.Height(x, z))).X;
        if (height < 0)
            return (Water(height), 0);
        // Fractions of earth, paving and wheat on the ground, 0 to 1.
        var laid = Between(place, (x, z) => new Vector3(terrain.SurfaceAt(x, z).Earth, terrain.SurfaceAt(x, z).Paved, terrain.SurfaceAt(x, z).Wheat));
        var colour = Between(place, terrain.BareColour) * (1 - 0.18f * laid.Z * Lines.Smooth(-0.3f, 0.3f, MathF.Sin(place.Y * 3)));
        // Paths are light with a dark edge.
        colour = Vector3.Lerp(colour, terrain.Soil.Earth * 0.5f, Lines.Smooth(0.22f, 0.32f, laid.X));
        colour = Vector3.Lerp(colour, terrain.Soil.Earth * 1.25f, Lines.Smooth(0.38f, 0.5f, laid.X));
        colour = Vector3.Lerp(colour, terrain.Soil.Paving, Lines.Smooth(0.4f, 0.55f, laid.Y));
        var normal = Vector3.Normalize(Between(place, terrain.Normal));
        // Rise of the ground per pixel, so that contour lines are equally wide.
        var rise = MathF.Sqrt(1 - MathF.Min(1, normal.Y * normal.Y)) / normal.Y * Step;
        var contour = Lines.Smooth(1.5f * rise + 0.001f, 0, MathF.Abs(height - MathF.Round(height / ContourMetres) * ContourMetres));
        return (colour * Lit(normal) * (1 - 0.3f * contour * (1 - laid.X)), height);
    }

    /// <summary>Returns the colour of water or molten rock.</summary>
    /// <param name="height">height of the ground relative to the water's surface, in metres; always negative</param>
    Vector3 Water(float height)
    {
        // Molten rock is brightest in the middle, so its colours are swapped.
        var isMolten = terrain.Soil.Glow > 0;
        var shallow = isMolten ? terrain.Soil.Deep : Shallows;
        var deep = isMolten ? terrain.Soil.Shallow : Deep;
        var colour = Vector3.Lerp(shallow, deep, Lines.Smooth(0, -2.5f, height));
        return Vector3.Lerp(colour, isMolten ? Crust : Foam, Lines.Smooth(-0.22f, -0.1f, height) * 0.7f);
    }

    static float Lit(Vector3 normal) => 0.25f + 0.95f * MathF.Max(0, Vector3.Dot(normal, Sun));

    /// <summary>Interpolates between the four vertices around a place.</summary>
    static Vector3 Between(Vector2 place, Func<int, int, Vector3> at)
    {
        var x = (int)MathF.Floor(place.X);
        var z = (int)MathF.Floor(place.Y);
        return Vector3.Lerp(Vector3.Lerp(at(x, z), at(x + 1, z), place.X - x), Vector3.Lerp(at(x, z + 1), at(x + 1, z + 1), place.X - x), place.Y - z);
    }

    /// <summary>Draws a model where it is higher than the ground and the models drawn so far.</summary>
    void Draw(Placement placement, Engine.Mesh mesh, Vector3[] colours, float[] tops)
    {
        var matrix = placement.Matrix;
        // Positions in pixels, with the height in metres as z.
        var points = Array.ConvertAll(mesh.Vertices, vertex =>
        {
            var world = Vector3.Transform(vertex, matrix);
            return new Vector3((world.X - middle.X) / Step + DrawnSize / 2, (middle.Y - world.Z) / Step + DrawnSize / 2, world.Y);
        });
        foreach (var corners in mesh.Submeshes)
        {
            for (var i = 0; i + 2 < corners.Length; i += 3)
            {
                var a = points[corners[i]];
                var b = points[corners[i + 1]];
                var c = points[corners[i + 2]];
                var low = Vector3.Min(a, Vector3.Min(b, c));
                var high = Vector3.Max(a, Vector3.Max(b, c));
                for (var y = Math.Max(0, (int)MathF.Ceiling(low.Y)); y <= MathF.Min(DrawnSize - 1, high.Y); y++)
                {
                    for (var x = Math.Max(0, (int)MathF.Ceiling(low.X)); x <= MathF.Min(DrawnSize - 1, high.X); x++)
                    {
                        var at = new Vector3(x, y, 0);
                        // Barycentric weights of the corners, none of which is negative within the triangle.
                        var weights = new Vector3(Vector3.Cross(b - at, c - at).Z, Vector3.Cross(c - at, a - at).Z, Vector3.Cross(a - at, b - at).Z);
                        weights /= weights.X + weights.Y + weights.Z;
                        var height = Vector3.Dot(weights, new Vector3(a.Z, b.Z, c.Z));
                        var isInside = weights is { X: >= 0, Y: >= 0, Z: >= 0 };
                        if (!isInside || height <= tops[y * DrawnSize + x])
                            continue;
                        colours[y * DrawnSize + x] = ColourOf(corners[i]);
                        tops[y * DrawnSize + x] = height;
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
