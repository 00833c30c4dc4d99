using System.Numerics;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>Hands on what mouse and keyboard did since the last frame; mouse buttons act as fingers.</summary>
static class WindowInput
{
    static readonly (MouseButton Button, int Touch)[] Buttons =
        [(MouseButton.Left, Touch.LeftButton), (MouseButton.Right, Touch.RightButton), (MouseButton.Middle, Touch.MiddleButton)];

    static readonly (KeyboardKey From, Key To)[] Keys = MakeKeys();
    static readonly bool[] Down = new bool[512];
    static readonly bool[] ButtonDown = new bool[3];
    static Vector2 _pointer;
    static bool _focused = true;

    public static void Feed()
    {
        var focused = (bool)Raylib.IsWindowFocused();
        if (focused != _focused)
        {
            _focused = focused;
            App.TellFocused(focused);
        }
        FeedPointer();
        var wheel = Raylib.GetMouseWheelMove();
        if (wheel != 0) Input.FeedWheel(wheel);
        foreach (var (from, to) in Keys)
        {
            var down = (bool)Raylib.IsKeyDown(from);
            if (down == Down[(int)from]) continue;
            Down[(int)from] = down;
            Input.FeedKey(to, down);
        }
        for (var typed = Raylib.GetCharPressed(); typed != 0; typed = Raylib.GetCharPressed())
        {
            if (System.Text.Rune.IsValid(typed)) Input.FeedText(char.ConvertFromUtf32(typed));
        }
        if (Raylib.IsKeyPressed(KeyboardKey.F11)) Screen.SetSize(Screen.Width, Screen.Height, !Screen.IsFullScreen);
    }

    static void FeedPointer()
    {
        var mouse = Raylib.GetMousePosition();
        var at = new Vector2(mouse.X, Screen.Height - mouse.Y);
        var moved = at != _pointer;
        _pointer = at;
        if (moved) Input.FeedPointer(at);
        for (var i = 0; i < Buttons.Length; i++)
        {
            var down = (bool)Raylib.IsMouseButtonDown(Buttons[i].Button);
            if (down != ButtonDown[i] || down && moved) Input.FeedTouch(Buttons[i].Touch, at, down);
            ButtonDown[i] = down;
        }
    }

    static (KeyboardKey, Key)[] MakeKeys()
    {
        var keys = new List<(KeyboardKey, Key)>();
        for (var i = 0; i < 26; i++) keys.Add((KeyboardKey.A + i, Key.A + i));
        for (var i = 0; i < 10; i++) keys.Add((KeyboardKey.Zero + i, Key.D0 + i));
        for (var i = 0; i < 12; i++) keys.Add((KeyboardKey.F1 + i, Key.F1 + i));
        keys.AddRange(
        [
            (KeyboardKey.Space, Key.Space), (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter), (KeyboardKey.Escape, Key.Escape),
            (KeyboardKey.Tab, Key.Tab), (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Delete, Key.Delete), (KeyboardKey.Home, Key.Home),
            (KeyboardKey.End, Key.End), (KeyboardKey.PageUp, Key.PageUp), (KeyboardKey.PageDown, Key.PageDown), (KeyboardKey.Left, Key.Left),
            (KeyboardKey.Right, Key.Right), (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down), (KeyboardKey.LeftShift, Key.Shift),
            (KeyboardKey.RightShift, Key.Shift), (KeyboardKey.LeftControl, Key.Control), (KeyboardKey.RightControl, Key.Control),
            (KeyboardKey.LeftAlt, Key.Alt), (KeyboardKey.RightAlt, Key.Alt),
        ]);
        return [.. keys];
    }
}
