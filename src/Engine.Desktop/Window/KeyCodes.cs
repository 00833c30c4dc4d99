using SDL;
using static SDL.SDL_Keycode;
using static SDL.SDL_Scancode;

namespace Engine.Desktop;

/// <summary>
/// Translates SDL's keys. Letters and digits go by their position, named as on an American keyboard, so that the movement keys lie together on any
/// keyboard. With Control, letters go by their label, as copy and paste do everywhere.
/// </summary>
static class KeyCodes
{
    /// <summary>
    /// For each scan code, the key that was reported when it was pressed. The same key is reported when it is released, even if
    /// Control has changed in the meantime.
    /// </summary>
    static readonly Key[] HeldAs = new Key[(int)SDL_SCANCODE_COUNT];

    /// <summary>Returns the key of an event. A release returns that of its press, even if Control or the layout has changed since.</summary>
    public static Key KeyOf(in SDL_KeyboardEvent change)
    {
        ref var held = ref HeldAs[(int)change.scancode];
        if (change.down)
        {
            var isShortcut = (change.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;
            held = KeyOf(change.scancode, change.key, isShortcut);
        }
        return held;
    }

    public static Key KeyOf(SDL_Scancode position, SDL_Keycode code, bool isShortcut) => position switch
    {
        // The game's keys go by their position on the keyboard, shortcuts such as copy and paste by the letter on the key.
        >= SDL_SCANCODE_A and <= SDL_SCANCODE_Z when !isShortcut => Key.A + (position - SDL_SCANCODE_A),
        >= SDL_SCANCODE_1 and <= SDL_SCANCODE_9 => Key.D1 + (position - SDL_SCANCODE_1),
        SDL_SCANCODE_0 => Key.D0,
        _ => KeyOf(code, isShortcut),
    };

    /// <summary>Translates keys whose position does not count: the letters of shortcuts, the number pad, and keys that write nothing.</summary>
    static Key KeyOf(SDL_Keycode code, bool isShortcut) => code switch
    {
        >= SDLK_A and <= SDLK_Z when isShortcut => Key.A + (int)(code - SDLK_A),
        >= SDLK_KP_1 and <= SDLK_KP_9 => Key.D1 + (int)(code - SDLK_KP_1),
        SDLK_KP_0 => Key.D0,
        >= SDLK_F1 and <= SDLK_F12 => Key.F1 + (int)(code - SDLK_F1),
        SDLK_SPACE => Key.Space,
        SDLK_RETURN or SDLK_KP_ENTER => Key.Enter,
        SDLK_ESCAPE => Key.Escape,
        SDLK_TAB => Key.Tab,
        SDLK_BACKSPACE => Key.Backspace,
        SDLK_DELETE => Key.Delete,
        SDLK_HOME => Key.Home,
        SDLK_END => Key.End,
        SDLK_PAGEUP => Key.PageUp,
        SDLK_PAGEDOWN => Key.PageDown,
        SDLK_LEFT => Key.Left,
        SDLK_RIGHT => Key.Right,
        SDLK_UP => Key.Up,
        SDLK_DOWN => Key.Down,
        SDLK_LSHIFT or SDLK_RSHIFT => Key.Shift,
        SDLK_LCTRL or SDLK_RCTRL or SDLK_LGUI or SDLK_RGUI => Key.Control,
        SDLK_LALT or SDLK_RALT => Key.Alt,
        _ => Key.None,
    };
}
