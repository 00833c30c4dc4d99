using Engine;

namespace VYRClient;

/// <summary>Makes ground of the models below it: rays hit them, so that everything can be put on it, and from close by the terrain shows its grain.</summary>
public class ZoneGround : Component
{
    public float grain = 0.16f;

    protected override void OnStart()
    {
        foreach (var renderer in Object.AllInChildren<MeshRenderer>())
        {
            // Of each model the finest level alone.
            if (renderer.Name.EndsWith("_LOD0", StringComparison.Ordinal))
                renderer.Object.AddComponent<MeshCollider>().mesh = renderer.Mesh;
            if (renderer.Name.StartsWith("Ground_", StringComparison.Ordinal))
                renderer.Material!.Properties.Set(Material.Detail, grain);
        }
    }
}
