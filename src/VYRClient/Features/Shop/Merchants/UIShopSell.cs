/*
 * Collects items from the bag, shows their value in gold and cash, and sells them after a
 * confirmation. The bag's item_mId identifies an entry. AddSelectedItem and RemoveSelectedItem
 * change only the list, so RefreshInfo must follow to update the cards, the totals and the bag.
 * OnBtnSell opens the message box, and ResultSellItem receives the answer, sends the list and
 * clears it.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The list of items to sell, and their total price.</summary>
public class UIShopSell : Component
{
    public enum eItemSellType { gold, cash }

    /// <summary>
    /// Limits the entries, not the pieces: a stack of 50 takes one of the 10 places.
    /// </summary>
    const int SELECT_MAX = 10;

    public WindowNpcShopSell window = null!;

    readonly List<TargetItem> selectedItemList = [];

    public bool IsSelectedItem(int item_mId) => selectedItemList.Exists(entry => entry.item_mId == item_mId);
    public void RemoveSelectedItem(int item_mId) => selectedItemList.RemoveAll(entry => entry.item_mId == item_mId);
    public bool IsCanSell(out string errMsg) => InventoryManager.Passes(selectedItemList.Count == 0 ? "UIShopSell_Msg2" : null, out errMsg);

    public void AddSelectedItem(int item_mId, int itemId, long count)
    {
        if (selectedItemList.Count >= SELECT_MAX)
            Toast.Say("UIItemSellLimit");
        else
            selectedItemList.Add(new TargetItem(item_mId, itemId, count, eInventoryType.Backpack));
    }

    /// <summary>Returns the total price in gold or cash. Skips items that are no longer in the bag.</summary>
    public long GetTotalSellPrice(eItemSellType type) => selectedItemList.BoundedSum(entry =>
    {
        if (!InventoryManager.instance.GetItem(entry.item_mId, out var held, eInventoryType.Backpack) || held.GetItemData() is not { } row)
            return 0;
        // Prices the count chosen for the sale, not the count held. At a cash price of 5, 3 chosen
        // pieces out of 20 give 15.
        return type == eItemSellType.gold ? row.GetSellPrice(entry.count) : row.cashPrice * entry.count;
    });

    /// <summary>Updates the list, the totals and the check marks in the bag.</summary>
    public void RefreshInfo()
    {
        CardGrid.Fill(window.GetUIEventObjectMust<Grid>("obj_grid"), selectedItemList.Count, "ListCardNpcShopSell", ListCardNpcShopSell.CreateCardShop,
            (card, i) =>
        {
            // This item exists only for display and is not the one in the bag. It needs the mId,
            // because a click on the card removes the entry by that id.
            card.item = new Item { mId = selectedItemList[i].item_mId, itemId = selectedItemList[i].itemId, count = selectedItemList[i].count };
            card.EventSelect = _ => OnSelectItemCard_SelectedItem(card);
        });
        window.GetUIEventObjectMust<ScrollView>("obj_scroll").ResetPosition();
        window.SetVisible("obj_empty", selectedItemList.Count == 0);
        RefreshSelectedItemInfo();
        window.Refresh();
    }

    /// <summary>
    /// The merchant's id travels through the message box and returns in ResultSellItem, so the sale
    /// goes to the merchant for whom the box was opened.
    /// </summary>
    public void OnBtnSell()
    {
        if (!IsCanSell(out var errMsg))
            Toast.Show(errMsg);
        else
            PopUpMessageBox.ShowShopSellPopup(Localization.Get("UIConfirm")!, Localization.Get("UIShopSell_Msg1")!, ResultSellItem, window.npczid,
                GetTotalSellPrice(eItemSellType.gold), GetTotalSellPrice(eItemSellType.cash));
    }

    public void ResultSellItem(PopUpMessageBox.ePopupResult result, object? npczid)
    {
        // this is null if the window was destroyed while the message box was open.
        if (result != PopUpMessageBox.ePopupResult.Ok || this == null)
            return;
        // Must come before OnBtnCancel, which clears the same list.
        ZonePacketHandler.SendItemSell(selectedItemList, (int)npczid!);
        OnBtnCancel();
    }

    public void OnBtnCancel()
    {
        selectedItemList.Clear();
        RefreshInfo();
    }

    /// <summary>
    /// Only empties the list. The cards and totals are redrawn by the next RefreshInfo.
    /// </summary>
    protected override void OnDisabled() => selectedItemList.Clear();

    void OnSelectItemCard_SelectedItem(ListCardNpcShopSell card)
    {
        RemoveSelectedItem(card.item!.mId);
        RefreshInfo();
    }

    void RefreshSelectedItemInfo()
    {
        // The cash total is needed twice, for the label and to hide the cash display when it is 0.
        // The gold label is left blank for an empty list instead of showing a zero.
        var cash = GetTotalSellPrice(eItemSellType.cash);
        window.SetLabel("lbl_totalSellPrice", selectedItemList.Count == 0 ? "" : GetTotalSellPrice(eItemSellType.gold).ToStringCurrency());
        window.SetLabel("lbl_totalSellPriceCash", cash.ToStringCurrency());
        window.SetVisible("obj_cash", cash > 0);
    }
}
