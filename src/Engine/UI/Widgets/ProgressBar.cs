using System.Numerics;

namespace Engine;

/// <summary>Shows a value from 0 to 1 by the filled part of its foreground and the position of its thumb.</summary>
public class ProgressBar : Component
{
    float _value;
    int _steps;
    Widget? _foreground;
    Transform? _thumb;
    FillDirection _direction;

    /// <summary>The bar whose callbacks are running, or null.</summary>
    public static ProgressBar? Current { get; private set; }

    public Widget? Foreground { get => _foreground; set { _foreground = value; Show(); } }
    public Transform? Thumb { get => _thumb; set { _thumb = value; Show(); } }
    /// <summary>Only right, left, up or down.</summary>
    public FillDirection Direction { get => _direction; set { _direction = value; Show(); } }
    /// <summary>Number of values that the bar can take; 0 or 1 for any value.</summary>
    public int Steps { get => _steps; set { _steps = value; Set(_value, notify: false); } }
    public List<Action> Changed { get; } = [];

    public float Value { get => _value; set => Set(value, notify: true); }

    public void Set(float value, bool notify)
    {
        value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
        if (_steps > 1)
            value = MathF.Round(value * (_steps - 1)) / (_steps - 1);
        var changed = _value != value;
        _value = value;
        Show();
        if (!changed || !notify)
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

    protected bool IsVertical => _direction is FillDirection.Up or FillDirection.Down;
    protected bool IsReversed => _direction is FillDirection.Left or FillDirection.Down;

    protected override void OnEnabled() => Show();

    /// <summary>The rectangle along which the thumb moves.</summary>
    protected Rect Track
    {
        get
        {
            var widget = GetComponent<Widget>();
            return widget != null ? widget.LocalRect : Rect.Empty;
        }
    }

    protected virtual void Show()
    {
        if (Object == null)
            return;
        if (_foreground is Sprite sprite && sprite != null)
        {
            sprite.Kind = SpriteKind.Filled;
            sprite.FillDirection = _direction;
            sprite.FillAmount = _value;
        }
        if (_thumb == null)
            return;
        var track = Track;
        var share = IsReversed ? 1 - _value : _value;
        var at = _thumb.LocalPosition;
        _thumb.LocalPosition = IsVertical
            ? new Vector3(at.X, track.Y + track.Height * share, at.Z)
            : new Vector3(track.X + track.Width * share, at.Y, at.Z);
    }
}
