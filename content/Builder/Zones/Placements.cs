using System.Numerics;

namespace Builder.Zones;

/// <summary>Puts the models of a recipe on the ground: single ones, rows of them, and woods with chance places.</summary>
static class Placements
{
    public static List<Placement> Of(ZoneElement recipe, Terrain terrain)
    {
        var all = new List<Placement>();
        int seed = (int)recipe.Number("seed", 0);
        foreach (var element in recipe.Children)
        {
            switch (element.Kind)
            {
                case "place":
                    foreach (var at in element.Places("at"))
                        all.Add(Stand(terrain, element.Text("model"), at, element.Number("turn", 0), element.Number("size", 1)) with { IsSoft = element.Has("soft") });
                    break;
                case "bridge":
                    all.Add(Bridge(terrain, element));
                    break;
                case "row":
                    AddRow(all, terrain, element);
                    break;
                case "scatter":
                    Scatter(all, terrain, element, new Random(seed + all.Count));
                    break;
            }
        }
        return all;
    }

    static Placement Stand(Terrain terrain, string model, Vector2 at, float turn, float size) =>
        new(model, new Vector3(at.X, terrain.Height(at), at.Y), turn, size);

    static Placement Bridge(Terrain terrain, ZoneElement element)
    {
        var (at, turn, size) = (element.Place("at"), element.Number("turn", 0), element.Number("size", 1));
        var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
        var end = new Vector2(sin, cos) * 3.1f * size;
        float height = MathF.Max(terrain.Height(at + end), terrain.Height(at - end));
        return new Placement("bridge", new Vector3(at.X, height - 0.05f, at.Y), turn, size, true);
    }

    /// <summary>Pieces of a wall or fence end to end. The model's length lies along x.</summary>
    static void AddRow(List<Placement> all, Terrain terrain, ZoneElement element)
    {
        var way = element.Places("way");
        float length = element.Number("length");
        for (int i = 1; i < way.Length; i++)
        {
            var part = way[i] - way[i - 1];
            int count = Math.Max(1, (int)MathF.Round(part.Length() / length));
            float turn = MathF.Atan2(-part.Y, part.X) * 180 / MathF.PI;
            for (int piece = 0; piece < count; piece++)
                all.Add(Stand(terrain, element.Text("model"), way[i - 1] + part * ((piece + 0.5f) / count), turn, part.Length() / count / length * element.Number("size", 1)));
        }
    }

    static void Scatter(List<Placement> all, Terrain terrain, ZoneElement element, Random random)
    {
        var models = element.Text("model").Split(' ');
        Vector2 low = element.Place("from"), high = element.Place("to");
        var sizes = element.Numbers(element.Text("size", "0.9 1.2"), "size", 2);
        float apart = element.Number("apart", 4), clear = element.Number("clear", 1.5f);
        int left = (int)element.Number("count");
        for (int tries = left * 20; tries > 0 && left > 0; tries--)
        {
            var at = Vector2.Lerp(low, new Vector2(high.X, low.Y), random.NextSingle()) + new Vector2(0, (high.Y - low.Y) * random.NextSingle());
            bool fits = terrain.Wild(at) > clear && terrain.Height(at) > 0.7f && terrain.Slope((int)at.X, (int)at.Y) < 0.9f
                && all.TrueForAll(other => Vector2.Distance(new Vector2(other.Place.X, other.Place.Z), at) > apart);
            if (!fits)
                continue;
            all.Add(Stand(terrain, models[random.Next(models.Length)], at, random.Next(360), float.Lerp(sizes[0], sizes[1], random.NextSingle())) with { IsSoft = element.Has("soft") });
            left--;
        }
    }
}
