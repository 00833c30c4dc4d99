using System.Numerics;
using Builder.Art.Scenery;

namespace Builder.Zones;

/// <summary>Heights and colours of a zone's ground for each metre. Water is at height 0.</summary>
sealed partial class Terrain
{
    /// <summary>Maximum depth of water in metres in which characters walk.</summary>
    public const float Wading = 0.35f;

    /// <summary>Distance in metres up to which <see cref="clearance"/> is exact around roads and patches.</summary>
    const float WidestClearing = 8;

    /// <summary>Rise per metre from which rock gets ledges, and their height in metres.</summary>
    const float CliffFrom = 0.86f, LedgeHeight = 5.5f;

    /// <summary>Maximum metres that the shore lies inland of the recipe's coast line.</summary>
    const float Surf = 5;

    readonly float[,] heights;

    /// <summary>Metres to the nearest area without scattered models, such as a road; negative inside.</summary>
    readonly float[,] clearance;

    /// <summary>Slope before ledges are shaped. Keeps characters off the ledges' flat tops.</summary>
    readonly float[,] climb;

    /// <summary>The lines of the coasts, with the sea to their right.</summary>
    readonly List<Vector2[]> coasts = [];

    public Soil Soil { get; }
    public int Width { get; }
    public int Depth { get; }

    /// <summary>Approximate height in metres of the mountains around the zone; 0 for none.</summary>
    public float Mountains { get; }

    public Terrain(ZoneElement recipe)
    {
        Width = (int)recipe.Number("width");
        Depth = (int)recipe.Number("depth");
        if ((Width is < 20 or > 2000) || (Depth is < 20 or > 2000))
            throw recipe.Mistake("width and depth lie between 20 and 2000");
        Mountains = recipe.Number("horizon", 0);
        Soil = new Soil(recipe.Children.FirstOrDefault(element => element.Kind == "soil"));
        heights = new float[Width + 1, Depth + 1];
        colours = new Vector3[Width + 1, Depth + 1];
        covers = new Vector3[Width + 1, Depth + 1];
        surfaces = new Surface[Width + 1, Depth + 1];
        clearance = new float[Width + 1, Depth + 1];
        climb = new float[Width + 1, Depth + 1];
        var ground = recipe.Number("height", 2);
        var rolling = recipe.Number("rolling", 0.5f);
        var seed = (int)recipe.Number("seed", 0);
        Change((place, _) => ground + Noise.Layers(place.X / 38, place.Y / 38, octaves: 3, seed) * rolling);
        // 99 metres means that no road, square or field is near.
        Each((x, z) => clearance[x, z] = 99);
        foreach (var element in recipe.Children)
            Shape(element);
        Each((x, z) => climb[x, z] = Slope(x, z));
        // "top", the maximum height of walkable ground, also turns off ledges in the whole zone.
        if (!recipe.Has("top"))
            Change(BreakIntoLedges);
        Paint(seed);
        foreach (var element in recipe.Children)
            Paint(element);
    }

    public float Height(Vector2 place) => Between(place, (x, z) => heights[x, z]);

    /// <summary>Beyond the zone's border, returns the height at its nearest point.</summary>
    public float Height(int x, int z) => heights[Math.Clamp(x, 0, Width), Math.Clamp(z, 0, Depth)];

    /// <summary>Returns the metres to the nearest cleared area, exact up to <see cref="WidestClearing"/>.</summary>
    public float Clearance(Vector2 place) => Between(place, (x, z) => clearance[x, z]);

    public Vector3 Normal(int x, int z) =>
        Vector3.Normalize(new Vector3(Height(x - 1, z) - Height(x + 1, z), 2, Height(x, z - 1) - Height(x, z + 1)));

    /// <summary>Returns the slope of the ground, as rise divided by distance; 1 is 45 degrees.</summary>
    public float Slope(int x, int z)
    {
        var normal = Normal(x, z);
        return MathF.Sqrt(1 - normal.Y * normal.Y) / normal.Y;
    }

    /// <summary>Returns the slope of the ground before rock was shaped into ledges; 1 is 45 degrees.</summary>
    public float Climb(int x, int z) => climb[x, z];

    /// <summary>Whether water at a position has waves, as at the sea. Rivers and lakes have none.</summary>
    public bool HasSurf(int x, int z) => coasts.Exists(coast => SideOf(coast, new Vector2(x, z)) > -Surf);

    float BreakIntoLedges(Vector2 place, float height)
    {
        var steepness = Lines.Smooth(CliffFrom, CliffFrom + 0.12f, climb[(int)place.X, (int)place.Y]);
        return float.Lerp(height, Ledge(place, height), steepness * Lines.Smooth(3.5f, 6, height));
    }

    /// <summary>Turns a steady slope into terraces with uneven walls.</summary>
    static float Ledge(Vector2 place, float height)
    {
        var shift = Noise.Layers(place.X / 19, place.Y / 19, octaves: 2, seed: 77) * 0.9f + Facets(place / 5.5f) * 0.55f;
        var step = height / LedgeHeight + shift;
        var number = MathF.Floor(step);
        return (number + Lines.Smooth(0.42f, 0.98f, step - number) - shift) * LedgeHeight;
    }

    /// <summary>Noise from -0.5 to 0.5, made of flat triangles that meet in sharp edges.</summary>
    static float Facets(Vector2 place)
    {
        // Skews triangles into squares, as simplex noise does, by (sqrt(3) - 1) / 2.
        place += new Vector2((place.X + place.Y) * 0.366f);
        var x = (int)MathF.Floor(place.X);
        var y = (int)MathF.Floor(place.Y);
        var u = place.X - x;
        var v = place.Y - y;
        var low = MathF.Min(u, v);
        var high = MathF.Max(u, v);
        var third = u > v ? Noise.Cell(x + 1, y) : Noise.Cell(x, y + 1);
        return Noise.Cell(x, y) * (1 - high) + third * (high - low) + Noise.Cell(x + 1, y + 1) * low - 0.5f;
    }

    /// <summary>Shapes the ground for an element of the recipe, and updates <see cref="clearance"/>.</summary>
    void Shape(ZoneElement element)
    {
        switch (element.Kind)
        {
            case "hill":
                var top = element.Place("at");
                var radius = element.Number("radius");
                var rise = element.Number("height");
                Change((place, height) => height + rise * Lines.Smooth(radius, 0, Vector2.Distance(place, top)));
                break;
            case "ridge":
                var crest = Lines.Soften(element.Places("way"));
                var half = element.Number("width") / 2;
                var high = element.Number("height");
                Along(crest, half, (x, z, _, distance) => heights[x, z] += high * Lines.Smooth(half, 0, distance) * (1 + 0.25f * Noise.At(x / 9f, z / 9f)));
                break;
            case "plateau" or "square":
                var middle = element.Place("at");
                var flat = element.Number("radius");
                var edge = element.Number("edge", 8);
                var level = element.Number("height", Height(element.Place("at")));
                Change((place, height) => float.Lerp(level, height, Lines.Smooth(flat, flat + edge, Vector2.Distance(place, middle))));
                if (element.Kind == "square" || element.Has("clear"))
                    KeepClear(place => Vector2.Distance(place, middle) - flat);
                break;
            case "hall":
                // A level rectangle, such as a room in the rock or a courtyard.
                var corner = element.Place("from");
                var far = element.Place("to");
                var wall = element.Number("edge", 2.5f);
                var floor = element.Number("height", 2);
                Change((place, height) => float.Lerp(floor, height, Lines.Smooth(0, wall, Outside(corner, far, place))));
                if (element.Has("clear"))
                    KeepClear(place => Outside(corner, far, place));
                break;
            case "road":
                ShapeRoad(element);
                break;
            case "river":
                var bed = Lines.Soften(element.Places("way"));
                var wide = element.Number("width") / 2;
                var deep = element.Number("depth", 1);
                Along(bed, wide + 5, (x, z, _, distance) =>
                    heights[x, z] = MathF.Min(heights[x, z], float.Lerp(-deep, heights[x, z], Lines.Smooth(wide * 0.5f, wide + 5, distance))));
                break;
            case "sea":
                ShapeSea(element);
                break;
            case "patch" when !element.Has("worn"):
                var size = element.Number("radius");
                foreach (var spot in element.Places("at"))
                    Around(spot, reach: size + WidestClearing, (x, z, distance) => clearance[x, z] = MathF.Min(clearance[x, z], distance - size));
                break;
            case "field":
                var low = element.Place("from");
                var upper = element.Place("to");
                KeepClear(place => Outside(low, upper, place));
                break;
        }
    }

    /// <summary>Levels a road across its width.</summary>
    void ShapeRoad(ZoneElement element)
    {
        var road = Lines.Soften(element.Places("way"));
        var side = element.Number("width", 4) / 2;
        var before = (float[,])heights.Clone();
        Along(road, side + WidestClearing, (x, z, nearest, distance) =>
        {
            heights[x, z] = float.Lerp(Between(nearest, (u, v) => before[u, v]), heights[x, z], Lines.Smooth(side, side + 4, distance));
            clearance[x, z] = MathF.Min(clearance[x, z], distance - side);
        });
    }

    /// <summary>Adds sea to the right of a coast's line, and a beach to the left.</summary>
    void ShapeSea(ZoneElement element)
    {
        var coast = Lines.Soften(element.Places("coast"));
        var beach = element.Number("beach", 14);
        var depth = element.Number("depth", 3);
        coasts.Add(coast);
        Change((place, height) =>
        {
            var metresIntoSea = SideOf(coast, place) + Noise.Layers(place.X / 17, place.Y / 17, octaves: 2) * 3;
            return float.Lerp(MathF.Min(height, -depth * Lines.Smooth(0, beach * 1.6f, metresIntoSea)), height, Lines.Smooth(0, -beach, metresIntoSea));
        });
    }

    /// <summary>Returns the larger distance from a rectangle, along x or z. Negative inside.</summary>
    static float Outside(Vector2 low, Vector2 high, Vector2 place)
    {
        var apart = Vector2.Max(low - place, place - high);
        return MathF.Max(apart.X, apart.Y);
    }

    /// <summary>Returns the distance in metres from a line: positive to its right, negative to its left.</summary>
    static float SideOf(Vector2[] line, Vector2 place)
    {
        var at = 1;
        var best = float.MaxValue;
        for (var i = 1; i < line.Length; i++)
        {
            var distance = Vector2.Distance(Lines.Nearest(line[i - 1], line[i], place), place);
            if (distance < best)
            {
                best = distance;
                at = i;
            }
        }
        var direction = line[at] - line[at - 1];
        var toPlace = place - line[at - 1];
        return direction.X * toPlace.Y - direction.Y * toPlace.X < 0 ? best : -best;
    }

    void Change(Func<Vector2, float, float> change) => Each((x, z) => heights[x, z] = change(new Vector2(x, z), heights[x, z]));

    /// <summary>Visits each vertex near a line once, with the nearest point and its distance.</summary>
    void Along(Vector2[] line, float reach, Action<int, int, Vector2, float> visit)
    {
        // Searches only around each segment, because most of a zone lies far from it.
        var found = new Dictionary<(int X, int Z), (Vector2 Nearest, float Distance)>();
        for (var i = 1; i < line.Length; i++)
        {
            var low = Vector2.Min(line[i - 1], line[i]) - new Vector2(reach);
            var high = Vector2.Max(line[i - 1], line[i]) + new Vector2(reach);
            for (var x = Math.Max(0, (int)low.X); x <= Math.Min(Width, high.X); x++)
            {
                for (var z = Math.Max(0, (int)low.Y); z <= Math.Min(Depth, high.Y); z++)
                {
                    var nearest = Lines.Nearest(line[i - 1], line[i], new Vector2(x, z));
                    var distance = Vector2.Distance(nearest, new Vector2(x, z));
                    var least = found.TryGetValue((x, z), out var known) ? known.Distance : reach;
                    if (distance < least)
                        found[(x, z)] = (nearest, distance);
                }
            }
        }
        foreach (var ((x, z), (nearest, distance)) in found)
            visit(x, z, nearest, distance);
    }

    /// <summary>Visits each vertex within reach of a place, with the distance from it.</summary>
    void Around(Vector2 middle, float reach, Action<int, int, float> visit) => Along([middle, middle], reach, (x, z, _, distance) => visit(x, z, distance));

    void KeepClear(Func<Vector2, float> distance) => Each((x, z) => clearance[x, z] = MathF.Min(clearance[x, z], distance(new Vector2(x, z))));

    /// <summary>Visits all vertices, on several threads.</summary>
    void Each(Action<int, int> visit) => Parallel.For(0, Width + 1, x =>
    {
        for (var z = 0; z <= Depth; z++)
            visit(x, z);
    });

    /// <summary>Interpolates between the four vertices around a place.</summary>
    float Between(Vector2 place, Func<int, int, float> value)
    {
        var x = Math.Clamp(place.X, 0, Width);
        var z = Math.Clamp(place.Y, 0, Depth);
        var left = Math.Min((int)x, Width - 1);
        var low = Math.Min((int)z, Depth - 1);
        var u = x - left;
        var v = z - low;
        return float.Lerp(float.Lerp(value(left, low), value(left + 1, low), u), float.Lerp(value(left, low + 1), value(left + 1, low + 1), u), v);
    }
}
