/*
 * Lets the player choose how many times to buy one cash shop product, and then starts the
 * purchase. SetBMInfo stores the product and its table row, and the later steps read these two
 * together with buyCount. The plus and minus buttons and the number pad go through SetBuyCount,
 * which limits the count and redraws the labels. BuyItem checks the payment and then either opens
 * the migration popup or sends the request. Closing the popup drops the row and sets the count
 * back to 1.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Asks for the count and the confirmation of a purchase in the cash shop.</summary>
public class PopupBmShopBuy : UIPopup2
{
    /// <summary>
    /// Upper bound of the count for products whose buyLimitCount is 0, which means no purchase
    /// limit.
    /// </summary>
    const int MostAtOnce = 999;

    BMData? bmData;
    BMItem? bmItem;
    int buyCount = 1;

    /// <summary>Whether the purchase is part of the tutorial. <see cref="Show"/> sets it to false.</summary>
    public bool isTutorial { get; set; }

    /// <summary>Returns how many purchases fit into the free slots, up to <paramref name="most"/>. If none fits, returns <paramref name="most"/>.</summary>
    public static int GetMaxBuyCount(BMData row, int freeSlots, int most)
    {
        if (DataManager.Instance.GetItemData(row.itemId) is not { } item)
            return most;
        // Without a bonus item the stack size is 1, so a bonus count of 0 takes (0 + 1 - 1) / 1 =
        // 0 slots.
        var bonusStack = row.bonusItemId != 0 && DataManager.Instance.GetItemData(row.bonusItemId) is { } bonus ? bonus.maxStack : 1;
        // Counts down from the top, so the first count that fits is also the largest.
        for (var count = most; count >= 1; count--)
        {
            // If the bonus is the same item, both amounts share stacks and must be added before
            // rounding. With 30 + 30 pieces and a stack size of 100, one purchase takes 1 slot;
            // rounded separately, it would take 2.
            var slots = row.itemId == row.bonusItemId
                ? SlotsFor(row.itemCount + row.bonusItemCount, item.maxStack)
                : SlotsFor(row.itemCount, item.maxStack) + SlotsFor(row.bonusItemCount, bonusStack);
            if (slots <= freeSlots)
                return count;

            // Rounds up, as the last stack may be incomplete.
            long SlotsFor(long each, long stack) => (each * count + Math.Max(1, stack) - 1) / Math.Max(1, stack);
        }
        return most; // the server rejects the purchase
    }

    /// <summary>
    /// Null leaves the popup as it was. The count is not reset here but in OnDisableUI.
    /// </summary>
    public void SetBMInfo(BMItem? item)
    {
        if (item is null)
            return;
        bmItem = item;
        bmData = BMShopManager.Table.GetBMData(item.type, item.bmId);
        ShowMyCurrency(isShow: false);
        RefreshInfo();
    }

    public void ShowMyCurrency(bool isShow) => SetVisible("obj_have", isShow);
    public void SetParent(SceneObject parent) => SetUIParent(parent, setAnchor: true);

    /// <summary>
    /// Brings the count into the range from 1 to the maximum: with a maximum of 5, 11 becomes 5 and
    /// -9 becomes 1. If nothing can be bought, the old count stays, because Math.Clamp throws when
    /// the upper bound is below the lower one.
    /// </summary>
    public void SetBuyCount(long count)
    {
        var most = GetBuyMaxCount();
        if (most <= 0)
            return;
        buyCount = (int)Math.Clamp(count, 1, most);
        RefreshInfo();
    }

    /// <summary>
    /// Takes the smallest of the purchases left, the bag space and the money. With a limit of 10, 3
    /// already bought, enough space, and 500 in the wallet at a price of 100, the result is min(7,
    /// 5) = 5. A missing row or a price of 0 gives 0, which also protects the division.
    /// </summary>
    public int GetBuyMaxCount()
    {
        if (bmData is not { currencyAmount: > 0 } row)
            return 0;
        var most = row.buyLimitCount != 0 ? row.buyLimitCount - bmItem!.buyCount : MostAtOnce;
        // Only products that go to the inventory are limited by its free slots.
        if (row.obtainType == eBMObtainType.Inventory)
            most = GetMaxBuyCount(row, InventoryManager.instance.GetEmptyBackpackSpace(), most);
        return (int)Math.Min(most, Wallet.Of(row.currencyType) / row.currencyAmount);
    }

    /// <summary>Whether the player can pay. Always true in the tutorial.</summary>
    /// <param name="errMsg">why the player cannot pay; empty if he can, or if the shop does not accept the currency</param>
    public bool IsCanBuy(int count, out string errMsg)
    {
        errMsg = "";
        if (isTutorial)
            return true;
        // The cast comes before the multiplication, as the total can exceed the range of int.
        // Without a row, the result is false and the message stays empty.
        return bmData is { } row && Wallet.CanPay(row.currencyType, (long)count * row.currencyAmount, out errMsg);
    }

    public void BuyItem()
    {
        // In the tutorial, IsCanBuy returns true without looking at the row, so the row needs its
        // own check here.
        if (!IsCanBuy(buyCount, out var errMsg) || bmData is not { } row)
        {
            Toast.Show(errMsg);
            return;
        }
        // For a migration product nothing is sent from here. This popup stays open if the other
        // one does not open.
        if (row.obtainType == eBMObtainType.Migration)
        {
            var isOpen = PopupBmShopServerChange.Open(row);
            if (!isOpen)
                return;
        }
        else
        {
            // The pair holds the amount of a single purchase. The number of purchases is passed
            // separately, so the amount must not be multiplied here.
            ZonePacketHandler.SendBMBuy(row.type, row.id, new ItemIdCountPair(row.itemId, row.itemCount), buyCount, isTutorial);
        }
        Hide();
    }

    public void OnBtnBuyCountPlus(int count) => SetBuyCount(buyCount + count);
    public void OnBtnBuyCountMinus(int count) => SetBuyCount(buyCount - count);

    public void OnBtnNumPad()
    {
        var most = GetBuyMaxCount();
        if (most > 0)
            PopupNumberPad.ShowPad(most, SetBuyCount);
    }

    /// <summary>
    /// Resets the tutorial flag, so a caller must set isTutorial after this call.
    /// </summary>
    public override void Show()
    {
        base.Show();
        isTutorial = false;
    }

    /// <summary>
    /// bmItem may keep its old value, because it is only read when bmData is set.
    /// </summary>
    public override void OnDisableUI()
    {
        bmData = null;
        buyCount = 1;
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_ok": BuyItem(); break;
            case "btn_cancel" or "btn_close": Hide(); break;
            case "btn_numpad": OnBtnNumPad(); break;
            case "btn_1plus": OnBtnBuyCountPlus(1); break;
            case "btn_1minus": OnBtnBuyCountMinus(1); break;
            case "btn_10plus": OnBtnBuyCountPlus(10); break;
            case "btn_10minus": OnBtnBuyCountMinus(10); break;
        }
    }

    /// <summary>
    /// Decides whether the count controls are shown. With a limit of 3 and 2 already bought, only
    /// one purchase is left and they stay hidden.
    /// </summary>
    bool CanBuySeveral(BMData row)
    {
        if (row.obtainType is (eBMObtainType.ItemUnboxing or eBMObtainType.Migration) || row.buyCoolDown != 0 || row.currencyType == eCurrencyType.None)
            return false;
        return row.buyLimitCount < 1 || row.buyLimitCount - bmItem!.buyCount > 1;
    }

    void RefreshInfo()
    {
        // These two lines run before the null check, so that the count controls and the icon also
        // disappear when there is no row.
        SetVisible("obj_countInput", bmData is not null && CanBuySeveral(bmData));
        SetVisible("tex_itemIcon", !string.IsNullOrEmpty(bmData?.icon));
        if (bmData is not { } row)
            return;
        if (!string.IsNullOrEmpty(row.icon))
            SetTexture("tex_itemIcon", row.icon);
        SetLabel("lbl_itemName", Localization.Format("UIStore_PurchasePopup_Text1", Localization.Get(row.itemName), buyCount));
        SetLabel("lbl_buyCount", $"{buyCount}");
        SetLabel("lbl_itemPrice", ((long)row.currencyAmount * buyCount).ToStringCurrency());
        SetLabel("lbl_itemPrice_have", Wallet.Of(row.currencyType).ToStringCurrency());
        Wallet.ShowIcon(this, keyPerCurrency: "spr_icon{0}", row.currencyType);
        Wallet.ShowIcon(this, keyPerCurrency: "spr_icon{0}_have", row.currencyType);
    }
}
