using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>
/// The two forms of a short message: broad over the open world, and a small plate at the top of the screen while a window or popup
/// is being read. It grows again soon after that has closed: the small form lies on the target's name.
/// </summary>
public sealed class SmallWhileReading : Component, ILateFrame
{
    const string Plate = "frame_tooltip";
    const float Top = 8, Height = 72, FontSize = 22, Margin = 28;

    /// <summary>In the top bar there is room between a window's title and the player's money. The hero's own plate stands there, and is covered whole.</summary>
    const float BarMiddle = -100, HeroPlate = 320, Widest = 640, WidestOnNarrow = 440, NarrowScreen = 1700;

    const float Breath = 0.1f;

    public Sprite Ground = null!;
    public Label Text = null!;

    /// <summary>Shows only beside the broad form.</summary>
    public Widget? Icon;

    (string Ground, Vector2 GroundSize, float FontSize, Vector2 TextSize, Vector3 Place)? _broad;
    bool _isSmall;
    float _openFor;

    protected override void OnEnabled() => Grow();

    void Grow()
    {
        if (!_isSmall || _broad is not { } broad)
            return;
        _isSmall = false;
        if (Icon != null)
            Icon.Alpha = 1;
        Transform.LocalPosition = broad.Place;
        Ground.SpriteName = broad.Ground;
        Ground.SetSize(broad.GroundSize.X, broad.GroundSize.Y);
        Text.SetSize(broad.TextSize.X, broad.TextSize.Y);
    }

    void ILateFrame.LateFrame()
    {
        // Between two scenes nobody reads. What is said on arrival would stay small for all its time.
        if (LoadingManager.IsShow || UICamera.Current is not { } camera || camera == null)
            return;
        _openFor = UIManager.Instance.IsNewsPlaceOpen && !UIManager.Instance.IsShowAboutTradeUIs() ? _openFor + Clock.Delta : 0;
        // Between two windows it keeps its form.
        if (_isSmall && _openFor > Breath)
        {
            Grow();
            Text.FontSize = _broad!.Value.FontSize;
        }
        if (!_isSmall && _openFor > 0)
            return;
        if (!_isSmall)
            _broad = (Ground.SpriteName, new(Ground.Width, Ground.Height), Text.FontSize, new(Text.Width, Text.Height), Transform.LocalPosition);
        _isSmall = true;
        if (Icon != null)
            Icon.Alpha = 0;
        var widest = UIRoot.VisibleSize.X < NarrowScreen ? WidestOnNarrow : Widest;
        Text.FontSize = FontSize;
        Text.SetSize(widest - 2 * Margin, Height - 8);
        Ground.SpriteName = Plate;
        var (x, least) = UIManager.Shown<PopupTopbar>() != null ? (BarMiddle, HeroPlate) : (0, 0);
        Ground.SetSize(Math.Max(Text.OwnSize.X + 2 * Margin, least), Height);
        var pixel = new Vector2(Screen.Width / 2f, Screen.Height) + new Vector2(x, -Top - Height / 2) * UIRoot.PixelsPerUnit;
        Transform.Position = camera.ScreenToWorldPoint(pixel) with { Z = Transform.Position.Z };
    }
}
