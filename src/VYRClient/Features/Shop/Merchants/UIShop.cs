/*
 * Lists a merchant's items and collects the player's choice in a basket. SetShopItemList loads a
 * shop, builds its cards and starts the countdown if an item has a daily limit. A click on a card
 * adds a basket line, usually through the number pad, and OnBtnBuy leads through the price popup
 * to ResultBuyItem, which sends the request. shopGroup tells which shop the basket belongs to. The
 * window field must be set first, as all widgets are reached through it. After a change to the
 * basket, MakeShopScrollView_SelectedItems must run to update the marks and the total.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The items that a merchant sells, and the shopping basket.</summary>
public class UIShop : Component
{
    /// <summary>
    /// One line of the basket. The same shop item may have several lines, which ResultBuyItem
    /// merges.
    /// </summary>
    public readonly record struct stShopItem(int shopId, ItemIdCountPair itemPair);

    /// <summary>
    /// Limits the lines of the basket, not the number of pieces.
    /// </summary>
    const int SELECT_MAX = 6;

    public WindowNpcShop window = null!;

    readonly List<stShopItem> selectedItemList = [];
    List<ListCardNpcShop> shopItemCards = [];
    List<ShopItem> shopitemList = [];
    int shopGroup;

    Coroutine? coRefreshRenewalTime;

    /// <summary>Currency of the first item, which is used for the whole shop.</summary>
    eCurrencyType currencyType => shopitemList is [var first, ..] && ShopManager.RowOf(first) is { } row ? (eCurrencyType)row.buyType : eCurrencyType.None;

    /// <summary>Shows the items of a shop. Clears the basket if it was for another shop.</summary>
    public void SetShopItemList(int group)
    {
        // 0 stands for no open shop, as set in OnDisabled.
        if (group == 0)
            return;
        // Otherwise the old countdown would run on beside the new one, and both would request the
        // list.
        StopCoRefreshTime();
        var isAnother = group != shopGroup;
        if (isAnother)
            selectedItemList.Clear();
        shopGroup = group;
        // Builds a new list, so that OnDisabled can clear it without changing the manager's own
        // collection.
        shopitemList = [.. ShopManager.instance.GetShop(group).OrderBy(offer => offer.itemId)];
        MakeShopScrollView();
        // Scrolls to the top for another shop. After a purchase, the scroll position stays.
        if (isAnother)
            window.GetUIEventObjectMust<ScrollView>("obj_scroll").ResetPosition();
        RefreshShopInfo();
        MakeShopScrollView_SelectedItems();
    }

    public ListCardNpcShop? GetCardNpcShop(int itemId) => shopItemCards.Find(card => card.shopitem?.itemId == itemId);
    public bool IsSelectedItem(int shopId) => selectedItemList.Exists(line => line.shopId == shopId);
    public long GetSelectedCount(int itemId) => selectedItemList.Where(line => line.itemPair.itemId == itemId).Sum(line => line.itemPair.count);
    /// <summary>
    /// One item with a daily limit is enough for the shop to show the countdown.
    /// </summary>
    public bool IsRefreshShop() => shopitemList.Exists(offer => ShopManager.RowOf(offer) is { dailyCount: not ShopManager.NoDailyLimit });

    public long GetTotalBuyPrice()
    {
        long total = 0;
        foreach (var line in selectedItemList)
        {
            if (DataManager.Instance.loaderShopItem.GetShopItemData((short)shopGroup, line.shopId) is { } row)
                total += ShopManager.PriceOf(row) * line.itemPair.count;
        }
        return total;
    }

    /// <summary>
    /// Asks for a count and adds the item to the basket. With a daily limit of 10, 3 already bought
    /// and 2 in the basket, the number pad accepts up to 5. Without a daily limit, one choice is
    /// limited to a full stack, but a further click can add another line. A full basket ignores the
    /// click.
    /// </summary>
    public void OnSelectItemCard(UICard card)
    {
        if (selectedItemList.Count >= SELECT_MAX)
            return;
        if (card is not ListCardNpcShop { shopitem: { } offer, shopitemdata: { } row, itemdata: { } item })
            return;
        // Largest count that the number pad accepts.
        var most = row.dailyCount == ShopManager.NoDailyLimit ? item.maxStack : row.dailyCount - offer.buyCount - GetSelectedCount(item.itemId);
        // Adds one item if it does not stack. Only the server checks the daily limit of such items.
        if (item.stackType == eItemStackType.NotStackable)
            SetBuyItemCount(offer, 1);
        else if (most < 1)
            Toast.Say("UIShopPurchase_Msg4");
        else
            PopupNumberPad.ShowPad(most, count => SetBuyItemCount(offer, count), Localization.Format("UIShopPurchase_Msg5", most));
    }

    public void OnSelectItemCard_SelectedItem(UICard card)
    {
        // Removes by position, because several lines can hold the same item.
        RemoveSelectedItem_ByItemId(card.index);
        MakeShopScrollView_SelectedItems();
    }

    /// <param name="index">index in the basket, not an item id</param>
    public void RemoveSelectedItem_ByItemId(int index)
    {
        if (index >= 0 && index < selectedItemList.Count)
            selectedItemList.RemoveAt(index);
    }

    /// <summary>
    /// Neither checks the limit of lines nor redraws the basket; both are left to the caller.
    /// </summary>
    public void AddSelectedItem(int shopId, int itemId, long count) => selectedItemList.Add(new(shopId, new ItemIdCountPair(itemId, count)));

    public bool IsCanBuy(out string errMsg) => InventoryManager.Passes(ReasonNotToBuy(), out errMsg);

    /// <summary>
    /// Returns the text key of the first reason found, or null if the purchase may go ahead.
    /// </summary>
    string? ReasonNotToBuy()
    {
        if (selectedItemList.Count == 0)
            return "UI_NpcShop_Buy_Msg";
        if (currencyType == eCurrencyType.Cash && GetTotalBuyPrice() > Wallet.Of(currencyType))
            return "UIShopInsufficientCash";
        if (currencyType == eCurrencyType.Gold && GetTotalBuyPrice() > Wallet.Of(currencyType))
            return "UIShopInsufficientGold";
        // Counts one free slot for each line, even if the items could join a stack that is already
        // in the bag.
        return InventoryManager.instance.GetEmptyBackpackSpace() < selectedItemList.Count ? "UIShopPurchase_Msg6" : null;
    }

    public void OnBtnBuy()
    {
        if (!IsCanBuy(out var errMsg))
            Toast.Show(errMsg);
        else
            PopUpPrice.ShowOne(Localization.Get("UIConfirm")!, Localization.Get("UI_NpcShop_BuyPopup_Msg")!,
                currencyType == eCurrencyType.Cash ? PopUpPrice.ePriceType.Cash : PopUpPrice.ePriceType.Gold,
                ResultBuyItem, GetTotalBuyPrice().ToStringCurrency());
    }

    /// <summary>Requests the purchase if the player has confirmed the price. A successful purchase clears the basket.</summary>
    public void ResultBuyItem(PopUpPrice.ePopupResult result)
    {
        var isConfirmed = result == PopUpPrice.ePopupResult.One;
        // The basket is checked again, because it may have been cleared while the popup was open.
        if (!isConfirmed || selectedItemList.Count == 0)
            return;
        // The request holds one entry per shop id, so lines with the same id are added up: 3 and 4
        // pieces become one entry of 7. The item id comes from the first line, as lines with one
        // shop id are taken to hold the same item.
        var merged = selectedItemList.GroupBy(line => line.shopId, line => line.itemPair)
            .ToDictionary(lines => lines.Key, lines => new ItemIdCountPair(lines.First().itemId, lines.Sum(pair => pair.count)));
        ZonePacketHandler.SendShopBuy(shopGroup, merged, window.npczid);
    }

    /// <summary>Clears the basket. The caller must refresh the window.</summary>
    public void BuySuccess() => selectedItemList.Clear();

    public void OnBtnCancel()
    {
        selectedItemList.Clear();
        MakeShopScrollView_SelectedItems();
    }

    protected override void OnDisabled()
    {
        // With group 0, the next shop counts as another one even if it is the same. A count that
        // still arrives from the number pad is dropped by SetBuyItemCount.
        shopGroup = 0;
        shopitemList.Clear();
        selectedItemList.Clear();
        StopCoRefreshTime();
    }

    /// <summary>
    /// A coroutine can only start on an active component, so otherwise the field is set to null.
    /// </summary>
    void StartcoRefreshTime() => coRefreshRenewalTime = IsActiveAndEnabled ? StartCoroutine(CoRefreshRenewalTime()) : null;
    void StopCoRefreshTime() => coRefreshRenewalTime?.Stop();

    /// <summary>Adds an item to the basket, unless another shop was opened while the number pad was open.</summary>
    void SetBuyItemCount(ShopItem offer, long count)
    {
        // A count below 1 adds nothing, so the basket gets no empty lines.
        if (count < 1 || offer.shopGroup != shopGroup)
            return;
        AddSelectedItem(offer.shopId, offer.itemId, count);
        MakeShopScrollView_SelectedItems();
    }

    /// <summary>
    /// Gives each card its offer, which MakeShopScrollView_SelectedItems relies on when it reads
    /// the shop id.
    /// </summary>
    void MakeShopScrollView()
    {
        shopItemCards =
            CardGrid.Fill(window.GetUIEventObjectMust<Grid>("obj_grid"), shopitemList.Count, "ListCardNpcShop", ListCardNpcShop.CreateCardShop, (card, i) =>
        {
            card.shopitem = shopitemList[i];
            card.EventSelect = OnSelectItemCard;
        });
    }

    void RefreshShopInfo()
    {
        // Removes the previous shop's time, as only a running countdown writes this label.
        window.SetLabel("lbl_remaintime", "");
        window.SetLabel("lbl_currentTax", Localization.Format("UI_Siege_shop_Castle_tex_rate", ShopManager.TaxRate));
        window.SetVisible("obj_remaintime", IsRefreshShop());
        if (IsRefreshShop())
            StartcoRefreshTime();
    }

    void MakeShopScrollView_SelectedItems()
    {
        // Sets the look of every card, so that items removed from the basket lose their mark too.
        foreach (var card in shopItemCards)
            card.SetSelect(IsSelectedItem(card.shopitem!.shopId));
        CardGrid.Fill(window.GetUIEventObjectMust<Grid>("obj_grid_selected"), selectedItemList.Count, "CardItem", CardItem.CreateItemCard, (card, i) =>
        {
            card.ShowItem(DataManager.Instance.GetItemData(selectedItemList[i].itemPair.itemId), selectedItemList[i].itemPair.count);
            card.ShowWhetherWearable();
            card.EventSelect = OnSelectItemCard_SelectedItem;
        });
        window.SetSprite("spr_totalBuyPriceIcon", Wallet.IconOf(currencyType));
        window.SetLabel("lbl_totalBuyPrice", GetTotalBuyPrice().ToStringCurrency());
    }

    void RefreshTimeInfo(TimeSpan left) => window.SetLabel("lbl_remaintime", TimeText.Clock(left));

    IEnumerator CoRefreshRenewalTime()
    {
        // Runs at least once, so the time is drawn and a second passes even if no time is left.
        // This keeps an expired time from causing a new request at once.
        do
        {
            RefreshTimeInfo(ShopManager.instance.GetShopRefreshRemainTime(shopGroup));
            yield return Waiters.Seconds(1);
        }
        while (ShopManager.instance.GetShopRefreshRemainTime(shopGroup) > TimeSpan.Zero);
        // Reached only when the time has run out. A stopped countdown sends nothing.
        ZonePacketHandler.SendShopItemList(shopGroup);
    }
}
