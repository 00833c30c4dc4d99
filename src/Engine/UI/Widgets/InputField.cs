using System.Numerics;

namespace Engine;

/// <summary>
/// Lets the player type into a label. The label holds the plain text, or the prompt while that is empty; caret, selection and
/// masking are only drawn. A Korean or Chinese letter shows at the caret while it is composed, and becomes text when it is complete.
/// </summary>
public class InputField : Component, ITouchable, IEachFrame
{
    const double RepeatAfter = 0.45, RepeatEach = 0.035, BlinkSeconds = 0.53;

    string _value = "", _prompt = "", _composition = "";
    /// <summary>Positions in the text: the caret, and the other end of the selection.</summary>
    int _caret, _anchor;
    double _repeatAt, _blinkAt;
    Key _repeats;
    bool _hasAppeared, _hadEnterInComposition;

    public Label? Label { get; set; }
    /// <summary>The frame behind the text; it shows <see cref="SelectedSprite"/> while the field is selected.</summary>
    public Sprite? Frame { get; set; }
    public string NormalSprite { get; set; } = "";
    public string SelectedSprite { get; set; } = "";
    public Color TextColor { get; set; } = Color.White;
    public Color PromptColor { get; set; } = new(0.61f, 0.56f, 0.49f);
    /// <summary>0 or less for no limit. Longer text is cut.</summary>
    public int CharacterLimit { get; set; }
    public bool IsMultiLine { get; set; }
    public bool IsPassword { get; set; }
    /// <summary>Whether the field is selected whenever it appears: for popups that ask for a text.</summary>
    public bool TakesCaret { get; set; }
    /// <summary>Whether <see cref="TakesCaret"/> also selects the field's text, so that typing replaces it.</summary>
    public bool SelectsText { get; set; }
    /// <summary>Names of buttons near the field, separated by spaces. Enter clicks the first that is shown.</summary>
    public string Confirms { get; set; } = "";
    public List<Action> Changed { get; } = [];
    public List<Action> Submitted { get; } = [];

    public string Value { get => _value; set => Set(value, notify: true); }
    public string Prompt { get => _prompt; set { _prompt = value; Show(); } }

    public int CaretPosition
    {
        get => _caret;
        set
        {
            MoveCaret(Math.Clamp(value, 0, _value.Length));
            Show();
        }
    }

    public bool IsSelected
    {
        get => UIEvents.Selected == Object;
        set
        {
            if (value != IsSelected)
                UIEvents.Selected = value ? Object : null;
        }
    }

    public string SelectedText => _value[Math.Min(_caret, _anchor)..Math.Max(_caret, _anchor)];

    /// <summary>The caret of the selected field, in pixels from the lower left corner; null if no field is selected.</summary>
    public static Vector2? CaretOnScreen
    {
        get
        {
            if (UICamera.Current == null || UIEvents.Selected is not { } selected)
                return null;
            if (selected.GetComponent<InputField>() is not { Label: { } label } selectedField)
                return null;
            var caret = new Vector3(label.CaretAt(selectedField._caret), 0);
            return UICamera.Current.WorldToScreenPoint(label.Transform.TransformPoint(caret));
        }
    }

    bool ITouchable.KeepsDrags => IsSelected && Input.Touches.Count > 0 && !IsMultiLine;

    public void Set(string? value, bool notify)
    {
        value ??= "";
        if (CharacterLimit > 0)
            value = Truncate(value, CharacterLimit);
        if (value == _value)
            return;
        _value = value;
        MoveCaret(value.Length);
        Show();
        if (notify)
            NotifyChanged();
    }

    public void SelectAll()
    {
        _anchor = 0;
        _caret = _value.Length;
        Show();
    }

    public void Submit()
    {
        for (var i = 0; i < Submitted.Count; i++)
            Submitted[i]();
        IsSelected = false;
        if (FindConfirmButton() is { } button)
            UIEvents.Click(button);
    }

    SceneObject? FindConfirmButton()
    {
        var names = Confirms.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (names.Length == 0)
            return null;
        for (var around = Transform.Parent; around != null; around = around.Parent)
        {
            if (around.Object.AllInChildren<TouchArea>().Find(area => names.Contains(area.Object.Name)) is { } found)
                return found.Object;
        }
        return null;
    }

    /// <summary>Types text at the caret in place of the selection.</summary>
    public void Insert(string text)
    {
        if (!IsMultiLine)
            text = text.Replace("\r", "", StringComparison.Ordinal).Replace('\n', ' ');
        int from = Math.Min(_caret, _anchor), to = Math.Max(_caret, _anchor);
        if (CharacterLimit > 0)
        {
            var kept = _value.Length - (to - from);
            text = Truncate(text, Math.Max(0, CharacterLimit - kept));
        }
        if (text.Length == 0 && from == to)
            return;
        _value = string.Concat(_value.AsSpan(0, from), text, _value.AsSpan(to));
        MoveCaret(from + text.Length);
        Show();
        NotifyChanged();
    }

    /// <summary>Runs when the field gains or loses the selection. A derived class can refuse the selection by setting <see cref="IsSelected"/> back.</summary>
    public virtual void OnSelect(bool selected)
    {
        if (selected)
        {
            MoveCaret(_value.Length);
            // Lets keys count again, which the game has ignored since another field disappeared during typing.
            InterruptedTyping.End();
        }
        else
            CompleteComposition();
        _blinkAt = Clock.RealTime;
        _repeats = Key.None;
        _composition = "";
        Show();
    }

    /// <summary>
    /// Inserts the letter that is being composed. A Korean syllable stays open until the next key, so a click on a button must
    /// complete it.
    /// </summary>
    internal void CompleteComposition()
    {
        if (_composition.Length == 0)
            return;
        _composition = "";
        // This also ends the composition in the system's input method.
        Insert(Input.TakeComposition());
    }

    void ITouchable.OnPress(bool pressed)
    {
        if (!pressed || !IsSelected)
            return;
        CompleteComposition();
        if (Label == null || _value.Length == 0)
            return;
        _caret = Label.PositionAt(UIEvents.LastWorldPoint with { Z = Label.Transform.Position.Z });
        if (!Input.IsHeld(Key.Shift))
            _anchor = _caret;
        Show();
    }

    void ITouchable.OnDrag(Vector2 delta)
    {
        if (!IsSelected)
            return;
        CompleteComposition();
        if (Label == null || _value.Length == 0)
            return;
        _caret = Label.PositionAt(UIEvents.LastWorldPoint with { Z = Label.Transform.Position.Z });
        Show();
    }

    void ITouchable.OnDoubleClick() => SelectAll();

    protected override void OnEnabled()
    {
        _hasAppeared = true;
        Show();
    }

    protected override void OnDisabled() => StopTyping();

    /// <summary>Deselects a field that disappears. The player's next keys are still meant for its text, and must do nothing else.</summary>
    void StopTyping()
    {
        if (!IsSelected)
            return;
        IsSelected = false;
        // Enter and Escape close a popup on purpose: the player has then stopped typing.
        if (!Input.WentDown(Key.Enter) && !Input.WentDown(Key.Escape))
            InterruptedTyping.Begin();
    }

    void IEachFrame.EachFrame()
    {
        if (_hasAppeared && TakesCaret)
        {
            IsSelected = true;
            if (SelectsText)
                SelectAll();
        }
        _hasAppeared = false;
        if (!IsSelected)
            return;
        if (UIElement.FinalAlphaOf(Object) == 0)
        {
            StopTyping();
            return;
        }
        Blink();
        if (Input.IsHeld(Key.Control))
            TakeShortcuts();
        else if (Input.Typed.Count > 0)
            TakeTyped();
        TakeComposition();
        // Some systems report Enter first, and a frame later the letter that it completes. Enter then takes effect after the letter.
        var hasLateEnter = _hadEnterInComposition && Input.Typed.Count > 0;
        _hadEnterInComposition = _composition.Length > 0 && Input.WentDown(Key.Enter);
        // While a letter is composed, the keys belong to the system's input method.
        if (_composition.Length == 0)
            TakeKeys(hasLateEnter);
    }

    void Blink()
    {
        if (Clock.RealTime - _blinkAt < BlinkSeconds)
            return;
        _blinkAt = Clock.RealTime;
        if (Label != null)
            Label.ShowsCaret = !Label.ShowsCaret;
    }

    void TakeComposition()
    {
        if (_composition == Input.Composition)
            return;
        _composition = Input.Composition;
        // Deletes the selection at the first stroke of a letter, which replaces the selected text.
        if (_composition.Length > 0 && _caret != _anchor)
            Insert("");
        Show();
    }

    /// <param name="hasLateEnter">Whether an Enter of the last frame takes effect now, because it came before the letter that it completed.</param>
    void TakeKeys(bool hasLateEnter)
    {
        foreach (var key in EditKeys)
        {
            if (TryPress(key))
                Edit(key);
            if (!IsSelected)
                return;
        }
        if (hasLateEnter || Input.WentDown(Key.Enter))
        {
            if (IsMultiLine && !Input.IsHeld(Key.Control))
                Insert("\n");
            else
                Submit();
        }
        else if (Input.WentDown(Key.Escape))
            IsSelected = false;
    }

    static readonly Key[] EditKeys = [Key.Backspace, Key.Delete, Key.Left, Key.Right, Key.Home, Key.End, Key.Up, Key.Down];

    void TakeTyped()
    {
        var text = new System.Text.StringBuilder();
        foreach (var letter in Input.Typed)
        {
            if (!char.IsControl(letter))
                text.Append(letter);
        }
        if (text.Length > 0)
            Insert(text.ToString());
    }

    /// <summary>Called while Control is held.</summary>
    void TakeShortcuts()
    {
        if (Input.WentDown(Key.A))
            SelectAll();
        if (Input.WentDown(Key.V))
            Insert(Clipboard.Text);
        if (IsPassword || _caret == _anchor)
            return;
        if (Input.WentDown(Key.C))
            Clipboard.Text = SelectedText;
        if (!Input.WentDown(Key.X))
            return;
        Clipboard.Text = SelectedText;
        Insert("");
    }

    /// <summary>True if a key takes effect in this frame: when it goes down, and repeatedly while it is held.</summary>
    bool TryPress(Key key)
    {
        if (Input.WentDown(key))
        {
            _repeats = key;
            _repeatAt = Clock.RealTime + RepeatAfter;
            return true;
        }
        if (_repeats != key || !Input.IsHeld(key) || Clock.RealTime < _repeatAt)
            return false;
        _repeatAt = Clock.RealTime + RepeatEach;
        return true;
    }

    void Edit(Key key)
    {
        var hasRange = _caret != _anchor;
        var leavesRange = hasRange && !Input.IsHeld(Key.Shift);
        switch (key)
        {
            case Key.Backspace or Key.Delete:
                if (!hasRange)
                    _anchor = NextCaret(key == Key.Backspace ? -1 : 1);
                Insert("");
                return;
            case Key.Left: _caret = leavesRange ? Math.Min(_caret, _anchor) : NextCaret(-1); break;
            case Key.Right: _caret = leavesRange ? Math.Max(_caret, _anchor) : NextCaret(1); break;
            case Key.Home: _caret = _caret == 0 ? 0 : _value.LastIndexOf('\n', _caret - 1) + 1; break;
            case Key.End:
                var lineEnd = _value.IndexOf('\n', _caret);
                _caret = lineEnd < 0 ? _value.Length : lineEnd;
                break;
            // Up and Down.
            default:
                // An empty field shows its prompt, which has no positions for the caret.
                if (!IsMultiLine || Label == null || _value.Length == 0)
                    return;
                var pen = Label.CaretAt(_caret);
                var step = Label.Font.LineHeight * Label.ShownSize;
                // Up in the first line stays in it.
                var y = Math.Min(pen.Y + (key == Key.Up ? step : -step), Label.CaretAt(0).Y);
                _caret = Label.PositionAt(Label.Transform.TransformPoint(new Vector3(pen.X, y, 0)));
                // Stays before the last letter of a line that breaks a word. Behind it, the caret would stand in the next line.
                if (Label.CaretAt(_caret).Y < y - step / 2)
                    _caret = NextCaret(-1);
                break;
        }
        if (!Input.IsHeld(Key.Shift))
            _anchor = _caret;
        Show();
    }

    /// <summary>The caret's next position to the left (-1) or right (1). A surrogate pair counts as one letter.</summary>
    int NextCaret(int way)
    {
        var to = Math.Clamp(_caret + way, 0, _value.Length);
        var splitsPair = to > 0 && to < _value.Length && char.IsLowSurrogate(_value[to]) && char.IsHighSurrogate(_value[to - 1]);
        return splitsPair ? to + way : to;
    }

    void MoveCaret(int position)
    {
        _caret = position;
        _anchor = position;
    }

    static string Truncate(string text, int length)
    {
        if (text.Length <= length)
            return text;
        var splitsPair = length > 0 && char.IsHighSurrogate(text[length - 1]);
        return text[..(splitsPair ? length - 1 : length)];
    }

    void NotifyChanged()
    {
        for (var i = 0; i < Changed.Count; i++)
            Changed[i]();
    }

    void Show()
    {
        if (Object == null || Label == null)
            return;
        var isEmpty = _value.Length + _composition.Length == 0;
        Label.ReadsMarkup = false;
        Label.Text = isEmpty ? _prompt : _value.Insert(_caret, _composition);
        Label.IsMasked = IsPassword && !isEmpty;
        Label.Color = (isEmpty ? PromptColor : TextColor) with { A = 1 };
        _blinkAt = Clock.RealTime;
        var caret = isEmpty ? 0 : _caret + _composition.Length;
        var anchor = _composition.Length > 0 ? _caret : _anchor;
        Label.ShowCaret(IsSelected, caret, isEmpty ? 0 : anchor, TextColor);
        if (Frame != null && NormalSprite.Length > 0)
            Frame.SpriteName = IsSelected && SelectedSprite.Length > 0 ? SelectedSprite : NormalSprite;
    }
}
