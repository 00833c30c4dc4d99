using Engine;

namespace VYRClient;

/// <summary>Lets characters stand on the models of its child objects, and gives ground tiles their materials.</summary>
public class ZoneGround : Component
{
    const float TileWidth = 50;

    /// <summary>Fraction of the screen's height below which a tile uses its coarse mesh: beyond some 65 m.</summary>
    const float NearScreenHeight = 0.82f;

    /// <summary>Y of the ground's normal below which the shader begins to show rock.</summary>
    const float RockBelow = 0.84f;

    /// <summary>Folder that contains the zone's soil texture.</summary>
    public string maps = "";
    /// <summary>Path of the tiled texture for grass, earth and paving at close range.</summary>
    public string grain = "";
    public Color earth, paving;

    protected override void OnStart()
    {
        var close = LoadData(grain, repeats: true);
        var soil = LoadData($"{maps}/soil", repeats: false);
        Material[] surfaces = [Surface(Shading.Ground, close, soil), Surface(Shading.Cliffs, close, soil)];
        foreach (var renderer in Object.AllInChildren<MeshRenderer>())
        {
            // Adds one collider for rays to each model, made from the finest level of detail.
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
                // Puts scenery on Cull4, where a bridge carries characters, but its railing does not stop the camera.
                renderer.Object.Layer = Layers.Cull4;
            }
            ShadowController.AddShadowController(renderer.Object, isGround ? ShadowController.GroundType : ShadowController.SceneryType);
        }
        foreach (var tile in Object.AllInChildren<LodGroup>())
        {
            if (tile.Levels is not [var near, var far] || !tile.Name.StartsWith("Ground_", StringComparison.Ordinal))
                continue;
            // Uses the tile's width as Size, because flat tiles have almost no height.
            tile.Size = TileWidth;
            tile.Levels = [near with { ScreenHeight = NearScreenHeight }, far];
        }
    }

    /// <summary>Moves steep triangles to their own submesh, because only they need the slower rock material.</summary>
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
        // Draws the ground after opaque objects, so that covered pixels cost nothing.
        var surface = new Material("Ground", shading) { Texture = close, RenderQueue = Material.OpaqueQueue + 2 };
        surface.Properties.Set(Material.SoilMap, soil);
        surface.Properties.Set(Material.EarthColor, earth);
        surface.Properties.Set(Material.PavingColor, paving);
        return surface;
    }

    /// <summary>Loads a texture whose fourth channel holds data, not opacity.</summary>
    Texture LoadData(string path, bool repeats) => Assets.Load<Texture>(path)!.AsPremultiplied(repeats);
}
