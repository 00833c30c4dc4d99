using Engine;

namespace Dowlit;

public class MWatchDataScrollView(float itemHeight, GuiStyle? style, Color color) : MDragableScrollView(itemHeight, style, color)
{
    public List<MWatchItem> itemList = [];

    protected override int Count => itemList.Count;

    protected override void DrawRow(int index) => itemList[index].DrawGUI();

    protected override void DrawScrollViewInside()
    {
        base.DrawScrollViewInside();
        itemList.RemoveAll(static item => item.IsDismissed);
    }
}
