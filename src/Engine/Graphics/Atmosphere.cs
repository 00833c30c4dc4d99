using System.Numerics;

namespace Engine;

/// <summary>
/// Sets its scene's sky, fog and light while it is enabled. The defaults are a clear day. An atmosphere with a <see cref="Reach"/> applies only around
/// its position, and takes the sun's direction and power from the scene's atmosphere.
/// </summary>
public sealed class Atmosphere : Component, IEachFrame
{
    /// <summary>Fraction of the reach, at its edge, over which the atmosphere blends into the scene's own.</summary>
    const float Border = 0.35f;

    static Atmosphere? _sceneAtmosphere;

    float _share;

    /// <summary>Metres around the atmosphere's position in which it applies; 0 for the whole scene.</summary>
    public float Reach { get; set; }

    public Color SkyTop { get; set; } = new(0.40f, 0.58f, 0.78f);
    public Color SkyHorizon { get; set; } = new(0.62f, 0.72f, 0.80f);
    public Color Clouds { get; set; } = new(0.94f, 0.95f, 0.96f);
    public float Stars { get; set; }
    public Color AmbientSky { get; set; } = new(0.68f, 0.77f, 0.88f);
    public Color AmbientGround { get; set; } = new(0.58f, 0.52f, 0.50f);
    public Color Rim { get; set; } = new(0.76f, 0.81f, 0.88f);
    public Color FogColor { get; set; } = new(0.62f, 0.72f, 0.80f);
    public float FogStart { get; set; } = 12;
    public float FogDensity { get; set; } = 0.012f;
    public Color SunColor { get; set; } = new(1, 0.92f, 0.82f);
    /// <summary>Factor on the sun's colour: a stronger sun makes shadows easier to see.</summary>
    public float SunPower { get; set; } = 1;
    public Vector3 SunDirection { get; set; } = new(0.45f, -0.75f, 0.6f);

    protected override void OnEnabled()
    {
        _share = 0;
        // An atmosphere with a reach only blends into the scene's own, near its position.
        if (Reach > 0)
            return;
        _sceneAtmosphere = this;
        RenderSettings.SunDirection = Vector3.Normalize(SunDirection);
        // Applies this atmosphere alone.
        Blend(other: this, share: 0);
    }

    public void EachFrame()
    {
        var around = _sceneAtmosphere;
        var camera = Camera.Main;
        if (Reach <= 0 || around == null || camera == null)
            return;
        var eye = camera.Transform.Position;
        var place = Transform.Position;
        var distance = Vector2.Distance(new(eye.X, eye.Z), new(place.X, place.Z));
        var share = Math.Clamp((1 - distance / Reach) / Border, 0, 1);
        // Skips frames outside of the reach, except the first, which restores the scene's own atmosphere.
        if (share == 0 && _share == 0)
            return;
        _share = share;
        around.Blend(this, share * share * (3 - 2 * share));
    }

    /// <summary>Applies a blend of this atmosphere and another one.</summary>
    void Blend(Atmosphere other, float share)
    {
        RenderSettings.FogColor = Color.Lerp(FogColor, other.FogColor, share);
        RenderSettings.FogStart = float.Lerp(FogStart, other.FogStart, share);
        RenderSettings.FogDensity = float.Lerp(FogDensity, other.FogDensity, share);
        RenderSettings.Fog = RenderSettings.FogDensity > 0;
        RenderSettings.AmbientSky = Color.Lerp(AmbientSky, other.AmbientSky, share);
        RenderSettings.AmbientGround = Color.Lerp(AmbientGround, other.AmbientGround, share);
        RenderSettings.Rim = Color.Lerp(Rim, other.Rim, share);
        RenderSettings.SkyTop = Color.Lerp(SkyTop, other.SkyTop, share);
        RenderSettings.SkyHorizon = Color.Lerp(SkyHorizon, other.SkyHorizon, share);
        RenderSettings.Clouds = Color.Lerp(Clouds, other.Clouds, share);
        RenderSettings.Stars = float.Lerp(Stars, other.Stars, share);
        // The sun's power is not blended: it is always that of the scene's atmosphere.
        RenderSettings.SunColor = Color.Lerp(SunColor, other.SunColor, share) * new Color(SunPower, SunPower, SunPower);
    }

    protected override void OnDisabled()
    {
        // The next scene's atmosphere may already be enabled.
        if (_sceneAtmosphere != this)
            return;
        _sceneAtmosphere = null;
        RenderSettings.Reset();
    }
}
