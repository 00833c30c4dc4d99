using Engine;

namespace Dowlit;

/// <summary>A scrolling list for any kind of row. A row that throws is logged once, and the others are still drawn.</summary>
public class MClipingVerticalScrollView(float itemHeight, Color color) : MDragableScrollView(itemHeight, DowlitSkinManager.Style("Box"), color)
{
    public List<IMClipingScrollViewItem> itemList { get; set; } = [];

    protected override int Count => itemList.Count;

    protected override void DrawRow(int index)
    {
        try
        {
            itemList[index].DrawGUI();
        }
        catch (Exception error)
        {
            Log.ErrorOnce($"A row cannot be drawn: {error}");
        }
    }
}
