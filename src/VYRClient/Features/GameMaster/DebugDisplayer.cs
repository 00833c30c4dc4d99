/*
 * Stores a text and its rectangle, which GameManager passes to SetDebugText, and draws them in
 * each GUI pass with a style that is created at the first draw.
 */
using Engine;

namespace VYRClient;

/// <summary>Shows a debug text anywhere on the screen.</summary>
public class DebugDisplayer : Component, IGuiPass
{
    GuiStyle? style;
    int x, y, w, h;

    public string DebugText { get; private set; } = "";

    public void SetDebugText(string txt, int x, int y, int w, int h)
    {
        DebugText = txt;
        this.x = x;
        this.y = y;
        this.w = w;
        this.h = h;
    }

    public void DrawGui()
    {
        style ??= new GuiStyle { Alignment = GuiAlign.UpperLeft, TextColor = Color.White };
        Gui.Label(new Rect(x, y, w, h), DebugText, style);
    }
}
