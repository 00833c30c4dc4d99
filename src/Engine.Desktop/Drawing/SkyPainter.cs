/*
 * Draws the sky as a single triangle without vertex data, from the camera's rotation and
 * projection and the colours in RenderSettings. Culling and depth writes are off only during the
 * call and are on afterwards, whatever they were before.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

sealed class SkyPainter
{
    readonly ShaderProgram _day = new("sky.vert", "sky.frag");
    ShaderProgram? _night;
    readonly uint _noVertices = Gl.GenVertexArray();

    public void Draw(Camera camera, in FrameUniforms frame)
    {
        var view = camera.View;
        // Without the camera's position, the inverse matrix yields pure directions, so the sky
        // doesn't shift as the camera moves.
        view.Translation = Vector3.Zero;
        Matrix4x4.Invert(view * camera.Projection, out var toWorld);
        var program = _day;
        // The variant with stars is compiled when they first appear, then kept.
        if (RenderSettings.Stars > 0)
            program = _night ??= new ShaderProgram("sky.vert", "sky.frag", "STARS");
        program.Use();
        program.Set("toWorld", toWorld);
        program.Set("top", FrameUniforms.ToVector(RenderSettings.SkyTop));
        program.Set("horizon", FrameUniforms.ToVector(RenderSettings.SkyHorizon));
        program.Set("clouds", FrameUniforms.ToVector(RenderSettings.Clouds));
        program.Set("time", FrameUniforms.Time);
        program.Set("sunDirection", frame.SunDirection);
        program.Set("sunColor", frame.SunColor);
        program.Set("stars", RenderSettings.Stars);
        Gl.Disable(EnableCap.CullFace);
        // The sky must leave no depth, or it could hide surfaces drawn later.
        Gl.DepthMask(false);
        Gl.BindVertexArray(_noVertices);
        FrameOutput.DrawCalls++;
        // The shader clips the sky below the horizon.
        Gl.Enable(EnableCap.ClipDistance0);
        Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        Gl.Disable(EnableCap.ClipDistance0);
        Gl.DepthMask(true);
        Gl.Enable(EnableCap.CullFace);
    }
}
