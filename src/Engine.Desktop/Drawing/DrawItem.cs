using System.Numerics;

namespace Engine.Desktop;

/// <summary>One submesh of one renderer with one material, to be drawn.</summary>
struct DrawItem
{
    /// <summary>Sort key: the render queue, then opaque items front to back with equal ones together, and transparent ones back to front.</summary>
    public ulong Order;
    public Renderer Renderer;
    public Material Material;
    public GpuMesh Mesh;
    public GpuMesh.Range Range;
    public Matrix4x4 ToWorld;
    public Bounds Bounds;
    /// <summary>Metres from the camera to the middle of the bounds, along the view direction.</summary>
    public float Depth;
    public ShaderFeatures Features;
    /// <summary>Index of the item's matrix in <see cref="DrawList.Instances"/>.</summary>
    public int Instance;

    public readonly bool IsSkinned => (Features & ShaderFeatures.Skinned) != 0;

    public readonly bool IsTransparent => Material.IsTransparent || IsFaded;
    public readonly bool IsFaded => (Features & ShaderFeatures.Faded) != 0;

    /// <summary>Material colour and tint. Hair multiplies them by its own colour, whose alpha is ignored.</summary>
    public readonly Vector4 Color
    {
        get
        {
            var color = Value(Material.MainColor, Vector4.One) * Value(Material.TintColor, Vector4.One);
            return Material.Properties.Has(Material.HairColor) ? color * (Value(Material.HairColor) with { W = 1 }) : color;
        }
    }

    /// <summary>Returns a shader property. The renderer's value overrides the material's.</summary>
    public readonly Vector4 Value(int id, Vector4 otherwise = default)
    {
        Material.Properties.TryGet(id, ref otherwise);
        Renderer.Properties?.TryGet(id, ref otherwise);
        return otherwise;
    }

    /// <summary>Whether one instanced call can draw both items.</summary>
    public readonly bool CanShareCall(in DrawItem other) =>
        !IsSkinned && !IsFaded && Features == other.Features && Mesh == other.Mesh && Range == other.Range && ReferenceEquals(Material, other.Material)
        && Renderer.Properties == other.Renderer.Properties;
}
