using System.Numerics;

namespace Engine;

/// <summary>Fog, ambient light and sky. Colours are gamma-encoded, as on the screen.</summary>
public static class RenderSettings
{
    static readonly Color Haze = new(0.62f, 0.72f, 0.80f);

    public static bool Fog { get; set; }
    public static Color FogColor { get; set; }
    /// <summary>Metres from the camera at which fog begins.</summary>
    public static float FogStart { get; set; }
    /// <summary>The fraction of the view that each further metre of fog hides.</summary>
    public static float FogDensity { get; set; }
    /// <summary>Metres from the camera at which fog hides 95 % of the view.</summary>
    public static float FogEnd => Fog && FogDensity > 0 ? FogStart + 3 / FogDensity : float.PositiveInfinity;

    /// <summary>Light from above and from below.</summary>
    public static Color AmbientSky { get; set; }
    public static Color AmbientGround { get; set; }
    /// <summary>The colour of the rim light, a thin bright edge that the sky gives objects.</summary>
    public static Color Rim { get; set; }

    public static Color SkyTop { get; set; }
    public static Color SkyHorizon { get; set; }
    public static Color Clouds { get; set; }
    /// <summary>The brightness of the stars; 0 for none.</summary>
    public static float Stars { get; set; }

    /// <summary>The sun's direction and colour, if the scene has no <see cref="Light"/> that is a sun.</summary>
    public static Vector3 SunDirection { get; set; }
    public static Color SunColor { get; set; }

    static RenderSettings() => Reset();

    /// <summary>Restores the defaults, a clear day.</summary>
    public static void Reset()
    {
        Fog = true;
        FogColor = Haze;
        FogStart = 12;
        FogDensity = 0.012f;
        AmbientSky = new Color(0.68f, 0.77f, 0.88f);
        AmbientGround = new Color(0.58f, 0.52f, 0.50f);
        Rim = new Color(0.76f, 0.81f, 0.88f);
        SkyTop = new Color(0.40f, 0.58f, 0.78f);
        SkyHorizon = Haze;
        Clouds = new Color(0.94f, 0.95f, 0.96f);
        Stars = 0;
        SunDirection = Vector3.Normalize(new Vector3(0.45f, -0.75f, 0.6f));
        SunColor = new Color(1, 0.92f, 0.82f);
    }
}
