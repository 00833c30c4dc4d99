namespace Engine;

/// <summary>What the player's machine can take. The window reads it in each frame.</summary>
public static class GraphicsQuality
{
    static float _renderScale = 1;

    /// <summary>The world's resolution as a share of the window's; the interface always has all pixels.</summary>
    public static float RenderScale { get => _renderScale; set => _renderScale = Math.Clamp(value, 0.25f, 1); }
    /// <summary>True for shadows of the sun in their true shape, false for soft spots below figures.</summary>
    public static bool SunShadows { get; set; } = true;
    public static bool Outlines { get; set; } = true;
    /// <summary>Frames per second that the window aims at.</summary>
    public static int FrameRate { get; set; } = 60;
}
