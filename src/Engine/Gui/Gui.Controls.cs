using System.Numerics;

namespace Engine;

public static partial class Gui
{
    public const float ScrollbarWidth = 12;

    const float ThumbWidth = 12, ShortestThumb = 24, UnitsPerNotch = 40;
    const int ModalDepth = -10000;

    public static void Label(Rect area, GuiContent content, GuiStyle? style = null) => (style ?? Skin["Label"]).Paint(area, content);

    public static void Box(Rect area, GuiContent content, GuiStyle? style = null)
    {
        CaptureInput(area);
        (style ?? Skin["Box"]).Paint(area, content);
    }

    /// <summary>True in the frame in which a press that began on the button ends on it.</summary>
    public static bool Button(Rect area, GuiContent content, GuiStyle? style = null) => Toggle(area, isOn: false, content, style);

    /// <summary>True in each frame in which the button is held.</summary>
    public static bool RepeatButton(Rect area, GuiContent content, GuiStyle? style = null)
    {
        Button(area, content, style);
        return StateOf(area, isOn: false).HasFlag(GuiState.Pressed);
    }

    public static bool Toggle(Rect area, bool isOn, GuiContent content, GuiStyle? style = null)
    {
        var isClicked = TakeClick(area);
        if (isClicked)
            isOn = !isOn;
        (style ?? Skin["Button"]).Paint(area, content, StateOf(area, isOn));
        return isOn;
    }

    /// <summary>Returns the index of the selected text.</summary>
    public static int SelectionGrid(Rect area, int index, IReadOnlyList<string> texts, int columns, GuiStyle? style = null)
    {
        const float gap = 2;
        float width = (area.Width + gap) / columns, height = (area.Height + gap) / ((texts.Count + columns - 1) / columns);
        var chosen = index;
        for (var i = 0; i < texts.Count; i++)
        {
            var cell = new Rect(area.X + i % columns * width, area.Y + i / columns * height, width - gap, height - gap);
            var isOn = i == index;
            var isClicked = Toggle(cell, isOn, texts[i], style) != isOn;
            if (isClicked)
                chosen = i;
        }
        return chosen;
    }

    public static float HorizontalSlider(Rect area, float value, float left, float right) => Slider(area, value, left, right, axis: 0);
    public static float VerticalSlider(Rect area, float value, float top, float bottom) => Slider(area, value, top, bottom, axis: 1);

    /// <summary>Begins a clipped view and returns its new scroll offset. Until <see cref="EndScrollView"/>, areas are relative to the content.</summary>
    public static Vector2 BeginScrollView(Rect view, Vector2 scroll, Rect content)
    {
        scroll = Scroll(view, scroll, content.Height);
        scroll = Vector2.Clamp(scroll, Vector2.Zero, Vector2.Max(Vector2.Zero, new Vector2(content.Width - view.Width, content.Height - view.Height)));
        PaintScrollbar(view, scroll.Y, content.Height);
        PushClip(WithoutScrollbar(view, content.Height), new Vector2(view.X - content.X, view.Y - content.Y) - scroll);
        return scroll;
    }

    public static void EndScrollView() => PopClip();

    /// <summary>Draws a window that the player can drag by any point, and returns its new area. <paramref name="body"/> lays out its content.</summary>
    public static Rect Window(int id, Rect area, Action body, GuiStyle? style = null)
    {
        // Moves the window while any control of this component and depth is held. Each of its windows therefore needs a depth of its own.
        if (_pressed == CurrentLayer)
        {
            var most = Vector2.Max(Vector2.Zero, new Vector2(Screen.Width / Scale - area.Width, Screen.Height / Scale - area.Height));
            var corner = Vector2.Clamp(new Vector2(area.X, area.Y) + Drag, Vector2.Zero, most);
            area = area with { X = corner.X, Y = corner.Y };
        }
        using (GuiLayout.Area(area, style ?? Skin["Box"], id)) body();
        return area;
    }

    /// <summary>Draws a window in front of all others; nothing else takes a press while it is shown.</summary>
    public static void ModalWindow(int id, Rect area, Action body, GuiStyle? style = null)
    {
        var depth = Depth;
        Depth = ModalDepth;
        var screen = new Rect(0, 0, Screen.Width / Scale, Screen.Height / Scale);
        CaptureInput(screen);
        Fill(screen, Color.Black.WithAlpha(0.5f));
        using (GuiLayout.Area(area, style ?? Skin["Box"], id)) body();
        Depth = depth;
    }

    /// <summary>Takes the click that ends on an area in this frame, so that no other control gets it. False if there is none.</summary>
    internal static bool TakeClick(Rect area)
    {
        CaptureInput(area);
        if (!WentUp || !BeganIn(area) || !IsOver(area))
            return false;
        _phase = null;
        return true;
    }

    internal static GuiState StateOf(Rect area, bool isOn)
    {
        var state = isOn ? GuiState.On : GuiState.None;
        if (!IsOver(area))
            return state;
        return state | (IsDown && BeganIn(area) ? GuiState.Pressed : GuiState.Hovered);
    }

    /// <summary>Returns the value at the pointer while the slider is held, else <paramref name="value"/>.</summary>
    /// <param name="axis">0 horizontal, 1 vertical</param>
    internal static float Slide(Rect area, float value, float from, float to, int axis)
    {
        CaptureInput(area);
        if (!IsDown || !BeganIn(area))
            return value;
        var (start, length) = axis == 0 ? (area.X, area.Width) : (area.Y, area.Height);
        return float.Lerp(from, to, Math.Clamp((Pointer[axis] - start - ThumbWidth / 2) / Math.Max(1, length - ThumbWidth), 0, 1));
    }

    internal static void PaintSlider(Rect area, float share, int axis, GuiStyle track, GuiStyle thumb)
    {
        share = float.IsNaN(share) ? 0 : Math.Clamp(share, 0, 1);
        track.Paint(area, content: default);
        thumb.Paint(axis == 0
            ? area with { X = area.X + (area.Width - ThumbWidth) * share, Width = ThumbWidth }
            : area with { Y = area.Y + (area.Height - ThumbWidth) * share, Height = ThumbWidth }, content: default, GuiState.On);
    }

    /// <summary>Applies the mouse wheel and the scroll bar, and returns the new offset.</summary>
    internal static Vector2 Scroll(Rect view, Vector2 scroll, float contentHeight)
    {
        CaptureInput(view);
        var most = contentHeight - view.Height;
        // Returns the offset unchanged if the content fits: the caller limits it to the content.
        if (most <= 0)
            return scroll;
        if (_wheel != 0 && IsOver(view))
        {
            scroll.Y = Math.Clamp(scroll.Y - _wheel * UnitsPerNotch, 0, most);
            _wheel = 0;
        }
        if (!IsDown || !BeganIn(BarOf(view)))
            return scroll;
        var thumb = ThumbOf(view, contentHeight);
        // Clears the drag, because a caller that also scrolls by dragging the content would scroll twice.
        _drag = Vector2.Zero;
        return scroll with { Y = most * Math.Clamp((Pointer.Y - view.Y - thumb / 2) / Math.Max(1, view.Height - thumb), 0, 1) };
    }

    internal static void PaintScrollbar(Rect view, float offset, float contentHeight)
    {
        if (contentHeight <= view.Height)
            return;
        var bar = BarOf(view);
        var thumb = ThumbOf(view, contentHeight);
        Fill(bar, new Color(0, 0, 0, 0.35f));
        Fill(new Rect(bar.X + 2, bar.Y + (bar.Height - thumb) * offset / (contentHeight - view.Height), bar.Width - 4, thumb), new Color(1, 1, 1, 0.35f));
    }

    /// <summary>The area of a scroll view without its scroll bar, which it has only if the content is higher.</summary>
    internal static Rect WithoutScrollbar(Rect view, float contentHeight) => contentHeight > view.Height ? view with { Width = view.Width - ScrollbarWidth } : view;

    static float Slider(Rect area, float value, float from, float to, int axis)
    {
        value = Slide(area, value, from, to, axis);
        PaintSlider(area, (value - from) / (to - from), axis, Skin["Box"], Skin["Button"]);
        return value;
    }

    static Rect BarOf(Rect view) => view with { X = view.Right - ScrollbarWidth, Width = ScrollbarWidth };
    static float ThumbOf(Rect view, float contentHeight) => Math.Max(ShortestThumb, view.Height * view.Height / contentHeight);
}
