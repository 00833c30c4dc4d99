using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>
/// Applies a profile's post-processing to a copy of the world's image. The world itself is drawn in the same way as without a profile, also with
/// anti-aliasing.
/// </summary>
sealed class PostPainter
{
    const float GlowShare = 0.25f;
    const int PictureSlot = 0, GlowSlot = 1, DepthSlot = 2;

    readonly ShaderProgram _pick = new("post.vert", "glow.frag", "PICK"), _blur = new("post.vert", "glow.frag");
    readonly Dictionary<(bool Bloom, bool Occlusion), ShaderProgram> _programs = [];
    readonly ScaledFrame _picture = new(), _glow = new(), _halfBlurred = new();
    readonly uint _noVertices = Gl.GenVertexArray();
    readonly DepthCopy _depth = new();

    /// <summary>Copies the depth buffer, which ambient occlusion reads.</summary>
    public void TakeDepths() => _depth.Take(DepthSlot);

    public static bool Occludes(PostProcessProfile profile, Camera camera) => profile.AmbientOcclusion is { Active: true } && !camera.IsOrthographic;

    /// <param name="begin">Binds the framebuffer of the world.</param>
    public void Draw(PostProcessProfile profile, Camera camera, Action begin)
    {
        var blooms = profile.Bloom is { Active: true };
        var occludes = Occludes(profile, camera);
        _picture.Fit(GraphicsQuality.RenderScale);
        begin();
        Gl.Disable(EnableCap.DepthTest);
        Gl.Disable(EnableCap.CullFace);
        Gl.Disable(EnableCap.Blend);
        // TakeDepths has copied the depth buffer while the world was drawn.
        if (occludes)
            _depth.Bind(DepthSlot);
        CopyFrameInto(PictureSlot, _picture.Color);
        if (blooms)
            DrawGlow(profile.Bloom!);
        // DrawGlow has bound framebuffers of its own.
        begin();

        var program = ProgramFor(blooms, occludes);
        program.Use();
        SetValues(program, profile, camera);
        if (blooms)
            Bind(GlowSlot, _glow.Color);
        FillFrame(_picture.Color);
        Gl.Enable(EnableCap.Blend);
        Gl.Enable(EnableCap.CullFace);
        Gl.Enable(EnableCap.DepthTest);
    }

    ShaderProgram ProgramFor(bool blooms, bool occludes)
    {
        if (_programs.TryGetValue((blooms, occludes), out var program))
            return program;
        program = new ShaderProgram("post.vert", "post.frag", (blooms ? "BLOOM " : "") + (occludes ? "OCCLUSION" : ""));
        _programs[(blooms, occludes)] = program;
        return program;
    }

    static void SetValues(ShaderProgram program, PostProcessProfile profile, Camera camera)
    {
        var grading = profile.ColorGrading is { Active: true } active ? active : null;
        program.Set("picture", PictureSlot);
        program.Set("glow", GlowSlot);
        program.Set("depth", DepthSlot);
        // Middle grey changes nothing.
        program.Set("shadows", grading is null ? new Vector3(0.5f) : FrameUniforms.ToVector(grading.Shadows));
        program.Set("highlights", grading is null ? new Vector3(0.5f) : FrameUniforms.ToVector(grading.Highlights));
        program.Set("contrast", grading?.Contrast ?? 1);
        program.Set("saturation", grading?.Saturation ?? 1);
        program.Set("vignette", profile.Vignette is { Active: true } vignette ? vignette.Strength : 0);
        // The shader variant ignores the strength of bloom or occlusion if that effect is off.
        program.Set("bloom", profile.Bloom?.Strength ?? 0);
        program.Set("occlusion", profile.AmbientOcclusion?.Strength ?? 0);
        // The near and far plane, and the fractions of the picture's width and height that one metre covers at a distance of one metre.
        program.Set("lens", new Vector4(camera.Near, camera.Far, camera.Projection.M11 / 2, camera.Projection.M22 / 2));
    }

    void DrawGlow(PostProcessProfile.BloomSetting bloom)
    {
        _glow.Fit(GraphicsQuality.RenderScale * GlowShare);
        _halfBlurred.Fit(GraphicsQuality.RenderScale * GlowShare);
        _pick.Use();
        _pick.Set("threshold", bloom.Threshold);
        DrawPass(_pick, _picture, _glow, new Vector2(1f / _picture.Width, 1f / _picture.Height));
        _blur.Use();
        var rounds = bloom.FastMode ? 1 : 2;
        // Samples lie 1.5 pixels apart, and 3 in the second round: a wide blur from few samples.
        for (var round = 1; round <= rounds; round++)
        {
            DrawPass(_blur, _glow, _halfBlurred, new Vector2(1.5f * round / _glow.Width, 0));
            DrawPass(_blur, _halfBlurred, _glow, new Vector2(0, 1.5f * round / _glow.Height));
        }
    }

    void DrawPass(ShaderProgram program, ScaledFrame from, ScaledFrame to, Vector2 stride)
    {
        to.Begin();
        program.Set("stride", stride);
        FillFrame(from.Color);
    }

    void FillFrame(uint picture)
    {
        Bind(PictureSlot, picture);
        Gl.BindVertexArray(_noVertices);
        FrameOutput.DrawCalls++;
        Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    void CopyFrameInto(int slot, uint texture)
    {
        Bind(slot, texture);
        Gl.CopyTexSubImage2D(TextureTarget.Texture2D, 0, 0, 0, 0, 0, (uint)_picture.Width, (uint)_picture.Height);
    }

    static void Bind(int slot, uint texture)
    {
        Gl.ActiveTexture(TextureUnit.Texture0 + slot);
        Gl.BindTexture(TextureTarget.Texture2D, texture);
    }
}
