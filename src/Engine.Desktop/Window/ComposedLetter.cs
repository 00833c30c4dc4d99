using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL_EventType;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>
/// Completes the Korean letter that is being composed, before a click takes effect. On X11, SDL cannot do so, and some input methods do not even report the
/// letter. But they complete it when they get a key that they do not know, and then return that key.
/// </summary>
static unsafe class ComposedLetter
{
    /// <summary>The key code that Linux gives to unknown keys. <see cref="KeyCodes"/> has no key for it, so the game ignores it.</summary>
    const uint UnknownKey = 248;

    /// <summary>The number of X11's event for a key that goes down.</summary>
    const int KeyPress = 2;

    /// <summary>Milliseconds after which the click takes effect in any case. The key returns after a few, unless the input method hangs.</summary>
    const ulong LongestWait = 200;

    /// <summary>Does nothing without X11, or if no text field has the focus.</summary>
    public static void Complete(SDL_Window* window, float density)
    {
        var properties = SDL_GetWindowProperties(window);
        var display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        if (display == 0 || !SDL_TextInputActive(window))
            return;
        var target = (nuint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        var press = new XKeyEvent { Type = KeyPress, Window = target, KeyCode = UnknownKey };
        XSendEvent(display, target, propagates: 0, mask: 0, &press);
        var end = SDL_GetTicks() + LongestWait;
        var isComplete = FeedLetter(density);
        while (!isComplete && SDL_GetTicks() < end)
        {
            SDL_Delay(1);
            isComplete = FeedLetter(density);
        }
    }

    /// <summary>Feeds the letter to the game if it is complete. False until the input method has returned the key, which comes after the letter.</summary>
    static bool FeedLetter(float density)
    {
        SDL_PumpEvents();
        SDL_Event input;
        while (Read(&input, SDL_EventAction.SDL_PEEKEVENT))
        {
            // Stops at any key, and leaves it in the queue: after a long frame, it may be one that the player pressed after the click.
            if (input.Type == SDL_EVENT_KEY_DOWN)
                return true;
            Read(&input, SDL_EventAction.SDL_GETEVENT);
            WindowInput.Feed(input, density);
        }
        return false;
    }

    /// <summary>Reads the first event of the keyboard or of an input method. False if there is none.</summary>
    static bool Read(SDL_Event* input, SDL_EventAction action) => SDL_PeepEvents(input, 1, action, (uint)SDL_EVENT_KEY_DOWN, (uint)SDL_EVENT_TEXT_INPUT) > 0;

    [DllImport("libX11.so.6")]
    static extern int XSendEvent(nint display, nuint window, int propagates, nint mask, XKeyEvent* input);

    /// <summary>X11's event for a key, with all members in their order.</summary>
    struct XKeyEvent
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public nuint Window, Root, Subwindow, Time;
        public int X, Y, RootX, RootY;
        public uint Modifiers, KeyCode;
        public int IsSameScreen;
    }
}
