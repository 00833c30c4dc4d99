using System.Numerics;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>The depth of what the sun shines on, around the place that the camera looks at.</summary>
sealed class SunShadow
{
    const int Size = 2048;
    const float Reach = 24, Ahead = 14, Height = 80;

    readonly DrawList _casters;
    readonly SurfacePainter _painter;
    readonly uint _frame, _depth;

    public SunShadow(GpuStore store, SurfacePainter painter)
    {
        _casters = new DrawList(store);
        _painter = painter;
        _frame = Rlgl.LoadFramebuffer();
        _depth = Rlgl.LoadTextureDepth(Size, Size, false);
        Rlgl.EnableFramebuffer(_frame);
        Rlgl.FramebufferAttach(_frame, _depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.DisableFramebuffer();
    }

    public void Draw(Camera camera, ref FrameLight light)
    {
        var focus = light.Eye + camera.Transform.Forward * Ahead;
        light.ShadowMatrix = MatrixFor(focus, -light.SunWay);
        light.HasShadows = true;
        light.ShadowSize = Size;
        _casters.Clear();
        _casters.GatherCasters(light.ShadowMatrix, camera.CullingMask & ~(1 << Layers.UI));
        Rlgl.EnableFramebuffer(_frame);
        Rlgl.Viewport(0, 0, Size, Size);
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableColorBlend();
        _painter.DrawDepth(_casters, light.ShadowMatrix);
        Rlgl.EnableColorBlend();
        Rlgl.DisableFramebuffer();
        Rlgl.ActiveTextureSlot(1);
        Rlgl.EnableTexture(_depth);
        Rlgl.ActiveTextureSlot(0);
    }

    static Matrix4x4 MatrixFor(Vector3 focus, Vector3 way)
    {
        var turn = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Angles.LookRotation(way, Vector3.UnitY)));
        var center = Vector3.Transform(focus, turn);
        // The map moves by whole pixels only: otherwise edges of shadows crawl as the camera moves.
        const float pixel = 2 * Reach / Size;
        center.X = MathF.Floor(center.X / pixel) * pixel;
        center.Y = MathF.Floor(center.Y / pixel) * pixel;
        return turn * Matrix4x4.CreateTranslation(-center) * Matrix4x4.CreateScale(1 / Reach, 1 / Reach, 1 / Height);
    }
}
