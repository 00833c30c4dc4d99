namespace Dowlit;

/// <summary>The log tab's rows for one log category, or for all of them.</summary>
public class MLogDataScrollViewItemData
{
    public readonly List<MLogDataScrollViewItem> itemList = [];
}
