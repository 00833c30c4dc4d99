using System.Numerics;
using Builder.Art.Scenery;
using Builder.Models;

namespace Builder.Zones;

/// <summary>The shape and the colours of a zone's ground, a point for each square unit. Water stands at height 0.</summary>
sealed class Terrain
{
    /// <summary>A walker wades so deep.</summary>
    public const float Wading = 0.35f;

    static readonly Vector3 Wheat = Soil.Lit(0xDDBB5A), Furrow = Soil.Lit(0xB58F44);

    readonly float[,] heights;
    readonly Vector3[,] colours;

    /// <summary>Where nothing wild grows: how far the nearest road, square or field is.</summary>
    readonly float[,] wild;

    public Soil Soil { get; }
    public int Width { get; }
    public int Depth { get; }

    public Terrain(ZoneElement recipe)
    {
        Width = (int)recipe.Number("width");
        Depth = (int)recipe.Number("depth");
        if (Width is < 20 or > 2000 || Depth is < 20 or > 2000)
            throw recipe.Mistake("width and depth lie between 20 and 2000");
        Soil = new Soil(recipe.Children.FirstOrDefault(element => element.Kind == "soil"));
        heights = new float[Width + 1, Depth + 1];
        colours = new Vector3[Width + 1, Depth + 1];
        wild = new float[Width + 1, Depth + 1];
        float ground = recipe.Number("height", 2), rolling = recipe.Number("rolling", 0.5f);
        int seed = (int)recipe.Number("seed", 0);
        Change((place, _) => ground + Noise.Layers(place.X / 38, place.Y / 38, 3, seed) * rolling);
        Fill(wild, 99);
        foreach (var element in recipe.Children)
            Shape(element);
        Paint(seed);
        foreach (var element in recipe.Children)
            Paint(element);
    }

    public float Height(Vector2 place) => Between(place, (x, z) => heights[x, z]);

    /// <summary>Beyond the border the ground goes on as it is there.</summary>
    public float Height(int x, int z) => heights[Math.Clamp(x, 0, Width), Math.Clamp(z, 0, Depth)];

    public Vector3 Colour(int x, int z) => colours[Math.Clamp(x, 0, Width), Math.Clamp(z, 0, Depth)];

    public float Wild(Vector2 place) => Between(place, (x, z) => wild[x, z]);

    public Vector3 Normal(int x, int z) =>
        Vector3.Normalize(new Vector3(Height(x - 1, z) - Height(x + 1, z), 2, Height(x, z - 1) - Height(x, z + 1)));

    /// <summary>How steep the ground is: 1 rises as much as it goes on.</summary>
    public float Slope(int x, int z)
    {
        var normal = Normal(x, z);
        return MathF.Sqrt(1 - normal.Y * normal.Y) / normal.Y;
    }

    void Shape(ZoneElement element)
    {
        switch (element.Kind)
        {
            case "hill":
                var (top, radius, rise) = (element.Place("at"), element.Number("radius"), element.Number("height"));
                Change((place, height) => height + rise * Lines.Smooth(radius, 0, Vector2.Distance(place, top)));
                break;
            case "ridge":
                var (crest, half, high) = (Lines.Soften(element.Places("way")), element.Number("width") / 2, element.Number("height"));
                Change((place, height) => height + high * Lines.Smooth(half, 0, Vector2.Distance(place, Lines.Nearest(crest, place))) * (1 + 0.25f * Noise.At(place.X / 9, place.Y / 9)));
                break;
            case "plateau" or "square":
                var (middle, flat, edge, level) = (element.Place("at"), element.Number("radius"), element.Number("edge", 8), element.Number("height", Height(element.Place("at"))));
                Change((place, height) => float.Lerp(level, height, Lines.Smooth(flat, flat + edge, Vector2.Distance(place, middle))));
                if (element.Kind == "square" || element.Has("clear"))
                    KeepClear(place => Vector2.Distance(place, middle) - flat);
                break;
            case "hall":
                // A rectangle that is dug into rock.
                var (corner, far, wall, floor) = (element.Place("from"), element.Place("to"), element.Number("edge", 2.5f), element.Number("height", 2));
                Change((place, height) => float.Lerp(floor, height, Lines.Smooth(0, wall, Outside(corner, far, place))));
                if (element.Has("clear"))
                    KeepClear(place => Outside(corner, far, place));
                break;
            case "road":
                var (road, side) = (Lines.Soften(element.Places("way")), element.Number("width", 4) / 2);
                var before = (float[,])heights.Clone();
                Change((place, height) =>
                {
                    var nearest = Lines.Nearest(road, place);
                    float distance = Vector2.Distance(place, nearest);
                    return distance > side + 4 ? height : float.Lerp(Between(nearest, (x, z) => before[x, z]), height, Lines.Smooth(side, side + 4, distance));
                });
                KeepClear(place => Vector2.Distance(place, Lines.Nearest(road, place)) - side);
                break;
            case "river":
                var (bed, wide, deep) = (Lines.Soften(element.Places("way")), element.Number("width") / 2, element.Number("depth", 1));
                Change((place, height) => MathF.Min(height, float.Lerp(-deep, height, Lines.Smooth(wide * 0.5f, wide + 5f, Vector2.Distance(place, Lines.Nearest(bed, place))))));
                break;
            case "sea":
                // The coast is a line; the sea lies to its right.
                var (coast, beach, sea) = (Lines.Soften(element.Places("coast")), element.Number("beach", 14), element.Number("depth", 3));
                Change((place, height) =>
                {
                    float out1 = SideOf(coast, place) + Noise.Layers(place.X / 17, place.Y / 17, 2) * 3;
                    return float.Lerp(MathF.Min(height, -sea * Lines.Smooth(0, beach * 1.6f, out1)), height, Lines.Smooth(0, -beach, out1));
                });
                break;
            case "field":
                var (low, upper) = (element.Place("from"), element.Place("to"));
                KeepClear(place => Outside(low, upper, place));
                break;
        }
    }

    /// <summary>How far a place lies beyond the nearest side of a rectangle; negative inside.</summary>
    static float Outside(Vector2 low, Vector2 high, Vector2 place)
    {
        var apart = Vector2.Max(low - place, place - high);
        return MathF.Max(apart.X, apart.Y);
    }

    /// <summary>Positive to the right of the line, in units.</summary>
    static float SideOf(Vector2[] line, Vector2 place)
    {
        int at = 1;
        float best = float.MaxValue;
        for (int i = 1; i < line.Length; i++)
        {
            float distance = Vector2.Distance(Lines.Nearest(line[i - 1], line[i], place), place);
            if (distance < best)
                (best, at) = (distance, i);
        }
        Vector2 way = line[at] - line[at - 1], to = place - line[at - 1];
        return way.X * to.Y - way.Y * to.X < 0 ? best : -best;
    }

    void Paint(int seed)
    {
        for (int x = 0; x <= Width; x++)
        {
            for (int z = 0; z <= Depth; z++)
            {
                float patches = Noise.Layers(x / 23f, z / 23f, 3, seed + 9), height = heights[x, z];
                var colour = Vector3.Lerp(Vector3.Lerp(Soil.Grass, Soil.LightGrass, Lines.Smooth(0, 0.5f, patches)), Soil.Meadow, Lines.Smooth(0, 0.5f, -patches));
                colour = Vector3.Lerp(colour, Soil.Rock, Lines.Smooth(0.65f, 1.0f, Slope(x, z)));
                var shore = Vector3.Lerp(Soil.Sand, Soil.Earth, Lines.Smooth(0.15f, 0.3f, Slope(x, z)));
                colour = Vector3.Lerp(shore, colour, Lines.Smooth(0.5f, 1.3f, height + patches * 0.5f));
                colours[x, z] = Vector3.Lerp(Soil.Bed, colour, Lines.Smooth(-1.2f, 0.1f, height));
            }
        }
    }

    void Paint(ZoneElement element)
    {
        switch (element.Kind)
        {
            case "road":
                var (road, side) = (Lines.Soften(element.Places("way")), element.Number("width", 4) / 2);
                bool isPaved = element.Has("paved");
                // A carpet is a road in a colour of its own.
                var earth = element.Has("colour") ? Soil.Lit(element.Colour("colour", 0)) : Soil.Earth;
                Colour((place, colour) =>
                {
                    float distance = Vector2.Distance(place, Lines.Nearest(road, place)) + Noise.At(place.X / 3, place.Y / 3) * 0.5f;
                    var surface = isPaved ? Stones(place) : Vector3.Lerp(earth, earth * 0.86f, Lines.Smooth(0, 0.5f, Noise.At(place.X / 5, place.Y / 5, 4)));
                    return Vector3.Lerp(surface, colour, Lines.Smooth(side - 0.4f, side + 0.9f, distance));
                });
                break;
            case "square":
                var (middle, radius) = (element.Place("at"), element.Number("radius"));
                Colour((place, colour) => Vector3.Lerp(Stones(place), colour, Lines.Smooth(radius - 0.5f, radius + 0.7f, Vector2.Distance(place, middle))));
                break;
            case "field":
                var (low, high) = (element.Place("from"), element.Place("to"));
                Colour((place, colour) =>
                    Vector3.Lerp((int)place.X % 3 == 0 ? Furrow : Wheat, colour, Lines.Smooth(-0.5f, 0.5f, Outside(low, high, place))));
                break;
            case "hall" when element.Has("paved"):
                var (corner, far) = (element.Place("from"), element.Place("to"));
                Colour((place, colour) => Vector3.Lerp(Stones(place), colour, Lines.Smooth(-0.8f, 0.3f, Outside(corner, far, place) + Noise.At(place.X / 4, place.Y / 4) * 1.5f)));
                break;
        }
    }

    Vector3 Stones(Vector2 place) => Vector3.Lerp(Soil.Paving, Soil.Joint, Noise.Cell((int)place.X, (int)place.Y, 3) * 0.7f);

    void Change(Func<Vector2, float, float> change) => Each((x, z) => heights[x, z] = change(new Vector2(x, z), heights[x, z]));

    /// <summary>Water and steep rock keep their colour.</summary>
    void Colour(Func<Vector2, Vector3, Vector3> change) =>
        Each((x, z) => colours[x, z] = Vector3.Lerp(colours[x, z], change(new Vector2(x, z), colours[x, z]), Lines.Smooth(0, 0.6f, heights[x, z])));

    void KeepClear(Func<Vector2, float> distance) => Each((x, z) => wild[x, z] = MathF.Min(wild[x, z], distance(new Vector2(x, z))));

    void Fill(float[,] map, float value) => Each((x, z) => map[x, z] = value);

    void Each(Action<int, int> visit) => Parallel.For(0, Width + 1, x =>
    {
        for (int z = 0; z <= Depth; z++)
            visit(x, z);
    });

    float Between(Vector2 place, Func<int, int, float> value)
    {
        float x = Math.Clamp(place.X, 0, Width), z = Math.Clamp(place.Y, 0, Depth);
        int left = Math.Min((int)x, Width - 1), low = Math.Min((int)z, Depth - 1);
        float u = x - left, v = z - low;
        return float.Lerp(float.Lerp(value(left, low), value(left + 1, low), u), float.Lerp(value(left, low + 1), value(left + 1, low + 1), u), v);
    }
}
