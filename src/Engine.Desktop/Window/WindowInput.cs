using System.Numerics;
using SDL;
using static SDL.SDL_EventType;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Passes all mouse and keyboard events since the last frame to <see cref="Input"/>, in their order. Mouse buttons act as touches.</summary>
static unsafe class WindowInput
{
    static readonly int[] Buttons = [Touch.LeftButton, Touch.MiddleButton, Touch.RightButton];
    static readonly bool[] IsButtonDown = new bool[Buttons.Length];

    /// <summary>The pointer's last position in a series of move events, of which only the last is fed; null if there was none.</summary>
    static Vector2? _movedTo;

    /// <summary>
    /// Pointer position that the game sees during a drag that rotates the camera. It moves on beyond the screen's edge, while the real pointer stands
    /// still. Null without such a drag.
    /// </summary>
    static Vector2? _lockedPointer;

    /// <summary>The real pointer's position when the pointer was locked, in the window's own units.</summary>
    static float _pointerX, _pointerY;

    public static void Feed(SDL_Window* window)
    {
        var density = SDL_GetWindowPixelDensity(window);
        FollowCaret(window, density);
        UpdatePointerLock(window, density);
        SDL_Event input;
        while (SDL_PollEvent(&input))
        {
            if (input.Type == SDL_EVENT_MOUSE_MOTION)
            {
                Move(input.motion, density);
                continue;
            }
            // Feeds the move first, so that this event happens at the pointer's new position.
            FeedMove();
            if (input.Type == SDL_EVENT_MOUSE_BUTTON_DOWN)
                ComposedLetter.Complete(window, density);
            Feed(input, density);
            // The event may have begun or ended a drag.
            UpdatePointerLock(window, density);
        }
        FeedMove();
    }

    static void Move(in SDL_MouseMotionEvent motion, float density)
    {
        if (_lockedPointer is { } pointer)
        {
            _lockedPointer = pointer + new Vector2(motion.xrel, -motion.yrel) * density;
            _movedTo = _lockedPointer;
        }
        else
            _movedTo = ToScreen(motion.x, motion.y, density);
    }

    internal static void Feed(in SDL_Event input, float density)
    {
        switch (input.Type)
        {
            case SDL_EVENT_QUIT: App.Quit(); break;
            case SDL_EVENT_WINDOW_FOCUS_GAINED: App.TellFocused(true); break;
            case SDL_EVENT_WINDOW_FOCUS_LOST: App.TellFocused(false); break;
            case SDL_EVENT_MOUSE_WHEEL: Input.FeedWheel(input.wheel.y); break;
            case SDL_EVENT_TEXT_INPUT: Input.FeedText(input.text.GetText() ?? ""); break;
            case SDL_EVENT_TEXT_EDITING: Input.FeedComposition(input.edit.GetText() ?? ""); break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EVENT_MOUSE_BUTTON_UP: FeedButton(input.button, density); break;
            case SDL_EVENT_KEY_DOWN or SDL_EVENT_KEY_UP: FeedKey(input.key); break;
        }
    }

    static void FeedButton(in SDL_MouseButtonEvent change, float density)
    {
        if (change.button > Buttons.Length)
            return;
        var button = change.button - 1;
        IsButtonDown[button] = change.down;
        Input.FeedTouch(Buttons[button], _lockedPointer ?? ToScreen(change.x, change.y, density), change.down);
    }

    static void FeedKey(in SDL_KeyboardEvent change)
    {
        if (change.repeat)
            return;
        var key = KeyCodes.KeyOf(change);
        if (key == Key.None)
            return;
        if (key == Key.F11 && change.down)
            GameWindow.SwitchFullScreen();
        Input.FeedKey(key, change.down);
    }

    static void FeedMove()
    {
        if (_movedTo is not { } pointer)
            return;
        _movedTo = null;
        Input.FeedPointer(pointer);
        for (var i = 0; i < Buttons.Length; i++)
        {
            if (IsButtonDown[i])
                Input.FeedTouch(Buttons[i], pointer, down: true);
        }
    }

    /// <summary>
    /// Locks and hides the pointer while a drag turns the camera. Afterwards, moves the pointer back to its old position, which not every system does by
    /// itself.
    /// </summary>
    static void UpdatePointerLock(SDL_Window* window, float density)
    {
        var mustLock = Input.IsPointerLocked && Array.IndexOf(IsButtonDown, true) >= 0;
        if (mustLock == _lockedPointer.HasValue)
            return;
        if (mustLock)
        {
            float x, y;
            SDL_GetMouseState(&x, &y);
            _pointerX = x;
            _pointerY = y;
            // The pointer that the game sees from now on: it moves with the mouse, while the real one stays.
            _lockedPointer = Input.Pointer;
            SDL_SetWindowRelativeMouseMode(window, true);
            return;
        }
        SDL_SetWindowRelativeMouseMode(window, false);
        SDL_WarpMouseInWindow(window, _pointerX, _pointerY);
        Input.FeedPointer(ToScreen(_pointerX, _pointerY, density));
        _lockedPointer = null;
    }

    /// <summary>Turns text composition on while a text field has the focus; otherwise it would swallow the movement keys. Its list of candidates opens at the caret.</summary>
    static void FollowCaret(SDL_Window* window, float density)
    {
        var caret = Gui.CaretOnScreen ?? InputField.CaretOnScreen;
        if (caret is { } at)
        {
            const int LineHeight = 24;
            var area = new SDL_Rect { x = (int)(at.X / density), y = (int)((Screen.Height - at.Y) / density) - LineHeight / 2, w = 1, h = LineHeight };
            SDL_SetTextInputArea(window, &area, cursor: 0);
        }
        if (caret.HasValue == SDL_TextInputActive(window))
            return;
        if (caret.HasValue)
            SDL_StartTextInput(window);
        else
            SDL_StopTextInput(window);
    }

    /// <summary>Converts a position in the window to pixels from the lower left corner.</summary>
    static Vector2 ToScreen(float x, float y, float density) => new(x * density, Screen.Height - y * density);
}
