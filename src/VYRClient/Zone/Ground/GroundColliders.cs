using Engine;

namespace VYRClient;

/// <summary>Lets rays hit the models below it: the ground of a zone, on which everything is put.</summary>
public class GroundColliders : Component
{
    protected override void OnStart()
    {
        foreach (var renderer in Object.AllInChildren<MeshRenderer>())
        {
            // Of each model the finest level alone.
            if (renderer.Name.EndsWith("_LOD0", StringComparison.Ordinal))
                renderer.Object.AddComponent<MeshCollider>().mesh = renderer.Mesh;
        }
    }
}
