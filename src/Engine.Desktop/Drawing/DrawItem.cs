using System.Numerics;

namespace Engine.Desktop;

/// <summary>One submesh of one renderer, on its way to the screen.</summary>
struct DrawItem
{
    /// <summary>Render queue first; then opaque things from the front, equal ones together, and transparent ones from behind.</summary>
    public ulong Order;
    public Renderer Renderer;
    public Material Material;
    public GpuMesh Mesh;
    public GpuMesh.Range Range;
    public Matrix4x4 ToWorld;
    public Bounds Bounds;
    /// <summary>How far its middle lies before the camera.</summary>
    public float Depth;
    public ShaderFeatures Features;
    /// <summary>Where the first of the instances that are drawn together has its placement.</summary>
    public int Instance;

    public readonly bool IsSkinned => (Features & ShaderFeatures.Skinned) != 0;

    public readonly bool IsTransparent => Material.IsTransparent || IsFaded;
    public readonly bool IsFaded => (Features & ShaderFeatures.Faded) != 0;

    /// <summary>A body shares its values with its hair, but takes no colour from them.</summary>
    public readonly Vector4 Color
    {
        get
        {
            var color = Value(Material.MainColor, Vector4.One) * Value(Material.TintColor, Vector4.One);
            return Material.Properties.Has(Material.HairColor) ? color * (Value(Material.HairColor) with { W = 1 }) : color;
        }
    }

    /// <summary>The renderer's values stand over those of the material.</summary>
    public readonly Vector4 Value(int id, Vector4 otherwise = default)
    {
        Material.Properties.TryGet(id, ref otherwise);
        Renderer.Properties?.TryGet(id, ref otherwise);
        return otherwise;
    }

    /// <summary>Whether one instanced call can draw both.</summary>
    public readonly bool CanShareCall(in DrawItem other) =>
        !IsSkinned && !IsFaded && Features == other.Features && Mesh == other.Mesh && Range == other.Range && ReferenceEquals(Material, other.Material)
        && Renderer.Properties == other.Renderer.Properties;
}
