namespace Engine;

/// <summary>Base of all components that cameras draw.</summary>
public abstract class Renderer : Component
{
    /// <summary>Largest half diagonal, in metres, of renderers that are hidden near the camera. The bounds of larger ones, such as giant trees, are mostly air.</summary>
    const float LargestHidden = 10;

    static readonly List<Renderer> ShownList = [];
    int _slot = -1;

    /// <summary>All renderers that are active and enabled, in no special order.</summary>
    public static IReadOnlyList<Renderer> Shown => ShownList;

    /// <summary>The materials, which other renderers may share. Assign a new array to change the list.</summary>
    public Material[] Materials { get; set; } = [];

    public Material? Material
    {
        get => Materials.Length > 0 ? Materials[0] : null;
        set => Materials = value == null ? [] : [value];
    }

    /// <summary>Values that override those of the materials. Several renderers may share them.</summary>
    public ShaderProperties? Properties { get; set; }

    /// <summary>The box around what is drawn, in the world.</summary>
    public abstract Bounds Bounds { get; }

    public bool CastsShadows { get; set; } = true;
    /// <summary>A coarser mesh of the same shape and bones, which casts the shadow, and is drawn instead where the renderer covers few pixels.</summary>
    public Mesh? CoarseMesh { get; set; }
    /// <summary>
    /// Whether the full mesh casts the shadow if the renderer also receives shadows. The <see cref="CoarseMesh"/> would leave dark stains on the surface.
    /// </summary>
    public bool ShadesItselfFinely { get; set; }
    /// <summary>Whether the renderer is hidden while the camera is inside or touches it, for example in a treetop. Its shadow stays.</summary>
    public bool HidesNearCamera { get; set; }
    /// <summary>Opacity from 0 (invisible) to 1. The shadow stays.</summary>
    public float Opacity { get; set; } = 1;
    public bool ReceivesShadows { get; set; } = true;
    public int SortingOrder { get; set; }
    public int SortingLayerOrder { get; private set; } = SortingLayers.OrderOf("Default");
    /// <summary>Whether its <see cref="LodGroup"/> shows another level.</summary>
    public bool IsHiddenByLevel { get; internal set; }

    public string SortingLayer
    {
        get;
        set
        {
            field = value;
            SortingLayerOrder = SortingLayers.OrderOf(value);
        }
    } = "Default";

    /// <summary>Returns the renderer's own copy of a material, created at the first call. Changes to the copy affect no other renderer.</summary>
    public Material? OwnMaterial(int index = 0)
    {
        if (index >= Materials.Length)
            return null;
        if (Materials[index].IsInstance)
            return Materials[index];
        var materials = (Material[])Materials.Clone();
        materials[index] = materials[index].Instance();
        Materials = materials;
        return materials[index];
    }

    /// <summary>Removes a material from the list, if present.</summary>
    public void RemoveMaterial(Material material)
    {
        var at = Array.IndexOf(Materials, material);
        if (at >= 0)
            Materials = [.. Materials.AsSpan(0, at), .. Materials.AsSpan(at + 1)];
    }

    /// <summary>Whether <see cref="HidesNearCamera"/> applies to a camera at <paramref name="distance"/> metres from the bounds.</summary>
    /// <param name="margin">distance, in metres, below which it applies</param>
    public bool IsHiddenAt(float distance, float margin) =>
        HidesNearCamera && distance < margin && Bounds.Extents.Length() < LargestHidden;

    protected override void OnEnabled()
    {
        _slot = ShownList.Count;
        ShownList.Add(this);
    }

    protected override void OnDisabled()
    {
        if (_slot < 0)
            return;
        // The last renderer takes the free slot.
        var last = ShownList[^1];
        ShownList[_slot] = last;
        last._slot = _slot;
        ShownList.RemoveAt(ShownList.Count - 1);
        _slot = -1;
    }
}
