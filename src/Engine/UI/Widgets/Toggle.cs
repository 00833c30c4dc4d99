namespace Engine;

/// <summary>Is on or off. Of the toggles with one group number above 0, at most one in the whole UI is on.</summary>
public sealed class Toggle : Component, ITouchable
{
    static readonly List<Toggle> All = [];
    static long _selections;

    bool _value;
    /// <summary>When it was last chosen, among all toggles.</summary>
    long _lastSelection;
    bool _isShown;

    /// <summary>The toggle whose callbacks run now; none at other times.</summary>
    public static Toggle? Current { get; private set; }

    public int Group { get; set; }
    /// <summary>A click on the one that is on may switch it off.</summary>
    public bool MayAllBeOff { get; set; }
    /// <summary>Shows only while the toggle is on.</summary>
    public Widget? OnWidget { get; set; }
    /// <summary>Shows only while the toggle is off. Its own sprite may be it: the toggle then takes no touches while it is on.</summary>
    public Widget? OffWidget { get; set; }
    /// <summary>Looks of the theme's buttons for the sprite and label of the object.</summary>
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
            for (var i = All.Count - 1; i >= 0 && i < All.Count; i--)
            {
                if (!ReferenceEquals(All[i], this) && All[i].Group == Group && All[i]._value)
                    All[i].Switch(false, notify);
            }
        }
        Switch(value, notify);
    }

    /// <summary>The toggle of a group that is on, or none.</summary>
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
        // Another of its group may have been switched on while one of the two was out of sight: the last choice counts.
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
