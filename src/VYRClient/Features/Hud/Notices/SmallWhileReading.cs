using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>
/// The two forms of a short message: broad over the open world, and a small plate at the top of the screen while a window or popup
/// is being read. The small one stands in for what the HUD has there (<see cref="HudGroup"/>), and grows again soon after that has closed.
/// </summary>
public sealed class SmallWhileReading : Component, ILateFrame
{
    const string Plate = "frame_tooltip";
    const float Top = 8, Height = 72, FontSize = 22, Margin = 28;

    /// <summary>In the top bar there is room between a window's title and the player's money, on narrow screens left of the HUD's buttons.</summary>
    const float BarMiddle = -100, NarrowMiddle = -96, Widest = 640, WidestOnNarrow = 440, NarrowScreen = 1700;

    /// <summary>From a window that reaches up to the message.</summary>
    const float Gap = 16;

    /// <summary>A question of others ends in the upper half of the screen, a window does not.</summary>
    const float LowestQuestion = 0.5f;

    const float Breath = 0.1f, SecondsBetweenLooks = 0.1f;

    /// <summary>In shares of half the screen's height.</summary>
    const float SamePlace = 0.05f;

    /// <summary>Those that show, the newest last.</summary>
    static readonly List<SmallWhileReading> Shown = [];

    static readonly List<Rect> Windows = [];

    public Sprite Ground = null!;
    public Label Text = null!;

    /// <summary>Shows only beside the broad form.</summary>
    public Widget? Icon;

    (string Ground, Vector2 GroundSize, float FontSize, Vector2 TextSize, Vector3 Place)? _broad;
    bool _isSmall;
    float _openFor, _nextLook, _width;
    Vector2 _place;

    /// <summary>Several that come together have one place: the newest is read, and the others again if they outlast it.</summary>
    bool IsBelowNewer
    {
        get
        {
            for (int i = Shown.Count - 1; i >= 0 && Shown[i] != this; i--)
            {
                if (MathF.Abs(Shown[i].Transform.Position.Y - Transform.Position.Y) < SamePlace)
                    return true;
            }
            return false;
        }
    }

    /// <summary>Adds the places of all small ones, in the measure of <see cref="UIManager.AreaOf"/>.</summary>
    public static void FindSmall(List<Rect> into)
    {
        foreach (var message in Shown)
        {
            if (message._isSmall)
                into.Add(UIManager.AreaOf(message.Ground));
        }
    }

    protected override void OnEnabled()
    {
        Shown.Add(this);
        Grow();
    }

    protected override void OnDisabled() => Shown.Remove(this);

    void Grow()
    {
        if (!_isSmall || _broad is not { } broad)
            return;
        (_isSmall, _nextLook) = (false, 0);
        Transform.LocalPosition = broad.Place;
        Ground.SpriteName = broad.Ground;
        Ground.SetSize(broad.GroundSize.X, broad.GroundSize.Y);
        Text.SetSize(broad.TextSize.X, broad.TextSize.Y);
    }

    void ILateFrame.LateFrame()
    {
        ChooseForm();
        float alpha = IsBelowNewer ? 0 : 1;
        Text.Alpha = Ground.Alpha = alpha;
        if (Icon != null)
            Icon.Alpha = _isSmall ? 0 : alpha;
    }

    void ChooseForm()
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
        Text.FontSize = FontSize;
        Text.SetSize((UIRoot.VisibleSize.X < NarrowScreen ? WidestOnNarrow : Widest) - 2 * Margin, Height - 8);
        Ground.SpriteName = Plate;
        Ground.SetSize(Text.OwnSize.X + 2 * Margin, Height);
        bool isDue = Clock.Time >= _nextLook || Clock.Time < _nextLook - SecondsBetweenLooks || Ground.Width != _width;
        if (isDue)
            (_nextLook, _width, _place) = (Clock.Time + SecondsBetweenLooks, Ground.Width,
                BelowSkip(UIManager.Shown<PopupTopbar>() != null ? new(BarMiddle, Top) : BesideWindows(Ground.Width), Ground.Width));
        var pixel = new Vector2(Screen.Width / 2f, Screen.Height) + new Vector2(_place.X, -_place.Y - Height / 2) * UIRoot.PixelsPerUnit;
        Transform.Position = camera.ScreenToWorldPoint(pixel) with { Z = Transform.Position.Z };
        if (isDue)
            HudGroup.Look();
    }

    /// <summary>
    /// How far from the screen's middle, and from its top, there is room: beside the menu, the bag or the equipment, which reach to the top,
    /// and below what others ask over the open world. Beside that it would take the place of the hero's life.
    /// </summary>
    static Vector2 BesideWindows(float width)
    {
        Windows.Clear();
        UIManager.Instance.FindWindows(Windows);
        var size = UIRoot.VisibleSize;
        float x = size.X < NarrowScreen ? NarrowMiddle : 0, top = Top;
        foreach (var window in Windows)
        {
            float left = window.X * size.Y - size.X / 2, right = window.Right * size.Y - size.X / 2;
            if (size.Y * (1 - window.Bottom) > Top + Height || x + width / 2 < left || x - width / 2 > right)
                continue;
            float below = size.Y * (1 - window.Y) + Gap;
            if (window.Y > LowestQuestion && IsFree(x, below, width))
                top = below;
            else if (left + size.X / 2 > width + Gap)
                x = left - Gap - width / 2;
            else if (size.X / 2 - right > width + Gap)
                x = right + Gap + width / 2;
        }
        return new(x, top);
    }

    /// <summary>The way out of a lesson lies at the top too, and is always to be reached. The windows are dimmed meanwhile.</summary>
    static Vector2 BelowSkip(Vector2 place, float width)
    {
        if (UIManager.Instance.GetUIList().Find(static ui => ui is TutorialUiBase { IsShow: true }) is not { } lesson
            || !lesson.HasUiEventObject(TutorialUiBase.SkipKey) || lesson.GetUIEventObject<Widget>(TutorialUiBase.SkipKey) is not { } skip)
            return place;
        var area = UIManager.AreaOf(skip);
        return area.Overlaps(AreaAt(place.X, place.Y, width)) ? place with { Y = UIRoot.VisibleSize.Y * (1 - area.Y) + Gap } : place;
    }

    static Rect AreaAt(float x, float top, float width)
    {
        var size = UIRoot.VisibleSize;
        return new((x + (size.X - width) / 2) / size.Y, 1 - (top + Height) / size.Y, width / size.Y, Height / size.Y);
    }

    static bool IsFree(float x, float top, float width)
    {
        var place = AreaAt(x, top, width);
        foreach (var window in Windows)
        {
            if (window.Overlaps(place))
                return false;
        }
        return true;
    }
}
