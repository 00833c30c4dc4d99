/*
 * Builds a clickable widget with an icon, a text or both from a template node. Fill puts the
 * widget, touch area and button on the item's own object, then adds icon and label as separate
 * parts. The label gets its final size only in the item's Placed callback, which receives the size
 * of the button.
 */
namespace Engine;

/// <summary>"btn": style = a button of the theme, text or loc, label = key of its text, icon, iconSize.</summary>
sealed class ButtonElement : UITemplateElement
{
    private protected override bool Knows(string attribute) => IsTextAttribute(attribute) || attribute is "style" or "label" or "icon" or "iconSize";

    private protected override Component Fill(TemplateBuild build, TemplateNode node, UILayoutNode item)
    {
        var style = node.Get("style") ?? "normal";
        // A plain button has no frame: only its icon or text shows.
        if (style == "plain")
            AddWidget<Widget>(item);
        else
            AddWidget<Sprite>(item);
        item.Object.AddComponent<TouchArea>();
        var button = item.Object.AddComponent<Button>();
        if (!item.Fills)
        {
            // Fills in only what the template left open, so a "small" button without "w" becomes
            // 120 wide. An item that fills its container keeps its open sizes.
            item.Width ??= style switch
            {
                "icon" or "round" => SizeOf(node, "w", "button"),
                "small" => 120,
                _ => SizeOf(node, "w", "buttonWidth"),
            };
            item.Height ??= SizeOf(node, "h", style == "small" ? "buttonSmall" : "button");
        }
        Sprite? icon = null;
        if (node.Get("icon") is { } picture)
        {
            icon = AddPart<Sprite>(build, item, "icon");
            icon.SpriteName = picture;
            var iconSize = node.Get("iconSize") ?? "icon";
            var side = SizeOf(node, "iconSize", iconSize);
            icon.SetSize(side, side);
            icon.Color = ColorOf(node, "pale");
        }
        Label? label = null;
        // A button without an icon gets a label even if the node has no text.
        if (HasText(node) || icon == null)
        {
            var look = UISkin.Theme?.Buttons.GetValueOrDefault(style);
            label = AddPart<Label>(build, item, node.Get("label") ?? "text");
            SetText(label, node, look?.Font ?? "body", look?.Size ?? "textM", look?.Text ?? "text");
            button.Label = label;
            GiveTextKeyTo(label, node);
        }
        button.Style = style;
        if (node.Get("textColor") is { } color && label != null)
            label.Color = ColorOf(node, color);
        if (icon != null && label != null)
        {
            // Must come after the label has its text key: on a language change the caption
            // measures the label, whose Localize must have replaced the text by then.
            var caption = label.Object.AddComponent<ButtonCaption>();
            caption.Icon = icon;
            item.Placed = caption.Place;
        }
        else if (label != null)
        {
            item.ResizedPart = label;
            // A button 200 wide leaves 168 for the text; one narrower than the two margins still
            // gives the label a width of 1.
            item.Placed = size => label.SetSize(Math.Max(size.X - ButtonCaption.Margin * 2, 1), size.Y);
        }
        return button;
    }
}
