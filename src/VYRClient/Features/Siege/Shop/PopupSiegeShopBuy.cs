/*
 * Lets the player choose a quantity of one article and sends the purchase. SetShopInfo loads the
 * item and its table row; the plus, minus and number pad buttons go through SetBuyCount, which
 * limits the count and redraws. BuyItem checks the funds, sends the request and hides the popup.
 * OnDisableUI clears the row and sets the count back to 1, so the next article doesn't inherit the
 * old quantity.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lets the player buy an article of the castle's shop, and select its quantity.</summary>
public class PopupSiegeShopBuy : UIPopup2
{
    const string BtnOkUIKey = "btn_ok";
    /// <summary>
    /// Caps the count for an article without a purchase limit.
    /// </summary>
    const int MostWithoutLimit = 999;

    SiegeRewardShopTable? rewardTable;
    SiegeRewardShopItem? rewardItem;
    int buyCount = 1, castleId;

    /// <summary>Whether the article has a price in gold, cash or mileage.</summary>
    bool IsForSale => Wallet.LackTextKeyOf(rewardTable?.currencyType) is not null;
    /// <summary>
    /// With a limit of 10 and 4 units bought, 6 are left. A limit of 0 or a missing row gives
    /// MostWithoutLimit.
    /// </summary>
    int UnitsLeft => rewardTable is { buyLimitCount: > 0 } row ? row.buyLimitCount - (rewardItem?.buyCount ?? 0) : MostWithoutLimit;

    public void SetShopInfo(int castle, SiegeRewardShopItem? item)
    {
        if (item is null)
            return;
        castleId = castle;
        rewardItem = item;
        rewardTable = UISiegeManage_RewardShop.RowOf(castle, item.siegeRewardShopId);
        ShowMyCurrency(isShown: false);
        RefreshInfo();
    }

    public void ShowMyCurrency(bool isShown) => SetVisible("lbl_itemPrice_have", isShown);

    public void RefreshInfo()
    {
        RefreshBtnState();
        if (rewardTable is not { } row)
            return;
        SetLabel("lbl_itemName", Localization.Format("UIStore_PurchasePopup_Text1", string.IsNullOrEmpty(row.itemName) ? "" : Localization.Get(row.itemName), buyCount));
        SetLabel("lbl_buyCount", $"{buyCount}");
        Wallet.ShowIcon(this, keyPerCurrency: "spr_icon{0}", row.currencyType);
        Wallet.ShowIcon(this, keyPerCurrency: "spr_icon{0}_have", row.currencyType);
        // Multiplies as long, because the total can exceed an int: 50,000,000 times 100 is
        // 5,000,000,000.
        SetLabel("lbl_itemPrice", ((long)row.currencyAmount * buyCount).ToStringCurrency());
        SetLabel("lbl_itemPrice_have", Wallet.Of(row.currencyType).ToStringCurrency());
        if (!string.IsNullOrEmpty(row.icon))
            ChangeTexture("tex_itemIcon", row.icon);
        // Counts items rather than units: 3 units of a pack of 10 show 30. An article with a
        // single item shows no number.
        SetLabel("lbl_itemCount", row.itemCount > 1 ? $"{row.itemCount * buyCount:N0}" : "");
        SetVisible("lbl_notify1", !IsForSale);
        SetVisible("lbl_notify2", IsForSale);
    }

    public void RefreshBtnState()
    {
        // Offers the count input only if there is a currency and more than one unit left, since
        // otherwise there is nothing to choose.
        SetVisible("obj_countInput", rewardTable is { currencyType: not eCurrencyType.None } && UnitsLeft > 1);
        SetVisible("btn_refund", !IsForSale);
    }

    /// <summary>Returns how many units the player can afford within the purchase limit.</summary>
    public int GetBuyMaxCount()
    {
        var row = rewardTable;
        // Also keeps a price of 0 out of the division below.
        if (row is null || row.currencyAmount == 0)
            return 0;
        // The division rounds down: a balance of 1,050 pays for 10 units at a price of 100.
        var affordable = Wallet.Of(row.currencyType) / row.currencyAmount;
        // Takes the minimum before the cast, so a large balance is first cut to UnitsLeft and fits
        // an int.
        return (int)Math.Min(UnitsLeft, affordable);
    }

    public void SetBuyCount(long count)
    {
        var most = GetBuyMaxCount();
        // Keeps the count if not even one unit is possible. Math.Clamp would throw with a maximum
        // below 1.
        if (most <= 0)
            return;
        // With a maximum of 7, btn_10plus turns 1 into 7, and btn_10minus turns 7 back into 1.
        buyCount = (int)Math.Clamp(count, 1, most);
        RefreshInfo();
    }

    public bool IsCanBuy(int count, out string message)
    {
        // Set first, because without a row CanPay is not called and can't fill in the message.
        message = "";
        return rewardTable is { } row && Wallet.CanPay(row.currencyType, (long)count * row.currencyAmount, out message);
    }

    public void BuyItem()
    {
        // Checks the funds at the click, because the initial count of 1 has not passed through
        // SetBuyCount and the balance may have changed since.
        if (!IsCanBuy(buyCount, out var message) || rewardTable is not { } row)
        {
            Toast.Show(message);
            return;
        }
        ZonePacketHandler.Send_CS_SIEGE_SHOP_BUY(castleId, row.id, buyCount, new(row.itemId, row.itemCount));
        Hide();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case BtnOkUIKey: BuyItem(); break;
            case "btn_cancel" or "btn_close": Hide(); break;
            case "btn_numpad": OnBtnNumPad(); break;
            case "btn_1plus": SetBuyCount(buyCount + 1); break;
            case "btn_1minus": SetBuyCount(buyCount - 1); break;
            case "btn_10plus": SetBuyCount(buyCount + 10); break;
            case "btn_10minus": SetBuyCount(buyCount - 10); break;
            case "btn_refund": OnBtnRefund(); break;
        }
    }

    public override void OnDisableUI()
    {
        rewardTable = null;
        buyCount = 1;
    }

    protected override void OnInit() => IsCanBackBtn = true;

    /// <summary>
    /// Passes the current maximum to the pad, and takes its number through SetBuyCount, which
    /// applies the limits again.
    /// </summary>
    void OnBtnNumPad() => PopupNumberPad.ShowPad(GetBuyMaxCount(), SetBuyCount);
    static void OnBtnRefund() => WebGuide.ShowWebView(Localization.Get("UI_BmShop_PurchaseWithdrawal")!, eWebGuideType.BMShopRefund);
}
