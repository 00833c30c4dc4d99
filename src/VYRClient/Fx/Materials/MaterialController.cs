/*
 * Keeps one RendererInfo for each child renderer it manages and passes every material change to
 * all of them. OnWake collects the renderers; Change then numbers each addition or replacement,
 * and the returned key selects that material in later calls. Each RendererInfo holds the original
 * materials and its own copies by key. ResetMaterial puts the originals back, while DeleteMaterial
 * also forgets the renderers and restarts the keys, which makes older keys meaningless.
 */
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Adds or replaces materials on its child renderers, except those of the coarsest level of detail.</summary>
public class MaterialController : Component
{
    /// <summary>One renderer, with its original and its added materials.</summary>
    public sealed class RendererInfo(Renderer renderer)
    {
        readonly Material[] materials = renderer.Materials;
        readonly Dictionary<uint, Material> modifyMaterials = [];

        [PublicAPI] public bool IsValidKey(uint key) => modifyMaterials.ContainsKey(key);

        public void RestoreMaterial()
        {
            renderer.Materials = materials;
            modifyMaterials.Clear();
        }

        [PublicAPI]
        public void ReplaceMaterial(uint key, Material material)
        {
            // Cleared first, because AddMaterial ignores a key that is still in the dictionary.
            // The empty material list then leaves the new copy as the only material.
            modifyMaterials.Clear();
            renderer.Materials = [];
            AddMaterial(key, material);
        }

        [PublicAPI]
        public void AddMaterial(uint key, Material material)
        {
            var isAlreadyAdded = IsValidKey(key);
            if (isAlreadyAdded)
                return;
            // Each renderer gets its own instance, so SetPropertyData changes this one and not the
            // material passed in.
            var copy = material.Instance();
            modifyMaterials[key] = copy;
            renderer.Materials = [.. renderer.Materials, copy];
        }

        [PublicAPI]
        public void RemoveMaterial(uint key)
        {
            if (modifyMaterials.Remove(key, out var material))
                renderer.RemoveMaterial(material);
        }

        /// <summary>Sets a shader property of the added material with this key.</summary>
        [PublicAPI]
        public void SetPropertyData(uint key, int propertyId, Vector4 value)
        {
            if (modifyMaterials.TryGetValue(key, out var material) && material.Properties.Has(propertyId))
                material.Properties.Set(propertyId, value);
        }

        /// <summary>Sets a shader property for all materials of the renderer if the key is valid.</summary>
        [PublicAPI]
        public void SetPropertyBlock(uint key, int propertyId, Vector4 value)
        {
            if (!IsValidKey(key))
                return;
            renderer.Properties ??= new ShaderProperties();
            renderer.Properties.Set(propertyId, value);
        }
    }

    readonly List<RendererInfo> rendererList = [];
    uint keyCount;

    public void InitMaterial()
    {
        // Restores the originals first; otherwise, the new RendererInfo objects would store added
        // materials as original ones.
        DeleteMaterial();
        rendererList.AddRange(RenderersOf(Object, skippedLevels: 1).Select(renderer => new RendererInfo(renderer)));
    }

    public void DeleteMaterial()
    {
        ResetMaterial();
        rendererList.Clear();
        keyCount = 0;
    }

    public void ResetMaterial()
    {
        // With keyCount at 0 nothing was changed, so there is nothing to restore. The counter
        // isn't reset here, so keys from before stay invalid instead of being given out again.
        if (keyCount != 0)
            rendererList.ForEach(info => info.RestoreMaterial());
    }

    [PublicAPI] public uint ReplaceMaterial(Material material) => Change((info, key) => info.ReplaceMaterial(key, material));
    [PublicAPI] public uint AddMaterial(Material material) => Change((info, key) => info.AddMaterial(key, material));
    [PublicAPI] public void RemoveMaterial(uint key) => rendererList.ForEach(info => info.RemoveMaterial(key));
    /// <summary>
    /// A float goes into the x component: 0.5 becomes (0.5, 0, 0, 0).
    /// </summary>
    [PublicAPI] public void SetPropertyData(uint key, int propertyId, float value) => SetPropertyData(key, propertyId, Vector4.UnitX * value);
    [PublicAPI] public void SetPropertyData(uint key, int propertyId, Vector4 value) => rendererList.ForEach(info => info.SetPropertyData(key, propertyId, value));
    [PublicAPI] public void SetPropertyBlock(uint key, int propertyId, float value) => SetPropertyBlock(key, propertyId, Vector4.UnitX * value);
    [PublicAPI] public void SetPropertyBlock(uint key, int propertyId, Vector4 value) => rendererList.ForEach(info => info.SetPropertyBlock(key, propertyId, value));

    /// <summary>Returns the renderers of all levels of detail, except the <paramref name="skippedLevels"/> coarsest. Without levels, returns all renderers.</summary>
    internal static IEnumerable<Renderer> RenderersOf(SceneObject model, int skippedLevels)
    {
        if (model.GetComponent<LodGroup>() is not { Enabled: true } group)
            return model.AllInChildren<Renderer>();
        // With three levels and one skipped, the first two are used; a single level leaves none.
        // OfType drops empty entries, and Distinct keeps a renderer shared by levels from being
        // changed twice.
        return group.Levels.SkipLast(skippedLevels).SelectMany(level => level.Renderers).OfType<Renderer>().Distinct();
    }

    protected override void OnWake() => InitMaterial();
    protected override void OnDestroyed() => DeleteMaterial();

    uint Change(Action<RendererInfo, uint> change)
    {
        // The first key is 1. All renderers share it, and it is returned even if there are no
        // renderers.
        keyCount++;
        rendererList.ForEach(info => change(info, keyCount));
        return keyCount;
    }
}
