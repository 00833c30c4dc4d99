using System.Numerics;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>The depth of what the sun shines on, around the place that the camera looks at.</summary>
sealed unsafe class SunShadow
{
    const float Ahead = 14, Height = 80, LeastReach = 8;

    readonly DrawList _casters;
    readonly SurfacePainter _painter;
    readonly uint _frame;
    uint _depth;
    int _size;

    public SunShadow(GpuCache store, SurfacePainter painter)
    {
        _casters = new DrawList(store);
        _painter = painter;
        _frame = Rlgl.LoadFramebuffer();
    }

    void Fit(int size)
    {
        if (size == _size)
            return;
        if (_size > 0)
            Rlgl.UnloadTexture(_depth);
        _size = size;
        _depth = Rlgl.LoadTextureDepth(size, size, false);
        // One look into the map then compares four of its pixels and blends the answers.
        Rlgl.TextureParameters(_depth, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(_depth, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.EnableTexture(_depth);
        Gl.SetTextureValue(Gl.Texture2D, Gl.CompareMode, Gl.CompareWithTexture);
        Rlgl.DisableTexture();
        Rlgl.EnableFramebuffer(_frame);
        // Drivers before OpenGL 4.1 refuse a frame that names colours which it does not have.
        Gl.DrawInto(Gl.None);
        Gl.ReadFrom(Gl.None);
        Rlgl.FramebufferAttach(_frame, _depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.DisableFramebuffer();
    }

    public void Draw(Camera camera, ref FrameUniforms light)
    {
        Fit(GraphicsQuality.ShadowMapSize);
        var focus = light.Eye + camera.Transform.Forward * Ahead;
        var reach = Math.Max(GraphicsQuality.ShadowDistance - Ahead, LeastReach);
        light.ShadowPixel = 2 * reach / _size;
        light.ShadowMatrix = MatrixFor(focus, -light.SunWay, reach, light.ShadowPixel);
        light.HasShadows = true;
        _casters.Clear();
        _casters.GatherCasters(camera, light);
        Rlgl.EnableFramebuffer(_frame);
        Rlgl.Viewport(0, 0, _size, _size);
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableColorBlend();
        _painter.DrawDepth(_casters, light.ShadowMatrix);
        Rlgl.EnableColorBlend();
        Rlgl.DisableFramebuffer();
        Rlgl.ActiveTextureSlot(1);
        Rlgl.EnableTexture(_depth);
        Rlgl.ActiveTextureSlot(0);
    }

    static Matrix4x4 MatrixFor(Vector3 focus, Vector3 way, float reach, float pixel)
    {
        var turn = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Angles.LookRotation(way, Vector3.UnitY)));
        var center = Vector3.Transform(focus, turn);
        // The map moves by whole pixels only: otherwise edges of shadows crawl as the camera moves.
        center.X = MathF.Floor(center.X / pixel) * pixel;
        center.Y = MathF.Floor(center.Y / pixel) * pixel;
        return turn * Matrix4x4.CreateTranslation(-center) * Matrix4x4.CreateScale(1 / reach, 1 / reach, 1 / Height);
    }
}
