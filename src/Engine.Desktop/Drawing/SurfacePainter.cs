using System.Numerics;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>Draws lists of surfaces with their materials; equal ones go in one call.</summary>
sealed unsafe class SurfacePainter(GpuStore store)
{
    const int CullBack = 0, CullFront = 1;

    readonly Dictionary<(Shading Shading, bool Skinned, bool Shadows), ShaderProgram> _programs = [];
    readonly ShaderProgram?[] _depth = new ShaderProgram?[2], _outline = new ShaderProgram?[2];
    readonly Matrix4x4[] _pose = new Matrix4x4[BoneWeight.MostBones];
    readonly Vector4[] _bones = new Vector4[BoneWeight.MostBones * 3];
    uint _instances;
    int _instanceRoom;
    int _pass;

    /// <summary>Begins a pass: the following calls draw parts of this list.</summary>
    public void Begin(DrawList list)
    {
        SendInstances(list);
        _pass++;
    }

    public void Draw(ReadOnlySpan<DrawItem> items, in FrameLight light)
    {
        for (var i = 0; i < items.Length;)
        {
            var count = Together(items, i);
            ref readonly var item = ref items[i];
            var material = item.Material;
            var program = ProgramFor(item, light.HasShadows && item.Renderer.ReceivesShadows);
            program.Use();
            if (program.PreparedFor != _pass) Prepare(program, light);
            var outline = SetMaterial(program, item);
            if (material.IsTransparent) Rlgl.DisableDepthMask();
            if (material.IsTwoSided) Rlgl.DisableBackfaceCulling();
            Draw(program, item, count);
            if (material.IsTwoSided) Rlgl.EnableBackfaceCulling();
            if (material.IsTransparent) Rlgl.EnableDepthMask();
            if (outline > 0 && GraphicsQuality.Outlines && !material.IsTransparent) DrawOutline(item, count, outline, light);
            i += count;
        }
    }

    /// <summary>Only the depth, as the sun sees it.</summary>
    public void DrawDepth(DrawList list, in Matrix4x4 lightMatrix)
    {
        SendInstances(list);
        _pass++;
        var items = list.Items;
        for (var i = 0; i < items.Length;)
        {
            var count = Together(items, i);
            ref readonly var item = ref items[i];
            var program = _depth[item.IsSkinned ? 1 : 0] ??= new ShaderProgram("surface.vert", "depth.frag", SkinWords(item.IsSkinned));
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

    static int Together(ReadOnlySpan<DrawItem> items, int from)
    {
        var to = from + 1;
        while (to < items.Length && items[from].GoesWith(items[to])) to++;
        return to - from;
    }

    void SendInstances(DrawList list)
    {
        var instances = list.Instances;
        if (instances.IsEmpty) return;
        var size = instances.Length * sizeof(Vector4);
        if (size > _instanceRoom)
        {
            if (_instances != 0) Rlgl.UnloadVertexBuffer(_instances);
            _instanceRoom = Math.Max(size * 2, 1 << 15);
            _instances = Rlgl.LoadVertexBuffer(null, _instanceRoom, true);
        }
        fixed (Vector4* first = instances) Rlgl.UpdateVertexBuffer(_instances, first, size, 0);
    }

    ShaderProgram ProgramFor(in DrawItem item, bool shadows)
    {
        var key = (item.Material.Shading, item.IsSkinned, shadows);
        if (_programs.TryGetValue(key, out var program)) return program;
        var words = SkinWords(item.IsSkinned) + item.Material.Shading switch
        {
            Shading.Lit => " LIT", Shading.Water => " WATER", Shading.Ground => " LIT MATT GROUND", Shading.Cover => " LIT MATT COVER", _ => "",
        };
        return _programs[key] = new ShaderProgram("surface.vert", "surface.frag", words + (shadows ? " SHADOWS" : ""));
    }

    static string SkinWords(bool skinned) => skinned ? $"SKINNED BONES={BoneWeight.MostBones}" : "";

    void Prepare(ShaderProgram program, in FrameLight light)
    {
        program.PreparedFor = _pass;
        light.SetOn(program);
        program.Set("mainTexture", 0);
        program.Set("shadowMap", 1);
        program.Set("soilMap", 2);
        program.Set("coverDistance", GraphicsQuality.CoverDistance);
    }

    void SetSoil(ShaderProgram program, ShaderProperties values)
    {
        var map = values.GetTexture(Material.SoilMap)!;
        program.Set("soilPixel", new Vector2(1f / map.Width, 1f / map.Height));
        program.Set("earthColor", values.GetVector(Material.EarthColor));
        program.Set("pavingColor", values.GetVector(Material.PavingColor));
        // Loading a texture binds it, so the slot is chosen first.
        Rlgl.ActiveTextureSlot(2);
        Rlgl.EnableTexture(store.Get(map));
    }

    float SetMaterial(ShaderProgram program, in DrawItem item)
    {
        var color = Value(item, Material.MainColor, Vector4.One);
        color *= Value(item, Material.TintColor, Vector4.One);
        program.Set("mainColor", color);
        // A body shares its values with its hair, but takes no colour from them.
        program.Set("hairColor", item.Material.Properties.Has(Material.HairColor) ? Value(item, Material.HairColor, Vector4.One) : Vector4.One);
        program.Set("effects", new Vector4(
            Value(item, Material.Damage, default).X, Value(item, Material.Grayscale, default).X,
            Value(item, Material.Gloss, new Vector4(0.12f)).X, Value(item, Material.Emission, default).X));
        program.Set("detail", Value(item, Material.Detail, default).X);
        program.Set("sway", Value(item, Material.Sway, default).X);
        program.Set("additive", item.Material.Blending == Blending.Additive ? 1f : 0);
        if (item.Material.Shading == Shading.Ground) SetSoil(program, item.Material.Properties);
        var texture = item.Material.Texture;
        if (texture != null) program.Set("textureOffset", item.Material.Properties.GetVector(Material.MainTexture).AsVector2());
        program.Set("hasTexture", texture == null ? 0f : 1);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(store.Get(texture));
        return Value(item, Material.OutlineBorder, default).X;
    }

    static Vector4 Value(in DrawItem item, int id, Vector4 otherwise)
    {
        item.Material.Properties.TryGet(id, ref otherwise);
        item.Renderer.Properties?.TryGet(id, ref otherwise);
        return otherwise;
    }

    void DrawOutline(in DrawItem item, int count, float border, in FrameLight light)
    {
        var program = _outline[item.IsSkinned ? 1 : 0] ??= new ShaderProgram("surface.vert", "surface.frag", SkinWords(item.IsSkinned) + " OUTLINE");
        program.Use();
        if (program.PreparedFor != _pass) Prepare(program, light);
        program.Set("outline", border * 0.4f);
        Rlgl.SetCullFace(CullFront);
        Draw(program, item, count);
        Rlgl.SetCullFace(CullBack);
    }

    void Draw(ShaderProgram program, in DrawItem item, int count)
    {
        var piece = item.Mesh.PieceOf(item.Range);
        Output.DrawCalls++;
        Rlgl.EnableVertexArray(piece.Array);
        if (item.IsSkinned)
        {
            var bones = ((SkinnedRenderer)item.Renderer).WritePose(_pose);
            for (var b = 0; b < bones; b++) DrawList.WriteRows(_pose[b], _bones.AsSpan(b * 3, 3));
            program.Set("bones", _bones.AsSpan(0, bones * 3));
            Rlgl.DrawVertexArrayElements(item.Range.From, item.Range.Count, null);
        }
        else
        {
            Rlgl.EnableVertexBuffer(_instances);
            for (uint row = 0; row < 3; row++)
            {
                Rlgl.SetVertexAttribute(6 + row, 4, Rlgl.FLOAT, false, 48, item.Instance * 48 + (int)row * 16);
                Rlgl.EnableVertexAttribute(6 + row);
                Rlgl.SetVertexAttributeDivisor(6 + row, 1);
            }
            Rlgl.DrawVertexArrayElementsInstanced(item.Range.From, item.Range.Count, null, count);
        }
    }
}
