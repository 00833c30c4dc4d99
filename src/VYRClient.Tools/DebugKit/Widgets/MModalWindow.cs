/*
 * Draws a modal window in each GUI pass, with a title row above the body that a subclass supplies.
 * Close destroys the whole scene object, and so the other components on it too.
 */
using Engine;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>The base of the toolkit's modal windows. Closing one destroys its object.</summary>
public abstract class MModalWindow : Component, IGuiPass
{
    const int WindowId = 1110;

    protected abstract string Title { get; }
    protected abstract Rect Area { get; }

    void IGuiPass.DrawGui()
    {
        BeginPass(grayColor);
        Gui.ModalWindow(WindowId, Area, () =>
        {
            Gui.BackgroundColor = darkGrayColor;
            TitleRow(Title, Object);
            DrawBody();
        });
    }

    protected abstract void DrawBody();

    protected void Close() => Destroy(Object);
}
