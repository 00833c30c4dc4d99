using static Dowlit.DowlitSkinManager;

namespace Dowlit;

public class MLogDataScrollView() : MDragableScrollView(40, Box, grayColor)
{
    public List<MLogDataScrollViewItem> itemList = [];
    public bool isTimeView;

    protected override int Count => itemList.Count;

    protected override void DrawRow(int index) => itemList[index].DrawGUI(IsPointerInside, isTimeView);
}
