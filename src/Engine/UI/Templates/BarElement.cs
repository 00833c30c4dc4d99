namespace Engine;

/// <summary>The elements "progress", "slider" and "scrollbar". Attributes: back, bar and thumb (sprite names), value (0 to 1), vertical, inset (of the bar).</summary>
sealed class BarElement(string kind) : UITemplateElement
{
    private protected override bool Knows(string attribute) => attribute is "back" or "bar" or "thumb" or "value" or "vertical" or "inset";

    private protected override Component Fill(TemplateBuild build, TemplateNode node, UILayoutNode item)
    {
        var (back, bar, thumb) = kind switch
        {
            "slider" => ("slider_back", "slider_fill", "slider_thumb"),
            "scrollbar" => ("scroll_back", "scroll_thumb", ""),
            _ => ("bar_back", "bar_hp", ""),
        };
        var isVertical = node.Get("vertical") == "1";
        var track = AddWidget<Sprite>(item);
        track.SpriteName = node.Get("back") ?? back;
        var front = AddPart<Sprite>(build, item, "bar");
        front.SpriteName = node.Get("bar") ?? bar;
        var made = kind switch
        {
            "slider" => item.Object.AddComponent<Slider>(),
            "scrollbar" => item.Object.AddComponent<ScrollBar>(),
            _ => item.Object.AddComponent<ProgressBar>(),
        };
        // Enlarges the touch area, because a thin bar is hard to press.
        if (kind != "progress")
            item.Object.AddComponent<TouchArea>().Margin = 12;
        if (isVertical)
            made.Direction = kind == "scrollbar" ? FillDirection.Down : FillDirection.Up;
        thumb = node.Get("thumb") ?? thumb;
        if (thumb.Length > 0)
        {
            var grip = AddPart<Sprite>(build, item, "thumb");
            grip.SpriteName = thumb;
            grip.MakePixelPerfect();
            made.Thumb = grip.Transform;
        }
        // Only a progress bar has its thickness from the theme.
        var thickness = kind switch { "slider" => 10, "scrollbar" => 8, _ => SizeOf(node, "h", "bar") };
        if (isVertical)
            item.Width ??= thickness;
        else
            item.Height ??= thickness;
        item.FillsByDefault = true;
        item.ResizedPart = front;
        made.Foreground = front;
        var inset = Number(node, "inset") ?? (kind == "progress" ? 1 : 0);
        item.Placed = size =>
        {
            front.SetSize(size.X - inset * 2, size.Y - inset * 2);
            // Runs once, when the template is laid out, so later values stay.
            made.Set(Number(node, "value") ?? made.Value, notify: false);
        };
        return made;
    }
}
