using System.Numerics;

namespace Engine;

/// <summary>Gives the air of its scene a look of its own, as long as it is enabled. A clear day is what it begins with.</summary>
public sealed class Atmosphere : Component
{
    static Atmosphere? _last;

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
    public Vector3 SunDirection { get; set; } = new(0.45f, -0.75f, 0.6f);

    protected override void OnEnabled()
    {
        _last = this;
        RenderSettings.Fog = FogDensity > 0;
        RenderSettings.FogColor = FogColor;
        RenderSettings.FogStart = FogStart;
        RenderSettings.FogDensity = FogDensity;
        RenderSettings.AmbientSky = AmbientSky;
        RenderSettings.AmbientGround = AmbientGround;
        RenderSettings.Rim = Rim;
        RenderSettings.SkyTop = SkyTop;
        RenderSettings.SkyHorizon = SkyHorizon;
        RenderSettings.Clouds = Clouds;
        RenderSettings.Stars = Stars;
        RenderSettings.SunColor = SunColor;
        RenderSettings.SunDirection = Vector3.Normalize(SunDirection);
    }

    protected override void OnDisabled()
    {
        // The next scene may be there already.
        if (_last != this) return;
        _last = null;
        RenderSettings.Reset();
    }
}
