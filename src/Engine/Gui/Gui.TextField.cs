using System.Numerics;

namespace Engine;

public static partial class Gui
{
    const double RepeatAfter = 0.4, RepeatEvery = 0.04;

    static (Component? Owner, int Field)? _focus;
    static bool _keepsFocus, _isAllSelected;
    static int _fields, _caret;
    static double _repeatAt;

    /// <summary>Whether a text field has the keyboard focus. The game then gets only F1 to F12.</summary>
    public static bool HasKeyboard => _focus is not null;

    /// <summary>The point at which the focused text field was clicked, in pixels from the lower left corner; null if none has the focus.</summary>
    public static Vector2? CaretOnScreen => HasKeyboard ? Flip(_pressStart) : null;

    /// <summary>Draws a text field of one line and returns its new text. A click selects the whole text, so that typing replaces it.</summary>
    public static string TextField(Rect area, string text, GuiStyle? style = null)
    {
        text = Edit(area, text, out var state, out var caret);
        (style ?? Skin["TextField"]).Paint(area, text, state, caret);
        return text;
    }

    internal static string Edit(Rect area, string text, out GuiState state, out int caret)
    {
        CaptureInput(area);
        // A field is recognised by its index among the fields that its component draws in a frame.
        var field = (Owner, _fields);
        _fields++;
        if (WentDown && IsOver(area))
        {
            _focus = field;
            _caret = text.Length;
            _isAllSelected = true;
        }
        state = GuiState.None;
        caret = -1;
        if (_focus != field)
            return text;
        _keepsFocus = !Input.KeyWentDown(Key.Enter) && !Input.KeyWentDown(Key.Escape);
        _caret = Math.Min(_caret, text.Length);
        text = TakeKeys(text);
        // GuiState.On shows the text as selected.
        state = _isAllSelected && text.Length > 0 ? GuiState.On : GuiState.None;
        caret = _caret;
        return text;
    }

    /// <summary>Applies the keys of this frame. The text is selected as a whole or not at all: <see cref="Replace"/> then replaces all of it.</summary>
    static string TakeKeys(string text)
    {
        if (Input.KeyIsHeld(Key.Control))
        {
            _isAllSelected |= Input.KeyWentDown(Key.A);
            if (Input.KeyWentDown(Key.C))
                Clipboard.Text = text;
            return Input.KeyWentDown(Key.V) ? Replace(text, _caret, _caret, Clipboard.Text.ReplaceLineEndings(" ")) : text;
        }
        if (Input.AllTyped.Count > 0)
            text = Replace(text, _caret, _caret, string.Concat(Input.AllTyped.Where(static letter => !char.IsControl(letter))));
        var isPairBefore = _caret > 1 && char.IsLowSurrogate(text[_caret - 1]);
        var isPairAfter = _caret < text.Length && char.IsHighSurrogate(text[_caret]);
        var before = Math.Max(0, _caret - (isPairBefore ? 2 : 1));
        var after = Math.Min(text.Length, _caret + (isPairAfter ? 2 : 1));
        if (TryPress(Key.Backspace))
            return Replace(text, before, _caret, "");
        if (TryPress(Key.Delete))
            return Replace(text, _caret, after, "");
        if (TryPress(Key.Left))
            MoveCaret(before);
        else if (TryPress(Key.Right))
            MoveCaret(after);
        else if (TryPress(Key.Home))
            MoveCaret(0);
        else if (TryPress(Key.End))
            MoveCaret(text.Length);
        return text;
    }

    static void MoveCaret(int to)
    {
        _caret = to;
        _isAllSelected = false;
    }

    static string Replace(string text, int start, int end, string with)
    {
        if (_isAllSelected)
        {
            start = 0;
            end = text.Length;
            _isAllSelected = false;
        }
        _caret = start + with.Length;
        return string.Concat(text.AsSpan(0, start), with, text.AsSpan(end));
    }

    /// <summary>True if a key takes effect in this frame: when it goes down, and repeatedly while it is held.</summary>
    static bool TryPress(Key key)
    {
        var isNew = Input.KeyWentDown(key);
        if (!isNew && (!Input.KeyIsHeld(key) || Clock.RealTime < _repeatAt))
            return false;
        _repeatAt = Clock.RealTime + (isNew ? RepeatAfter : RepeatEvery);
        return true;
    }
}
