using Engine;

namespace VYRClient;

/// <summary>New things stand last. A mark at the list's lower edge tells of those that are still below it, and leads there.</summary>
public partial class PopupInventory
{
    const string NewBelowKey = "spr_newBelow";
    const int FramesBetweenLooks = 6;

    /// <summary>Of a line's height: so much of it is seen enough.</summary>
    const float SeenShare = 0.5f;

    void LookForNewBelow()
    {
        if (Clock.FrameCount % FramesBetweenLooks != 0 || gridReuse.GetInParents<Panel>() is not { } view)
            return;
        float seen = view.ViewSize.Y - view.ClipOffset.Y;
        int last = sortedItems.FindLastIndex(item => Inventory.IsNewItem(item.mId) && !Inventory.IsEquipedItem(item.mId));
        SetVisible(NewBelowKey, last >= 0 && (last / Columns + SeenShare) * gridReuse.m_cellHeight > seen);
    }
}
