namespace Engine;

/// <summary>A control that is on or off. At most one toggle of a <see cref="Group"/> is on in the whole UI; 0 is no group.</summary>
public sealed class Toggle : Component, ITouchable
{
    static readonly List<Toggle> All = [];
    static long _selections;

    bool _value;
    /// <summary>Number of the toggle's last selection, counted over all toggles: a higher number is later.</summary>
    long _lastSelection;
    bool _isShown;

    /// <summary>The toggle whose callbacks are running, or null.</summary>
    public static Toggle? Current { get; private set; }

    public int Group { get; set; }
    /// <summary>Whether a click may switch off the group's toggle that is on.</summary>
    public bool MayAllBeOff { get; set; }
    /// <summary>Visible only while the toggle is on.</summary>
    public Widget? OnWidget { get; set; }
    /// <summary>Visible only while the toggle is off. If this is the toggle's own sprite, the toggle takes no touches while it is on.</summary>
    public Widget? OffWidget { get; set; }
    /// <summary>Names of theme buttons whose look the object's sprite and label take while the toggle is on, or off.</summary>
    public string OnStyle { get; set; } = "";
    public string OffStyle { get; set; } = "";
    public Label? Label { get; set; }
    /// <summary>Runs only when the state changes.</summary>
    public List<Action> Changed { get; } = [];

    public bool Value { get => _value; set => Set(value, notify: true); }

    public void Set(bool value, bool notify)
    {
        if (value == _value)
        {
            if (value)
                MarkAsLastSelected();
            if (!_isShown)
                Show();
            return;
        }
        if (value && Group != 0)
        {
            // A callback may disable toggles, which shortens the list.
            for (var i = All.Count - 1; i >= 0 && i < All.Count; i--)
            {
                if (!ReferenceEquals(All[i], this) && All[i].Group == Group && All[i]._value)
                    All[i].Switch(value: false, notify);
            }
        }
        Switch(value, notify);
    }

    /// <summary>The toggle of a group that is on, or null.</summary>
    public static Toggle? ActiveOf(int group)
    {
        foreach (var toggle in All)
        {
            if (toggle.Group == group && toggle._value)
                return toggle;
        }
        return null;
    }

    void ITouchable.OnClick()
    {
        if (_value && Group != 0 && !MayAllBeOff)
            return;
        Value = !_value;
    }

    protected override void OnEnabled()
    {
        // Another toggle of the group may have been switched on while one of the two was disabled: the last selection counts.
        if (_value && Group != 0 && ActiveOf(Group) is { } other)
        {
            var earlier = other._lastSelection < _lastSelection ? other : this;
            earlier.Switch(value: false, notify: false);
        }
        All.Add(this);
        Show();
    }

    protected override void OnDisabled() => All.Remove(this);

    void MarkAsLastSelected()
    {
        _selections++;
        _lastSelection = _selections;
    }

    void Switch(bool value, bool notify)
    {
        _value = value;
        if (value)
            MarkAsLastSelected();
        Show();
        if (!notify)
            return;
        var before = Current;
        Current = this;
        try
        {
            for (var i = 0; i < Changed.Count; i++)
                Changed[i]();
        }
        finally
        {
            Current = before;
        }
    }

    void Show()
    {
        if (Object == null)
            return;
        _isShown = true;
        if (OnWidget != null)
            OnWidget.Alpha = _value ? 1 : 0;
        if (OffWidget != null)
            OffWidget.Alpha = _value ? 0 : 1;
        var style = _value ? OnStyle : OffStyle;
        if (style.Length == 0 || UISkin.Theme is null || !UISkin.Theme.Buttons.TryGetValue(style, out var look))
            return;
        var sprite = GetComponent<Sprite>();
        if (sprite != null)
            sprite.SpriteName = look.Sprite;
        if (Label != null && UISkin.TryColor(look.Text, out var color))
            Label.Color = color;
    }
}
