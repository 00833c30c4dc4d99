using System.Numerics;

namespace Builder.Zones;

/// <summary>Places the models of a zone's recipe on its ground.</summary>
static class Placements
{
    /// <summary>Replacements for models that stand in snow; null for plants that do not grow there.</summary>
    static readonly Dictionary<string, string?> inSnow = new()
    {
        ["tree_pine"] = "tree_pine_snow", ["rock_large"] = "rock_large_snow", ["rock_small"] = "rock_small_snow", ["ruin"] = "ruin_snow", ["bush"] = null, ["mushrooms"] = null,
    };

    /// <summary>Replacements without moss, for rocks in zones without grass.</summary>
    static readonly Dictionary<string, string> onBareSoil = new() { ["rock_large"] = "rock_bare", ["rock_small"] = "rock_small_bare" };

    /// <summary>Rocks are snowy if there is snow within this distance, in metres.</summary>
    const int SnowDrift = 9;

    /// <summary>Distance in metres from the middle of a bridge to each end, at size 1.</summary>
    public const float BridgeEnd = 3.1f;

    public static List<Placement> Of(ZoneElement recipe, Terrain terrain)
    {
        var all = new List<Placement>();
        var seed = (int)recipe.Number("seed", 0);
        foreach (var element in recipe.Children)
        {
            switch (element.Kind)
            {
                case "place":
                    foreach (var at in element.Places("at"))
                        all.Add(Stand(terrain, element, at) with { IsSoft = element.Has("soft"), IsUnseen = element.Has("unseen") });
                    break;
                case "landmark":
                    all.Add(Landmark(terrain, element));
                    break;
                case "bridge":
                    all.Add(Bridge(terrain, element));
                    break;
                case "row":
                    AddRow(all, terrain, element);
                    break;
                case "ring":
                    AddRing(all, terrain, element);
                    break;
                case "hall" when element.Has("walled"):
                    all.AddRange(HallWalls.Of(element, terrain));
                    break;
                case "scatter":
                    // With a shared Random, changing one element would move the models of later ones.
                    seed++;
                    Scatter(all, terrain, element, new Random(seed));
                    break;
            }
        }
        return all.ConvertAll(placement => FitToGround(placement, terrain));
    }

    /// <summary>Returns the names of all models that a recipe may place. Does not build its terrain.</summary>
    public static IEnumerable<string> ModelsOf(ZoneElement recipe) => onBareSoil.Values.Concat(recipe.Children.SelectMany(ModelsIn)).Distinct();

    static IEnumerable<string> ModelsIn(ZoneElement element)
    {
        if (element.Kind == "bridge")
            return ["bridge"];
        if (element.Kind == "snow")
            return inSnow.Values.OfType<string>();
        if (element.Has("walled"))
            return HallWalls.Models;
        return element.Has("model") ? element.Text("model").Split(' ') : [];
    }

    /// <summary>Replaces a model or its look by the variant for snow or bare soil.</summary>
    static Placement FitToGround(Placement placement, Terrain terrain)
    {
        if (IsInSnow(terrain, placement.Place) && inSnow.GetValueOrDefault(placement.Model) is { } snowy)
            return placement with { Model = snowy };
        if (!onBareSoil.TryGetValue(placement.Model, out var bare))
            return placement;
        // Each model in onBareSoil must also have a snowy variant in inSnow.
        if (IsNearSnow(terrain, placement.Place))
            return placement with { Look = inSnow[placement.Model] };
        return placement with { Look = terrain.Soil.Lushness == 0 ? bare : null };
    }

    static bool IsInSnow(Terrain terrain, Vector3 place) => terrain.SurfaceAt((int)place.X, (int)place.Z).Snow > 0.5f;

    /// <summary>Whether there is snow nearby. The ground right below a rock is often too steep for snow.</summary>
    static bool IsNearSnow(Terrain terrain, Vector3 place)
    {
        for (var x = -SnowDrift; x <= SnowDrift; x += 3)
        {
            for (var z = -SnowDrift; z <= SnowDrift; z += 3)
            {
                if (IsInSnow(terrain, place + new Vector3(x, 0, z)))
                    return true;
            }
        }
        return false;
    }

    static Placement Stand(Terrain terrain, ZoneElement element, Vector2 at) =>
        Stand(terrain, element.Text("model"), at, element.Number("turn", 0), element.Number("size", 1));

    static Placement Stand(Terrain terrain, string model, Vector2 at, float turn, float size) =>
        new(model, new Vector3(at.X, terrain.Height(at), at.Y), turn, size);

    static Placement Landmark(Terrain terrain, ZoneElement element)
    {
        var placed = Stand(terrain, element, element.Place("at")) with { IsSoft = true, IsLandmark = true };
        return element.Has("afloat") ? placed with { Place = placed.Place with { Y = -element.Number("afloat") } } : placed;
    }

    static Placement Bridge(Terrain terrain, ZoneElement element)
    {
        var at = element.Place("at");
        var turn = element.Number("turn", 0);
        var size = element.Number("size", 1);
        var end = Heading(turn) * BridgeEnd * size;
        var height = MathF.Max(terrain.Height(at + end), terrain.Height(at - end));
        return new Placement("bridge", new Vector3(at.X, height - 0.05f, at.Y), turn, size, IsPassage: true);
    }

    /// <summary>Adds the pieces of a wall or fence end to end. The model's length lies along x.</summary>
    static void AddRow(List<Placement> all, Terrain terrain, ZoneElement element)
    {
        var way = element.Places("way");
        // Length of a piece in metres, after scaling by the attribute "size".
        var length = element.Number("length");
        for (var i = 1; i < way.Length; i++)
        {
            var part = way[i] - way[i - 1];
            var count = Math.Max(1, (int)MathF.Round(part.Length() / length));
            var turn = MathF.Atan2(-part.Y, part.X) * 180 / MathF.PI;
            // Scales the pieces so that a whole number of them fits.
            var pieceLength = part.Length() / count;
            var size = pieceLength / length * element.Number("size", 1);
            for (var piece = 0; piece < count; piece++)
            {
                var placed = Stand(terrain, element.Text("model"), way[i - 1] + part * ((piece + 0.5f) / count), turn, size);
                all.Add(placed with { IsSoft = element.Has("soft"), IsPieceOfRow = true });
            }
        }
    }

    /// <summary>Adds models in a circle, facing the centre.</summary>
    static void AddRing(List<Placement> all, Terrain terrain, ZoneElement element)
    {
        var count = (int)element.Number("count");
        // Positions that stay empty, numbered clockwise from 0 at the direction "turn".
        var gaps = element.Has("without") ? element.Rows("without", 1) : [];
        foreach (var i in Enumerable.Range(0, count).Except(gaps.Select(gap => (int)gap[0])))
        {
            var turn = element.Number("turn", 0) + i * 360f / count;
            var at = element.Place("at") + Heading(turn) * element.Number("radius");
            var placed = Stand(terrain, element.Text("model"), at, turn + 180, element.Number("size", 1));
            // The pieces of a floor do not block characters, who walk over them.
            var isFloor = element.Has("floor");
            all.Add(placed with { IsSoft = element.Has("soft") || isFloor, IsPassage = isFloor, IsPieceOfRow = true });
        }
    }

    /// <summary>Converts a direction in degrees, clockwise from north, to a unit vector.</summary>
    static Vector2 Heading(float turn) => new(MathF.Sin(turn * MathF.PI / 180), MathF.Cos(turn * MathF.PI / 180));

    /// <summary>Places models at random in a rectangle, evenly or in clusters.</summary>
    static void Scatter(List<Placement> all, Terrain terrain, ZoneElement element, Random random)
    {
        var models = element.Text("model").Split(' ');
        var low = element.Place("from");
        var high = element.Place("to");
        var sizes = element.Numbers(element.Text("size", "0.9 1.2"), "size", 2);
        var apart = element.Number("apart", 4);
        var clear = element.Number("clear", 1.5f);
        var steep = element.Number("steep", 0);
        var left = (int)element.Number("count");
        Vector2[] groups = [.. Enumerable.Range(0, (int)element.Number("groups", 0)).Select(_ => Anywhere())];
        // Gives up if too few places fit.
        for (var tries = left * 20; tries > 0 && left > 0; tries--)
        {
            var at = groups.Length == 0 ? Anywhere() : InGroup();
            if (!Fits(at))
                continue;
            var placed = Stand(terrain, models[random.Next(models.Length)], at, random.Next(360), float.Lerp(sizes[0], sizes[1], random.NextSingle()));
            var diesInSnow = inSnow.TryGetValue(placed.Model, out var snowy) && snowy == null;
            if (!diesInSnow || !IsInSnow(terrain, placed.Place))
                all.Add(placed with { IsSoft = element.Has("soft"), IsScattered = true });
            left--;
        }

        Vector2 Anywhere() => low + (high - low) * new Vector2(random.NextSingle(), random.NextSingle());

        Vector2 InGroup() => groups[random.Next(groups.Length)] + Heading(random.Next(360)) * element.Number("spread") * random.NextSingle();

        bool Fits(Vector2 at)
        {
            var isInside = Vector2.Clamp(at, low, high) == at;
            if (!isInside || terrain.Clearance(at) <= clear || !IsDry(at))
                return false;
            var climb = terrain.Climb((int)at.X, (int)at.Y);
            return climb < 0.9f && climb >= steep && all.TrueForAll(other => Vector2.Distance(new Vector2(other.Place.X, other.Place.Z), at) > apart);
        }

        // The attribute "shore" scatters models at the water's edge instead of on land.
        bool IsDry(Vector2 at) => element.Has("shore") ? terrain.Height(at) is > -0.25f and < 0.35f : terrain.Height(at) > 0.7f;
    }
}
