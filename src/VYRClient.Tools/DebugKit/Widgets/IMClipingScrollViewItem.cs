namespace Dowlit;

public interface IMClipingScrollViewItem
{
    void DrawGUI();
}
