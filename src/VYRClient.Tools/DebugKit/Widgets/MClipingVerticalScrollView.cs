using Engine;

namespace Dowlit;

/// <summary>A list for any kind of row. One that throws is reported and leaves the others in place.</summary>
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
