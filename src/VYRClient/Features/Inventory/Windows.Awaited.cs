/*
 * Gives callers the members of the inventory windows, the item split popup and the item detail
 * popup, with method bodies that do nothing. The queries give fixed answers that no other call
 * changes, so calling code takes the same branch each time.
 */
using VYRShareLib;

namespace VYRClient;

public partial class PopupInventory : UIPopup1
{
    public static void AddItem(Item item) { } // TODO(Items)
    public static void UpdateItem(int item_mId, Item item) { } // TODO(Items)
    public static void RemoveItem(int item_mId) { } // TODO(Items)
    public static void RefreshInventorys(bool updateFlag) { } // TODO(Items)
    public static void RefreshBagSizes() { } // TODO(Items)
    public Item? SelectedItem { get; set; } // TODO(Items)
    public void ClearSelection() { } // TODO(Items)
    public void RefreshItem(Item? item) { } // TODO(Items)
    public void OnSuccessItemSalvage() { } // TODO(Items)
    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}

public partial class PopupInventoryQuickSlot : PopupInventory;

public partial class PopupInventorySalvage : PopupInventory
{
    /// <summary>
    /// Null at every read, so callers must test it before they use a member.
    /// </summary>
    public static PopupInventorySalvage? Shown => null; // TODO(Items)
    public static void RefreshShown() { } // TODO(Items)
    public void RefreshSalvageUI() { } // TODO(Items)
    public void SetDefaultCheckBoxState() { } // TODO(Items)
    public void RemoveCheckedSalvageList() { } // TODO(Items)
}

public partial class PopupItemDevide
{
    public enum ePopupResult { Ok, Cancel }
    public delegate void ResultDelegate(ePopupResult result, Item item);
    /// <summary>
    /// Returns without invoking resultCallBack, so a caller gets neither Ok nor Cancel, and work
    /// placed in the callback does not run.
    /// </summary>
    public static void Show(string? title, Item? item, ResultDelegate? resultCallBack, string? labelOk, string? labelCancel, int maxCount = -1, bool isMax = false) { } // TODO(Items)
    public static void SetWindowOpenLock() { } // TODO(Items)
    /// <summary>
    /// True whatever was called before, because SetWindowOpenLock and ReleaseWindowOpenLock store
    /// nothing.
    /// </summary>
    public static bool CheckWindowOpenLock() => true; // TODO(Items)
    public static void ReleaseWindowOpenLock() { } // TODO(Items)
}

public partial class PopupDetailInfoItem
{
    /// <summary>
    /// Creates a new object at each access, so state set through one read is not visible through
    /// the next.
    /// </summary>
    public static PopupDetailInfoItem Shared => new(); // TODO(Items)
    public void SetItem(ItemData? itemdata, CharacterAi? character) { } // TODO(Items)
    public void SetCloseWhenOtherUIEvent(int uid) { } // TODO(Items)
}
