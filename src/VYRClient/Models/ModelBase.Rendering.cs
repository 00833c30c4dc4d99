using Engine;

namespace VYRClient;

// Appearance of the model's own renderers, which share one block of shader values.
public partial class ModelBase
{
    public const float timeHitEffectDuration = 0.3f, OutlineWidth = 0.05f;

    readonly Dictionary<Renderer, Material[]> mOriginalMaterial = [];
    protected readonly ShaderProperties materialBlock = new();
    Renderer[] mModelRenderers = [];
    protected bool mVisible = true;

    public bool IsVisible() => mVisible;

    public void Visible(bool bVisible, bool bForce = false)
    {
        if (bVisible == mVisible && !bForce)
            return;
        mVisible = bVisible;
        OnVisible(bVisible);
    }

    public virtual void OnVisible(bool visible) => OnVisibleRender(visible);

    public void OnVisibleRender(bool visible)
    {
        foreach (var renderer in mModelRenderers)
        {
            if (renderer != null)
                renderer.Enabled = visible;
        }
    }

    public bool IsVisibleFrom(Camera camera)
    {
        foreach (var renderer in mModelRenderers)
        {
            if (renderer != null && renderer.IsVisibleFrom(camera))
                return true;
        }
        return false;
    }

    /// <summary>Flashes the model. Each hit restarts the flash.</summary>
    public void HitGlitterEffect() => HitFlash.Play(Object, materialBlock);

    /// <summary>Shows or hides the outline of this model only. Uses <see cref="materialBlock"/>, because other models share the materials.</summary>
    public void SetOutline(bool enable) => materialBlock.Set(Material.OutlineBorder, enable ? OutlineWidth : 0);

    public void SetReciveShadow(bool enable)
    {
        foreach (var renderer in mModelRenderers)
        {
            if (renderer != null)
                renderer.ReceivesShadows = enable;
        }
    }

    /// <summary>Returns the model's renderers, and backs up their materials for <see cref="RestoreMat"/>.</summary>
    /// <param name="weapon">not used</param>
    /// <returns>False if the model has no renderers.</returns>
    public bool BackupMat(out Renderer[]? renderers, bool weapon = false)
    {
        foreach (var renderer in mModelRenderers)
            mOriginalMaterial.TryAdd(renderer, renderer.Materials);
        renderers = mModelRenderers.Length > 0 ? mModelRenderers : null;
        return renderers is not null;
    }

    public bool RestoreMat()
    {
        Restore(mOriginalMaterial);
        return mOriginalMaterial.Count > 0;
    }

    internal static void ClearTint(ShaderProperties block)
    {
        block.Set(Material.Damage, 0f);
        block.Set(Material.Grayscale, 0f);
    }

    protected static void Restore(Dictionary<Renderer, Material[]> backup)
    {
        foreach (var (renderer, materials) in backup)
        {
            if (renderer != null)
                renderer.Materials = materials;
        }
    }

    /// <summary>Whether a renderer belongs to the model itself, not to a carried object.</summary>
    protected virtual bool IsOwnRenderer(Renderer renderer) => renderer.Object.Layer == VYRExtensions.idxLayerCharacterMesh;

    /// <summary>Collects the renderers again. Those that were removed from the model get their original materials back.</summary>
    protected void InitRender()
    {
        var before = mModelRenderers;
        // Keeps known renderers, which IsOwnRenderer would reject after a change of their layer.
        mModelRenderers = [.. Object.AllInChildren<Renderer>(inactiveToo: true).Where(renderer => mOriginalMaterial.ContainsKey(renderer) || IsOwnRenderer(renderer))];
        foreach (var removed in before.Except(mModelRenderers))
        {
            var hadMaterials = mOriginalMaterial.Remove(removed, out var materials);
            if (!hadMaterials || removed == null)
                continue;
            removed.Materials = materials!;
            removed.Properties = null;
            removed.Enabled = true;
        }
        ClearTint(materialBlock);
        foreach (var renderer in mModelRenderers)
            renderer.Properties = materialBlock;
        BackupMat(out _);
    }

    void ResetRender()
    {
        ClearTint(materialBlock);
        SetOutline(false);
        Visible(bVisible: true, bForce: true);
    }
}
