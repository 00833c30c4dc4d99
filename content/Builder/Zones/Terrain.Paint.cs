using System.Numerics;
using Builder.Art.Scenery;

namespace Builder.Zones;

sealed partial class Terrain
{
    public static readonly Vector3 Snow = Soil.Lit(0xDCE8FA);

    /// <summary>Fraction of the light that the darkest stains on paving absorb.</summary>
    const float Stains = 0.17f;

    /// <summary>Number of bright stripes from the centre of raked sand to its edge.</summary>
    const int Rays = 10;

    static readonly Vector3 Stubble = Soil.Lit(0xD6B258), SnowShade = Soil.Lit(0xA9C2E6), Scree = Soil.Lit(0x8A8C88);

    /// <summary>Colours of the bare ground, with rock on steep slopes.</summary>
    readonly Vector3[,] colours;

    /// <summary>Colours of the ground without rock, for the flat tops of ledges.</summary>
    readonly Vector3[,] covers;
    readonly Surface[,] surfaces;

    /// <summary>Returns the colour of grass, rock, sand or snow, without roads and paving.</summary>
    public Vector3 BareColour(int x, int z) => colours[Math.Clamp(x, 0, Width), Math.Clamp(z, 0, Depth)];

    /// <summary>Returns the colour of a ledge's flat top. The walls between ledges have the <see cref="RockColour"/>.</summary>
    public Vector3 CoverColour(int x, int z) => covers[x, z];

    public Vector3 RockColour(int x, int z) => OverWater(Soil.Rock, x, z, 0);

    public Surface SurfaceAt(int x, int z) => surfaces[Math.Clamp(x, 0, Width), Math.Clamp(z, 0, Depth)];

    /// <summary>Returns the ground's colour with roads and paving, for pictures of the whole zone.</summary>
    public Vector3 Colour(int x, int z)
    {
        var surface = SurfaceAt(x, z);
        return Vector3.Lerp(Vector3.Lerp(BareColour(x, z), Soil.Earth, surface.Earth), Soil.Paving, surface.Paved);
    }

    /// <summary>Returns the fraction of the light that clouds, tree crowns and stains on paving absorb.</summary>
    public float Gloom(int x, int z)
    {
        var surface = SurfaceAt(x, z);
        var stains = surface.Paved == 0 ? 0 : Stains * (surface.Flagstones + surface.Cobbles * 0.4f) * Lines.Smooth(-0.12f, 0.28f, Noise.Layers(x / 7f, z / 7f, octaves: 3, seed: 47));
        if (Soil.Gloom == 0)
            return stains;
        var clouds = Lines.Smooth(0.03f, 0.2f, Noise.Layers(x / Soil.GloomWidth, z / Soil.GloomWidth, octaves: 2, seed: 31));
        // Shadows on paths are weak, because players walk and fight there.
        return stains + Soil.Gloom * (1 - surface.Snow) * (1 - 0.6f * surface.Earth) * clouds;
    }

    /// <summary>Returns the density of flowers beside roads, squares and fields, 0 to 1.</summary>
    public float Bloom(int x, int z) =>
        Lines.Smooth(-0.2f, 0.6f, clearance[x, z]) * Lines.Smooth(5, 2, clearance[x, z]) * Lines.Smooth(-0.05f, 0.2f, Noise.Layers(x / 9f, z / 9f, octaves: 2, seed: 51));

    /// <summary>Paints the natural ground: grass, rock, shores and river beds.</summary>
    void Paint(int seed) => Each((x, z) =>
    {
        var patches = Noise.Layers(x / 23f, z / 23f, octaves: 4, seed + 9);
        var near = Noise.Layers(x / 8f, z / 8f, octaves: 2, seed + 33);
        var wide = Noise.Layers(x / 64f, z / 64f, octaves: 3, seed + 21);
        var colour = Vector3.Lerp(Soil.Grass, Soil.LightGrass, Lines.Smooth(0, 0.28f, patches));
        colour = Vector3.Lerp(colour, Soil.Meadow, Lines.Smooth(0, 0.26f, wide * 0.8f - patches * 0.7f));
        // Small patches, so that the grass also varies close to the player.
        colour = Vector3.Lerp(colour, near > 0 ? Soil.LightGrass : Soil.Meadow, Lines.Smooth(0.04f, 0.3f, MathF.Abs(near)) * 0.6f);
        // Grass is drier on slopes, and worn beside roads.
        var dry = Lines.Smooth(0.1f, 0.36f, patches * 0.5f - wide + Slope(x, z) * 0.25f);
        var worn = Lines.Smooth(2.4f, -0.5f, clearance[x, z] + patches * 4) * Lines.Smooth(-6, -2, clearance[x, z]);
        colour = Vector3.Lerp(colour, Soil.DryGrass, MathF.Max(dry, worn) * 0.7f);
        // Only "colours" has rock: "covers" is for the flat tops of ledges.
        colours[x, z] = OverWater(Vector3.Lerp(colour, Soil.Rock, Lines.Smooth(0.68f, 0.9f, Slope(x, z))), x, z, patches);
        covers[x, z] = OverWater(colour, x, z, patches);
    });

    /// <summary>Mixes the colours of shore and river bed into the ground's colour, depending on its height.</summary>
    Vector3 OverWater(Vector3 colour, int x, int z, float patches)
    {
        var height = heights[x, z];
        var shore = Vector3.Lerp(Soil.Sand, Soil.Earth, Lines.Smooth(0.15f, 0.3f, Slope(x, z)));
        colour = Vector3.Lerp(shore, colour, Lines.Smooth(0.5f, 1.3f, height + patches * 0.5f));
        return Vector3.Lerp(Soil.Bed, colour, Lines.Smooth(-1.2f, 0.1f, height));
    }

    /// <summary>Paints an element of the recipe onto the ground, such as a road, a field or snow.</summary>
    void Paint(ZoneElement element)
    {
        switch (element.Kind)
        {
            case "road" when !element.Has("unseen"):
                Lay(element, Lines.Soften(element.Places("way")), side: element.Number("width", 4) / 2, usual: "earth", ragged: 0.4f);
                break;
            case "square":
                Lay(element, [element.Place("at"), element.Place("at")], side: element.Number("radius"), usual: "cobbles", ragged: 0.3f);
                break;
            case "patch" when element.Has("raked"):
                foreach (var spot in element.Places("at"))
                    Rake(spot, element.Number("radius"));
                break;
            case "patch" when element.Has("worn"):
                // With the attribute "paved", gaps in worn paving show earth.
                foreach (var spot in element.Places("at"))
                    Wear(spot, element.Number("radius"), element.Number("worn"), isEarth: element.Has("paved"));
                break;
            case "patch":
                foreach (var spot in element.Places("at"))
                    Lay(element, [spot, spot], side: element.Number("radius"), usual: "earth", ragged: element.Has("paved") ? 0 : element.Number("radius") * 0.3f);
                break;
            case "field":
                var low = element.Place("from");
                var high = element.Place("to");
                Each((x, z) =>
                {
                    if (Outside(low, high, new Vector2(x, z)) > 0 || heights[x, z] <= 0.8f)
                        return;
                    colours[x, z] = Stubble;
                    surfaces[x, z].Wheat = 1;
                });
                break;
            case "snow":
                foreach (var drift in element.Places("at"))
                    Drift(drift, element.Number("radius"));
                break;
            case "hall" when element.Has("paved"):
                var corner = element.Place("from");
                var far = element.Place("to");
                var kind = PavingOf(element, usual: "");
                Each((x, z) => Lay(kind, x, z, Outside(corner, far, new Vector2(x, z))));
                break;
        }
    }

    /// <summary>Paints wind-blown snow with scree around it, except on steep slopes.</summary>
    void Drift(Vector2 middle, float reach) => Around(middle, reach + 18, (x, z, distance) =>
    {
        var rough = Noise.Layers(x / 11f, z / 11f, octaves: 3);
        var inside = reach - distance + rough * 16;
        var slope = Slope(x, z);
        var scree = Lines.Smooth(-8, -1, inside);
        var snow = Lines.Smooth(0, 2.5f, inside);
        var wave = Noise.Layers((x + z) / 22f, (x - z) / 5f, octaves: 2, seed: 8);
        var stones = Scree * (1 + rough * 0.5f);
        var drift = Vector3.Lerp(Snow, SnowShade, Lines.Smooth(-0.05f, 0.35f, wave));
        // Colours the flat tops of ledges, where the slope does not reduce scree and snow.
        covers[x, z] = Vector3.Lerp(Vector3.Lerp(covers[x, z], stones, scree * 0.9f), drift, snow);
        scree *= Lines.Smooth(0.95f, 0.7f, slope);
        snow *= Lines.Smooth(0.85f, 0.62f, slope);
        ref var surface = ref surfaces[x, z];
        colours[x, z] = Vector3.Lerp(Vector3.Lerp(colours[x, z], stones, scree * 0.9f * (1 - surface.Barren)), drift, snow);
        surface.Barren = MathF.Max(surface.Barren, MathF.Max(scree, snow));
        surface.Snow = MathF.Max(surface.Snow, snow);
    });

    /// <summary>Paints raked sand as light and dark rays, with spots of trodden sand.</summary>
    void Rake(Vector2 middle, float radius) => Around(middle, radius, (x, z, distance) =>
    {
        var ray = MathF.Cos(MathF.Atan2(x - middle.X, z - middle.Y) * Rays);
        var worn = Lines.Smooth(0.06f, 0.3f, Noise.Layers(x / 6f, z / 6f, octaves: 3, seed: 5));
        var sand = Vector3.Lerp(Soil.Earth, Soil.Sand, Lines.Smooth(-0.15f, 0.15f, ray) * Lines.Smooth(radius, radius * 0.9f, distance));
        colours[x, z] = Vector3.Lerp(sand, Soil.Earth * 0.86f, worn * 0.55f);
        surfaces[x, z].Earth = 0;
        surfaces[x, z].Barren = 1;
    });

    /// <summary>Removes stones from old paving, most of them near the middle.</summary>
    /// <param name="most">fraction of the stones that is missing in the middle, 0 to 1</param>
    /// <param name="isEarth">whether earth shows in the gaps; otherwise the zone's normal ground shows there, on which plants grow</param>
    void Wear(Vector2 middle, float radius, float most, bool isEarth) => Around(middle, radius, (x, z, distance) =>
    {
        var missing = most * Lines.Smooth(radius, radius * 0.4f, distance + Noise.Layers(x / 3.5f, z / 3.5f, octaves: 2, seed: 63) * radius);
        ref var surface = ref surfaces[x, z];
        if (!isEarth)
            surface.Earth *= 1 - missing;
        surface.Cobbles *= 1 - missing;
        surface.Flagstones *= 1 - missing;
    });

    static string PavingOf(ZoneElement element, string usual)
    {
        var kind = element.Text("paved", usual);
        return kind is "earth" or "cobbles" or "flagstones" ? kind : throw element.Mistake("paved is earth, cobbles or flagstones");
    }

    /// <summary>Paves a road, or a round area such as a town square.</summary>
    /// <param name="line">centre line of the road; for a round area, its centre as both first and last point</param>
    /// <param name="side">half the road's width, or the area's radius, in metres</param>
    /// <param name="usual">the paving if the element does not name one</param>
    /// <param name="ragged">metres by which the edge of the paving varies</param>
    void Lay(ZoneElement element, Vector2[] line, float side, string usual, float ragged)
    {
        var kind = PavingOf(element, usual);
        Along(line, side + ragged + 2, (x, z, _, distance) => Lay(kind, x, z, distance - side + Noise.At(x / 3.3f, z / 3.3f) * ragged));
    }

    /// <summary>Lays earth or stones at a vertex, but nothing under water. Stones get an edge of earth.</summary>
    /// <param name="outside">distance in metres from the edge of the paved area, negative within it</param>
    void Lay(string kind, int x, int z, float outside)
    {
        var dry = Lines.Smooth(0, 0.6f, heights[x, z]);
        var cover = Lines.Smooth(1.3f, -0.9f, outside) * dry;
        ref var surface = ref surfaces[x, z];
        surface.Earth = MathF.Max(surface.Earth, kind == "earth" ? cover : Lines.Smooth(1.7f, -0.5f, outside) * dry);
        if (kind == "cobbles")
            surface.Cobbles = MathF.Max(surface.Cobbles, cover);
        if (kind != "flagstones")
            return;
        surface.Flagstones = MathF.Max(surface.Flagstones, cover);
        surface.Cobbles *= 1 - cover * cover;
    }
}
