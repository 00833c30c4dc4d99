using System.Numerics;

namespace Engine.Desktop;

/// <summary>Gathers the renderers in view of a camera or the sun, and sorts them for drawing.</summary>
sealed class DrawList(GpuCache cache)
{
    static readonly Comparison<DrawItem> ByOrder = static (a, b) => a.Order.CompareTo(b.Order);

    const ulong LastSolidQueue = 2500;
    /// <summary>
    /// Render queue of solid items that are translucent because they are close to the camera. They are drawn after everything
    /// that shows through them.
    /// </summary>
    const int FadedQueue = 0xFFFF;
    /// <summary>Position of the render queue in an item's order, of which it takes the highest 16 bits.</summary>
    const int QueueShift = 48;
    const float SmallestCasterSquared = 0.06f;
    /// <summary>
    /// Metres from the camera within which foliage is not drawn, because it would fill the screen. With the player's camera, it
    /// has already faded out at this distance.
    /// </summary>
    const float NearestFoliage = 1.2f;
    /// <summary>Metres below an object's bounds down to which its shadow may fall into view.</summary>
    const float DeepestFall = 4;
    /// <summary>Radius divided by distance below which background scenery is left out: it would cover a dozen pixels with hundreds of triangles.</summary>
    const float SmallestScenery = 0.014f;
    /// <summary>
    /// Pixels on the screen for each triangle of the coarse mesh. With fewer, the coarse mesh is drawn, because the fine one
    /// would look no better.
    /// </summary>
    const float PixelsPerCoarseTriangle = 3;
    /// <summary>Number of rows that <see cref="WriteRows"/> writes.</summary>
    public const int RowsPerMatrix = 3;

    readonly Material _plain = new("Plain");
    DrawItem[] _items = new DrawItem[256];
    Vector4[] _instances = new Vector4[256 * RowsPerMatrix];
    int _instanceRowCount, _firstTransparent, _firstFaded;

    public int Count { get; private set; }
    public ReadOnlySpan<DrawItem> Items => _items.AsSpan(0, Count);
    public ReadOnlySpan<DrawItem> Solid => _items.AsSpan(0, _firstTransparent);
    public ReadOnlySpan<DrawItem> Transparent => _items.AsSpan(_firstTransparent, _firstFaded - _firstTransparent);
    /// <summary>Solid items that are translucent because they are close to the camera.</summary>
    public ReadOnlySpan<DrawItem> Faded => _items.AsSpan(_firstFaded, Count - _firstFaded);
    public ReadOnlySpan<Vector4> Instances => _instances.AsSpan(0, _instanceRowCount);
    /// <summary>Particle systems and trails, drawn after the surfaces behind them.</summary>
    public List<Renderer> Floating { get; } = [];

    public void Clear()
    {
        _items.AsSpan(0, Count).Clear();
        Count = 0;
        _instanceRowCount = 0;
        _firstTransparent = 0;
        _firstFaded = 0;
        Floating.Clear();
    }

    public void GatherFor(Camera camera, in FrameUniforms frame)
    {
        var frustum = camera.Frustum;
        var eye = camera.Transform.Position;
        var forward = camera.Transform.Forward;
        // Leaves out figures within the UI, which are drawn with the UI.
        var mask = camera.CullingMask & ~(1 << Layers.UI);
        var shown = Renderer.Shown;
        for (var i = 0; i < shown.Count; i++)
        {
            var renderer = shown[i];
            var layer = renderer.Object.Layer;
            if (renderer.IsHiddenByLevel || renderer.Opacity <= 0 || (mask & 1 << layer) == 0)
                continue;
            var bounds = renderer.Bounds;
            var limit = camera.LayerDistance(layer);
            // Uses the nearest point of the bounds, so that wide terrain is drawn as long as any part of it is near.
            var distance = bounds.DistanceTo(eye);
            if ((limit > 0 && distance > limit) || renderer.IsHiddenAt(distance, NearestFoliage))
                continue;
            if (layer == Layers.Background && bounds.Extents.Length() < distance * SmallestScenery)
                continue;
            if (!frustum.Intersects(bounds))
                continue;
            if (renderer is SkinnedRenderer figure)
                figure.TellSeen(true);
            Add(renderer, bounds, Vector3.Dot(bounds.Center - eye, forward), frame.PixelsOf(bounds));
        }
    }

    /// <summary>Gathers and sorts the objects whose shadows the camera can see.</summary>
    public void GatherCasters(Camera camera, in FrameUniforms frame)
    {
        var lit = new Frustum(frame.ShadowMatrix);
        var seen = camera.Frustum;
        var mask = camera.CullingMask & ~(1 << Layers.UI);
        // Offset of a shadow for each metre that it falls.
        var shadowOffset = -frame.SunDirection / Math.Max(frame.SunDirection.Y, 0.1f);
        var shown = Renderer.Shown;
        for (var i = 0; i < shown.Count; i++)
        {
            var renderer = shown[i];
            if (!renderer.CastsShadows || renderer.IsHiddenByLevel || (mask & 1 << renderer.Object.Layer) == 0)
                continue;
            if (renderer is not (MeshRenderer or SkinnedRenderer))
                continue;
            var bounds = renderer.Bounds;
            // Skips tiny shadow casters such as grass.
            if (bounds.Extents.LengthSquared() <= SmallestCasterSquared || !lit.Intersects(bounds))
                continue;
            // Adds room to a figure's bounds, which are those of its rest pose: moving limbs and weapons reach beyond them.
            var room = bounds with { Extents = bounds.Extents + new Vector3(renderer is SkinnedRenderer ? bounds.Extents.Y / 2 : 0) };
            // Tests the bounds, swept along the shadow to the deepest ground.
            if (seen.Intersects(room, way: shadowOffset * (bounds.Size.Y + DeepestFall)))
                Add(renderer, bounds, depth: 0, isForShadows: true);
        }
        foreach (ref var item in _items.AsSpan(0, Count))
            item.Features |= ShaderFeatures.Depth;
        Sort();
    }

    /// <summary>Gathers the renderers below an object, for figures within the UI.</summary>
    public void GatherBelow(SceneObject top)
    {
        var shown = Renderer.Shown;
        for (var i = 0; i < shown.Count; i++)
        {
            if (shown[i].IsHiddenByLevel || !shown[i].Transform.IsUnder(top.Transform))
                continue;
            if (shown[i] is SkinnedRenderer figure)
                figure.TellSeen(true);
            Add(shown[i], shown[i].Bounds, depth: 0);
        }
    }

    /// <summary>Marks all figures as unseen. The gathering for each camera marks the visible ones.</summary>
    public static void BeginFrame()
    {
        var shown = Renderer.Shown;
        for (var i = 0; i < shown.Count; i++)
        {
            if (shown[i] is SkinnedRenderer figure)
                figure.TellSeen(false);
        }
    }

    /// <summary>Selects the shader features of the gathered items, and sorts them.</summary>
    public void Arrange(in FrameUniforms frame)
    {
        foreach (ref var item in _items.AsSpan(0, Count))
            item.Features |= ShaderFeatureSelector.For(item, frame);
        Sort();
    }

    void Add(Renderer renderer, in Bounds bounds, float depth, float pixelsOnScreen = float.PositiveInfinity, bool isForShadows = false)
    {
        if (renderer is ParticleSystem or TrailRenderer)
        {
            if (!isForShadows)
                Floating.Add(renderer);
            return;
        }
        var skinned = renderer as SkinnedRenderer;
        Mesh? mesh = null;
        if (skinned != null)
            mesh = skinned.Mesh;
        else if (renderer is MeshRenderer plain)
            mesh = plain.Mesh;
        if (mesh == null)
            return;
        var isCoarse = isForShadows ? CastsCoarseShadow(renderer) : IsCoarseMeshEnough(renderer.CoarseMesh, mesh, pixelsOnScreen);
        if (isCoarse)
            mesh = renderer.CoarseMesh!;
        // Only coarse meshes have a separate copy for shadows, with fewer vertices.
        var held = cache.Get(mesh, isForShadows: isCoarse && isForShadows);
        // A figure without bones is drawn as a rigid mesh, at its Placement.
        var bends = skinned != null && mesh.IsSkinned && skinned.Bones.Length > 0;
        var item = new DrawItem
        {
            Renderer = renderer, Mesh = held, Bounds = bounds, Depth = Math.Max(depth, 0), Features = bends ? ShaderFeatures.Skinned : ShaderFeatures.None,
            ToWorld = skinned == null || bends ? renderer.Transform.ToWorld : skinned.Placement,
        };
        // Sort sets this to the depth of the mesh's nearest item.
        held.Foremost = float.MaxValue;
        var last = mesh.Submeshes.Length - 1;
        for (var i = 0; i < held.Ranges.Count; i++)
        {
            item.Range = held.Ranges[i];
            var submesh = item.Range.Submesh;
            var materials = renderer.Materials;
            Add(item, submesh < materials.Length ? materials[submesh] : _plain, isForShadows);
            if (submesh != last)
                continue;
            // Materials beyond the last submesh are drawn over it, as further layers on each of its ranges.
            for (var m = last + 1; m < materials.Length; m++)
                Add(item, materials[m], isForShadows);
        }
    }

    /// <summary>
    /// Whether the coarse mesh casts the shadow. Not if the fine mesh receives shadows, because the shadow of the coarse one
    /// would leave stains on it.
    /// </summary>
    static bool CastsCoarseShadow(Renderer renderer) => renderer.CoarseMesh != null && !(renderer.ShadesItselfFinely && renderer.ReceivesShadows);

    static bool IsCoarseMeshEnough(Mesh? coarse, Mesh mesh, float pixelsOnScreen)
    {
        if (coarse == null)
            return false;
        var indices = 0;
        foreach (var submesh in coarse.Submeshes)
            indices += submesh.Length;
        // The coarse mesh must fit the renderer's materials.
        return pixelsOnScreen < PixelsPerCoarseTriangle * (indices / 3) && coarse.Submeshes.Length == mesh.Submeshes.Length;
    }

    void Add(in DrawItem item, Material material, bool isForShadows)
    {
        if (material == null || (isForShadows && material.IsTransparent))
            return;
        if (Count == _items.Length)
            Array.Resize(ref _items, Count * 2);
        _items[Count] = item with { Material = material };
        Count++;
    }

    static ulong OrderOf(in DrawItem item)
    {
        var queue = item.IsFaded && !item.Material.IsTransparent ? FadedQueue : item.Material.RenderQueue;
        var order = (ulong)Math.Clamp(queue, 0, 0xFFFF) << QueueShift;
        if (item.IsTransparent)
        {
            // Sorting layers have small indices, which fit into four bits.
            var layer = (ulong)item.Renderer.SortingLayerOrder << 44;
            var sorting = (ulong)Math.Clamp(item.Renderer.SortingOrder + 2048, 0, 4095) << 32;
            // The bits of a positive float, read as an integer, keep its order.
            var fromBehind = uint.MaxValue - BitConverter.SingleToUInt32Bits(item.Depth);
            return order | layer | sorting | fromBehind;
        }
        // Front to back, as hidden pixels cost little. Figures are drawn one by one; equal meshes stay together, at the depth of their nearest item.
        var front = Steps(item.IsSkinned ? item.Depth : item.Mesh.Foremost) << 38;
        var mesh = (ulong)(item.Mesh.GetHashCode() & 0xFFF) << 26;
        var material = (ulong)(item.Material.InstanceId & 0xFFF) << 14;
        // A hash of four bits, which keeps most combinations of features apart.
        var features = (ulong)((((int)item.Features * 0x9E37) >> 12) & 0xF) << 10;
        return order | front | mesh | material | features | Steps(item.Depth);

        static ulong Steps(float depth) => (ulong)Math.Min(depth * 4, 1023);
    }

    void Sort()
    {
        var items = _items.AsSpan(0, Count);
        // Equal meshes are drawn together, at the depth of the nearest one. Add has reset the depths.
        foreach (ref var item in items)
            item.Mesh.Foremost = Math.Min(item.Mesh.Foremost, item.Depth);
        foreach (ref var item in items)
            item.Order = OrderOf(item);
        items.Sort(ByOrder);
        if (_instances.Length < Count * RowsPerMatrix)
            Array.Resize(ref _instances, Math.Max(Count * RowsPerMatrix, _instances.Length * 2));
        _firstTransparent = Count;
        _firstFaded = Count;
        for (var i = Count - 1; i >= 0; i--)
        {
            var queue = _items[i].Order >> QueueShift;
            if (queue > LastSolidQueue)
                _firstTransparent = i;
            if (queue == FadedQueue)
                _firstFaded = i;
            _items[i].Instance = i;
            WriteRows(_items[i].ToWorld, _instances.AsSpan(i * RowsPerMatrix, RowsPerMatrix));
        }
        _instanceRowCount = Count * RowsPerMatrix;
    }

    /// <summary>Writes the three rows that shaders multiply a position by.</summary>
    public static void WriteRows(in Matrix4x4 m, Span<Vector4> rows)
    {
        rows[0] = new Vector4(m.M11, m.M21, m.M31, m.M41);
        rows[1] = new Vector4(m.M12, m.M22, m.M32, m.M42);
        rows[2] = new Vector4(m.M13, m.M23, m.M33, m.M43);
    }
}
