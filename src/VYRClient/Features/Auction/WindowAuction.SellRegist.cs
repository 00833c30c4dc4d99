/*
 * Runs the form that puts a backpack item up for sale. A click on a grid card goes to StartForm,
 * which resets count, price and period for that item; the input handlers then change these fields
 * within their limits and redraw the labels. OnBtnSell_SellRegist checks the form and hands the
 * values to a confirmation popup, and a successful reply from the server calls SellRegist_Success,
 * which empties the form. The selected item drives the rest: while it is null, price input is
 * ignored and selling is refused.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// The form for selling an item from the backpack.
public partial class WindowAuction
{
    /// <summary>
    /// The numeric order is tied to the UI: OnInit_SellRegist adds 1 to get the button's number, so
    /// Weapon (0) belongs to btn_tab_sell_inven_1 and Etc (3) to btn_tab_sell_inven_4. _MAX is just
    /// the end of that loop.
    /// </summary>
    public enum eItemKind { Weapon, Armor, Accessory, Etc, _MAX }

    /// <summary>
    /// Selling periods in days, in the order of the buttons. The values are also part of label keys
    /// such as lbl_sellDay_3_nc, so a changed value needs labels with matching keys.
    /// </summary>
    static readonly int[] Periods = [1, 3, 5];

    List<Item> list_Sell_regist = [];
    CardItem itemCard5 = null!;
    eItemKind KindType;
    int sellDay;
    /// <summary>
    /// sellPrice is for the whole stack, as the price per piece is derived by dividing it by
    /// sellCount.
    /// </summary>
    long sellPrice, sellCount;

    public Item? SelectedItem_SellRegist { get; private set; }

    /// <summary>
    /// Picks the key of the first reason against selling, with null for none. An item that is
    /// locked and also in a quick slot reports the lock.
    /// </summary>
    public static bool IsCanRegist(Item item, out string errMsg) => InventoryManager.Passes(
        item.IsLock() ? "UIAuctionSalelockitem"
        : QuickSlotManager.instance.IsInQuickSlot(item.mId) ? "UIAuctionSalenotquickslot"
        : null, out errMsg);

    /// <summary>
    /// Reports the first failed check, so a missing item comes before a bad price. Both price
    /// limits are themselves allowed.
    /// </summary>
    public bool IsCanSellRegist(out string errMsg)
    {
        errMsg = SelectedItem_SellRegist is null ? Localization.Get("UIAuctionSaleitemchoice")!
            : sellPrice < AuctionManager.SELL_MIN_PRICE ? Localization.Format("UIAuctionSaledaimin", AuctionManager.SELL_MIN_PRICE)
            : sellPrice > AuctionManager.SELL_MAX_PRICE ? Localization.Format("UIAuctionSaledaimax", AuctionManager.SELL_MAX_PRICE)
            : "";
        return errMsg.Length == 0;
    }

    public void SellRegist_Success()
    {
        Clear_SellRegist();
        Refresh();
    }

    static eItemKind KindOf(ItemData row)
    {
        if (row.IsWeapon())
            return eItemKind.Weapon;
        if (row.IsArmor())
            return eItemKind.Armor;
        return row.IsAccessory() ? eItemKind.Accessory : eItemKind.Etc;
    }

    /// <summary>Compares two items for sorting. Items that can be sold come first.</summary>
    static int CompareFunc_SellRegist(Item a, Item b)
    {
        // The operands are swapped because false sorts before true. If only a can be sold,
        // false.CompareTo(true) gives -1 and a comes first.
        var byPermission = IsCanRegist(b, out _).CompareTo(IsCanRegist(a, out _));
        return byPermission != 0 ? byPermission : CardItemSort.CompareFunc(a, b, CardItemSort.eSortOrder.Decrease, CardItemSort.eSortType.Recently);
    }

    void OnInit_SellRegist()
    {
        // Creates the selling form's item card. Names that end in 5 belong to this form.
        itemCard5 = CardItem.CreateItemCard(GetUIEventObject("obj_itemcard_regist")!.Object)!;
        for (var kind = eItemKind.Weapon; kind < eItemKind._MAX; kind++)
        {
            // Copies the loop variable, because the lambdas would otherwise share it and see _MAX
            // after the loop.
            var shown = kind;
            OnToggleOn($"btn_tab_sell_inven_{(int)kind + 1}", () => OnToggleInven_SellRegist(shown));
        }
    }

    void OnToggleInven_SellRegist(eItemKind kind)
    {
        // Set first, because both calls below read it. The selected item survives a change of
        // kind; just its details are hidden until its own kind is open again.
        KindType = kind;
        RefreshSelectedItemInfo_SellRegist();
        Refresh();
    }

    void OnUIEvent_SellRegist(string key)
    {
        switch (key)
        {
            case "btn_sell_regist5" or "btn_sell_regist5_disable": OnBtnSell_SellRegist(); break;
            case "btn_init_regist5": Clear_SellRegist(); break;
            case "btn_showpriceinfo5": OnBtnPriceInfo_SellRegist(); break;
            case "btn_sellcount_minus5": OnBtnSellCount(-1); break;
            case "btn_sellcount_plus5": OnBtnSellCount(1); break;
            case "btn_sellcountinput5": OnBtnSellCountInput(); break;
            case "btn_sellprice_minus5": OnBtnSellPrice(-1); break;
            case "btn_sellprice_plus5": OnBtnSellPrice(1); break;
            case "btn_sellprice_input5": OnBtnSellPriceInput(); break;
            case "toggle_sellday5_1" or "toggle_sellday5_2" or "toggle_sellday5_3": OnToggleSellDay_SellRegist(key); break;
            case "btn_back5": OnBtnBack5(); break;
            case "btn_search5": OnBtnSearch5(); break;
            case "tex_desc_skill": this.ShowMythSkill(SelectedItem_SellRegist); break;
        }
    }

    void OnBtnBack5() => OnTabAuction(eAuctionTab.Sell);

    void OnBtnPriceInfo_SellRegist() => ShowMarketInfo5(!UIManager.IsShown<PopupAuctionMarketInfo>());
    /// <summary>
    /// The button's number is the last character of the key: toggle_sellday5_3 gives '3' - '0' = 3.
    /// This works for one digit.
    /// </summary>
    void OnToggleSellDay_SellRegist(string key) => SetToggleSellDay(key[^1] - '0');
    void OnBtnSellCount(int step) => ResultSellCountInput(sellCount + step);
    void OnBtnSellPrice(int step) => ResultSellPriceInput(sellPrice + step);

    void OnBtnSellCountInput()
    {
        if (SelectedItem_SellRegist.Stacks())
            PopupNumberPad.ShowPad(SelectedItem_SellRegist.count, ResultSellCountInput);
    }

    void OnBtnSellPriceInput()
    {
        if (SelectedItem_SellRegist is not null)
            PopupNumberPad.ShowPad(AuctionManager.SELL_MAX_PRICE, ResultSellPriceInput);
    }

    void Refresh_SellRegist()
    {
        list_Sell_regist = [.. InventoryManager.instance.GetInventory(eInventoryType.Backpack).Values
            .Where(item => !item.IsRestoration() && AuctionManager.RowOf(item.itemData) is not null && KindOf(item.itemData!) == KindType)];
        list_Sell_regist.Sort(CompareFunc_SellRegist);
        var grid = GetUIEventObjectMust<UIReuseGrid>("obj_grid_Sell_regist");
        grid.Fill(() => list_Sell_regist.Count, parent =>
        {
            var card = CardItem2.CreateItemCard(parent)!;
            // Looks up the entry at each update instead of keeping it, because the grid reuses
            // cards and Refresh_SellRegist replaces the list. An index past the end gives null.
            card.EventUpdateData = (_, index) => RefreshItemSlot_SellRegist(card, list_Sell_regist.ElementAtOrDefault(index));
            return card;
        });
        grid.ShowFromTop();
    }

    void RefreshItemSlot_SellRegist(CardItem2 card, Item? item)
    {
        card.item = item;
        if (item is null)
            return;
        card.SetEnchant();
        card.SetGrade(isShow: true);
        card.SetCount(0); // 0 shows the owned item's count
        card.SetLockIcon(item.IsLock());
        card.SetSelect(item.mId == SelectedItem_SellRegist?.mId);
        card.SetBlack(!IsCanRegist(item, out _));
        card.EventSelect = _ => OnSelectItemCard_SellRegist(item);
    }

    void OnSelectItemCard_SellRegist(Item item)
    {
        // A second click on the selected item clears the form.
        var isSelected = item.mId == SelectedItem_SellRegist?.mId;
        if (IsCanRegist(item, out var errMsg))
            StartForm(isSelected ? null : item);
        else
            Toast.Show(errMsg);
    }

    void Clear_SellRegist() => StartForm(item: null);

    /// <summary>
    /// Sets the fields before the redraws, which read them. Price, count and period do not carry
    /// over from the previous item.
    /// </summary>
    void StartForm(Item? item)
    {
        SelectedItem_SellRegist = item;
        sellPrice = AuctionManager.SELL_MIN_PRICE;
        sellCount = 1;
        SetToggleSellDay(toggle: 1);
        RefreshSelectedItemInfo_SellRegist();
        RefreshPriceInfo_SellRegist();
        // Opens the item's market prices, or closes them if item is null.
        ShowMarketInfo5(isShow: true);
        // Updates the grid's cards, which do not exist until the tab is first shown.
        if (GetUIEventObjectMust<UIReuseGrid>("obj_grid_Sell_regist") is { MaxCellList: > 0 } grid)
            grid.UpdateAllCellData();
    }

    void RefreshSelectedItemInfo_SellRegist()
    {
        var item = SelectedItem_SellRegist;
        this.SetItemSheet(suffix: "5", itemCard5, item, sellCount);
        var isInOpenTab = item?.itemData is { } row && KindOf(row) == KindType;
        SetVisible("obj_selectitemstate5", isInOpenTab);
        SetLabel("lbl_selecteditemname5", ItemUtil.GetItemName(item));
    }

    void RefreshPriceInfo_SellRegist()
    {
        SetLabel("lbl_sellcount5", Localization.Format("UIAuctioncount", sellCount.ToStringCurrency()));
        SetLabel("lbl_sellprice5", sellPrice.ToStringCurrency());
        // Shows the price per piece. A sellCount of 0 is safe, because SetPrice accepts infinity and NaN.
        this.SetPrice("lbl_sellprice_one5", (double)sellPrice / sellCount, hasDecimals: SelectedItem_SellRegist.HasFractionalUnitPrice());
        this.SetReady("btn_sell_regist5", IsCanSellRegist(out _));
        SetButtonEnable("btn_search5", SelectedItem_SellRegist is not null);
    }

    void ResultSellCountInput(long count)
    {
        // Ignores a count below 1, so the minus button has no effect at 1. Larger counts are cut
        // to what the player owns: 12 of a stack of 10 becomes 10.
        if (count < 1 || !SelectedItem_SellRegist.Stacks())
            return;
        sellCount = Math.Min(count, SelectedItem_SellRegist.count);
        itemCard5.SetCount(sellCount); // the card of the selected item
        RefreshPriceInfo_SellRegist();
    }

    void ResultSellPriceInput(long price)
    {
        // Ignores a price of 0, which the number pad returns if the player has entered nothing.
        if (price < 1 || SelectedItem_SellRegist is null)
            return;
        // Moves a price outside the limits to the nearest one, so the minus button at
        // SELL_MIN_PRICE leaves it unchanged.
        sellPrice = Math.Clamp(price, AuctionManager.SELL_MIN_PRICE, AuctionManager.SELL_MAX_PRICE);
        RefreshPriceInfo_SellRegist();
    }

    /// <param name="toggle">number of the button, from 1</param>
    void SetToggleSellDay(int toggle)
    {
        sellDay = Periods[toggle - 1];
        foreach (var (index, days) in Periods.Index())
        {
            SetVisible($"toggle_sellday5_{index + 1}_on", days == sellDay);
            // Sets both labels of the button: "_nc" for normal, "_c" for selected.
            SetLabel($"lbl_sellDay_{days}_nc", Localization.Format("UIAuctionday", days));
            SetLabel($"lbl_sellDay_{days}_c", Localization.Format("UIAuctionday", days));
        }
    }

    /// <summary>Opens or closes the market prices of the item that is selected for sale.</summary>
    /// <param name="isShow">true to open the prices, false to close them</param>
    void ShowMarketInfo5(bool isShow)
    {
        // A null item closes the popup even if isShow is true, which StartForm relies on when it
        // clears the form.
        if (!isShow || SelectedItem_SellRegist is not { } item)
        {
            UIManager.Hide<PopupAuctionMarketInfo>();
        }
        else if (UIManager.Open<PopupAuctionMarketInfo>() is { } popup)
        {
            // Removes the previous item's prices at once, since the new ones arrive later in the
            // reply to the price request.
            popup.ClearPrices();
            ZonePacketHandler.Send_CS_AUCTION_ITEM_PRICE_CHECK(item.itemId);
        }
    }

    void OnBtnSell_SellRegist()
    {
        if (!IsCanSellRegist(out var errMsg))
            Toast.Show(errMsg);
        else if (UIManager.Open<PopupAuctionSellOk>() is { } popup)
            popup.SetItem(SelectedItem_SellRegist!, sellCount, sellDay, sellPrice);
    }

    /// <summary>Shows the listings of the item that is selected for sale.</summary>
    void OnBtnSearch5()
    {
        // Keeps the row in a local variable, because leaving this tab clears the selected item.
        if (SelectedItem_SellRegist?.itemData is not { } row || popupMenuSide == null)
            return;
        // Changes the tab before setting selected_subType, because the change clears it.
        popupMenuSide.ChangeToggle((int)eAuctionTab.Search);
        // 0 stands for no sub-category, and OnBtnRefresh_SearchComplete then requests nothing.
        selected_subType = AuctionManager.RowOf(row)?.subType ?? 0;
        SetLabel("lbl_searchInput1", Localization.Get(row.itemName));
        SearchListings(row.itemId, row.enchantGroup);
    }
}
