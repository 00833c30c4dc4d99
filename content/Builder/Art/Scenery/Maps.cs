namespace Builder.Art.Scenery;

/// <summary>The map of the known world. Those of its zones are drawn from their recipes.</summary>
static class Maps
{
    public static readonly (string Name, Action<string> Write)[] All =
    [
        ("UI/Map/world", path => Parchment.Write(path, World, (x, y) => .35f + Noise.Layers(x * 3, y * 3, 3, 60))),
    ];

    static float World(float x, float y)
    {
        float west = 1 - MathF.Sqrt(Square((x + .38f) / .5f) + Square((y + .05f) / .74f)), east = 1 - MathF.Sqrt(Square((x - .48f) / .4f) + Square((y - .12f) / .6f));
        float isles = 1 - MathF.Sqrt(Square((x - .1f) / .2f) + Square((y - .74f) / .16f));
        float rough = Noise.Layers(x * 2.6f, y * 2.6f, 7, 5) * .75f;
        float shape = MathF.Max(MathF.Max(west, east), isles) * .5f + rough * .5f;
        return shape + MathF.Max(0, shape) * Noise.Ridges(x * 2.2f, y * 2.2f, 5, 12) * 1.1f - .04f;
    }

    static float Square(float value) => value * value;
}
