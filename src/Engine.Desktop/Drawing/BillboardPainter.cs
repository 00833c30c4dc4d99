using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Draws particles, trails and the dark spots below figures.</summary>
sealed class BillboardPainter(GpuCache cache, QuadStream stream)
{
    /// <summary>
    /// Metres by which particles are drawn nearer to the camera. Otherwise, a character's body would hide sparks inside it, and
    /// grass would hide flat rings on the ground.
    /// </summary>
    const float Lift = 0.6f, FlatLift = 0.3f;

    /// <summary>
    /// Distance by which large particles are drawn nearer to the camera, as a multiple of their radius. Otherwise, the ground would cut them off along a
    /// straight line.
    /// </summary>
    const float WideLift = 1.2f;

    /// <summary>
    /// Metres from the camera at which a particle begins to fade, and at which it is invisible: a leaf right in front of the
    /// camera would cover the screen.
    /// </summary>
    const float NearFade = 1.5f, NearEnd = 0.6f;

    /// <summary>
    /// Metres by which the dark spots below figures are drawn nearer to the camera. They are level, so a slope would hide a part
    /// of them.
    /// </summary>
    const float SpotLift = 0.03f;

    /// <summary>Texture slot of the depth copy. Surfaces use the slots before it.</summary>
    const int DepthSlot = 3;

    static readonly Vector4 Everywhere = new(-1e9f, -1e9f, 1e9f, 1e9f);

    readonly ShaderProgram _plain = new("billboard.vert", "billboard.frag");
    readonly DepthCopy _depth = new();
    ShaderProgram _program = null!;
    ShaderProgram? _soft, _flowing;
    /// <summary>Whether this pass has copied the depth buffer. One copy is enough, as particles and trails write no depth.</summary>
    bool _hasDepthCopy;
    readonly Material _glow = new("Glow", Shading.Unlit) { Blending = Blending.Additive };
    readonly Material _spot = new("Spot", Shading.Unlit) { Blending = Blending.Alpha, Color = new Color(0, 0, 0, 0.42f) };
    readonly Material _faintSpot = new("Faint spot", Shading.Unlit) { Blending = Blending.Alpha, Color = new Color(0, 0, 0, 0.3f) };
    readonly List<Renderer> _sorted = [];
    UIVertex[] _vertices = new UIVertex[1024];
    int _count;
    Vector3 _eye;

    public void Draw(DrawList list, in FrameUniforms frame, bool isInWorld)
    {
        if (list.Floating.Count == 0)
            return;
        _program = _plain;
        _hasDepthCopy = false;
        Begin(frame);
        _eye = frame.Eye;
        _sorted.Clear();
        _sorted.AddRange(list.Floating);
        _sorted.Sort(ByOrder);
        foreach (var renderer in _sorted)
        {
            _count = 0;
            // Metres by which the particles are drawn nearer to the camera. The ground would cut off large ones, so they need more.
            var lift = 0f;
            var softness = isInWorld ? MaterialOf(renderer).Properties.GetFloat(Material.Softness) : 0;
            var flow = MaterialOf(renderer).Properties.GetFloat(Material.Flow);
            SwitchProgram(softness > 0, flow > 0, frame);
            if (renderer is ParticleSystem system)
            {
                var radius = AddParticles(system, frame, fadesNearCamera: isInWorld);
                if (isInWorld)
                    lift = system.Facing == ParticleFacing.Flat ? FlatLift : Math.Max(Lift, radius * WideLift);
            }
            else if (renderer is TrailRenderer trail)
                AddRibbon(trail);
            if (softness > 0)
            {
                // Soft particles need no lift, because they fade before a surface cuts them off. They never flow.
                _program.Set("softness", softness);
                lift = 0;
            }
            else if (flow > 0)
                _program.Set("flow", flow);
            if (_count > 0)
                DrawQuads(MaterialOf(renderer), renderer.Properties, lift, renderer.Opacity);
        }
        End();
    }

    /// <summary>Switches to the shader variant for soft or flowing particles. Soft ones fade near the surface behind them, so they need the depth copy; they never flow.</summary>
    void SwitchProgram(bool isSoft, bool isFlowing, in FrameUniforms frame)
    {
        var wanted = _plain;
        if (isSoft)
            wanted = _soft ??= new ShaderProgram("billboard.vert", "billboard.frag", "SOFT");
        else if (isFlowing)
            wanted = _flowing ??= new ShaderProgram("billboard.vert", "billboard.frag", "FLOWING");
        if (wanted == _program)
            return;
        if (isSoft && !_hasDepthCopy)
        {
            _depth.Take(DepthSlot);
            _hasDepthCopy = true;
        }
        _program = wanted;
        Begin(frame);
        if (isFlowing)
            _program.Set("time", FrameUniforms.Time);
        if (!isSoft)
            return;
        _program.Set("depth", DepthSlot);
        _program.Set("planes", frame.Planes);
    }

    /// <summary>
    /// Draws a soft dark spot below each figure, where its body blocks the light of the sky. If shadows are off, the spots are
    /// darker, to replace them.
    /// </summary>
    public void DrawSpots(DrawList list, in FrameUniforms frame)
    {
        _count = 0;
        Renderer? last = null;
        foreach (ref readonly var item in list.Items)
        {
            if (!item.IsSkinned || !item.Renderer.CastsShadows || item.Renderer == last)
                continue;
            last = item.Renderer;
            var bounds = last.Bounds;
            var radius = Math.Clamp(bounds.Extents.Y * 0.55f, 0.2f, 3);
            // Uses the height of the transform, not of the bounds: the model of a flying figure begins above the ground.
            var foot = new Vector3(bounds.Center.X, last.Transform.Position.Y + 0.04f, bounds.Center.Z);
            AddQuad(foot, new Vector3(radius, 0, 0), new Vector3(0, 0, radius), GpuVertex.Pack(new Vector4(1, 1, 1, last.Opacity)));
        }
        if (_count == 0)
            return;
        _program = _plain;
        Begin(frame);
        DrawQuads(frame.HasShadows ? _faintSpot : _spot, block: null, SpotLift);
        End();
    }

    int ByOrder(Renderer a, Renderer b)
    {
        var first = MaterialOf(a);
        var second = MaterialOf(b);
        if (first.RenderQueue != second.RenderQueue)
            return first.RenderQueue.CompareTo(second.RenderQueue);
        if (a.SortingLayerOrder != b.SortingLayerOrder)
            return a.SortingLayerOrder.CompareTo(b.SortingLayerOrder);
        if (a.SortingOrder != b.SortingOrder)
            return a.SortingOrder.CompareTo(b.SortingOrder);
        // Sorts the farthest first, so that nearer ones are blended over them.
        return Vector3.DistanceSquared(b.Transform.Position, _eye).CompareTo(Vector3.DistanceSquared(a.Transform.Position, _eye));
    }

    Material MaterialOf(Renderer renderer) => renderer.Material != null ? renderer.Material : _glow;

    void Begin(in FrameUniforms frame)
    {
        _program.Use();
        _program.Set("viewProjection", frame.ViewProjection);
        _program.Set("eye", frame.Eye);
        _program.Set("fogColor", FrameUniforms.ToVector(RenderSettings.FogColor));
        _program.Set("fog", new Vector2(RenderSettings.FogStart, frame.IsFoggy ? RenderSettings.FogDensity : 0));
        _program.Set("mainTexture", 0);
        Gl.ActiveTexture(TextureUnit.Texture0);
        Gl.DepthMask(false);
        Gl.Disable(EnableCap.CullFace);
    }

    static void End()
    {
        Gl.Enable(EnableCap.CullFace);
        Gl.DepthMask(true);
    }

    /// <param name="lift">Metres by which the quads are drawn nearer to the camera.</param>
    void DrawQuads(Material material, ShaderProperties? block, float lift, float opacity = 1)
    {
        var color = Vector4.One;
        var tint = Vector4.One;
        var area = Everywhere;
        material.Properties.TryGet(Material.MainColor, ref color);
        material.Properties.TryGet(Material.TintColor, ref tint);
        block?.TryGet(Material.TintColor, ref tint);
        material.Properties.TryGet(Material.Area, ref area);
        _program.Set("area", area);
        _program.Set("mainColor", color * tint * new Vector4(1, 1, 1, opacity));
        _program.Set("lift", lift);
        _program.Set("emission", material.Properties.GetFloat(Material.Emission));
        _program.Set("dissolve", material.Properties.GetFloat(Material.Dissolve));
        _program.Set("additive", material.Blending == Blending.Additive ? 1f : 0);
        _program.Set("hasTexture", material.Texture == null ? 0f : 1);
        Gl.BindTexture(TextureTarget.Texture2D, cache.Get(material.Texture));
        stream.Draw(_vertices.AsSpan(0, _count));
    }

    /// <returns>the radius of the largest particle, in metres</returns>
    float AddParticles(ParticleSystem system, in FrameUniforms frame, bool fadesNearCamera)
    {
        var largest = 0f;
        var toWorld = system.StaysInWorld ? Matrix4x4.Identity : system.Transform.ToWorld;
        var scale = system.Transform.WorldScale.X;
        var (right, up) = system.Facing switch
        {
            ParticleFacing.Flat => (system.Transform.Right, system.Transform.Forward),
            ParticleFacing.Upright => (frame.Right, Vector3.UnitY),
            _ => (frame.Right, frame.Up),
        };
        foreach (ref readonly var particle in system.Particles)
        {
            var t = particle.Progress;
            var grown = system.GrowsEarly ? 1 - (1 - t) * (1 - t) * (1 - t) : t;
            var radius = particle.Size * scale * (1 + (system.EndSize - 1) * grown) / 2;
            largest = Math.Max(largest, radius);
            var center = Vector3.Transform(particle.Position, toWorld);
            Vector3 x, y;
            if (system.Stretch > 0 && particle.Velocity.LengthSquared() > 1e-4f)
            {
                var velocity = Vector3.TransformNormal(particle.Velocity, toWorld);
                y = Vector3.Normalize(velocity) * (radius * system.Tallness + velocity.Length() * system.Stretch / 2);
                // The small vector avoids a length of 0 if the particle flies straight at the camera.
                x = Vector3.Normalize(Vector3.Cross(velocity, center - _eye) + new Vector3(1e-6f)) * radius;
            }
            else
            {
                var (sin, cos) = MathF.SinCos(particle.Angle * MathF.PI / 180);
                x = (right * cos + up * sin) * radius;
                y = (up * cos - right * sin) * radius * system.Tallness;
            }
            var color = system.ColorOf(particle);
            if (fadesNearCamera && Vector3.DistanceSquared(center, _eye) < NearFade * NearFade)
                color = color.WithAlpha(color.A * Math.Clamp((Vector3.Distance(center, _eye) - NearEnd) / (NearFade - NearEnd), 0, 1));
            AddQuad(center, x, y, GpuVertex.Pack(color));
        }
        return largest;
    }

    void AddRibbon(TrailRenderer trail)
    {
        var points = trail.Points;
        if (points.Count < 2)
            return;
        Vector3 left = default;
        Vector3 right = default;
        uint color = 0;
        for (var i = 0; i < points.Count; i++)
        {
            var point = points[i];
            var age = Math.Clamp((Clock.Time - point.Time) / Math.Max(trail.Time, 1e-3f), 0, 1);
            var side = Vector3.Cross(DirectionAt(points, i), point.Position - _eye);
            side = side.LengthSquared() > 1e-12f ? Vector3.Normalize(side) : Vector3.UnitY;
            side *= trail.StartWidth * (1 - age) / 2;
            var nextColor = GpuVertex.Pack(Color.Lerp(trail.StartColor, trail.EndColor, age));
            var nextLeft = point.Position - side;
            var nextRight = point.Position + side;
            if (i > 0)
            {
                var quad = AppendQuad();
                // 0.5 is the middle of the texture's height. Without a texture, the shader fades the trail towards its edges.
                quad[0] = new UIVertex(left, new Vector2(0, 0.5f), color);
                quad[1] = new UIVertex(nextLeft, new Vector2(0, 0.5f), nextColor);
                quad[2] = new UIVertex(nextRight, new Vector2(1, 0.5f), nextColor);
                quad[3] = new UIVertex(right, new Vector2(1, 0.5f), color);
            }
            left = nextLeft;
            right = nextRight;
            color = nextColor;
        }
    }

    /// <summary>Returns the vector from a point of a trail to the next one; at the last point, from the one before it.</summary>
    static Vector3 DirectionAt(IReadOnlyList<TrailRenderer.Point> points, int index)
    {
        var from = Math.Min(index, points.Count - 2);
        return points[from + 1].Position - points[from].Position;
    }

    void AddQuad(Vector3 center, Vector3 x, Vector3 y, uint color)
    {
        var quad = AppendQuad();
        quad[0] = new UIVertex(center - x + y, new Vector2(0, 0), color);
        quad[1] = new UIVertex(center + x + y, new Vector2(1, 0), color);
        quad[2] = new UIVertex(center + x - y, new Vector2(1, 1), color);
        quad[3] = new UIVertex(center - x - y, new Vector2(0, 1), color);
    }

    /// <summary>Returns the four vertices of a new quad, to be filled in.</summary>
    Span<UIVertex> AppendQuad()
    {
        if (_count + 4 > _vertices.Length)
            Array.Resize(ref _vertices, _vertices.Length * 2);
        _count += 4;
        return _vertices.AsSpan(_count - 4, 4);
    }
}
