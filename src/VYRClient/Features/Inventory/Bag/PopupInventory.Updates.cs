using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Keeps the lists of all inventory popups in step with the bags. A single change edits a list in place: what is gained comes last.</summary>
public partial class PopupInventory
{
    static readonly string[] AllPaths =
    [
        UIName.POPUP_INVENTORY, UIName.POPUP_INVENTORY_SHOP_BUY, UIName.POPUP_INVENTORY_SHOP_SELL,
        UIName.POPUP_INVENTORY_TRADE, UIName.POPUP_INVENTORY_SALVAGE, UIName.POPUP_INVENTORY_QUICK_SLOT,
    ];

    bool _hasChanged;

    /// <summary>Shown or hidden.</summary>
    static IEnumerable<PopupInventory> Existing => UIManager.IsInstall ? AllPaths.Select(UIManager.Instance.GetUI).OfType<PopupInventory>() : [];

    /// <summary>Trade and salvage learn of it only when they list the bag anew.</summary>
    public static void AddItem(Item item)
    {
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

    /// <param name="updateFlag">lists the bags anew, in their order</param>
    public static void RefreshInventorys(bool updateFlag)
    {
        foreach (var popup in Existing)
        {
            PopupInventory.updateFlag = updateFlag;
            popup.Refresh();
        }
        PopupInventory.updateFlag = false;
    }

    public static void RefreshBagSizes()
    {
        foreach (var popup in Existing.Where(popup => popup is not PopupInventorySalvage))
        {
            popup.RefreshBagSize();
            popup.RefreshBtnState();
        }
    }

    /// <summary>A message may change a hundred items: the cards follow once a frame.</summary>
    void ILateFrame.LateFrame()
    {
        if (_hasChanged)
            Redraw();
    }

    /// <summary>Takes the place of the entry with its id, where there is one.</summary>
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
        if (!SetItem(item) && IsCurrentTabItem(item.GetItemData()))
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
        if (!Object.ActiveInHierarchy)
            return;
        RefreshReUseScrollView();
        RefreshBagSize();
    }
}
