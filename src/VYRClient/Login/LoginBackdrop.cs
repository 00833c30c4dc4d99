using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>
/// The place behind the login: a painted distance that fills the view on every screen, and a camera that sways a little, so
/// that what stands in front moves against it.
/// </summary>
public class LoginBackdrop : Component, IEachFrame
{
    /// <summary>The picture reaches beyond the view by this much, as room for the camera's way.</summary>
    const float Margin = 1.08f;

    public Camera? camera;
    public Texture? picture;
    public float distance = 60;

    /// <summary>How far the camera moves to each side and up, in metres.</summary>
    public Vector2 sway = new(0.5f, 0.12f);
    public float swaySeconds = 24;

    public Color sun = new(1, 0.62f, 0.45f), above = new(0.34f, 0.32f, 0.50f), below = new(0.20f, 0.15f, 0.24f);
    public Vector3 sunDirection = new(0.1f, -0.25f, -1);

    Vector3 _home;

    protected override void OnEnabled()
    {
        RenderSettings.Fog = false;
        RenderSettings.SunColor = sun;
        RenderSettings.SunDirection = Vector3.Normalize(sunDirection);
        RenderSettings.AmbientSky = above;
        RenderSettings.AmbientGround = below;
        RenderSettings.Rim = sun;
    }

    protected override void OnDisabled() => RenderSettings.Reset();

    protected override void OnStart()
    {
        _home = camera!.Transform.Position;
        var mesh = new Mesh("Backdrop")
        {
            Vertices = [new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0)],
            Uv = [new(0, 1), new(0, 0), new(1, 0), new(1, 1)],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
        mesh.RecalculateNormals();
        mesh.RecalculateBounds();
        var renderer = Object.AddComponent<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Material = new Material("Backdrop", Shading.Unlit) { Texture = picture, IsTwoSided = true };
    }

    public void EachFrame()
    {
        if (camera == null || picture == null)
            return;
        var turn = (float)(Clock.ExactTime / swaySeconds % 1) * MathF.Tau;
        camera.Transform.Position = _home + new Vector3(sway.X * MathF.Sin(turn), sway.Y * MathF.Sin(turn * 2), 0);

        // Covers the view whatever the screen's shape; the picture keeps its own.
        var height = 2 * distance * camera.HalfHeight;
        var shape = (float)picture.Width / picture.Height;
        var scale = Math.Max(height, height * Screen.Aspect / shape) * Margin;
        Transform.Position = _home + camera.Transform.Forward * distance;
        Transform.LocalScale = new Vector3(scale * shape, scale, 1);
    }
}
