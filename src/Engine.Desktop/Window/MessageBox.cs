using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The system's own box, for what must be said when the game has no window (yet, or no longer).</summary>
public static unsafe class MessageBox
{
    /// <summary>Waits until it is closed. Without a display nothing shows.</summary>
    public static void Show(string title, string text) => SDL_ShowSimpleMessageBox(SDL.SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, title, text, null);
}
