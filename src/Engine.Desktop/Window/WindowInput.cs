using System.Numerics;
using SDL;
using static SDL.SDL_EventType;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Hands on all that mouse and keyboard did since the last frame, in its order; mouse buttons act as fingers.</summary>
static unsafe class WindowInput
{
    static readonly int[] Buttons = [Touch.LeftButton, Touch.MiddleButton, Touch.RightButton];
    static readonly bool[] IsButtonDown = new bool[Buttons.Length];

    /// <summary>Of several moves in a row only the last one counts.</summary>
    static Vector2? _movedTo;

    /// <summary>Where a drag would be that steers, if the screen had no edge. The pointer itself stands still.</summary>
    static Vector2? _steersAt;

    /// <summary>Where the pointer was when that drag began, as the system counts.</summary>
    static float _pointerX, _pointerY;

    public static void Feed(SDL_Window* window)
    {
        var density = SDL_GetWindowPixelDensity(window);
        FollowCaret(window, density);
        HoldPointer(window, density);
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
        {
            if (happened.Type == SDL_EVENT_MOUSE_MOTION)
                _movedTo = _steersAt is { } at ? _steersAt = at + new Vector2(happened.motion.xrel, -happened.motion.yrel) * density : Place(happened.motion.x, happened.motion.y, density);
            else
            {
                FeedMove();
                Feed(happened, density);
                HoldPointer(window, density);
            }
        }
        FeedMove();
    }

    static void Feed(in SDL_Event happened, float density)
    {
        switch (happened.Type)
        {
            case SDL_EVENT_QUIT: App.Quit(); break;
            case SDL_EVENT_WINDOW_FOCUS_GAINED or SDL_EVENT_WINDOW_FOCUS_LOST: App.TellFocused(happened.Type == SDL_EVENT_WINDOW_FOCUS_GAINED); break;
            case SDL_EVENT_MOUSE_WHEEL: Input.FeedWheel(happened.wheel.y); break;
            case SDL_EVENT_TEXT_INPUT: Input.FeedText(happened.text.GetText() ?? ""); break;
            case SDL_EVENT_TEXT_EDITING: Input.FeedComposition(happened.edit.GetText() ?? ""); break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EVENT_MOUSE_BUTTON_UP when happened.button.button <= Buttons.Length:
                var button = happened.button.button - 1;
                IsButtonDown[button] = happened.button.down;
                Input.FeedTouch(Buttons[button], _steersAt ?? Place(happened.button.x, happened.button.y, density), IsButtonDown[button]);
                break;
            case SDL_EVENT_KEY_DOWN or SDL_EVENT_KEY_UP when !happened.key.repeat && KeyCodes.KeyOf(happened.key) is not Key.None and var key:
                if (key == Key.F11 && happened.key.down)
                    GameWindow.SwitchFullScreen();
                Input.FeedKey(key, happened.key.down);
                break;
        }
    }

    static void FeedMove()
    {
        if (_movedTo is not { } at)
            return;
        _movedTo = null;
        Input.FeedPointer(at);
        for (var i = 0; i < Buttons.Length; i++)
        {
            if (IsButtonDown[i])
                Input.FeedTouch(Buttons[i], at, true);
        }
    }

    /// <summary>While a drag steers, the system hides the pointer. Afterwards it is where it was: not every system sees to that by itself.</summary>
    static void HoldPointer(SDL_Window* window, float density)
    {
        var isHeld = Input.IsPointerLocked && Array.IndexOf(IsButtonDown, true) >= 0;
        if (isHeld == _steersAt.HasValue)
            return;
        if (isHeld)
        {
            float x, y;
            SDL_GetMouseState(&x, &y);
            _pointerX = x;
            _pointerY = y;
            _steersAt = Input.Pointer;
            SDL_SetWindowRelativeMouseMode(window, true);
            return;
        }
        SDL_SetWindowRelativeMouseMode(window, false);
        SDL_WarpMouseInWindow(window, _pointerX, _pointerY);
        Input.FeedPointer(Place(_pointerX, _pointerY, density));
        _steersAt = null;
    }

    /// <summary>The system composes letters only while a field takes them, or it would swallow the keys that walk. Its list of choices opens at the caret.</summary>
    static void FollowCaret(SDL_Window* window, float density)
    {
        var caret = Gui.CaretOnScreen ?? InputField.CaretOnScreen;
        if (caret is { } at)
        {
            const int line = 24;
            var area = new SDL_Rect { x = (int)(at.X / density), y = (int)((Screen.Height - at.Y) / density) - line / 2, w = 1, h = line };
            SDL_SetTextInputArea(window, &area, 0);
        }
        if (caret.HasValue != SDL_TextInputActive(window))
            _ = caret.HasValue ? SDL_StartTextInput(window) : SDL_StopTextInput(window);
    }

    static Vector2 Place(float x, float y, float density) => new(x * density, Screen.Height - y * density);
}
