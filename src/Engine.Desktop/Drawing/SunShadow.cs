using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>The shadow map of the sun, around the position that the camera looks at.</summary>
sealed class SunShadow
{
    /// <summary>Metres: from the camera to the centre of the map, half the map's depth, and its smallest half width.</summary>
    const float Ahead = 14, Height = 80, LeastReach = 8;

    readonly DrawList _casters;
    readonly SurfacePainter _painter;
    readonly uint _frame;
    uint _depth;
    int _size;

    public SunShadow(GpuCache cache, SurfacePainter painter)
    {
        _casters = new DrawList(cache);
        _painter = painter;
        _frame = Gl.GenFramebuffer();
    }

    void Fit(int size)
    {
        if (size == _size)
            return;
        if (_size > 0)
            Gl.DeleteTexture(_depth);
        _size = size;
        // With the linear filter, one lookup compares four texels and blends the results.
        _depth = MakeDepthTexture(size, size, GLEnum.Linear);
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)GLEnum.CompareRefToTexture);
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        // Drivers before OpenGL 4.1 reject a framebuffer without the colours that it would draw and read.
        Gl.DrawBuffer(DrawBufferMode.None);
        Gl.ReadBuffer(ReadBufferMode.None);
        Gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, _depth, 0);
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
    }

    public void Draw(Camera camera, ref FrameUniforms frame)
    {
        Fit(GraphicsQuality.ShadowMapSize);
        var focus = frame.Eye + camera.Transform.Forward * Ahead;
        var reach = Math.Max(GraphicsQuality.ShadowDistance - Ahead, LeastReach);
        frame.MetresPerShadowPixel = 2 * reach / _size;
        frame.ShadowMatrix = MatrixFor(focus, -frame.SunDirection, reach, frame.MetresPerShadowPixel);
        frame.HasShadows = true;
        _casters.Clear();
        _casters.GatherCasters(camera, frame);
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        Gl.Viewport(0, 0, (uint)_size, (uint)_size);
        Gl.Clear(ClearBufferMask.DepthBufferBit);
        Gl.Disable(EnableCap.Blend);
        _painter.DrawDepth(_casters, frame.ShadowMatrix);
        Gl.Enable(EnableCap.Blend);
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        Gl.ActiveTexture(TextureUnit.Texture1);
        Gl.BindTexture(TextureTarget.Texture2D, _depth);
        Gl.ActiveTexture(TextureUnit.Texture0);
    }

    static Matrix4x4 MatrixFor(Vector3 focus, Vector3 direction, float reach, float pixel)
    {
        var rotation = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Angles.LookRotation(direction, Vector3.UnitY)));
        var center = Vector3.Transform(focus, rotation);
        // The map moves by whole pixels, or the edges of shadows would crawl with the camera.
        center.X = MathF.Floor(center.X / pixel) * pixel;
        center.Y = MathF.Floor(center.Y / pixel) * pixel;
        return rotation * Matrix4x4.CreateTranslation(-center) * Matrix4x4.CreateScale(1 / reach, 1 / reach, 1 / Height);
    }
}
