namespace Engine;

/// <summary>Settings that trade looks for speed. The window reads them in each frame.</summary>
public static class GraphicsQuality
{
    /// <summary>The highest <see cref="ReductionLevel"/>.</summary>
    public const int MaxReduction = 3;

    /// <summary>The lowest <see cref="RenderScale"/> that reduction leads to, and by how much each level lowers it.</summary>
    const float LeastReducedScale = 0.5f, ReductionStep = 0.25f;

    /// <summary>
    /// Lowers the quality on a machine that stays too slow, whatever the player sets: from 1 on without <see cref="SunShadows"/>, at 2 and 3 with a
    /// lower <see cref="RenderScale"/> too.
    /// </summary>
    public static int ReductionLevel { get; set => field = Math.Clamp(value, 0, MaxReduction); }
    /// <summary>The world's resolution as a fraction of the window's; the UI always has the full resolution.</summary>
    public static float RenderScale
    {
        get
        {
            if (ReductionLevel < 2)
                return field;
            var least = Math.Min(field, LeastReducedScale);
            return Math.Max(least, field - (ReductionLevel - 1) * ReductionStep);
        }
        set => field = Math.Clamp(value, 0.25f, 1);
    } = 1;
    /// <summary>Whether a graphics card draws, not the processor. Set by the window when it opens.</summary>
    public static bool HasGraphicsCard { get; set; } = true;
    /// <summary>True for shadows of the sun in their true shape, false for soft spots below figures.</summary>
    public static bool SunShadows { get => field && ReductionLevel == 0; set; } = true;
    /// <summary>Metres from the camera up to which the sun casts shadows.</summary>
    public static float ShadowDistance { get; set; } = 38;
    /// <summary>Pixels along each side of the sun's shadow map.</summary>
    public static int ShadowMapSize { get; set; } = 2048;
    /// <summary>The number of mipmap levels, from the largest, that the world's textures leave out.</summary>
    public static int SkippedTextureLevels { get; set; }
    /// <summary>The detail of surface shaders, from 100 to 300.</summary>
    public static int ShaderDetail { get; set; } = 300;
    /// <summary>Metres from the camera up to which grass, flowers and pebbles are drawn.</summary>
    public static float VegetationDistance { get; set; } = 36;
    /// <summary>Whether figures have dark outlines.</summary>
    public static bool Outlines => ShaderDetail >= 200;
    /// <summary>Frames per second that the window aims at.</summary>
    public static int FrameRate { get; set; } = 60;
}
