namespace Engine;

/// <summary>
/// Changes the look of the sprite and label on its object while it is pressed or disabled. A disabled button still takes clicks, so
/// that other components can tell the player why it is disabled; only a disabled <see cref="TouchArea"/> stops them.
/// </summary>
public sealed class Button : Component, ITouchable
{
    string _style = "", _normalSprite = "", _pressedSprite = "", _disabledSprite = "";
    float _drop;
    bool _isEnabled = true;
    Color? _labelColor, _disabledLabelColor;

    public ButtonState State { get; private set; }
    /// <summary>Runs on a click while the button is enabled.</summary>
    public List<Action> Clicked { get; } = [];
    public Label? Label { get; set; }
    /// <summary>The widget whose sprite changes; the one on the same object unless set.</summary>
    public Widget? TintTarget { get; set; }

    /// <summary>The name of a button of the theme, such as "main".</summary>
    public string Style
    {
        get => _style;
        set
        {
            var before = _style;
            _style = value;
            if (UISkin.Theme is null || !UISkin.Theme.Buttons.TryGetValue(value, out var look))
                return;
            // A label keeps a font that its template has set.
            if (Label != null && UISkin.Theme.Buttons.TryGetValue(before, out var old) && Label.Font == UISkin.Font(old.Font))
                Label.Font = UISkin.Font(look.Font);
            _normalSprite = look.Sprite;
            _pressedSprite = look.Pressed;
            _disabledSprite = look.Disabled;
            _drop = look.Drop;
            if (UISkin.TryColor(look.Text, out var color))
                _labelColor = color;
            if (UISkin.TryColor(look.DisabledText, out color))
                _disabledLabelColor = color;
            Show();
        }
    }

    public string NormalSprite { get => _normalSprite; set { _normalSprite = value; Show(); } }
    public string PressedSprite { get => _pressedSprite; set { _pressedSprite = value; Show(); } }

    public bool IsEnabled
    {
        get => _isEnabled;
        set
        {
            _isEnabled = value;
            SetState(value ? ButtonState.Normal : ButtonState.Disabled);
        }
    }

    public void SetState(ButtonState state)
    {
        State = state;
        Show();
    }

    void ITouchable.OnPress(bool pressed)
    {
        if (_isEnabled)
            SetState(pressed ? ButtonState.Pressed : ButtonState.Normal);
    }

    void ITouchable.OnDragOut()
    {
        if (_isEnabled)
            SetState(ButtonState.Normal);
    }

    void ITouchable.OnClick()
    {
        if (!_isEnabled)
            return;
        for (var i = 0; i < Clicked.Count; i++)
            Clicked[i]();
    }

    protected override void OnEnabled() => Show();

    protected override void OnDisabled()
    {
        if (State == ButtonState.Pressed)
            SetState(ButtonState.Normal);
    }

    void Show()
    {
        if (Object == null)
            return;
        var target = TintTarget != null ? TintTarget : GetComponent<Widget>();
        if (target == null)
            return;
        target.Drop = State == ButtonState.Pressed ? _drop : 0;
        var picture = State switch { ButtonState.Pressed => _pressedSprite, ButtonState.Disabled => _disabledSprite, _ => _normalSprite };
        if (picture.Length == 0)
            picture = _normalSprite;
        if (picture.Length > 0 && target is Sprite sprite)
            sprite.SpriteName = picture;
        var color = State == ButtonState.Disabled ? _disabledLabelColor : _labelColor;
        if (Label != null && color is not null)
            Label.Color = color.Value;
    }
}
