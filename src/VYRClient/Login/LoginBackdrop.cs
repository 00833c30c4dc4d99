using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Background image of the login scene. The camera sways a little to show parallax.</summary>
public class LoginBackdrop : Component, IEachFrame
{
    /// <summary>Size of the image relative to the view. The surplus leaves room for the camera's movement.</summary>
    const float Margin = 1.08f;

    /// <summary>Amplitude of the camera's movement, in metres.</summary>
    const float SwayAcross = 0.5f, SwayUp = 0.12f;

    const float Distance = 60, SwaySeconds = 24;

    public Camera? camera;
    public Texture? picture;

    Vector3 _home;

    protected override void OnEnabled()
    {
        RenderSettings.Fog = false;
        var sunset = new Color(1, 0.62f, 0.45f);
        RenderSettings.SunColor = sunset;
        RenderSettings.Rim = sunset;
        RenderSettings.SunDirection = Vector3.Normalize(new Vector3(0.1f, -0.25f, -1));
        RenderSettings.AmbientSky = new Color(0.34f, 0.32f, 0.50f);
        RenderSettings.AmbientGround = new Color(0.20f, 0.15f, 0.24f);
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
        var phase = (float)(Clock.ExactTime / SwaySeconds % 1) * MathF.Tau;
        camera.Transform.Position = _home + new Vector3(SwayAcross * MathF.Sin(phase), SwayUp * MathF.Sin(phase * 2), 0);

        // Scales the image to cover the view at any aspect ratio, without distorting it.
        var height = 2 * Distance * camera.HalfHeight;
        var aspect = (float)picture.Width / picture.Height;
        var scale = Math.Max(height, height * Screen.Aspect / aspect) * Margin;
        Transform.Position = _home + camera.Transform.Forward * Distance;
        Transform.LocalScale = new Vector3(scale * aspect, scale, 1);
    }
}
