using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Adds or replaces materials on all levels of detail of its child objects.</summary>
public class MaterialController_LOD : Component
{
    readonly Dictionary<Renderer, Material[]> mOrgMaterial = [];

    /// <summary>Copies of the renderers' materials, by the key that <see cref="AddMaterial"/> or <see cref="ReplaceMaterial"/> has returned.</summary>
    readonly Dictionary<int, List<Material>> mModifyMaterial = [];

    /// <summary>Key of the last material change. 0: original materials. -1: the renderers are not collected yet.</summary>
    int keyCount = -1;

    [PublicAPI] public bool IsValidKey(int key) => mModifyMaterial.ContainsKey(key);

    /// <summary>Restores the renderers' original materials, and forgets all changes. The first call stores the originals instead.</summary>
    public void ResetMaterial()
    {
        var isFirstReset = keyCount < 0;
        var hasChanges = keyCount > 0;
        if (isFirstReset)
        {
            ResetData();
            foreach (var renderer in MaterialController.RenderersOf(Object, skippedLevels: 0))
                mOrgMaterial[renderer] = renderer.Materials;
        }
        else if (hasChanges)
        {
            foreach (var (renderer, materials) in mOrgMaterial)
                renderer.Materials = materials;
        }
        ResetModifyData();
        keyCount = 0;
    }

    public void ResetData()
    {
        mOrgMaterial.Clear();
        ResetModifyData();
    }

    public void ResetModifyData() => mModifyMaterial.Clear();

    /// <returns>key for <c>SetPropertyData</c>, or 0 if <paramref name="material"/> is null</returns>
    [PublicAPI] public int ReplaceMaterial(Material? material) => Change(material, keepsOthers: false);
    [PublicAPI] public int AddMaterial(Material? material) => Change(material, keepsOthers: true);

    /// <summary>Despite its name, only makes the key invalid. <see cref="ResetMaterial"/> removes the material from the renderers.</summary>
    [PublicAPI] public void RemoveMaterial(int key) => mModifyMaterial.Remove(key);

    [PublicAPI] public void SetPropertyData(int key, int propertyId, float value) => SetPropertyData(key, propertyId, Vector4.UnitX * value);

    [PublicAPI]
    public void SetPropertyData(int key, int propertyId, Vector4 value)
    {
        foreach (var material in mModifyMaterial.GetValueOrDefault(key) ?? [])
        {
            if (material.Properties.Has(propertyId))
                material.Properties.Set(propertyId, value);
        }
    }

    protected override void OnWake() => ResetMaterial();

    protected override void OnDestroyed()
    {
        ResetMaterial();
        ResetData();
        keyCount = -1;
    }

    /// <returns>key for <c>SetPropertyData</c>, or 0 if <paramref name="material"/> is null</returns>
    int Change(Material? material, bool keepsOthers)
    {
        if (material == null)
            return 0;
        if (!keepsOthers)
            ResetModifyData();
        keyCount++;
        List<Material> changed = [];
        mModifyMaterial[keyCount] = changed;
        foreach (var renderer in mOrgMaterial.Keys.Where(renderer => renderer != null))
        {
            renderer.Materials = keepsOthers ? [.. renderer.Materials, material] : [material];
            // Collects the renderer's earlier materials too, because SetPropertyData changes all of them.
            for (var i = 0; i < renderer.Materials.Length; i++)
                changed.Add(renderer.OwnMaterial(i)!);
        }
        return keyCount;
    }
}
