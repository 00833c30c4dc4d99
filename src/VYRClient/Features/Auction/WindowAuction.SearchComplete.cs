using VYRShareLib;

namespace VYRClient;

// The listings of one item, page by page.
public partial class WindowAuction
{
    /// <summary>Item id and enchant group of the last requested listings; 0 for none.</summary>
    public int searchItemId, searchEnchantGroup;

    /// <summary>The page that the player wants to see, from 1. <see cref="AuctionManager.detailPageIndex"/> is the shown page.</summary>
    public int requestDetailPageIndex = 1;

    readonly RefreshThrottle refreshTime_SearchComplete = new();
    CardAuctionSort sortCard = null!;
    eAuctionSortType sortType = eAuctionSortType.Increase;

    ItemData? SearchedItem => searchItemId == 0 ? null : DataManager.Instance.GetItemData(searchItemId);

    public void SetDetailInfo_SearchComplete(bool refresh)
    {
        OnTabAuction(eAuctionTab.SubTab_SearchComplete);
        if (refresh)
            Refresh();
    }

    /// <summary>Requests the listings of an item, the cheapest first. The reply opens the tab that shows them.</summary>
    public void SearchListings(int itemId, int enchantGroup)
    {
        searchItemId = itemId;
        searchEnchantGroup = enchantGroup;
        // Sorts by ascending price and requests the first page, even if this order was already selected.
        sortCard.ChangeSort(eAuctionSortType.Increase);
    }

    /// <summary>Requests a page of listings. The reforge filter applies only from a certain enchant level on.</summary>
    public void RefreshDetailList_SearchComplete()
    {
        if (SearchedItem is not { } item)
            return;
        var isFiltered = item.isReforge && item.enchantNum >= AuctionManager.Table.configConstant!.fillterEnableEnchantNum;
        ZonePacketHandler.Send_CS_AUCTION_DETAIL_LIST(searchItemId, searchEnchantGroup, requestDetailPageIndex, sortType,
            isFiltered ? AuctionManager.GetOptionReforge() : [], isFiltered ? AuctionManager.GetOptionReforgeEnchant() : []);
    }

    /// <summary>Requests page <see cref="requestDetailPageIndex"/> of the listings.</summary>
    /// <param name="isTimeCheck">true to limit requests with <see cref="RefreshThrottle"/>, as for the refresh button; false for no limit</param>
    public void OnBtnRefresh_SearchComplete(bool isTimeCheck)
    {
        var mayRequest = selected_subType != 0 && (!isTimeCheck || refreshTime_SearchComplete.TryBegin());
        if (mayRequest)
            RefreshDetailList_SearchComplete();
        else
            Refresh();
        refreshTime_SearchComplete.CountDown(this, "lbl_refresh6");
    }

    void OnInit_SearchComplete() => sortCard = CardAuctionSort.Show(GetUIEventObject("obj_cardauctionsort6")!.Object, OnTabAuctionSort);

    void OnEnableUI_SearchComplete() => refreshTime_SearchComplete.CountDown(this, "lbl_refresh6");

    void OnDisableUI_SearchComplete()
    {
        searchItemId = 0;
        searchEnchantGroup = 0;
        requestDetailPageIndex = 1;
        House.detailPageIndex = 1;
        House.ClearDetailList();
        InitSearchInputBox();
        PopupAuctionSearchOption.InitOption(isOn: false);
    }

    void OnUIEvent_SearchComplete(string key)
    {
        switch (key)
        {
            case "btn_back6": OnTabAuction(eAuctionTab.Search); break;
            case "btn_searchoption6": OnBtnSearchOption(); break;
            case "btn_prevSearch6": OnBtnPrevNext(addPage: -1); break;
            case "btn_nextSearch6": OnBtnPrevNext(addPage: 1); break;
            case "btn_refresh_search6": OnBtnRefresh_SearchComplete(isTimeCheck: true); break;
            case "btn_init_search6": OnBtnlInit_Search(); break;
        }
    }

    static void OnBtnSearchOption() => UIManager.Open<PopupAuctionSearchOption>();

    void OnTabAuctionSort(eAuctionSortType chosen)
    {
        sortType = chosen;
        requestDetailPageIndex = 1;
        RefreshDetailList_SearchComplete();
    }

    void OnBtnPrevNext(int addPage)
    {
        requestDetailPageIndex = Math.Max(1, House.detailPageIndex + addPage);
        if (!House.IsHaveDetailList(requestDetailPageIndex))
        {
            // Requests the missing page from the server, whose reply opens it.
            RefreshDetailList_SearchComplete();
            return;
        }
        House.detailPageIndex = requestDetailPageIndex;
        Refresh();
    }

    void Refresh_SearchComplete()
    {
        RefreshScrollView("obj_grid_Search_complete", "lbl_searchresult_empty6", [.. House.GetDetailList() ?? []],
            (ListCardAuctionSearchComplete card, AuctionItem listing) => card.SetItem(listing));
        SetLabel("lbl_searchPage6", $"{House.detailPageIndex}");
        SetVisible("btn_searchoption6", SearchedItem is { isReforge: true });
    }
}
