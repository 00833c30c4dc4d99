using System.Numerics;

namespace Engine;

// The game reads its input before this pass, so a press goes to a control if the control covered that point in the last frame.
public static partial class Gui
{
    /// <summary>The controls that one component draws at one depth.</summary>
    record struct Layer(Component? Owner, int Depth);

    static readonly List<(Rect Area, Layer Layer)> Covers = [];
    static readonly List<(Rect Area, Layer Layer, GuiContent Content, bool IsRich)> Shown = [];
    static Layer? _hovered, _pressed;
    static Vector2 _pointer, _pressStart, _drag;
    static TouchPhase? _phase;
    static float _wheel;

    /// <summary>Whether the pointer is over a control, a box or a window.</summary>
    public static bool HasPointer => IsCovered(Input.Pointer);

    /// <summary>The pointer in the current drawing units.</summary>
    public static Vector2 Pointer => _pointer / Scale - _origin;

    /// <summary>Whether a press began in this frame, and nothing in front of the current controls took it.</summary>
    public static bool WentDown => _phase == TouchPhase.Began && Takes(_pressed);
    public static bool IsDown => _phase is not (null or TouchPhase.Ended) && Takes(_pressed);
    /// <summary>Whether the press ended in this frame, and no button has acted on it.</summary>
    public static bool WentUp => _phase == TouchPhase.Ended && Takes(_pressed);
    /// <summary>Movement of the held pointer in this frame, in drawing units.</summary>
    public static Vector2 Drag => IsDown ? _drag / Scale : Vector2.Zero;

    static Layer CurrentLayer => new(Owner, _depth);

    /// <summary>Whether the pointer is over the part of an area that is neither clipped nor hidden by a window.</summary>
    public static bool IsOver(Rect area) => Takes(_hovered) && Overlap(_clip, ToPixels(area)).Contains(_pointer);

    /// <summary>Whether there is a press that began within an area.</summary>
    public static bool BeganIn(Rect area) => _phase is not null && Takes(_pressed) && Overlap(_clip, ToPixels(area)).Contains(_pressStart);

    /// <summary>Keeps presses and the wheel within an area from the game and from controls behind it.</summary>
    public static void CaptureInput(Rect area) => Covers.Add((Overlap(_clip, ToPixels(area)), CurrentLayer));

    /// <summary>The texts and icon names shown in the last frame, with their areas in pixels from the lower left corner.</summary>
    public static IEnumerable<(string Text, Rect Area, bool CanBePressed)> Texts() =>
        from shown in Shown
        let front = FrontAt(shown.Area.Center) ?? shown.Layer
        select (TextOf(shown.Content, shown.IsRich), shown.Area with { Y = Screen.Height - shown.Area.Bottom }, front == shown.Layer);

    internal static bool IsCovered(Vector2 pixel) => FrontAt(Flip(pixel)) is not null;

    internal static void RecordShownText(Rect area, GuiContent content, bool isRich)
    {
        var visible = Overlap(_clip, ToPixels(area));
        if (visible is { Width: > 0, Height: > 0 } && (content.Icon != null || !string.IsNullOrEmpty(content.Text)))
            Shown.Add((visible, CurrentLayer, content, isRich));
    }

    internal static void Clear()
    {
        Covers.Clear();
        Shown.Clear();
        Sorted.Clear();
        _focus = null;
    }

    static string TextOf(GuiContent content, bool isRich)
    {
        if (string.IsNullOrEmpty(content.Text))
            return content.Icon!.Name;
        return isRich ? GuiText.Strip(content.Text) : content.Text;
    }

    static bool Takes(Layer? front) => Enabled && (front is null || front == CurrentLayer);

    static void BeginInput()
    {
        _phase = null;
        _pointer = Flip(Input.Pointer);
        _drag = Vector2.Zero;
        _wheel = Input.GuiWheel;
        foreach (var touch in Input.AllTouches)
        {
            if (touch.Id is Touch.RightButton or Touch.MiddleButton)
                continue;
            _phase = touch.Phase;
            _pointer = Flip(touch.Position);
            _drag = touch.Delta with { Y = -touch.Delta.Y };
            break;
        }
        // Covers still holds the areas of the last frame.
        _hovered = FrontAt(_pointer);
        if (_phase == TouchPhase.Began)
        {
            _pressed = _hovered;
            _pressStart = _pointer;
            _focus = null;
        }
        Covers.Clear();
        Shown.Clear();
        _keepsFocus = false;
    }

    static void EndInput()
    {
        if (!_keepsFocus)
            _focus = null;
    }

    /// <summary>The frontmost layer that covers a pixel, or null. Of equal depths the one drawn last is in front.</summary>
    static Layer? FrontAt(Vector2 pixel)
    {
        Layer? front = null;
        foreach (var (area, layer) in Covers)
        {
            var isBehind = front is { } other && layer.Depth > other.Depth;
            if (!isBehind && area.Contains(pixel))
                front = layer;
        }
        return front;
    }

    static Vector2 Flip(Vector2 pixel) => pixel with { Y = Screen.Height - pixel.Y };
}
