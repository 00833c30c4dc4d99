namespace Builder.Art.Scenery;

/// <summary>Draws the world map. The maps of the zones are drawn by <see cref="Zones.ZoneChart"/>.</summary>
static class Maps
{
    public static readonly (string Name, Action<string> Write)[] All =
    [
        ("UI/Map/world", path => Parchment.Write(path, World, (x, y) => .35f + Noise.Layers(x * 3, y * 3, octaves: 3, seed: 60))),
    ];

    static float World(float x, float y)
    {
        // The mainland, an oval
        var land = 1 - MathF.Sqrt(Square((x + .02f) / .72f) + Square((y + .03f) / .78f));
        // Two islands with gentle slopes, so that noise can roughen their coasts
        var isles = .3f * MathF.Max(1 - MathF.Sqrt(Square((x - .52f) / .2f) + Square((y - .58f) / .14f)), 1 - MathF.Sqrt(Square((x + .72f) / .13f) + Square((y - .58f) / .17f)));
        var rough = Noise.Layers(x * 2.6f, y * 2.6f, octaves: 7, seed: 5) * .75f;
        var shape = MathF.Max(land, isles) * .5f + rough * .5f;
        // Mountains rise on land only.
        return shape + MathF.Max(0, shape) * Noise.Ridges(x * 2.2f, y * 2.2f, octaves: 5, seed: 12) * 1.1f - .04f;
    }

    static float Square(float value) => value * value;
}
