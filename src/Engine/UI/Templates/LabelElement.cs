namespace Engine;

/// <summary>"label": text or loc, font, size and color from the theme, align.</summary>
sealed class LabelElement : UITemplateElement
{
    private protected override bool Knows(string attribute) => IsTextAttribute(attribute) || attribute is "wrap";

    private protected override Component Fill(TemplateBuild build, TemplateNode node, UILayoutNode item)
    {
        var label = AddWidget<Label>(item);
        SetText(label, node);
        var inRow = UILayoutNode.CurrentParent is { Flow: UIFlow.Row } && item.Width is null && item.Grow == 0;
        var ownSide = (item.At ?? Pivot.Center).Share().X switch { 0 => "left", 1 => "right", _ => "center" };
        label.Align = PivotOf(node, "align", node.Get("align") ?? (inRow ? "left" : ownSide));
        label.LineGap = item.Gap > 0 ? item.Gap : MathF.Round(label.FontSize * 0.25f);
        if (node.Get("wrap") == "1")
            label.Overflow = Overflow.GrowHeight;
        else if (inRow)
        {
            // The label is as wide as its text, also when that changes, and grows away from the side that it is aligned to.
            label.Pivot = label.Align;
            label.Overflow = Overflow.Grow;
        }
        return label;
    }
}
