/*
 * Draws one product of the cash shop and passes a purchase on to the shop window's popup.
 * Assigning bmItem looks up the table row and redraws the card through RefreshInfo. While a
 * cooldown runs, a coroutine rewrites the remaining time each second and calls RefreshInfo again
 * at the end, which updates the buy state.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A product of the cash shop, with its price, limits and badges.</summary>
public class CardBmShop : UICard
{
    /// <summary>Whether purchase limits are ignored, for the tutorial.</summary>
    public bool isTutorial;
    /// <summary>
    /// Selects the table in which bmItem's row is looked up. Changing it alone leaves bmData as it
    /// was until bmItem is set again.
    /// </summary>
    public int bmType;

    /// <summary>
    /// Kept so that RefreshInfo can stop the old countdown before it starts another.
    /// </summary>
    Coroutine? coRefreshBuyCoolDown;

    /// <summary>
    /// Null without a product or when the table has no row for it; RefreshInfo then hides the card.
    /// </summary>
    public BMData? bmData { get; private set; }

    /// <summary>The product. Setting it also draws the card, which needs <see cref="isTutorial"/> and <see cref="bmType"/>.</summary>
    public BMItem? bmItem
    {
        get;
        set
        {
            field = value;
            bmData = value is null ? null : BMShopManager.Table.GetBMData(bmType, value.bmId);
            RefreshInfo();
        }
    }

    /// <summary>
    /// Counts as 0 while the player has no character, so any product with a level limit of 1 or
    /// more is locked.
    /// </summary>
    static int Level => ZonePlayer.OwnCharacter is { } me ? me.GetCharacterAi().level : 0;

    TimeSpan remainBuyCoolTime => bmItem is null ? TimeSpan.Zero : BMShopManager.instance.GetRemainBuyDate(bmType, bmItem);

    public static CardBmShop? CreateCard(SceneObject parent, int showType)
    {
        var isNarrow = showType is 1 or 3;
        return isNarrow ? CardGrid.Create<CardBmShop>(parent) : CardGrid.Create<CardBmShop2>(parent);
    }

    public static string GetDayOfWeek(DayOfWeek day)
    {
        // DayOfWeek starts with Sunday as 0, but the text keys run from Monday as 1 to Sunday as
        // 7.
        var number = day == DayOfWeek.Sunday ? 7 : (int)day;
        return Localization.Get($"UI_BmShop_Day{number}")!;
    }

    /// <summary>Whether the product is shown as available.</summary>
    public bool IsCanBuy() => isTutorial || (IsCanBuy_CoolDown() && IsCanBuy(out _));

    public bool IsCanBuy_CoolDown() => remainBuyCoolTime == TimeSpan.Zero;

    /// <summary>Whether the product's limits, such as count and level, allow the purchase. Ignores the cooldown.</summary>
    public bool IsCanBuy(out string errMsg)
    {
        // The tutorial skips the limits but not the need for a row: without one the result is
        // false and the message is empty.
        errMsg = isTutorial || bmData is null ? "" : ReasonNotToBuy(bmData);
        return bmData is not null && errMsg.Length == 0;
    }

    /// <summary>Returns which limit of the product forbids the purchase, or an empty text.</summary>
    string ReasonNotToBuy(BMData row)
    {
        // A limit of 0 means no limit. With a limit of 3, a count of 2 still passes and a count of
        // 3 is refused.
        if (row.buyLimitCount > 0 && bmItem!.buyCount >= row.buyLimitCount)
            return Localization.Get("UIShopPurchase_Msg1")!;
        // Rejects only products that are never for sale. The server checks the sale period.
        if (row.endDateTime < row.startDateTime)
            return Localization.Get("UIShopPurchase_Msg2")!;
        // Reaching the level is enough: for a limit of 30, level 29 is refused and level 30
        // passes.
        return Level < row.buyLimitLevel ? Localization.Format("UIShopPurchase_Msg3", row.buyLimitLevel) : "";
    }

    public void OnBtnDetailInfo()
    {
        if (UIManager.Open<PopupBmShopDetailInfo>() is { } popup)
            popup.bmData = bmData;
    }

    public void OnBtnBuy()
    {
        // Limits come before the cooldown, so a product blocked by both shows the message of the
        // limit.
        if (!IsCanBuy(out var errMsg))
        {
            Toast.Show(errMsg);
        }
        else if (!isTutorial && !IsCanBuy_CoolDown())
        {
            Toast.Say("Result_BMBuyCoolDown");
        }
        else if (GetInParents<WindowBmShop>() is { popupBMShopBuy: { } popup })
        {
            popup.SetBMInfo(bmItem);
            popup.Show();
            // Sets isTutorial after Show, because Show resets it to false.
            popup.isTutorial = isTutorial;
        }
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_detailinfo")
            OnBtnDetailInfo();
        else if (type == UIEventType.Click && key == "btn_buy")
            OnBtnBuy();
    }

    static string Date(DateTime day) => day.ToString("yy/MM/dd", System.Globalization.CultureInfo.InvariantCulture);

    void RefreshInfo()
    {
        // Two countdowns would otherwise write to the same label after the product changes.
        coRefreshBuyCoolDown?.Stop();
        if (bmData is not { } row)
        {
            Hide();
            return;
        }
        SetLabel("lbl_itemName", Localization.Get(row.itemName));
        SetVisible("tex_itemIcon", !string.IsNullOrEmpty(row.icon));
        if (!string.IsNullOrEmpty(row.icon))
            SetTexture("tex_itemIcon", row.icon);
        Wallet.ShowIcon(this, "spr_price{0}", row.currencyType);
        SetLabel("lbl_itemPrice", row.currencyAmount.ToStringCurrency());
        SetVisible("obj_new", row.newProduct == 1);
        SetVisible("obj_hot", row.hotItem == 1);
        SetVisible("obj_bonus", row.bonusItemId != 0);
        SetVisible("lbl_take_mail", row.obtainType == eBMObtainType.Mail);
        ShowLine("lbl_mileage", row.mileage != 0, "UI_BMShop_Mileage", row.mileage.ToStringCurrency());
        ShowLine("lbl_Date", row.dateShow == 1, "UI_BmShop_buyLimitCount_dateShow",
            Date(row.startDateTime), GetDayOfWeek(row.startDateTime.DayOfWeek), Date(row.endDateTime), GetDayOfWeek(row.endDateTime.DayOfWeek));
        RefreshLimits(row);
        GetUIEventObjectMust<Grid>("obj_grid_left").Reposition();
        GetUIEventObjectMust<Grid>("obj_grid_right").Reposition();
        // An inactive card starts no countdown, so its remaining time is not rewritten until a
        // later refresh finds it active.
        if (IsActiveAndEnabled && !IsCanBuy_CoolDown())
            coRefreshBuyCoolDown = StartCoroutine(RefreshBuyCoolDown());
    }

    void RefreshLimits(BMData row)
    {
        var isTooLow = Level < row.buyLimitLevel;
        var isLimited = row.buyLimitCount != 0;
        SetVisible("obj_lock", isTooLow);
        SetLabel("lbl_limitLevel", Localization.Format("UI_BMShop_Level_Limited", row.buyLimitLevel));
        // Leaves out products locked by level, so the lock and this mark never appear together.
        SetVisible("obj_off", !isTooLow && !IsCanBuy());
        SetVisible("lbl_buyLimitCount_impossible", isLimited); // despite its key, also shown while the product can be bought
        SetVisible("lbl_limit_type_account", row.belong == eBelongType.Account);
        SetVisible("lbl_limit_type_character", row.belong == eBelongType.Character);
        var limitText = row.buyLimitReset switch
        {
            eResetType.DailyReset => "UI_BmShop_buyLimitReset_info_Day",
            eResetType.WeeklyReset => "UI_BmShop_buyLimitReset_info_Week",
            eResetType.MonthlyReset => "UI_BmShop_buyLimitReset_info_Month",
            _ => "UI_BmShop_buyLimitCount_impossible",
        };
        // Caps the shown count at the limit: 7 purchases with a limit of 5 read as 5 of 5.
        // Products with a cooldown use the two labels below instead.
        ShowLine("lbl_buy_impossible", isLimited && row.buyCoolDown == 0, limitText, Math.Min(bmItem!.buyCount, row.buyLimitCount), row.buyLimitCount);
        SetVisible("lbl_buycooldown_possible", row.buyCoolDown != 0 && IsCanBuy_CoolDown());
        SetVisible("lbl_buycooldown_impossible", !IsCanBuy_CoolDown());
    }

    void ShowLine(string key, bool isShown, string text, params ReadOnlySpan<object?> values)
    {
        SetVisible(key, isShown);
        SetLabel(key, Localization.Format(text, values));
    }

    IEnumerator RefreshBuyCoolDown()
    {
        // Reads the remaining time anew on each pass instead of subtracting seconds, so late
        // frames add no drift.
        while (remainBuyCoolTime is { Ticks: > 0 } left)
        {
            // TotalHours keeps whole days in the hours: 1 day, 2 hours and 5 minutes gives 26
            // hours and 5 minutes, where Hours would give 2.
            SetLabel("lbl_buycooldown_impossible", Localization.Format("UI_BMShop_BuyCoolDown_imPossible", (int)left.TotalHours, left.Minutes, left.Seconds));
            yield return Waiters.Seconds(1);
        }
        RefreshInfo();
    }
}
