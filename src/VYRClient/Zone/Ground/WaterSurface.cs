using Engine;

namespace VYRClient;

/// <summary>Gives the models of its child objects a water or lava material.</summary>
public class WaterSurface : Component
{
    public Color color = new(1, 1, 1, 0.82f);

    /// <summary>Brightness of lava; 0 for water.</summary>
    public float glow;

    protected override void OnStart()
    {
        var water = glow > 0 ? Molten() : new Material("Water", Shading.Water) { Blending = Blending.Alpha, Color = color };
        foreach (var renderer in Object.AllInChildren<MeshRenderer>())
            renderer.Material = water;
    }

    Material Molten()
    {
        const float crust = 1.5f;
        var rock = new Material("Lava", Shading.Lit);
        rock.Properties.Set(Material.Emission, glow);
        rock.Properties.Set(Material.Detail, crust);
        rock.Properties.Set(Material.Gloss, 0f);
        return rock;
    }
}
