using System.Numerics;

namespace Engine.Desktop;

/// <summary>One submesh of one renderer, on its way to the screen.</summary>
struct DrawItem
{
    /// <summary>Render queue first; then what saves changes of state for opaque things, or the distance for transparent ones.</summary>
    public ulong Order;
    public Renderer Renderer;
    public Material Material;
    public GpuMesh Mesh;
    public GpuMesh.Range Range;
    public Matrix4x4 Place;
    public bool IsSkinned;
    /// <summary>Where the first of the instances that are drawn together has its placement.</summary>
    public int Instance;

    public readonly bool GoesWith(in DrawItem other) =>
        !IsSkinned && !other.IsSkinned && Mesh == other.Mesh && Range == other.Range && ReferenceEquals(Material, other.Material)
        && Renderer.Properties == other.Renderer.Properties && Renderer.ReceivesShadows == other.Renderer.ReceivesShadows;
}
