using Engine;

namespace VYRClient;

/// <summary>How the model's own renderers look. They share one block of shader values, so a change in it shows on all.</summary>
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

    /// <summary>Every hit lights the model up anew.</summary>
    public void HitGlitterEffect() => HitFlash.Play(Object, materialBlock);

    /// <summary>The value stands in the model's block: its materials are those of all its kind.</summary>
    public void SetOutline(bool enable) => materialBlock.Set(Material.OutlineBorder, enable ? OutlineWidth : 0);

    public void SetReciveShadow(bool enable)
    {
        foreach (var renderer in mModelRenderers)
        {
            if (renderer != null)
                renderer.ReceivesShadows = enable;
        }
    }

    /// <summary>Gives the renderers to an effect that changes their materials; <see cref="RestoreMat"/> undoes that.</summary>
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

    /// <summary>Whether a renderer below the model is part of its body, and not of something that it carries.</summary>
    protected virtual bool IsOwnRenderer(Renderer renderer) => renderer.Object.Layer == VYRExtensions.idxLayerCharacterMesh;

    /// <summary>Collects the renderers anew. Those that have left the model go as they came.</summary>
    protected void InitRender()
    {
        var before = mModelRenderers;
        mModelRenderers = [.. Object.AllInChildren<Renderer>(true).Where(renderer => mOriginalMaterial.ContainsKey(renderer) || IsOwnRenderer(renderer))];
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
