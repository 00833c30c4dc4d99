using System.Numerics;
using System.Text.RegularExpressions;
using Engine;

namespace TestSupport;

/// <summary>Finds texts on the screen that a player cannot read (raw keys, and texts that are cut, tiny or overlapped), and buttons that are covered or empty.</summary>
public static partial class Proofreader
{
    /// <summary>In canvas units: the smallest readable font size, and the allowed overlap of a text with an edge or another text.</summary>
    const float SmallestSize = 15, Slack = 3;

    /// <summary>A fault of a label or button, with the pixel of its lower left corner. Animations cause flaws that only one of two successive reads finds.</summary>
    public readonly record struct Flaw(Widget Widget, string Fault, Vector2 Place);

    readonly record struct Drawn(Widget Widget, Vector2 Min, Vector2 Max, UIClip Clip);

    public static List<Flaw> Read()
    {
        var drawn = DrawnInOrder();
        var flaws = new List<Flaw>();
        for (var i = 0; i < drawn.Count; i++)
        {
            var widget = drawn[i].Widget;
            string? fault = null;
            if (widget is Label label)
                fault = FaultOfText(label) ?? FaultOfPlace(drawn[i]) ?? Overprint(drawn, i) ?? FaultOfTouch(drawn[i]);
            else if (IsBareButton(widget))
                fault = "is a button without text or picture";
            if (fault is not null)
                flaws.Add(new Flaw(widget, fault, drawn[i].Min));
        }
        return flaws;
    }

    /// <summary>
    /// Maps each text to the object that a click on the text hits, unless that is in another window. If the object changes with the screen size, the text
    /// has moved off its card or onto another card.
    /// </summary>
    public static Dictionary<Widget, SceneObject?> Grounds()
    {
        var grounds = new Dictionary<Widget, SceneObject?>();
        foreach (var (widget, min, max, clip) in DrawnInOrder())
        {
            var middle = (min + max) / 2;
            if (widget is not Label || !clip.Contains(middle))
                continue;
            var ground = UIEvents.HitAt(middle);
            if (ground == null || WindowOf(ground.Transform) == WindowOf(widget.Transform))
                grounds[widget] = ground;
        }
        return grounds;
    }

    /// <summary>Returns the names of the objects from the window down to <paramref name="at"/>.</summary>
    public static string PathOf(Transform at) => IsWindow(at) ? at.Object.Name : $"{PathOf(at.Parent!)}/{at.Object.Name}";

    static List<Drawn> DrawnInOrder()
    {
        var drawn = new List<Drawn>();
        foreach (var sheet in UIDrawing.Sheets.Where(static sheet => !sheet.Panel.IsInWorld))
        {
            var clip = UIDrawing.ClipOf(sheet.Panel);
            foreach (var widget in sheet.Widgets.Where(static widget => ShowsSomething(widget) && widget.IsVisible && widget.FinalAlpha > 0.4f))
            {
                var rect = widget is Label label ? label.Letters : widget.LocalRect;
                var (min, max) = UIPlace.OnScreen(widget.Transform.ToWorld).Bounds(new Vector2(rect.X, rect.Y), new Vector2(rect.Right, rect.Bottom));
                drawn.Add(new Drawn(widget, min, max, clip));
            }
        }
        return drawn;
    }

    static string? FaultOfText(Label label)
    {
        var text = Markup.Strip(label.Text);
        if (text.Contains('_') && Localization.Has(text))
            return "is a raw key";
        if (UnfilledPlace().IsMatch(text))
            return "has an unfilled place";
        if (label.Layout.Glyphs.Exists(static placed => placed.Glyph.Glyph == 0 && !char.IsControl(placed.First)))
            return "has a letter that no font draws";
        if (label.Layout.IsCut)
            return label.Overflow == Overflow.Cut ? "is cut" : null;
        if (label.ShownSize < label.FontSize && label.ShownSize < SmallestSize)
            return $"has shrunk from {label.FontSize:0} to {label.ShownSize:0}";
        return label.Layout.HasBrokenWord ? "breaks within a word" : null;
    }

    static string? FaultOfPlace(Drawn text)
    {
        var slack = Slack * UIRoot.PixelsPerUnit;
        var scroll = text.Widget.GetInParents<ScrollView>();
        if (text.Clip.IsNone)
            return text.Min.X < -slack || text.Min.Y < -slack || text.Max.X > Screen.Width + slack || text.Max.Y > Screen.Height + slack ? "leaves the screen" : null;
        var isCutAtSide = text.Min.X < text.Clip.Min.X - slack || text.Max.X > text.Clip.Max.X + slack;
        return isCutAtSide && scroll != null && scroll.Movement == ScrollMovement.Vertical ? "is cut at the side of its list" : null;
    }

    /// <summary>Returns a fault if a list covers the text's button. A list takes touches even where it is empty.</summary>
    static string? FaultOfTouch(Drawn text)
    {
        var middle = (text.Min + text.Max) / 2;
        var button = text.Widget.GetInParents<Button>();
        if (button == null || !button.IsEnabled || !(text.Clip.IsNone || Vector2.Clamp(middle, text.Clip.Min, text.Clip.Max) == middle))
            return null;
        if (UIEvents.HitAt(middle) is not { } hit || hit.GetComponent<ScrollView>() == null || button.Transform.IsUnder(hit.Transform))
            return null;
        return WindowOf(hit.Transform) == WindowOf(button.Transform) ? $"is on a button that {hit.Name} covers" : null;
    }

    /// <summary>Whether a button with a style has neither text nor picture. Clipped parts count as shown.</summary>
    static bool IsBareButton(Widget frame)
    {
        var button = frame.GetComponent<Button>();
        return button != null && button.Style.Length > 0
            && !frame.Object.AllInChildren<Widget>().Exists(part => part != frame && part.IsActiveAndEnabled && ShowsSomething(part));
    }

    static bool ShowsSomething(Widget widget) => widget is Label label ? !string.IsNullOrWhiteSpace(Markup.Strip(label.Text)) : widget is Sprite or TextureWidget;

    /// <summary>Finds a text of the same window drawn over the one at <paramref name="at"/>, unless a picture between them hides the lower one.</summary>
    static string? Overprint(List<Drawn> drawn, int at)
    {
        var lower = drawn[at];
        for (var i = at + 1; i < drawn.Count; i++)
        {
            if (drawn[i] is not { Widget: Label other } upper || WindowOf(other.Transform) != WindowOf(lower.Widget.Transform))
                continue;
            // Skips a second copy of the text, which is its shadow.
            if (other.Text == ((Label)lower.Widget).Text)
                continue;
            var clip = UIClip.Both(lower.Clip, upper.Clip);
            var min = Vector2.Max(Vector2.Max(lower.Min, upper.Min), clip.Min);
            var max = Vector2.Min(Vector2.Min(lower.Max, upper.Max), clip.Max);
            if (Math.Min(max.X - min.X, max.Y - min.Y) <= Slack * UIRoot.PixelsPerUnit)
                continue;
            var isHidden = drawn[(at + 1)..].Exists(picture => picture.Widget is not Label && Holds(picture, min) && Holds(picture, max));
            if (!isHidden)
                return $"lies under {other.Object.Name} \"{Markup.Strip(other.Text)}\"";
        }
        return null;
    }

    static bool Holds(Drawn picture, Vector2 pixel) => Vector2.Clamp(pixel, picture.Min, picture.Max) == pixel;

    static Transform WindowOf(Transform at) => IsWindow(at) ? at : WindowOf(at.Parent!);

    static bool IsWindow(Transform at) => at.Parent == null || UIDrawing.PanelOn(at.Parent) is { HoldsWindows: true };

    [GeneratedRegex(@"\{\d+(:[^}]*)?\}")]
    private static partial Regex UnfilledPlace();
}
