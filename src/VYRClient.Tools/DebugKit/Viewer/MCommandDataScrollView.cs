using Engine;

namespace Dowlit;

public class MCommandDataScrollView(float itemHeight, GuiStyle? style, Color color) : MDragableScrollView(itemHeight, style, color)
{
    public List<MCommandItem> itemList = [];

    protected override int Count => itemList.Count;

    protected override void DrawRow(int index) => itemList[index].DrawGUI();
}
