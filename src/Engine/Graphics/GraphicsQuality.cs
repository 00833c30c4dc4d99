namespace Engine;

/// <summary>What the player's machine can take. The window reads it in each frame.</summary>
public static class GraphicsQuality
{
    /// <summary>The last step of <see cref="ReductionLevel"/>.</summary>
    public const int MaxReduction = 3;

    /// <summary>Reduction alone leaves the world at least this share of the window's pixels.</summary>
    const float LeastReducedScale = 0.5f, ReductionStep = 0.25f;

    /// <summary>What a machine that stays too slow goes without, whatever the player sets: from 1 on the shadows' true shape, at 2 and 3 pixels of the world too.</summary>
    public static int ReductionLevel { get; set => field = Math.Clamp(value, 0, MaxReduction); }
    /// <summary>The world's resolution as a share of the window's; the UI always has all pixels.</summary>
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
    /// <summary>Without one every pixel costs the processor's time. The window tells it when it opens.</summary>
    public static bool HasGraphicsCard { get; set; } = true;
    /// <summary>True for shadows of the sun in their true shape, false for soft spots below figures.</summary>
    public static bool SunShadows { get => field && ReductionLevel == 0; set; } = true;
    /// <summary>Metres from the camera that shadows of the sun reach.</summary>
    public static float ShadowDistance { get; set; } = 38;
    /// <summary>Pixels along each side of the map in which the sun's shadows are kept.</summary>
    public static int ShadowMapSize { get; set; } = 2048;
    /// <summary>How many of the largest sizes of each texture the world goes without.</summary>
    public static int SkippedTextureLevels { get; set; }
    /// <summary>How much surfaces are worked out, from 100 to 300.</summary>
    public static int ShaderDetail { get; set; } = 300;
    /// <summary>Metres from the camera that grass, flowers and pebbles reach.</summary>
    public static float VegetationDistance { get; set; } = 36;
    /// <summary>Figures have dark outlines.</summary>
    public static bool Outlines => ShaderDetail >= 200;
    /// <summary>Frames per second that the window aims at.</summary>
    public static int FrameRate { get; set; } = 60;
}
