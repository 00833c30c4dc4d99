using Engine;
using VYRShareLib;

namespace VYRClient;

// Updates the inventory popups when items are added, changed or removed.
public partial class PopupInventory
{
    static readonly string[] AllPaths =
    [
        UIName.POPUP_INVENTORY, UIName.POPUP_INVENTORY_SHOP_BUY, UIName.POPUP_INVENTORY_SHOP_SELL,
        UIName.POPUP_INVENTORY_TRADE, UIName.POPUP_INVENTORY_SALVAGE, UIName.POPUP_INVENTORY_QUICK_SLOT,
    ];

    /// <summary>Whether the next <see cref="ILateFrame.LateFrame"/> must update the cards.</summary>
    bool _hasChanged;

    /// <summary>All inventory popups that exist, shown or hidden.</summary>
    static IEnumerable<PopupInventory> Existing => UIManager.IsInstall ? AllPaths.Select(UIManager.Instance.GetUI).OfType<PopupInventory>() : [];

    /// <summary>Adds an item to the inventory popups whose tab lists it, except those for trade and salvage.</summary>
    public static void AddItem(Item item)
    {
        // Skips the popups for trade and salvage, because they select their own items.
        foreach (var popup in Existing.Where(popup => popup is not (PopupInventoryTrade or PopupInventorySalvage)))
            popup._AddItem(item);
    }

    public static void UpdateItem(int item_mId, Item item)
    {
        foreach (var popup in Existing)
            popup._UpdateItem(item_mId, item);
    }

    public static void RemoveItem(int item_mId)
    {
        foreach (var popup in Existing)
            popup._RemoveItem(item_mId);
    }

    /// <param name="rereadBags">whether to read the bags again and sort the lists</param>
    public static void RefreshInventorys(bool rereadBags)
    {
        foreach (var popup in Existing)
        {
            // Sets updateFlag for each popup, because Refresh resets it.
            updateFlag = rereadBags;
            popup.Refresh();
        }
        updateFlag = false;
    }

    /// <summary>Updates the number of slots in all inventory popups except the one for salvage.</summary>
    public static void RefreshBagSizes()
    {
        foreach (var popup in Existing.Where(popup => popup is not PopupInventorySalvage))
        {
            popup.RefreshBagSize();
            popup.RefreshBtnState();
        }
    }

    /// <summary>Updates the cards at most once a frame, because one message may change a hundred items.</summary>
    void ILateFrame.LateFrame()
    {
        if (_hasChanged)
            Redraw();
    }

    /// <summary>Replaces the listed item that has the same stack id. False if there is none.</summary>
    public bool SetItem(Item item)
    {
        var at = sortedItems.FindIndex(listed => listed.mId == item.mId);
        if (at >= 0)
            sortedItems[at] = item;
        return at >= 0;
    }

    public void RefreshItem(Item? item)
    {
        if (item is null)
            return;
        SetItem(item);
        if (GetCard_byItemMId(item.mId) is { } card)
            RefreshSlot(card, item);
        RefreshSelectedItemInfo();
        RefreshBtnState();
    }

    public void _AddItem(Item item)
    {
        _tutorialLastAddedItemMID = item.mId;
        var isListed = SetItem(item);
        if (!isListed && IsCurrentTabItem(item.GetItemData()))
            sortedItems.Add(item);
        _hasChanged = true;
    }

    public void _UpdateItem(int item_mId, Item item)
    {
        if (item.count < 1)
            _RemoveItem(item_mId);
        else if (SetItem(item))
            _hasChanged = true;
    }

    public void _RemoveItem(int item_mId)
    {
        sortedItems.RemoveAll(item => item.mId == item_mId);
        _hasChanged = true;
    }

    void Redraw()
    {
        _hasChanged = false;
        // Skips a hidden bag, because it reads its items again when it opens.
        if (!Object.ActiveInHierarchy)
            return;
        RefreshReUseScrollView();
        RefreshBagSize();
    }
}
