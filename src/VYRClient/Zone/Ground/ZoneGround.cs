using Engine;

namespace VYRClient;

/// <summary>Makes ground of the models below it: rays hit them, so that everything can be put on it, and the terrain shows grass, earth and paving.</summary>
public class ZoneGround : Component
{
    const float TileWidth = 50;

    /// <summary>A tile that is narrower than this share of the screen's height has its middle some 65 m away.</summary>
    const float NearScreenHeight = 0.82f;

    /// <summary>The height of the ground's normal below which the shader begins to show rock.</summary>
    const float RockBelow = 0.84f;

    /// <summary>Where the zone's pictures of its soil lie.</summary>
    public string maps = "";
    /// <summary>The picture of grass, earth and paving from near, which repeats.</summary>
    public string grain = "";
    public Color earth, paving;

    protected override void OnStart()
    {
        var close = LoadData(grain, repeats: true);
        var soil = LoadData($"{maps}/soil", repeats: false);
        Material[] surfaces = [Surface(Shading.Ground, close, soil), Surface(Shading.Cliffs, close, soil)];
        foreach (var renderer in Object.AllInChildren<MeshRenderer>())
        {
            // Of each model the finest level alone.
            if (renderer.Name.EndsWith("_LOD0", StringComparison.Ordinal))
                renderer.Object.AddComponent<MeshCollider>().mesh = renderer.Mesh;
            var isGround = renderer.Name.StartsWith("Ground_", StringComparison.Ordinal);
            if (isGround)
            {
                SplitOffCliffs(renderer.Mesh!);
                renderer.Materials = surfaces;
            }
            else
            {
                // One walks on a bridge, but its railings would push the camera into the hero.
                renderer.Object.Layer = Layers.Cull4;
            }
            ShadowController.AddShadowController(renderer.Object, isGround ? ShadowController.GroundType : ShadowController.SceneryType);
        }
        foreach (var tile in Object.AllInChildren<LodGroup>())
        {
            if (tile.Levels is not [var near, var far] || !tile.Name.StartsWith("Ground_", StringComparison.Ordinal))
                continue;
            // A flat tile has no height to go by.
            tile.Size = TileWidth;
            tile.Levels = [near with { ScreenHeight = NearScreenHeight }, far];
        }
    }

    /// <summary>Rock in layers takes a second look at the grain, which level ground can save.</summary>
    static void SplitOffCliffs(Mesh mesh)
    {
        if (mesh.Submeshes is not [var corners])
            return;
        List<int> level = new(corners.Length), steep = [];
        for (var i = 0; i < corners.Length; i += 3)
        {
            var upright = MathF.Min(mesh.Normals[corners[i]].Y, MathF.Min(mesh.Normals[corners[i + 1]].Y, mesh.Normals[corners[i + 2]].Y));
            var part = upright < RockBelow ? steep : level;
            part.AddRange(corners.AsSpan(i, 3));
        }
        mesh.Submeshes = [[.. level], [.. steep]];
        mesh.Changed();
    }

    Material Surface(Shading shading, Texture close, Texture soil)
    {
        // After all that stands on it: what is hidden then costs nothing.
        var surface = new Material("Ground", shading) { Texture = close, RenderQueue = Material.OpaqueQueue + 2 };
        surface.Properties.Set(Material.SoilMap, soil);
        surface.Properties.Set(Material.EarthColor, earth);
        surface.Properties.Set(Material.PavingColor, paving);
        return surface;
    }

    /// <summary>A picture whose fourth channel is a value like the others, and no opacity.</summary>
    Texture LoadData(string path, bool repeats) => Assets.Load<Texture>(path)!.AsPremultiplied(repeats);
}
