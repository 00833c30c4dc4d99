/*
 * Builds a toggle as a pressed-in button with text inside, or as a pair of on and off sprites with
 * optional text to their right. Fill runs before layout, so it only settles the requested size and
 * leaves a Placed callback, which positions the parts once the final size is known.
 */
using System.Numerics;

namespace Engine;

/// <summary>"toggle": style "check", "radio", "switch", or a theme button such as "tab", which looks like "tabOn" while the toggle is on; group, text or loc.</summary>
sealed class ToggleElement : UITemplateElement
{
    private protected override bool Knows(string attribute) => IsTextAttribute(attribute) || attribute is "style" or "label" or "group" or "value";

    private protected override Component Fill(TemplateBuild build, TemplateNode node, UILayoutNode item)
    {
        const float gap = 12;
        var style = node.Get("style") ?? "check";
        // Any other style makes a button that stays pressed, such as a tab.
        var box = style switch { "check" => "check", "radio" => "radio", "switch" => "toggle", _ => null };
        if (box is null)
            AddWidget<Sprite>(item);
        else
            AddWidget<Widget>(item);
        item.Object.AddComponent<TouchArea>();
        var toggle = item.Object.AddComponent<Toggle>();
        toggle.Group = (int)(Number(node, "group") ?? 0);
        if (box is null)
        {
            toggle.OffStyle = style;
            toggle.OnStyle = style + "On";
            // An item with "fill" keeps null sizes, because its container gives it the whole room.
            item.Width ??= item.Fills ? null : 150;
            item.Height ??= item.Fills ? null : SizeOf(node, "h", "tab");
            var text = AddPart<Label>(build, item, node.Get("label") ?? "text");
            SetText(text, node);
            toggle.Label = text;
            GiveTextKeyTo(text, node);
            item.Placed = size => text.SetSize(size.X - 16, size.Y);
        }
        else
        {
            var off = AddPart<Sprite>(build, item, "off");
            var on = AddPart<Sprite>(build, item, "on");
            off.SpriteName = box + "_off";
            on.SpriteName = box + "_on";
            off.MakePixelPerfect();
            on.MakePixelPerfect();
            toggle.OnWidget = on;
            // HasText also accepts "label" alone, which makes a text part without content.
            var text = HasText(node) ? AddPart<Label>(build, item, node.Get("label") ?? "text") : null;
            if (text != null)
            {
                SetText(text, node);
                text.Align = Pivot.Left;
            }
            // A sprite 40 wide with text of 100 requests 40 + 12 + 100 + 8 = 160.
            item.Width ??= text == null ? off.Width : off.Width + gap + text.MeasureWidth() + 8;
            item.Height ??= Math.Max(off.Height, 44);
            item.Placed = size =>
            {
                // At width 160 the 40 wide sprites centre on -60, touching the left edge; the text
                // is 108 wide and centres on 26, from -28 to 80.
                var left = new Vector3((off.Width - size.X) / 2, 0, 0);
                on.Transform.LocalPosition = left;
                off.Transform.LocalPosition = left;
                if (text == null)
                    return;
                text.SetSize(Math.Max(1, size.X - off.Width - gap), size.Y);
                text.Transform.LocalPosition = new Vector3((off.Width + gap) / 2, 0, 0);
            };
        }
        // Comes last, so that the starting state finds the styles or the on sprite already
        // assigned.
        toggle.Set(node.Get("value") == "1", notify: false);
        return toggle;
    }
}
