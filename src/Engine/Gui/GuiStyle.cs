using System.Numerics;

namespace Engine;

[Flags]
enum GuiState { None = 0, Hovered = 1, Pressed = 2, On = 4 }

/// <summary>The look of a control. Its background is multiplied by <see cref="Gui.BackgroundColor"/>.</summary>
public sealed class GuiStyle
{
    const float IconSize = 16, IconGap = 3;

    public GuiAlign Alignment { get; set; }
    public float FontSize { get; set; } = 16;
    public bool IsBold { get; set; }
    public bool Wrap { get; set; }
    /// <summary>Whether the tags b, color and size are read; else they are shown as text.</summary>
    public bool RichText { get; set; } = true;
    public Color TextColor { get; set; } = Color.White;
    public Color Background { get; set; } = Color.Clear;
    /// <summary>The background of a toggle that is on.</summary>
    public Color OnBackground { get; set; } = new(0.62f, 0.42f, 0.13f);
    public Color Edge { get; set; } = Color.Clear;
    public Edges Padding { get; set; }
    public Edges Margin { get; set; }

    public GuiStyle Copy() => (GuiStyle)MemberwiseClone();

    /// <summary>The size that the content needs, with the padding. If the style wraps, text breaks at <paramref name="width"/>, unless that is 0.</summary>
    public Vector2 Measure(GuiContent content, float width = 0)
    {
        var padding = new Vector2(Padding.Left + Padding.Right, Padding.Top + Padding.Bottom);
        var text = GuiText.Place(content.Text ?? "", this, width > 0 ? Math.Max(1, width - padding.X) : 0);
        return padding + (content.Icon == null ? text : new Vector2(text.X + IconRoom(content), Math.Max(text.Y, IconSize)));
    }

    /// <param name="caret">index of a text field's caret in its text, or -1</param>
    internal void Paint(Rect area, GuiContent content, GuiState state = GuiState.None, int caret = -1)
    {
        Gui.Fill(area, state.HasFlag(GuiState.On) ? OnBackground : Background * Gui.BackgroundColor);
        if (state.HasFlag(GuiState.Pressed))
            Gui.Fill(area, new Color(0, 0, 0, 0.25f));
        else if (state.HasFlag(GuiState.Hovered))
            Gui.Fill(area, new Color(1, 1, 1, 0.08f));
        if (Edge.A > 0)
            Gui.Outline(area, Edge);
        if (content.Icon == null && string.IsNullOrEmpty(content.Text) && caret < 0)
            return;

        var inner = new Rect(area.X + Padding.Left, area.Y + Padding.Top, area.Width - Padding.Left - Padding.Right, area.Height - Padding.Top - Padding.Bottom);
        var iconRoom = IconRoom(content);
        var size = GuiText.Place(content.Text ?? "", this, Math.Max(1, inner.Width - iconRoom));
        // GuiAlign lists left, centre and right of the upper row, then of the middle and of the lower one.
        float across = (int)Alignment % 3 / 2f, down = (int)Alignment / 3 / 2f;
        var corner = new Vector2(inner.X + Math.Max(0, inner.Width - size.X - iconRoom) * across, inner.Y + (inner.Height - size.Y) * down);
        // If not all lines fit, the first ones must be visible.
        if (GuiText.LineCount > 1)
            corner.Y = Math.Max(corner.Y, area.Y);
        if (caret >= 0)
            corner.X -= Math.Max(0, GuiText.CaretX(caret) - inner.Width);

        Gui.PushClip(area);
        if (content.Icon != null)
            Gui.Picture(new Rect(corner.X, inner.Center.Y - IconSize / 2, IconSize, IconSize), content.Icon, Color.White);
        // GuiText still holds the letters that Place has laid out.
        GuiText.Paint(corner with { X = corner.X + iconRoom }, across);
        if (caret >= 0)
            Gui.Fill(new Rect(corner.X + GuiText.CaretX(caret), inner.Center.Y - FontSize * 0.6f, 1, FontSize * 1.2f), TextColor);
        Gui.PopClip();
        // Scripted runs find controls by these texts.
        Gui.RecordShownText(area, content, RichText);
    }

    static float IconRoom(GuiContent content) => content.Icon == null ? 0 : IconSize + (string.IsNullOrEmpty(content.Text) ? 0 : IconGap);
}
