using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Shows one of a part's renderers, chosen by the model quality and not by the distance.</summary>
public class ModelLODHelper : Component
{
    /// <summary>Renderers from the finest level to the coarsest.</summary>
    public Renderer?[] LODRenderers = new Renderer?[ModelBase.MAX_LODS];

    public bool Initialize { get; private set; }

    public static int LevelOf(GameConfig.eGameQuality quality) => quality switch
    {
        > GameConfig.eGameQuality.Normal => 0,
        GameConfig.eGameQuality.Normal => 1,
        _ => 2,
    };

    protected override void OnWake() => UpdateLOD();

    /// <summary>Fills empty levels with the next finer renderer. If the finest level is empty, all levels get the same one.</summary>
    public void UpdateLOD()
    {
        if (LODRenderers.Length < ModelBase.MAX_LODS)
            Array.Resize(ref LODRenderers, ModelBase.MAX_LODS);
        var last = Array.Find(LODRenderers, static renderer => renderer != null);
        if (last == null)
            return;
        if (LODRenderers[0] == null)
            Array.Fill(LODRenderers, last);
        for (var i = 0; i < LODRenderers.Length; i++)
        {
            var own = LODRenderers[i];
            if (own != null)
                last = own;
            last.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
            LODRenderers[i] = last;
        }
        Initialize = true;
    }

    public void SetQuality(GameConfig.eGameQuality quality) => SetLODActive(LevelOf(quality));

    public void SetLODActive(int slot)
    {
        if (!Initialize)
            return;
        foreach (var renderer in LODRenderers)
        {
            if (renderer != null)
                renderer.Object.SetActive(renderer == LODRenderers[slot]);
        }
    }
}
