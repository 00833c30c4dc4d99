using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Shows one of three renderers of an object, by the quality that the player has chosen.</summary>
public class ModelLODHelper : Component
{
    const int Levels = 3;

    /// <summary>The finest first.</summary>
    public Renderer?[] LODRenderers = new Renderer?[Levels];

    public bool Initialize { get; private set; }

    protected override void OnWake() => UpdateLOD();

    /// <summary>An empty level takes the one before it. Without a finest one, the first that is there serves for all.</summary>
    public void UpdateLOD()
    {
        if (LODRenderers.Length < Levels)
            Array.Resize(ref LODRenderers, Levels);
        var last = Array.Find(LODRenderers, static renderer => renderer != null);
        if (last == null)
            return;
        if (LODRenderers[0] == null)
            Array.Fill(LODRenderers, last);
        for (int i = 0; i < LODRenderers.Length; i++)
        {
            if (LODRenderers[i] is { } own && own != null)
                last = own;
            LODRenderers[i] = last;
            last.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        }
        Initialize = true;
    }

    public void SetQuality(GameConfig.eGameQuality quality) => SetLODActive(1 - Math.Sign(quality - GameConfig.eGameQuality.Normal));

    public void SetLODActive(int level)
    {
        if (!Initialize)
            return;
        foreach (var renderer in LODRenderers)
        {
            if (renderer != null && renderer != LODRenderers[level])
                renderer.Object.SetActive(false);
        }
        if (LODRenderers[level] is { } shown && shown != null)
            shown.Object.SetActive(true);
    }
}
