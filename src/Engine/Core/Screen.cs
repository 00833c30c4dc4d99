namespace Engine;

/// <summary>The drawing surface in pixels, whether or not a window shows it.</summary>
public static class Screen
{
    public static int Width { get; private set; } = 1920;
    public static int Height { get; private set; } = 1080;
    public static float Aspect => (float)Width / Height;
    /// <summary>Pixels per inch. A desktop does not report its physical size: the screen counts as four inches high, like a phone held sideways.</summary>
    public static float Density => Height / 4f;

    public static event Action? Resized;
    /// <summary>Resizes the window. Null without one: <see cref="SetSize"/> then only changes the numbers.</summary>
    public static Action<int, int>? ApplySize { get; set; }
    /// <summary>Set by the window: with true prevents the screen saver, with false allows it again.</summary>
    public static Action<bool>? KeepAwake { get; set; }

    /// <summary>Requests another size of the window.</summary>
    public static void SetSize(int width, int height)
    {
        if (ApplySize is null)
            TellSize(width, height);
        else
            ApplySize(width, height);
    }

    /// <summary>Called by the window with its new size.</summary>
    public static void TellSize(int width, int height)
    {
        if ((width == Width && height == Height) || width <= 0 || height <= 0)
            return;
        Width = width;
        Height = height;
        Resized?.Invoke();
    }
}
