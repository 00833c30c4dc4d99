using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Draws the meshes of a <see cref="DrawList"/> with their materials, equal ones in one call.</summary>
sealed unsafe class SurfacePainter(GpuCache cache)
{
    /// <summary>Emission of figures, so that faces and clothes are recognisable in the shade.</summary>
    const float OwnLight = 0.10f;

    /// <summary>Width of an outline whose material has a border of 1.</summary>
    const float MetresPerBorder = 0.4f;

    /// <summary>The first of three vertex attributes with the rows of an instance's matrix.</summary>
    const int FirstInstanceAttribute = 6;

    /// <summary>Triangles between two flushes. If it were smaller, the flushes would cost more; if larger, other cores would stay idle.</summary>
    const int TrianglesPerFlush = 25_000;

    readonly Dictionary<ShaderFeatures, ShaderProgram> _programs = [];
    /// <summary>
    /// Shader programs that the next lamp or flash of light will need. They are compiled in advance, because compiling during a fight would freeze the
    /// game for a moment.
    /// </summary>
    readonly Queue<ShaderFeatures> _neededSoon = [];
    readonly Matrix4x4[] _pose = new Matrix4x4[BoneWeight.MostBones];
    readonly Vector4[] _bones = new Vector4[BoneWeight.MostBones * DrawList.RowsPerMatrix];
    uint _instances;
    int _pass;
    int _unfilledTriangles;
    Matrix4x4 _viewProjection;

    /// <summary>Begins a pass, in which the following calls draw parts of the list.</summary>
    public void Begin(DrawList list)
    {
        SendInstances(list);
        _pass++;
        // Compiles only one program in each pass, because that takes a moment.
        if (_neededSoon.TryDequeue(out var features))
            ProgramFor(features);
    }

    public void Draw(ReadOnlySpan<DrawItem> items, in FrameUniforms frame)
    {
        _viewProjection = frame.ViewProjection;
        var i = 0;
        while (i < items.Length)
        {
            var count = CountInstances(items, i);
            ref readonly var item = ref items[i];
            var material = item.Material;
            var program = UseProgram(item.Features, frame);
            SetMaterial(program, item);
            // Prelit surfaces are opaque until they fade.
            var needsNoBlending = (item.Features & ShaderFeatures.Prelit) != 0 && !item.IsFaded;
            if (needsNoBlending)
                Gl.Disable(EnableCap.Blend);
            if (item.IsTransparent)
                Gl.DepthMask(false);
            if (material.IsTwoSided)
                Gl.Disable(EnableCap.CullFace);
            Draw(program, item, count);
            if (material.IsTwoSided)
                Gl.Enable(EnableCap.CullFace);
            if (item.IsTransparent)
                Gl.DepthMask(true);
            if (needsNoBlending)
                Gl.Enable(EnableCap.Blend);
            var outline = item.Value(Material.OutlineBorder).X;
            if (outline > 0 && GraphicsQuality.Outlines && !item.IsTransparent)
                DrawOutline(item, count, outline, frame);
            if (!GraphicsQuality.HasGraphicsCard)
                FlushWhenEnough(item.Range.Count / 3 * count);
            i += count;
        }
    }

    /// <summary>
    /// Makes the driver fill pixels on other cores while this one transforms the next triangles: without a graphics card it would start only
    /// at the end of the frame, and the village square would take 15% longer.
    /// </summary>
    void FlushWhenEnough(int addedTriangles)
    {
        _unfilledTriangles += addedTriangles;
        if (_unfilledTriangles < TrianglesPerFlush)
            return;
        Gl.Flush();
        _unfilledTriangles = 0;
    }

    /// <summary>Draws translucent items, first their depth and then the nearest surface alone: otherwise each would show its own back through its front.</summary>
    public void DrawFaded(ReadOnlySpan<DrawItem> items, in FrameUniforms frame)
    {
        if (items.IsEmpty)
            return;
        _viewProjection = frame.ViewProjection;
        Gl.ColorMask(false, false, false, false);
        foreach (ref readonly var item in items)
        {
            var movement = item.Features & (ShaderFeatures.Skinned | ShaderFeatures.Sways);
            var program = UseProgram(movement | ShaderFeatures.Depth, frame);
            program.Set("sway", item.Value(Material.Sway).X);
            if (item.Material.IsTwoSided)
                Gl.Disable(EnableCap.CullFace);
            Draw(program, item, count: 1);
            if (item.Material.IsTwoSided)
                Gl.Enable(EnableCap.CullFace);
        }
        Gl.ColorMask(true, true, true, true);
        Draw(items, frame);
    }

    /// <summary>Draws the depth of a list into the shadow map.</summary>
    public void DrawDepth(DrawList list, in Matrix4x4 lightMatrix)
    {
        SendInstances(list);
        _pass++;
        _viewProjection = lightMatrix;
        var items = list.Items;
        var i = 0;
        while (i < items.Length)
        {
            var count = CountInstances(items, i);
            ref readonly var item = ref items[i];
            var program = ProgramFor(item.Features);
            program.Use();
            if (program.PreparedFor != _pass)
            {
                program.PreparedFor = _pass;
                program.Set("viewProjection", lightMatrix);
            }
            Draw(program, item, count);
            i += count;
        }
    }

    /// <summary>Returns how many items from <paramref name="from"/> on one instanced call can draw.</summary>
    static int CountInstances(ReadOnlySpan<DrawItem> items, int from)
    {
        var to = from + 1;
        while (to < items.Length && items[from].CanShareCall(items[to]))
            to++;
        return to - from;
    }

    void SendInstances(DrawList list)
    {
        var instances = list.Instances;
        if (instances.IsEmpty)
            return;
        if (_instances == 0)
            _instances = Gl.GenBuffer();
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, _instances);
        // Gives the buffer new memory: a graphics card may still draw the last pass from the old.
        Gl.BufferData(BufferTargetARB.ArrayBuffer, instances, BufferUsageARB.StreamDraw);
    }

    ShaderProgram ProgramFor(ShaderFeatures features)
    {
        if (_programs.TryGetValue(features, out var program))
            return program;
        // A lamp may reach the surface soon: a later pass compiles the variant for it in advance.
        if ((features & (ShaderFeatures.Lit | ShaderFeatures.Lamps)) == ShaderFeatures.Lit)
            _neededSoon.Enqueue(features | ShaderFeatures.Lamps);
        var fragment = "surface.frag";
        if (features.HasFlag(ShaderFeatures.Depth))
            fragment = "depth.frag";
        else if (features.HasFlag(ShaderFeatures.Prelit))
            fragment = "prelit.frag";
        var defines = features.ToString().Replace(",", "").ToUpperInvariant();
        program = new ShaderProgram("surface.vert", fragment, $"{defines} BONES={BoneWeight.MostBones}");
        _programs[features] = program;
        return program;
    }

    /// <summary>Switches to the program for these features, and sets its shared uniforms at the first use in a pass.</summary>
    ShaderProgram UseProgram(ShaderFeatures features, in FrameUniforms frame)
    {
        var program = ProgramFor(features);
        program.Use();
        if (program.PreparedFor == _pass)
            return program;
        program.PreparedFor = _pass;
        frame.SetOn(program);
        program.Set("mainTexture", 0);
        program.Set("shadowMap", 1);
        program.Set("soilMap", 2);
        program.Set("coverDistance", GraphicsQuality.VegetationDistance);
        return program;
    }

    void SetSoil(ShaderProgram program, ShaderProperties values)
    {
        var map = values.GetTexture(Material.SoilMap)!;
        program.Set("soilPixel", new Vector2(1f / map.Width, 1f / map.Height));
        program.Set("earthColor", values.GetVector(Material.EarthColor));
        program.Set("pavingColor", values.GetVector(Material.PavingColor));
        // Selects the slot before the call of Get, which binds the texture if it has to upload it.
        Gl.ActiveTexture(TextureUnit.Texture2);
        Gl.BindTexture(TextureTarget.Texture2D, cache.Get(map));
    }

    void SetMaterial(ShaderProgram program, in DrawItem item)
    {
        const float defaultGloss = 0.12f, veilBrightness = 0.6f;
        program.Set("mainColor", item.Color);
        program.Set("effects", new Vector4(
            item.Value(Material.Damage).X, item.Value(Material.Grayscale).X,
            item.Value(Material.Gloss, new Vector4(defaultGloss)).X, item.Value(Material.Emission, new Vector4(item.IsSkinned ? OwnLight : 0)).X));
        program.Set("detail", item.Value(Material.Detail).X);
        if (item.IsSkinned)
        {
            program.Set("complexion", item.Value(Material.Complexion, Vector4.One).AsVector3());
            program.Set("dye", item.Value(Material.Dye));
        }
        program.Set("sway", item.Value(Material.Sway).X);
        if (item.IsFaded)
        {
            program.Set("opacity", item.Renderer.Opacity);
            // The more an object fades, the more it blends into one dim colour. Characters keep their colours.
            var veil = item.Renderer.Object.Layer == Layers.CharacterMesh ? 0 : 1 - item.Renderer.Opacity;
            program.Set("veil", new Vector4(FrameUniforms.ToVector(RenderSettings.AmbientGround) * veilBrightness, veil));
        }
        program.Set("additive", item.Material.Blending == Blending.Additive ? 1f : 0);
        if ((item.Features & ShaderFeatures.Ground) != 0)
            SetSoil(program, item.Material.Properties);
        var texture = item.Material.Texture;
        if (texture != null)
            program.Set("textureOffset", item.Material.Properties.GetVector(Material.MainTexture).AsVector2());
        Gl.ActiveTexture(TextureUnit.Texture0);
        // Without a texture, the cache returns a white one.
        Gl.BindTexture(TextureTarget.Texture2D, cache.Get(texture));
    }

    void DrawOutline(in DrawItem item, int count, float border, in FrameUniforms frame)
    {
        var program = UseProgram((item.Features & ShaderFeatures.Skinned) | ShaderFeatures.Outline, frame);
        program.Set("outline", border * MetresPerBorder);
        Gl.CullFace(TriangleFace.Front);
        Draw(program, item, count);
        Gl.CullFace(TriangleFace.Back);
    }

    void Draw(ShaderProgram program, in DrawItem item, int count)
    {
        var piece = item.Mesh.PieceOf(item.Range);
        FrameOutput.DrawCalls++;
        var start = (void*)(item.Range.From * sizeof(ushort));
        Gl.BindVertexArray(piece.Array);
        if (item.IsSkinned)
        {
            var bones = ((SkinnedRenderer)item.Renderer).WritePose(_pose);
            for (var b = 0; b < bones; b++)
                DrawList.WriteRows(_pose[b], _bones.AsSpan(b * DrawList.RowsPerMatrix, DrawList.RowsPerMatrix));
            program.Set("bones", _bones.AsSpan(0, bones * DrawList.RowsPerMatrix));
            Gl.DrawElements(PrimitiveType.Triangles, (uint)item.Range.Count, DrawElementsType.UnsignedShort, start);
        }
        else
        {
            Gl.BindBuffer(BufferTargetARB.ArrayBuffer, _instances);
            var firstRow = item.Instance * DrawList.RowsPerMatrix;
            for (var row = 0; row < DrawList.RowsPerMatrix; row++)
            {
                var attribute = (uint)(FirstInstanceAttribute + row);
                SetAttribute(attribute, 4, VertexAttribPointerType.Float, DrawList.RowsPerMatrix * sizeof(Vector4), (firstRow + row) * sizeof(Vector4));
                Gl.VertexAttribDivisor(attribute, 1);
            }
            // Draws only the visible chunks of a single wide mesh such as terrain.
            if (count == 1 && item.Range.Chunks is { } chunks)
                chunks.Draw(item.ToWorld * _viewProjection);
            else
                Gl.DrawElementsInstanced(PrimitiveType.Triangles, (uint)item.Range.Count, DrawElementsType.UnsignedShort, start, (uint)count);
        }
    }
}
