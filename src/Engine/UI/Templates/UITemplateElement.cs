using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// Base of the UI elements. All of them have the attributes
/// <para>name, key (also the name if there is none; with it: on, click, show, edition, url), off, touch, do="Component.Operation", layer, tag</para>
/// <para>depth, alpha, color, w, h, x, y, at="top-left", angles, scale, fill, span, grow, fits, and for their children: pad, gap, pack, align.</para>
/// Others set members of the element's own component.
/// </summary>
public abstract class UITemplateElement : TemplateElement
{
    static readonly HashSet<string> Common =
    [
        "name", "key", "off", "touch", "do", "depth", "alpha", "color", "w", "h", "x", "y", "at", "fill", "span", "grow", "pad", "gap", "pack", "align", "angles",
        "scale", "layer", "tag", "on", "click", "show", "edition", "url", "fits",
    ];

    /// <summary>
    /// Set by the game: registers an object with its window under a key. The node may have "on", "click", "show", "edition" and "url".
    /// </summary>
    public static Action<SceneObject, string, TemplateNode>? GiveKey { get; set; }

    public sealed override SceneObject Make(TemplateBuild build, TemplateNode node, SceneObject? parent)
    {
        var made = new SceneObject(node.Get("name") ?? node.Get("key") ?? node.Element, parent, node.Get("off") != "1");
        made.Layer = parent == null || parent.Layer == 0 ? Layers.UI : parent.Layer;
        build.RegisterName(made);
        var item = new UILayoutNode(node, made);
        var outer = UILayoutNode.CurrentParent;
        var outerDepth = UILayoutNode.NextDepth;
        // Each new widget takes the next depth. A template counts from 0.
        if (outer is null)
            UILayoutNode.NextDepth = 0;
        try
        {
            ReadPlace(node, item);
            item.IsInRow = outer is { Flow: UIFlow.Row };
            var component = Fill(build, node, item);
            if (item.Widget != null)
                ReadLooks(node, item.Widget);
            if (component != null)
                SetMembers(build, node, component);
            ReadObject(build, node, made);
            // A panel counts the depths of its widgets from 0; the outer panel's count goes on afterwards.
            if (item.Panel != null)
                UILayoutNode.NextDepth = 0;
            UILayoutNode.CurrentParent = item;
            foreach (var child in node.Children)
            {
                if (child.Element == "comp")
                    build.AddComponent(made, child.Get("class") ?? throw child.Error("a component needs its class"), child);
                else
                    build.Make(child, made);
            }
            if (item.Panel != null)
                UILayoutNode.NextDepth = outerDepth;
        }
        finally
        {
            UILayoutNode.CurrentParent = outer;
        }
        if (outer is not null)
            outer.Children.Add(item);
        else
            LayOut(item);
        return made;
    }

    /// <summary>Adds the element's components and returns the one whose members its other attributes set.</summary>
    private protected abstract Component? Fill(TemplateBuild build, TemplateNode node, UILayoutNode item);

    /// <summary>Whether the element reads an attribute itself.</summary>
    private protected virtual bool Knows(string attribute) => false;

    private protected static T AddWidget<T>(UILayoutNode item) where T : Widget, new()
    {
        var widget = item.Object.AddComponent<T>();
        widget.Depth = UILayoutNode.NextDepth++;
        item.Widget = widget;
        return widget;
    }

    /// <summary>Adds a child object with a widget that belongs to the element, such as a button's text.</summary>
    private protected static T AddPart<T>(TemplateBuild build, UILayoutNode item, string name) where T : Widget, new()
    {
        var part = new SceneObject(name, item.Object) { Layer = item.Object.Layer };
        build.RegisterName(part);
        var widget = part.AddComponent<T>();
        widget.Depth = UILayoutNode.NextDepth++;
        return widget;
    }

    /// <summary>Whether <see cref="SetText"/> reads an attribute.</summary>
    private protected static bool IsTextAttribute(string attribute) => attribute is "font" or "size" or "textColor" or "outline" or "text" or "loc";

    private protected static bool HasText(TemplateNode node) =>
        node.Get("text") is not null || node.Get("loc") is not null || node.Get("label") is not null;

    private protected static void SetText(Label label, TemplateNode node, string font = "body", string size = "textM", string color = "text")
    {
        label.Font = FontOf(node, node.Get("font") ?? font);
        label.FontSize = SizeOf(node, "size", node.Get("size") ?? size);
        label.Color = ColorOf(node, node.Get("textColor") ?? color);
        if (node.Get("outline") is { } outline)
        {
            label.Outline = 1.5f;
            label.OutlineColor = ColorOf(node, outline == "1" ? "black" : outline);
        }
        if (node.Get("text") is { } text)
            label.Text = text.Replace("\\n", "\n", StringComparison.Ordinal);
        if (node.Get("loc") is { } key)
            label.Object.AddComponent<Localize>().Key = key;
    }

    /// <summary>Registers an element's text with its window, under the key in the attribute "label".</summary>
    private protected static void GiveTextKeyTo(Label text, TemplateNode node)
    {
        // Passes an empty node, because attributes such as "click" belong to the element, not to its text.
        if (node.Get("label") is { } key)
            GiveKey?.Invoke(text.Object, key, new TemplateNode(node.Template, "label", node.Line));
    }

    private protected static float? Number(TemplateNode node, string name) => node.Get(name) is { } text ? SizeOf(node, name, text) : null;

    private protected static Color ColorOf(TemplateNode node, string name)
    {
        if (UISkin.TryColor(name, out var color))
            return color;
        return UISkin.Theme is null ? Color.White : throw node.Error($"there is no colour {name}");
    }

    private protected static Pivot PivotOf(TemplateNode node, string name, string text) => text switch
    {
        "top-left" => Pivot.TopLeft,
        "top" => Pivot.Top,
        "top-right" => Pivot.TopRight,
        "left" => Pivot.Left,
        "center" => Pivot.Center,
        "right" => Pivot.Right,
        "bottom-left" => Pivot.BottomLeft,
        "bottom" => Pivot.Bottom,
        "bottom-right" => Pivot.BottomRight,
        _ => throw node.Error($"{name}=\"{text}\" is no side or corner such as top-left"),
    };

    static Font FontOf(TemplateNode node, string name)
    {
        try { return UISkin.Font(name); }
        catch (KeyNotFoundException) { throw node.Error($"there is no font {name}"); }
    }

    /// <summary>Reads a number, or the name of a size of the theme.</summary>
    private protected static float SizeOf(TemplateNode node, string attribute, string text)
    {
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
            return number;
        // Without a theme, as in tests of single elements, any size will do.
        if (UISkin.Theme is null)
            return 24;
        return UISkin.Theme.Sizes.TryGetValue(text, out number) ? number : throw node.Error($"{attribute}=\"{text}\" is neither a number nor a size of the theme");
    }

    static void ReadPlace(TemplateNode node, UILayoutNode item)
    {
        item.Width = Number(node, "w");
        item.Height = Number(node, "h");
        item.Offset = new Vector2(Number(node, "x") ?? 0, Number(node, "y") ?? 0);
        item.At = node.Get("at") is { } at ? PivotOf(node, "at", at) : null;
        item.Fills = node.Get("fill") == "1";
        item.TakesWidth = node.Get("span") == "1";
        item.Gap = Number(node, "gap") ?? 0;
        item.Grow = Number(node, "grow") ?? 0;
        if (node.Get("pad") is not { } pad)
            return;
        var sides = pad.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(s => SizeOf(node, "pad", s)).ToArray();
        item.Pad = sides.Length switch
        {
            1 => new Edges(sides[0]),
            2 => new Edges(Left: sides[1], Top: sides[0], Right: sides[1], Bottom: sides[0]),
            4 => new Edges(Left: sides[3], Top: sides[0], Right: sides[1], Bottom: sides[2]),
            _ => throw node.Error("pad needs one number, two (top and bottom, left and right) or four (top, right, bottom, left)"),
        };
    }

    static void ReadLooks(TemplateNode node, Widget widget)
    {
        if (node.Get("color") is { } color)
            widget.Color = ColorOf(node, color);
        if (Number(node, "alpha") is { } alpha)
            widget.Alpha = alpha;
        if (Number(node, "depth") is { } depth)
            widget.Depth = (int)depth;
    }

    /// <summary>Applies the attributes that belong to the object itself. SetMembers reports unknown ones.</summary>
    static void ReadObject(TemplateBuild build, TemplateNode node, SceneObject made)
    {
        foreach (var (name, text) in node.Attributes)
        {
            var value = new TemplateValue(build, node, name, text);
            switch (name)
            {
                case "angles": made.Transform.LocalAngles = value.ToVector3(); break;
                case "scale": made.Transform.LocalScale = value.ToVector3(); break;
                case "tag": made.Tag = text; break;
                case "layer":
                    var layer = Layers.ByName(text);
                    made.Layer = layer >= 0 ? layer : throw node.Error($"there is no layer {text}");
                    break;
                case "touch" when value.ToBool(): made.GetOrAdd<TouchArea>(); break;
                case "do":
                    made.GetOrAdd<TouchArea>();
                    made.AddComponent<ClickAction>().Operation = text;
                    break;
                case "key": GiveKey?.Invoke(made, text, node); break;
            }
        }
    }

    void SetMembers(TemplateBuild build, TemplateNode node, Component component)
    {
        var known = TemplateClass.Find(component.GetType());
        TemplateNode? later = null;
        foreach (var (name, text) in node.Attributes)
        {
            if (Common.Contains(name) || Knows(name))
                continue;
            if (text.StartsWith('#'))
            {
                // Sets the member later, because "#name" may refer to an object further down in the template.
                later ??= new TemplateNode(node.Template, node.Element, node.Line);
                later.Set(name, text);
            }
            else if (known is null || !known.Set(component, name, new TemplateValue(build, node, name, text)))
                throw node.Error($"<{node.Element}> has no attribute {name}");
        }
        if (later is not null)
            build.SetLater(component, later);
    }

    /// <summary>
    /// Lays out a whole template. Its outermost element has its own size, fills the screen ("fill"), gets wider with it ("grow"), or
    /// follows the list or widget that it is put into (fits="1", fits="place").
    /// </summary>
    static void LayOut(UILayoutNode root)
    {
        var screen = UIRoot.VisibleSize;
        root.FollowsScreen = root.Fills;
        var size = root.Fills ? screen : root.Measure(screen);
        var widens = !root.Fills && root.Grow > 0;
        // A root that grows gets the width that the screen has beyond 4:3.
        if (widens)
            size.X += Math.Max(0, screen.X - screen.Y * 4 / 3);
        if (root.Widget != null && !root.Fills)
            AnchorToSide(root, root.Widget, size);
        root.Arrange(size, Vector2.Zero);
        var fitsList = root.Node.Get("fits") == "1";
        var fitsPlace = root.Node.Get("fits") == "place";
        if (!root.Fills && !widens && !fitsList && !fitsPlace)
            return;
        var reflow = root.Object.AddComponent<Reflow>();
        var parts = reflow.Parts;
        if (fitsList)
            reflow.FitList(size.X);
        if (fitsPlace)
            reflow.FitPlace(size);
        // The height follows only in a window that fills the screen, or a card that fits its parent.
        var gain = root.Fills || fitsPlace ? Vector2.One : Vector2.UnitX;
        if (!root.Fills)
            parts.Add(new(root.Object.Transform, root.Widget, Panel: null, MovePerUnit: Vector2.Zero, GrowPerUnit: gain));
        root.ListReflow(gain, parts);
    }

    /// <summary>Makes a window keep its size and its side of the screen. Its anchors get their target when it is put on its layer.</summary>
    static void AnchorToSide(UILayoutNode root, Widget widget, Vector2 size)
    {
        var share = (root.At ?? Pivot.Center).Share();
        var offset = root.OffsetFrom(share);
        widget.LeftAnchor.Set(target: null, share.X, offset.X - size.X * share.X);
        widget.RightAnchor.Set(target: null, share.X, offset.X + size.X * (1 - share.X));
        widget.BottomAnchor.Set(target: null, share.Y, offset.Y - size.Y * share.Y);
        widget.TopAnchor.Set(target: null, share.Y, offset.Y + size.Y * (1 - share.Y));
    }
}
