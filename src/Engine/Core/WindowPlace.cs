using System.Globalization;

namespace Engine;

/// <summary>Position and size of the game's window, in desktop units. For a maximised or full-screen window, the place to which it returns.</summary>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height, bool IsMaximised = false, bool IsFullScreen = false)
{
    /// <summary>Smallest size of the window. If it were smaller, small texts would be unreadable; if larger, the window would not fit into half a screen.</summary>
    public const int SmallestWidth = 768, SmallestHeight = 576;

    const string Setting = "window";

    /// <summary>Size of a new window at a display scale of 1, and the largest fraction of the screen that it takes.</summary>
    const int FullWidth = 1920, FullHeight = 1080;
    const float ScreenShare = 0.9f;

    /// <summary>A new window that would be smaller than this opens maximised.</summary>
    const int ComfortableWidth = 1280, ComfortableHeight = 720;

    /// <summary>Width of the window and height of its title bar that must be on a screen, so that it can be seen and moved.</summary>
    const int LeastInSight = 200, TitleHeight = 40;

    /// <summary>
    /// Returns the stored place, moved left and up until the window is on its screen. If no screen has room for it, returns a new place in the middle of
    /// the first screen.
    /// </summary>
    /// <param name="screens">each screen's usable area</param>
    /// <param name="scale">the desktop's display scale</param>
    public static WindowPlace ForOpening(IReadOnlyList<Rect> screens, float scale)
    {
        if (Stored is { } stored)
        {
            // Begins with the screen that shows most of the window.
            foreach (var screen in screens.OrderByDescending(stored.WidthOn))
            {
                if (stored.IsInSightOn(screen) && stored.FitsOn(screen))
                    return stored with { X = Math.Min(stored.X, (int)screen.Right - stored.Width), Y = Math.Min(stored.Y, (int)screen.Bottom - stored.Height) };
            }
        }
        if (screens.Count == 0)
            return new WindowPlace(0, 0, FullWidth, FullHeight);
        var room = screens[0];
        var largestScale = ScreenShare * Math.Min(room.Width / FullWidth, room.Height / FullHeight);
        scale = Math.Min(Math.Max(1, scale), largestScale);
        var width = (int)MathF.Round(FullWidth * scale);
        var height = (int)MathF.Round(FullHeight * scale);
        var x = (int)(room.X + (room.Width - width) / 2);
        var y = (int)(room.Y + (room.Height - height) / 2);
        var isSmall = width < ComfortableWidth || height < ComfortableHeight;
        return new WindowPlace(x, y, width, height, IsMaximised: isSmall || Stored is { IsMaximised: true }, IsFullScreen: Stored is { IsFullScreen: true });
    }

    public void Store() => StoredSettings.Set(Setting, string.Create(CultureInfo.InvariantCulture, $"{X} {Y} {Width} {Height} {(IsMaximised ? 1 : 0)} {(IsFullScreen ? 1 : 0)}"));

    static WindowPlace? Stored
    {
        get
        {
            var numbers = new List<int>();
            foreach (var word in StoredSettings.GetString(Setting).Split(' '))
            {
                if (int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number))
                    numbers.Add(number);
            }
            return numbers is [var x, var y, >= SmallestWidth and var width, >= SmallestHeight and var height, var maximised, var full]
                ? new WindowPlace(x, y, width, height, maximised == 1, full == 1) : null;
        }
    }

    bool IsInSightOn(Rect screen) => WidthOn(screen) >= LeastInSight && Y >= screen.Y - TitleHeight && Y + TitleHeight <= screen.Bottom;

    /// <summary>Width of the part that is on a screen; negative if the window is beside the screen.</summary>
    float WidthOn(Rect screen) => Math.Min(X + Width, screen.Right) - Math.Max(X, screen.X);

    /// <summary>Whether a screen has room for the window's size.</summary>
    bool FitsOn(Rect screen)
    {
        // A window that has to move up needs room for its title bar too.
        var mustMoveUp = Y + Height > screen.Bottom;
        var hasHeight = !mustMoveUp || Height + TitleHeight <= screen.Height;
        return Width <= screen.Width && hasHeight;
    }
}
