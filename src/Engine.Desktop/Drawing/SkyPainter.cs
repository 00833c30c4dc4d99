using System.Numerics;
using Raylib_cs;

namespace Engine.Desktop;

sealed unsafe class SkyPainter
{
    readonly ShaderProgram _program = new("sky.vert", "sky.frag");
    readonly uint _nothing = Rlgl.LoadVertexArray();

    public void Draw(Camera camera, in FrameLight light)
    {
        var view = camera.View;
        view.Translation = Vector3.Zero;
        Matrix4x4.Invert(view * camera.Projection, out var toWorld);
        _program.Use();
        _program.Set("toWorld", toWorld);
        _program.Set("top", FrameLight.Plain(RenderSettings.SkyTop));
        _program.Set("horizon", FrameLight.Plain(RenderSettings.SkyHorizon));
        _program.Set("clouds", FrameLight.Plain(RenderSettings.Clouds));
        _program.Set("time", Clock.Time % 3600);
        _program.Set("sunWay", light.SunWay);
        _program.Set("sunColor", light.SunColor);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthMask();
        Rlgl.EnableVertexArray(_nothing);
        Output.DrawCalls++;
        Gl.Enable(Gl.FirstClipDistance);
        Rlgl.DrawVertexArray(0, 3);
        Gl.Disable(Gl.FirstClipDistance);
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
    }
}
