using Engine;
using Engine.Desktop;
using SDL;
using static SDL.SDL_Keycode;
using static SDL.SDL_Scancode;

namespace ClientTests;

/// <summary>Tests which <see cref="Key"/> a key press gives on keyboard layouts other than the American one.</summary>
public sealed class KeyboardLayoutTests
{
    [Theory]
    [InlineData(SDL_SCANCODE_W, SDLK_Z, false, Key.W)] // French keyboards have Z on the key of W
    [InlineData(SDL_SCANCODE_A, SDLK_Q, false, Key.A)]
    [InlineData(SDL_SCANCODE_1, SDLK_AMPERSAND, false, Key.D1)]
    [InlineData(SDL_SCANCODE_4, SDLK_PLUS, false, Key.D4)] // Czech keyboards have + on a digit key
    [InlineData(SDL_SCANCODE_SEMICOLON, SDLK_S, false, Key.None)] // Dvorak keyboards have S on this key, which must not act as Key.S
    [InlineData(SDL_SCANCODE_Q, SDLK_A, true, Key.A)] // Ctrl+A, which selects all text
    [InlineData(SDL_SCANCODE_KP_1, SDLK_KP_1, false, Key.D1)]
    [InlineData(SDL_SCANCODE_TAB, SDLK_TAB, false, Key.Tab)]
    [InlineData(SDL_SCANCODE_UNKNOWN, SDLK_UNKNOWN, false, Key.None)] // Clicks send it to input methods, and the game must ignore it
    public void Game_keys_depend_on_the_key_position_and_shortcuts_on_the_letter(SDL_Scancode place, SDL_Keycode printed, bool isShortcut, Key expected) =>
        Assert.Equal(expected, KeyCodes.KeyOf(place, printed, isShortcut));

    [Fact]
    public void A_key_release_reports_the_same_key_as_its_press()
    {
        Assert.Equal(Key.A, KeyCodes.KeyOf(Event(isDown: true, SDL_Keymod.SDL_KMOD_LCTRL)));
        Assert.Equal(Key.A, KeyCodes.KeyOf(Event(isDown: false, SDL_Keymod.SDL_KMOD_NONE)));
        Assert.Equal(Key.Q, KeyCodes.KeyOf(Event(isDown: true, SDL_Keymod.SDL_KMOD_NONE)));

        static SDL_KeyboardEvent Event(bool isDown, SDL_Keymod mod) => new() { scancode = SDL_SCANCODE_Q, key = SDLK_A, mod = mod, down = isDown };
    }
}
