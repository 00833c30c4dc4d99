using System.Numerics;

namespace Engine.Desktop;

/// <summary>Gathers what a camera or the sun sees and puts it in the order of drawing.</summary>
sealed class DrawList(GpuStore store)
{
    static readonly Comparison<DrawItem> ByOrder = static (a, b) => a.Order.CompareTo(b.Order);

    const ulong LastSolidQueue = 2500;
    const float SmallestCaster = 0.06f, Brushing = 1.2f;
    /// <summary>Radius by distance: what is smaller covers a dozen pixels with hundreds of triangles.</summary>
    const float SmallestScenery = 0.014f;

    readonly Material _plain = new("Plain");
    DrawItem[] _items = new DrawItem[256];
    Vector4[] _instances = new Vector4[768];
    int _instanceCount, _firstTransparent;

    public int Count { get; private set; }
    public ReadOnlySpan<DrawItem> Items => _items.AsSpan(0, Count);
    public ReadOnlySpan<DrawItem> Solid => _items.AsSpan(0, _firstTransparent);
    public ReadOnlySpan<DrawItem> Transparent => _items.AsSpan(_firstTransparent, Count - _firstTransparent);
    public ReadOnlySpan<Vector4> Instances => _instances.AsSpan(0, _instanceCount);
    /// <summary>Particle systems and trails, drawn after the surfaces behind them.</summary>
    public List<Renderer> Floating { get; } = [];

    public void Clear()
    {
        _items.AsSpan(0, Count).Clear();
        Count = _instanceCount = 0;
        Floating.Clear();
    }

    public void GatherFor(Camera camera)
    {
        var frustum = camera.Frustum;
        var eye = camera.Transform.Position;
        var forward = camera.Transform.Forward;
        // What stands within the interface is drawn by the interface.
        var mask = camera.CullingMask & ~(1 << Layers.UI);
        var shown = Renderer.Shown;
        for (var i = 0; i < shown.Count; i++)
        {
            var renderer = shown[i];
            var layer = renderer.Object.Layer;
            if (renderer.IsHiddenByLevel || (mask & 1 << layer) == 0) continue;
            var bounds = renderer.Bounds;
            var limit = camera.LayerDistance(layer);
            // To the nearest point: a wide piece of land is there as long as any of it is near.
            var away = Vector3.Max(Vector3.Abs(bounds.Center - eye) - bounds.Extents, Vector3.Zero).Length();
            if (limit > 0 && away > limit || renderer.GivesWay && away < Brushing) continue;
            if (layer == Layers.Background && bounds.Extents.Length() < away * SmallestScenery) continue;
            if (!frustum.Intersects(bounds)) continue;
            if (renderer is SkinnedRenderer figure) figure.TellSeen(true);
            Add(renderer, Vector3.Dot(bounds.Center - eye, forward));
        }
        Sort();
    }

    /// <summary>What throws shadows into a box of light.</summary>
    public void GatherCasters(in Matrix4x4 lightMatrix, int mask)
    {
        var frustum = new Frustum(lightMatrix);
        var shown = Renderer.Shown;
        for (var i = 0; i < shown.Count; i++)
        {
            var renderer = shown[i];
            if (!renderer.CastsShadows || renderer.IsHiddenByLevel || (mask & 1 << renderer.Object.Layer) == 0) continue;
            if (renderer is not (MeshRenderer or SkinnedRenderer)) continue;
            var bounds = renderer.Bounds;
            // The shadow of a tuft of grass is not worth its time.
            if (bounds.Extents.LengthSquared() > SmallestCaster && frustum.Intersects(bounds)) Add(renderer, 0, true);
        }
        Sort();
    }

    /// <summary>Everything below an object, for figures that stand within the interface.</summary>
    public void GatherBelow(SceneObject top)
    {
        var shown = Renderer.Shown;
        for (var i = 0; i < shown.Count; i++)
        {
            if (shown[i].IsHiddenByLevel || !shown[i].Transform.IsUnder(top.Transform)) continue;
            if (shown[i] is SkinnedRenderer figure) figure.TellSeen(true);
            Add(shown[i], 0);
        }
        Sort();
    }

    /// <summary>Before the cameras look, nobody is seen.</summary>
    public static void BeginFrame()
    {
        var shown = Renderer.Shown;
        for (var i = 0; i < shown.Count; i++)
        {
            if (shown[i] is SkinnedRenderer figure) figure.TellSeen(false);
        }
    }

    void Add(Renderer renderer, float depth, bool onlySolid = false)
    {
        if (renderer is ParticleSystem or TrailRenderer)
        {
            if (!onlySolid) Floating.Add(renderer);
            return;
        }
        var skinned = renderer as SkinnedRenderer;
        var mesh = skinned != null ? skinned.Mesh : renderer is MeshRenderer plain ? plain.Mesh : null;
        if (onlySolid && renderer.ShadowMesh != null) mesh = renderer.ShadowMesh;
        if (mesh == null) return;
        var held = store.Get(mesh);
        var bends = skinned != null && mesh.IsSkinned && skinned.Bones.Length > 0;
        var place = skinned == null || bends ? renderer.Transform.ToWorld : skinned.Placement;
        var last = mesh.Submeshes.Length - 1;
        for (var i = 0; i < held.Ranges.Count; i++)
        {
            var range = held.Ranges[i];
            var materials = renderer.Materials;
            Add(renderer, range.Submesh < materials.Length ? materials[range.Submesh] : _plain, held, range, place, bends, depth, onlySolid);
            // Materials beyond the last submesh lie over it as further coats.
            for (var m = last + 1; range.Submesh == last && m < materials.Length; m++) Add(renderer, materials[m], held, range, place, bends, depth, onlySolid);
        }
    }

    void Add(Renderer renderer, Material material, GpuMesh mesh, GpuMesh.Range range, in Matrix4x4 place, bool skinned, float depth, bool onlySolid)
    {
        if (material == null || onlySolid && material.IsTransparent) return;
        if (Count == _items.Length) Array.Resize(ref _items, Count * 2);
        var order = (ulong)Math.Clamp(material.RenderQueue, 0, 0xFFFF) << 48;
        if (material.IsTransparent)
        {
            order |= (ulong)renderer.SortingLayerOrder << 44 | (ulong)Math.Clamp(renderer.SortingOrder + 2048, 0, 4095) << 32;
            order |= uint.MaxValue - BitConverter.SingleToUInt32Bits(Math.Max(depth, 0));
        }
        else order |= (skinned ? 1ul << 47 : 0) | (ulong)(material.InstanceId & 0x7FFFFF) << 24 | (uint)mesh.GetHashCode() & 0xFFFFFF;
        _items[Count++] = new DrawItem { Order = order, Renderer = renderer, Material = material, Mesh = mesh, Range = range, Place = place, IsSkinned = skinned };
    }

    void Sort()
    {
        _items.AsSpan(0, Count).Sort(ByOrder);
        if (_instances.Length < Count * 3) Array.Resize(ref _instances, Math.Max(Count * 3, _instances.Length * 2));
        _firstTransparent = Count;
        for (var i = Count - 1; i >= 0; i--)
        {
            if (_items[i].Order >> 48 > LastSolidQueue) _firstTransparent = i;
            _items[i].Instance = i;
            WriteRows(_items[i].Place, _instances.AsSpan(i * 3, 3));
        }
        _instanceCount = Count * 3;
    }

    /// <summary>The three rows by which shaders place a point.</summary>
    public static void WriteRows(in Matrix4x4 m, Span<Vector4> rows)
    {
        rows[0] = new Vector4(m.M11, m.M21, m.M31, m.M41);
        rows[1] = new Vector4(m.M12, m.M22, m.M32, m.M42);
        rows[2] = new Vector4(m.M13, m.M23, m.M33, m.M43);
    }
}
