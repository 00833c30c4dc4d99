namespace Engine;

/// <summary>The drawing surface in pixels, whether or not a window shows it.</summary>
public static class Screen
{
    public static int Width { get; private set; } = 1920;
    public static int Height { get; private set; } = 1080;
    public static float Aspect => (float)Width / Height;
    /// <summary>Pixels to an inch. A desktop does not tell how large it is: the picture counts as four inches high, like a phone on its side.</summary>
    public static float Density => Height / 4f;

    public static event Action? Resized;
    /// <summary>Set by the window; without one only the numbers change.</summary>
    public static Action<int, int>? ApplySize { get; set; }
    /// <summary>Set by the window: holds off the screen saver, or lets it come again.</summary>
    public static Action<bool>? KeepAwake { get; set; }

    /// <summary>Asks the window for another size.</summary>
    public static void SetSize(int width, int height)
    {
        if (ApplySize is null)
            TellSize(width, height);
        else
            ApplySize(width, height);
    }

    /// <summary>The window tells its size here.</summary>
    public static void TellSize(int width, int height)
    {
        if ((width == Width && height == Height) || width <= 0 || height <= 0)
            return;
        Width = width;
        Height = height;
        Resized?.Invoke();
    }
}
