namespace Dowlit;

/// <summary>The rows of one category.</summary>
public class MLogDataScrollViewItemData
{
    public readonly List<MLogDataScrollViewItem> itemList = [];
}
