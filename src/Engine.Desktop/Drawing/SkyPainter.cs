using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

sealed class SkyPainter
{
    readonly ShaderProgram _day = new("sky.vert", "sky.frag");
    ShaderProgram? _night;
    readonly uint _nothing = Gl.GenVertexArray();

    public void Draw(Camera camera, in FrameUniforms light)
    {
        var view = camera.View;
        view.Translation = Vector3.Zero;
        Matrix4x4.Invert(view * camera.Projection, out var toWorld);
        var program = RenderSettings.Stars > 0 ? _night ??= new ShaderProgram("sky.vert", "sky.frag", "STARS") : _day;
        program.Use();
        program.Set("toWorld", toWorld);
        program.Set("top", FrameUniforms.Plain(RenderSettings.SkyTop));
        program.Set("horizon", FrameUniforms.Plain(RenderSettings.SkyHorizon));
        program.Set("clouds", FrameUniforms.Plain(RenderSettings.Clouds));
        program.Set("time", Clock.Time % 3600);
        program.Set("sunWay", light.SunWay);
        program.Set("sunColor", light.SunColor);
        program.Set("stars", RenderSettings.Stars);
        Gl.Disable(EnableCap.CullFace);
        Gl.DepthMask(false);
        Gl.BindVertexArray(_nothing);
        FrameOutput.DrawCalls++;
        Gl.Enable(EnableCap.ClipDistance0);
        Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        Gl.Disable(EnableCap.ClipDistance0);
        Gl.DepthMask(true);
        Gl.Enable(EnableCap.CullFace);
    }
}
