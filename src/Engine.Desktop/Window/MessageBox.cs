using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Shows a native message box, for messages while the game has no window.</summary>
public static unsafe class MessageBox
{
    /// <summary>Shows the box, and waits until the player closes it. Does nothing without a display.</summary>
    public static void Show(string title, string text) => SDL_ShowSimpleMessageBox(SDL.SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, title, text, null);
}
