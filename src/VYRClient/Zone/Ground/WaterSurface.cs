using Engine;

namespace VYRClient;

/// <summary>Turns the plain models below it into water: it moves, mirrors the sky and lets the shallows shine through.</summary>
public class WaterSurface : Component
{
    public Color color = new(1, 1, 1, 0.82f);

    protected override void OnStart()
    {
        var water = new Material("Water", Shading.Water) { Blending = Blending.Alpha, Color = color };
        foreach (var renderer in Object.AllInChildren<MeshRenderer>())
            renderer.Material = water;
    }
}
