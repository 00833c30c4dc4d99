using Engine;

namespace Dowlit;

/// <summary>A scrolling list that still draws the other rows if one throws.</summary>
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
