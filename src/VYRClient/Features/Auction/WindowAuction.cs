/*
 * Holds the auction window together: it switches tabs, routes clicks and redraws to the code of
 * the open tab, and shows the two history tabs itself. curTab decides where control goes in
 * Refresh and OnUIEvent. OnTabAuction changes it: it cleans up the old tab, prepares the new one,
 * which may request data, and draws what is already stored. Server replies later update
 * AuctionManager and call Refresh again. Closing the window sets curTab to SubMax, so that the
 * next opening starts with the Search tab.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The auction house window, where players buy and sell items. Searching and selling have their own files.</summary>
public partial class WindowAuction : UIWindow
{
    /// <summary>The window's tabs. The side bar has the first four. SubMax means that no tab is open.</summary>
    public enum eAuctionTab { Search, Sell, SellHistory, BuyHistory, SubTab_SellRegist, SubTab_SearchComplete, SubMax }

    /// <summary>
    /// Indexed by eAuctionTab, so the order must match the enum. SubMax (6) is past the end and
    /// matches no entry.
    /// </summary>
    static readonly string[] obj_Tab = ["obj_tab_search", "obj_tab_sell", "obj_tab_selllog", "obj_tab_buylog", "obj_tab_sell_regist", "obj_tab_search_complete"];
    /// <summary>
    /// In the order of the first four tabs, because the index of a side bar entry is cast to
    /// eAuctionTab.
    /// </summary>
    static readonly string[] TabTitles = ["UIAuctionMenuSearch", "UIAuctionMenuSale", "UIAuctionMenuSaleHistory", "UIAuctionMenuBuyHistory"];

    static readonly string[] OwnPopups =
    [
        UIName.POPUP_AUCTION_BUY_OK, UIName.POPUP_AUCTION_SELL_OK, UIName.POPUP_AUCTION_SEARCH_OPTION, UIName.POPUP_AUCTION_MARKET_INFO,
        UIName.POPUP_CRAFT_TOOLTIP, UIName.POPUP_SEARCH_BOX,
    ];

    /// <summary>The entries of each grid that RefreshScrollView fills, by the grid's key.</summary>
    readonly Dictionary<string, IList> lists = [];
    readonly RefreshThrottle refreshTime_SellHistory = new(), refreshTime_BuyHistory = new();
    PopupMenuSide? popupMenuSide;

    public eAuctionTab curTab { get; private set; } = eAuctionTab.SubMax;

    static AuctionManager House => AuctionManager.instance;

    public void OnTabMenuSide(int index)
    {
        // Ignores a click on the open tab, which would clear the selected categories.
        if ((eAuctionTab)index == curTab)
            return;
        ClearCategories();
        OnTabAuction((eAuctionTab)index);
    }

    /// <summary>
    /// Does nothing for the open tab. A reply with page 2 of the listings therefore does not pass
    /// through LeaveTab, which would reset the searched item and page.
    /// </summary>
    public void OnTabAuction(eAuctionTab tab)
    {
        if (tab == curTab)
            return;
        // Must run while curTab is still the old tab, because it chooses the cleanup by curTab.
        LeaveTab();
        curTab = tab;
        ChangeTabObject(tab);
        SetVisible("obj_tab_type", tab is eAuctionTab.Search or eAuctionTab.SubTab_SearchComplete);
        SetVisible("btn_searchoption6", false); // the reforge filter, which only some search results show
        HideSubTypes();
        switch (tab)
        {
            case eAuctionTab.Search: OnEnableUI_Search(); break;
            case eAuctionTab.SubTab_SearchComplete: OnEnableUI_SearchComplete(); break;
            case eAuctionTab.Sell: OnEnableUI_Sell(); break;
            case eAuctionTab.SubTab_SellRegist: Clear_SellRegist(); break;
            case eAuctionTab.SellHistory: OnEnableUI_SellHistory(); break;
            case eAuctionTab.BuyHistory: OnEnableUI_BuyHistory(); break;
        }
        Refresh();
    }

    public override void Refresh()
    {
        // A reply may arrive after the window was closed. Its data is stored by then and can be
        // drawn at the next opening.
        if (!Object.ActiveInHierarchy)
            return;
        switch (curTab)
        {
            case eAuctionTab.Search: Refresh_Search(); break;
            case eAuctionTab.SubTab_SearchComplete: Refresh_SearchComplete(); break;
            case eAuctionTab.Sell: Refresh_Sell(); break;
            case eAuctionTab.SubTab_SellRegist: Refresh_SellRegist(); break;
            case eAuctionTab.SellHistory: Refresh_SellHistory(); break;
            case eAuctionTab.BuyHistory: Refresh_BuyHistory(); break;
        }
        RefreshBadge();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        // Runs before the popups below are opened, so that it does not hide them again.
        UIManager.Instance.AllHide(UIType.Popup, this, exceptTypes: null);
        PopupTopbar.SetTopBar(Localization.Get("UIAuction")!, ID, showMenuTab: false, eWebGuideType.Auction, flushMemory: true, deleteOwner: false);
        PopupAuctionSearchOption.InitOption(isOn: false);
        popupMenuSide = UIManager.Open<PopupMenuSide>();
        if (popupMenuSide == null)
            return;
        popupMenuSide.SetTab(Array.ConvertAll(TabTitles, title => Localization.Get(title)!), uiNames: null, OnTabMenuSide);
        // Leads to OnTabMenuSide, which opens the Search tab because curTab is SubMax here. SetTab
        // must come first, as it passes the callback.
        popupMenuSide.ChangeToggle((int)eAuctionTab.Search);
    }

    public override void OnDisableUI()
    {
        // Stops if the game is quitting or a manager is gone, because the cleanup below uses
        // UIManager.
        if (FrameLoop.IsQuitting || !UIManager.IsInstall || !ContentsManager.IsInstall)
            return;
        if (popupMenuSide != null)
            popupMenuSide.HideUI();
        foreach (var path in OwnPopups)
            UIManager.Instance.HideUI(path);
        // Lets the next opening pass the same-tab test in OnTabAuction. LeaveTab is not used here,
        // so the form and the search are reset directly, whichever tab was open.
        curTab = eAuctionTab.SubMax; // no tab is open
        Clear_SellRegist();
        OnDisableUI_SearchComplete();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (!type.IsClickWhileUnlocked())
            return;
        // The first matching case wins, so the two buttons shared by the search tabs stand before
        // the general cases.
        switch (curTab)
        {
            case eAuctionTab.Search or eAuctionTab.SubTab_SearchComplete when key == "btn_close_subtype": HideSubTypes(); break;
            case eAuctionTab.Search or eAuctionTab.SubTab_SearchComplete when key == "btn_itemsearch1": OnBtnItemSearchByName(); break;
            case eAuctionTab.Search: OnUIEvent_Search(key); break;
            case eAuctionTab.SubTab_SearchComplete: OnUIEvent_SearchComplete(key); break;
            case eAuctionTab.Sell: OnUIEvent_Sell(key); break;
            case eAuctionTab.SubTab_SellRegist: OnUIEvent_SellRegist(key); break;
        }
    }

    protected override void OnInit()
    {
        isCallShowForNextUIWhenProcessBackBtn = false; // keeps the scroll position when the back key closes a popup above
        // These calls also create the cards of the selling form and the sort order; itemCard5 and
        // sortCard are null until then.
        OnInit_Search();
        OnInit_SellRegist();
        OnInit_SearchComplete();
    }

    void ChangeTabObject(eAuctionTab tab)
    {
        for (var i = 0; i < obj_Tab.Length; i++)
            SetVisible(obj_Tab[i], i == (int)tab);
    }

    void LeaveTab()
    {
        switch (curTab)
        {
            case eAuctionTab.Sell: OnDisableUI_Sell(); break;
            case eAuctionTab.SubTab_SellRegist: Clear_SellRegist(); break;
            case eAuctionTab.SubTab_SearchComplete: OnDisableUI_SearchComplete(); break;
        }
    }

    /// <summary>Shows a list from its beginning. Its cards are created at the first call.</summary>
    void RefreshScrollView<TCard, TEntry>(string gridKey, string emptyKey, List<TEntry> entries, Action<TCard, TEntry> fill) where TCard : ListCardAuction
    {
        // The lambdas look the list up by key instead of capturing entries. They may stay in use
        // from the first call, and would otherwise keep showing the first list.
        lists[gridKey] = entries;
        var grid = GetUIEventObjectMust<UIReuseGrid>(gridKey);
        grid.Fill(() => lists[gridKey].Count, parent =>
        {
            var card = CardGrid.Create<TCard>(parent)!;
            card.EventUpdateData = index => fill(card, (TEntry)lists[gridKey][index]!);
            return card;
        });
        grid.ShowFromTop();
        SetVisible(emptyKey, entries.Count == 0);
    }

    void OnEnableUI_SellHistory()
    {
        // If the throttle refuses, the Refresh at the end of OnTabAuction still shows the stored
        // history.
        if (refreshTime_SellHistory.TryBegin())
            ZonePacketHandler.Send_CS_AUCTION_ITEM_SELL_HISTORY();
    }

    void Refresh_SellHistory()
    {
        RefreshScrollView("obj_grid_SellHistory", "obj_empty3", House.GetSellHistoryList(),
            (ListCardAuctionSellHistory card, AuctionHistory sale) => card.SetItem(sale));
        SetLabel("lbl_sell_count3", Localization.Format("UIAuctionnumber", House.GetSellHistoryList().Count));
        SetLabel("lbl_sell_totalprice3", House.GetTotalPrice_InSellHistory());
    }

    void OnEnableUI_BuyHistory()
    {
        // The reply to a purchase also requests this history, without the throttle.
        if (refreshTime_BuyHistory.TryBegin())
            ZonePacketHandler.Send_CS_AUCTION_ITEM_BUY_HISTORY();
    }

    void Refresh_BuyHistory()
    {
        RefreshScrollView("obj_grid_BuyHistory", "obj_empty4", House.GetBuyHistoryList(),
            (ListCardAuctionBuyHistory card, AuctionHistory purchase) => card.SetItem(purchase));
        SetLabel("lbl_buy_count4", Localization.Format("UIAuctionnumber", House.GetBuyHistoryList().Count));
        SetLabel("lbl_buy_totalprice4", House.GetTotalPrice_InBuyHistory());
    }

    /// <summary>Moves the sale badge from the main menu to the Sell tab. Hides it if this tab is open.</summary>
    void RefreshBadge()
    {
        if (!AnnounceManager.IsInstall || popupMenuSide == null)
            return;
        if (AnnounceManager.Instance.GetAnnounce(eZoneContentsNotifyType.Auction) > 0)
        {
            popupMenuSide.ShowBadge((int)eAuctionTab.Sell, isShow: true);
            // Removes the announcement once the badge shows it, so later refreshes do not bring
            // the badge back after the Sell tab was opened.
            AnnounceManager.Instance.RemoveAnnounce(eZoneContentsNotifyType.Auction);
        }
        if (curTab == eAuctionTab.Sell)
            popupMenuSide.ShowBadge((int)eAuctionTab.Sell, isShow: false);
    }
}
