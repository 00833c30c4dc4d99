using Engine;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>A modal window of the toolkit on an object of its own, which goes when the window is closed.</summary>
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
