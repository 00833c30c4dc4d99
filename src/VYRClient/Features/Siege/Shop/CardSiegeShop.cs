/*
 * Shows one shop article with its price, required rank and purchase limit. Setting RewardItem
 * looks up the table row for _currentCastle and redraws the card, so the castle has to be set
 * first. The buy button checks the limit and passes the article to PopupSiegeShopBuy, which
 * handles quantity and payment; the detail button passes the row to PopupSiegeShopDetailInfo.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>An article of the castle's shop.</summary>
public class CardSiegeShop : UICard
{
    const string BtnBuyUIKey = "btn_buy";

    public int _currentCastle = 1;
    SiegeRewardShopItem? _rewardItem;
    SiegeRewardShopTable? shopTable;

    public SiegeRewardShopItem? RewardItem
    {
        get => _rewardItem;
        set
        {
            _rewardItem = value;
            // A null item or an unknown article leaves no row, and RefreshInfo then hides the
            // card.
            shopTable = value is null ? null : UISiegeManage_RewardShop.RowOf(_currentCastle, value.siegeRewardShopId);
            RefreshInfo();
        }
    }

    public static CardSiegeShop? CreateCard(SceneObject parent) => CardGrid.Create<CardSiegeShop>(parent);

    /// <summary>
    /// Tests the purchase limit alone, not the rank or the funds. If the row or the item is
    /// missing, the result is false with an empty message.
    /// </summary>
    public static bool IsCanBuy(SiegeRewardShopTable? row, SiegeRewardShopItem? item, out string message)
    {
        message = "";
        if (row is null || item is null)
            return false;
        // A limit of 0 means no limit. With a limit of 3, an article bought twice can still be
        // bought, but not one bought three times.
        var isLimitReached = row.buyLimitCount > 0 && item.buyCount >= row.buyLimitCount;
        if (isLimitReached)
            message = Localization.Get("UIShopPurchase_Msg1")!;
        return !isLimitReached;
    }

    public void RefreshInfo()
    {
        if (shopTable is not { } row)
        {
            Hide();
            return;
        }
        if (!string.IsNullOrEmpty(row.itemName))
            SetLabel("lbl_itemName", row.itemName, localize: true);
        if (!string.IsNullOrEmpty(row.icon))
            ChangeTexture("tex_itemIcon", row.icon);
        SetLabel("lbl_itemCount", row.itemCount > 1 ? $"{row.itemCount:N0}" : "");
        Wallet.ShowIcon(this, "spr_price{0}", row.currencyType);
        SetLabel("lbl_itemPrice", row.currencyAmount.ToStringCurrency());

        // Compares the guild ranks: a lower number is a higher rank.
        var hasRank = GuildManager.instance.Member_Me?.memberRank <= row.buyLimitRank;
        // A player without a guild member entry has a null rank; comparing null gives false, so
        // the article is locked.
        SetVisible("obj_lock", !hasRank);
        SetVisible("obj_limitRank", !hasRank);
        // Marks the article as used up only if the rank is sufficient, so this mark and the lock
        // never show together.
        SetVisible("obj_off", hasRank && !IsCanBuy(row, _rewardItem, out _));
        SetLabel("lbl_limitRank", Localization.Format("UI_SiegeShop_Rank_Limited", GuildUtil.GetGuildMemberPositionName((eGuildMemberPosition)row.buyLimitRank)));

        SetVisible("lbl_buy_impossible", row.buyLimitCount != 0);
        // The item can't be null here, because the setter stores a row only together with an item.
        SetLabel("lbl_buy_impossible", Localization.Format(LimitKey(row.buyLimitReset), _rewardItem!.buyCount, row.buyLimitCount));
        SetVisible("lbl_mileage", row.mileage != 0);
        SetLabel("lbl_mileage", Localization.Format("UI_BMShop_Mileage", row.mileage.ToStringCurrency()));
    }

    public void OnBtnDetailInfo()
    {
        if (UIManager.Open<PopupSiegeShopDetailInfo>() is { } popup)
            popup.RewardTable = shopTable;
    }

    public void OnBtnBuy()
    {
        if (!IsCanBuy(shopTable, _rewardItem, out var message))
        {
            Toast.Show(message);
        }
        else if (UIManager.Find<PopupSiegeShopBuy>() is { } popup)
        {
            // UISiegeManage_RewardShop has already created the popup.
            popup.SetShopInfo(_currentCastle, _rewardItem);
            // Shown after SetShopInfo, so that the popup already holds this article when it
            // appears.
            popup.Show();
        }
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == BtnBuyUIKey)
            OnBtnBuy();
        else if (type == UIEventType.Click && key == "btn_detailinfo")
            OnBtnDetailInfo();
    }

    /// <summary>
    /// Chooses the text by how often the limit resets. Its arguments are the units bought and the
    /// limit, for example 2 and 5.
    /// </summary>
    static string LimitKey(eResetType reset) => reset switch
    {
        eResetType.DailyReset => "UI_SiegeShop_buyLimitReset_info_Day",
        eResetType.WeeklyReset => "UI_SiegeShop_buyLimitReset_info_Week",
        eResetType.MonthlyReset => "UI_SiegeShop_buyLimitReset_info_Month",
        _ => "UI_BmShop_buyLimitCount_impossible",
    };
}
