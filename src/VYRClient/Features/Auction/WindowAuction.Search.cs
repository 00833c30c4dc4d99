using Engine;
using VYRShareLib;

namespace VYRClient;

// The tab in which the player searches for items by category or name.
public partial class WindowAuction
{
    readonly RefreshThrottle refreshTime_Search = new();
    List<CardAuctionMainType> mainTypeCards = [];
    List<CardAuctionSubType> subTypeCards = [];

    /// <summary>Category ids, 0 for none. The list shows the items of <see cref="selected_subType"/>.</summary>
    int mainType, subType, selected_subType;

    public eAuctionSummaryType summaryType { get; set; } = eAuctionSummaryType.category;

    /// <summary>Id of the sub-category or item whose price summaries are requested.</summary>
    static int ItemOrSubType { get => House.value; set => House.value = value; }

    static string search_default_text => Localization.Get("UIAuctionMenuSearchInput")!;

    public void OnSelectSearchBox(AutocomplateObject selected)
    {
        UIManager.Hide<PopupSearchBox>();
        if (AuctionManager.Table.GetAuctionDataByAuctionId(selected.index) is not { } row)
            return;
        selected_subType = row.subType;
        if (row.enchantGroup != 0)
        {
            // Shows the item's enchant levels instead of listings, because each level has its own listings.
            ItemOrSubType = row.itemId;
            summaryType = eAuctionSummaryType.detail;
            ShowSummary();
        }
        else
        {
            ItemOrSubType = row.subType;
            summaryType = eAuctionSummaryType.category;
            SearchListings(row.itemId, enchantGroup: 0);
        }
        SetLabel("lbl_searchInput1", Localization.Get(DataManager.Instance.GetItemData(row.itemId)?.itemName));
    }

    void OnInit_Search() => GetUIEventObjectMust<ScrollBar>("obj_scrollbar_subtype").Changed.Add(OnDragFinished);

    void OnEnableUI_Search()
    {
        MakeScrollView_MainType_Search();
        OnBtnRefresh_Search(isTimeCheck: false);
    }

    void MakeScrollView_MainType_Search()
    {
        var rows = AuctionManager.Table.GetAuctionCategoryTypeArry() ?? [];
        mainTypeCards = CardGrid.Fill(GetUIEventObjectMust<Grid>("obj_grid_maintype_search"), rows.Length, "CardAuctionMainType",
            CardAuctionMainType.CreateCard, (card, i) =>
        {
            card.mainType = rows[i];
            card.SetSelect(rows[i].type == mainType);
            card.EventSelect = _ => OnSelectMainTypeSearch(rows[i].type);
        });
        GetUIEventObjectMust<ScrollView>("obj_scroll_maintype_search").ResetPosition();
        OnDragFinished(); // shows the arrow if there are more categories than fit
    }

    /// <summary>Shows an arrow while the list of categories is scrolled to its top and has more below.</summary>
    void OnDragFinished() => SetVisible("spr_arrow_subtype", GetUIEventObjectMust<ScrollBar>("obj_scrollbar_subtype") is { Value: 0, BarSize: < 1 });

    void OnUIEvent_Search(string key)
    {
        switch (key)
        {
            case "btn_refresh_search1": OnBtnRefresh_Search(isTimeCheck: true); break;
            case "btn_init_search1": OnBtnlInit_Search(); break;
            case "btn_back1":
                summaryType = eAuctionSummaryType.category;
                OnBtnRefresh_Search(isTimeCheck: false);
                break;
        }
    }

    /// <summary>Requests the items of the selected sub-category, or the enchant levels of the selected item.</summary>
    /// <param name="isTimeCheck">true to limit requests with <see cref="RefreshThrottle"/>, as for the refresh button; false for no limit</param>
    void OnBtnRefresh_Search(bool isTimeCheck)
    {
        var requestedId = summaryType == eAuctionSummaryType.detail ? ItemOrSubType : selected_subType;
        var mayRequest = selected_subType != 0 && (!isTimeCheck || refreshTime_Search.TryBegin());
        if (mayRequest)
            ZonePacketHandler.Send_CS_AUCTION_SUMMARY_LIST(summaryType, requestedId);
        else
            Refresh();
        refreshTime_Search.CountDown(this, "lbl_refresh1");
    }

    void OnBtnlInit_Search()
    {
        ClearCategories();
        OnTabAuction(eAuctionTab.Search);
        Refresh();
    }

    void OnBtnItemSearchByName()
    {
        if (UIManager.Open<PopupSearchBox>() is { } popupSearchBox)
            popupSearchBox.SetText(search_default_text, OnSelectSearchBox);
    }

    void InitSearchInputBox() => SetLabel("lbl_searchInput1", search_default_text);
    void HideSubTypes() => SetVisible("obj_subtype_bg", false);

    void ClearCategories()
    {
        mainType = 0;
        subType = 0;
        selected_subType = 0;
        summaryType = eAuctionSummaryType.category;
        mainTypeCards.ForEach(card => card.SetSelect(false));
        HideSubTypes();
        InitSearchInputBox();
    }

    /// <summary>Opens a category, or closes the open one at a second click.</summary>
    void OnSelectMainTypeSearch(int type)
    {
        var opens = type != mainType || !GetVisible("obj_subtype_bg");
        mainTypeCards.ForEach(card => card.SetSelect(opens && card.mainType.type == type));
        SetVisible("obj_subtype_bg", opens);
        if (!opens)
            return;
        mainType = type;
        subType = 0;
        MakeScrollView_SubType_Search();
    }

    void MakeScrollView_SubType_Search()
    {
        var rows = AuctionManager.Table.GetAuctionSubTypeArry(mainType) ?? [];
        subTypeCards = CardGrid.Fill(GetUIEventObjectMust<Grid>("obj_grid_subtype_search"), rows.Length, "CardAuctionSubType", CardAuctionSubType.CreateCard,
            (card, i) =>
        {
            card.subType = rows[i];
            card.SetSelect(rows[i].subType == selected_subType);
            card.EventSelect = _ => OnSelectSubTypeSearch(rows[i].subType);
        });
    }

    void OnSelectSubTypeSearch(int chosen)
    {
        summaryType = eAuctionSummaryType.category;
        subTypeCards.ForEach(card => card.SetSelect(card.subType.subType == chosen));
        InitSearchInputBox();
        HideSubTypes();
        // Skips the request if the sub-category is unchanged.
        if (chosen == subType)
            return;
        subType = chosen;
        selected_subType = chosen;
        ShowSummary();
    }

    /// <summary>Opens the Search tab if necessary, and requests the content of its list.</summary>
    void ShowSummary()
    {
        if (curTab == eAuctionTab.Search)
            OnBtnRefresh_Search(isTimeCheck: false);
        else
            OnTabAuction(eAuctionTab.Search);
    }

    void Refresh_Search()
    {
        SetVisible("btn_back1", summaryType == eAuctionSummaryType.detail);
        RefreshScrollView("obj_grid_Search", "lbl_searchresult_empty1", ListedSummaries(),
            (ListCardAuctionSearch card, AuctionSummaryInfo summary) => card.SetItem(summaryType, summary));
    }

    List<AuctionSummaryInfo> ListedSummaries()
    {
        if (selected_subType == 0)
            return [];
        return summaryType == eAuctionSummaryType.detail ? EnchantLevels() : KindsOfCategory();
    }

    /// <summary>Returns the items of the sub-category. Sorts items on sale first, then by descending grade.</summary>
    List<AuctionSummaryInfo> KindsOfCategory() =>
    [
        .. from row in House.GetAuctionTable(selected_subType)
           let summary = House.GetSummaryInfo(selected_subType, row.itemId)
           orderby summary is null, DataManager.Instance.GetItemData(row.itemId)?.itemRank descending, row.auctionId
           select summary ?? new AuctionSummaryInfo { itemId = row.itemId, enchantGroup = row.enchantGroup },
    ];

    static List<AuctionSummaryInfo> EnchantLevels()
    {
        var listedItemId = ItemOrSubType;
        var enchantGroup = DataManager.Instance.GetItemData(listedItemId)?.enchantGroup ?? 0;
        if (enchantGroup == 0)
            return [];
        // Leaves out enchant levels above the maximum, unless the server has sent a price summary for them.
        return
        [
            .. from item in DataManager.Instance.loaderItem.GetItemData_ByEnchantGroup(enchantGroup) ?? []
               where item.enchantNum <= ItemUtil.MaxItemEnchantStep(item) || House.GetItem_inSummaryDetailList(item.itemId) is not null
               let summary = House.GetItem_inSummaryDetailList(item.itemId) ?? new AuctionSummaryInfo { itemId = item.itemId, enchantGroup = enchantGroup }
               orderby summary.count == 0, summary.itemId
               select summary,
        ];
    }
}
