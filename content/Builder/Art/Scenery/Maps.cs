namespace Builder.Art.Scenery;

/// <summary>The maps of the known world and its lands.</summary>
static class Maps
{
    public static readonly (string Name, Action<string> Write)[] All =
    [
        ("UI/Map/world", path => Parchment.Write(path, World, (x, y) => .35f + Noise.Layers(x * 3, y * 3, 3, 60))),
        ("UI/Map/meadow", path => Parchment.Write(path, (x, y) => Land(x, y, 101, .3f, .5f), (x, y) => .3f + Noise.Layers(x * 3, y * 3, 3, 61))),
        ("UI/Map/forest", path => Parchment.Write(path, (x, y) => Land(x, y, 202, .32f, .55f), (x, y) => .85f)),
        ("UI/Map/coast", path => Parchment.Write(path, (x, y) => Land(x, y, 303, .1f, .6f) + x * .35f, (x, y) => .25f)),
        ("UI/Map/highland", path => Parchment.Write(path, (x, y) => Land(x, y, 404, .42f, 1.1f), (x, y) => .3f)),
    ];

    static float World(float x, float y)
    {
        float west = 1 - MathF.Sqrt(Square((x + .38f) / .5f) + Square((y + .05f) / .74f)), east = 1 - MathF.Sqrt(Square((x - .48f) / .4f) + Square((y - .12f) / .6f));
        float isles = 1 - MathF.Sqrt(Square((x - .1f) / .2f) + Square((y - .74f) / .16f));
        float rough = Noise.Layers(x * 2.6f, y * 2.6f, 7, 5) * .75f;
        float shape = MathF.Max(MathF.Max(west, east), isles) * .5f + rough * .5f;
        return shape + MathF.Max(0, shape) * Noise.Ridges(x * 2.2f, y * 2.2f, 5, 12) * 1.1f - .04f;
    }

    static float Land(float x, float y, int seed, float level, float rough)
    {
        float river = MathF.Abs(x + MathF.Sin(y * 3 + seed) * .22f + Noise.At(y * 3, seed, 2) * .12f);
        float hills = level * .5f + Noise.Layers(x * 2.2f, y * 2.2f, 7, seed) * rough * .5f + Noise.Ridges(x * 1.8f, y * 1.8f, 5, seed + 9) * rough * .3f - .1f;
        return MathF.Max(.02f, hills) * Air.Smooth(.008f, .06f, river) - .03f * Air.Smooth(.03f, .008f, river);
    }

    static float Square(float value) => value * value;
}
