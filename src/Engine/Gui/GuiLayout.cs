using System.Numerics;

namespace Engine;

/// <summary>
/// Arranges controls in rows and columns within an <see cref="Area"/>. The controls are arranged and drawn when the area ends, and take input at their
/// position in the previous frame. Each group is opened in a using statement.
/// </summary>
public static class GuiLayout
{
    /// <summary>Closes the group that was opened last when disposed.</summary>
    public readonly struct Group : IDisposable
    {
        public void Dispose() => EndGroup();
    }

    static readonly Dictionary<(Component?, int), GuiNode> Roots = [];
    static readonly Stack<GuiNode> Open = [];
    static readonly Stack<(GuiNode Root, Rect Area, int Order)> Areas = [];

    /// <summary>The area that the last control or group had in the previous frame; empty if it is new.</summary>
    public static Rect LastRect => Open.Peek().Last?.Area ?? default;

    /// <summary>Opens a column at a fixed position. With a style it keeps presses from controls behind it. Each area of a component needs an id of its own.</summary>
    public static Group Area(Rect area, GuiStyle? style = null, int id = 0)
    {
        if (!Roots.TryGetValue((Gui.Owner, id), out var root))
        {
            root = new GuiNode();
            Roots[(Gui.Owner, id)] = root;
        }
        root.UsedInFrame = Clock.FrameCount;
        if (style is not null)
            Gui.CaptureInput(area);
        // The area is painted only when it ends. Its order is reserved now, so that it lies below everything that the caller draws until then.
        var areaOrder = Gui.NextOrder();
        Areas.Push((root, area, areaOrder));
        Gui.SetDrawOrder(Gui.NextOrder());
        Open.Push(root.Set(GuiNodeKind.Column, style, content: default, width: default, height: default));
        return new Group();
    }

    public static Group Row(GuiStyle? style = null, GuiSpan width = default, GuiSpan height = default) => BeginGroup(GuiNodeKind.Row, style, width, height);
    public static Group Column(GuiStyle? style = null, GuiSpan width = default, GuiSpan height = default) => BeginGroup(GuiNodeKind.Column, style, width, height);

    /// <summary>Opens a column that takes all available space and scrolls vertically.</summary>
    public static Group ScrollView(ref Vector2 scroll, GuiStyle? style = null, GuiSpan height = default)
    {
        BeginGroup(GuiNodeKind.Scroll, style, width: default, height);
        var view = Open.Peek();
        // Continues at the offset that the last layout has limited to the content, unless the caller has changed the offset.
        if (scroll == view.RequestedScroll)
            scroll = view.AllowedScroll;
        scroll = Gui.Scroll(view.Inner, scroll, view.ContentHeight);
        view.RequestedScroll = scroll;
        Gui.PushClip(Gui.WithoutScrollbar(view.Inner, view.ContentHeight));
        return new Group();
    }

    public static void Label(GuiContent content, GuiStyle? style = null, GuiSpan width = default, GuiSpan height = default) =>
        Add(GuiNodeKind.Control, style ?? Gui.Skin["Label"], content, width, height);

    public static void Box(GuiContent content, GuiStyle? style = null, GuiSpan width = default, GuiSpan height = default) =>
        Label(content, style ?? Gui.Skin["Box"], width, height);

    public static bool Button(GuiContent content, GuiStyle? style = null, GuiSpan width = default, GuiSpan height = default) =>
        Toggle(isOn: false, content, style, width, height);

    public static bool Toggle(bool isOn, GuiContent content, GuiStyle? style = null, GuiSpan width = default, GuiSpan height = default)
    {
        var node = Add(GuiNodeKind.Control, style ?? Gui.Skin["Button"], content, width, height);
        var isClicked = Gui.TakeClick(node.Area);
        if (isClicked)
            isOn = !isOn;
        node.State = Gui.StateOf(node.Area, isOn);
        return isOn;
    }

    public static string TextField(string text, GuiStyle? style = null, GuiSpan width = default, GuiSpan height = default)
    {
        var node = Add(GuiNodeKind.Control, style ?? Gui.Skin["TextField"], content: default, width, height);
        text = Gui.Edit(node.Area, text, out node.State, out node.Caret);
        node.Content = text;
        return text;
    }

    public static float HorizontalSlider(float value, float left, float right, GuiStyle track, GuiStyle thumb, GuiSpan width, GuiSpan height)
    {
        var node = Add(GuiNodeKind.Slider, track, content: default, width, height);
        // The control is laid out later. Until then, Area is that of the previous frame.
        value = Gui.Slide(node.Area, value, left, right, axis: 0);
        node.Thumb = thumb;
        node.Share = (value - left) / (right - left);
        return value;
    }

    /// <summary>Keeps an area free, in which the caller can draw with <see cref="Gui"/>.</summary>
    public static Rect Reserve(GuiSpan width, GuiSpan height) => Add(GuiNodeKind.Control, null, default, width, height).Area;

    public static void Space(float size) => Gap(size);
    public static void FlexibleSpace() => Gap(GuiSpan.Fill);

    /// <summary>Closes the groups that a component left open when it threw, so that their controls are still drawn.</summary>
    internal static void EndPass()
    {
        while (Open.Count > 0)
            EndGroup();
    }

    internal static void EndFrame()
    {
        // Removing an entry is safe while looping over a Dictionary.
        foreach (var (key, root) in Roots)
        {
            if (root.UsedInFrame != Clock.FrameCount)
                Roots.Remove(key);
        }
    }

    static void Gap(GuiSpan size)
    {
        if (Open.Peek().Kind == GuiNodeKind.Row)
            Reserve(size, height: 0);
        else
            Reserve(width: 0, size);
    }

    static GuiNode Add(GuiNodeKind kind, GuiStyle? style, GuiContent content, GuiSpan width, GuiSpan height) =>
        Open.Peek().NextChild().Set(kind, style, content, width, height);

    static Group BeginGroup(GuiNodeKind kind, GuiStyle? style, GuiSpan width, GuiSpan height)
    {
        Open.Push(Add(kind, style, default, width, height));
        return new Group();
    }

    static void EndGroup()
    {
        var group = Open.Pop();
        if (group.Kind == GuiNodeKind.Scroll)
            Gui.PopClip();
        if (group != Areas.Peek().Root)
            return;
        var (_, area, order) = Areas.Pop();
        // Saves the caller's settings, because Paint changes them for each control.
        var color = Gui.Color;
        var backgroundColor = Gui.BackgroundColor;
        var enabled = Gui.Enabled;
        group.LayOut(area);
        Gui.SetDrawOrder(order);
        group.Paint();
        // Draws the caller's next commands over the area.
        Gui.SetDrawOrder(Gui.NextOrder());
        Gui.Color = color;
        Gui.BackgroundColor = backgroundColor;
        Gui.Enabled = enabled;
    }
}
