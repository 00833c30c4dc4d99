/*
 * Shows the cash shop's products as cards, with one side menu tab per product type. OnEnableUI
 * creates the purchase popup and the tabs. A selected tab leads through OnTabSide to ShowType,
 * which draws the list from the stored items or requests it from the server. SetShopList filters
 * and sorts the items, and MakeScrollView turns them into cards in one of four layouts. bmType
 * holds the selected type, and 0 means that none is selected yet.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The cash shop, with tabs for the types of products, and cards for the products.</summary>
public partial class WindowBmShop : UIWindow
{
    /// <summary>
    /// Layouts is the number of scroll views, whose keys end in 1 to 4.
    /// </summary>
    const int Layouts = 4, ShopBadge = 2;

    /// <summary>
    /// A list, not a dictionary: the position is the tab's index and the value is its product type.
    /// It must keep the same order as the tabs in the side menu.
    /// </summary>
    readonly List<int> _bmDataTypeByTabIndexDic = [];
    List<CardBmShop> bmShopCards = [];
    List<BMItem> bmItemList = [];
    PopupMenuSide? popupMenuSide;
    int bmType;

    public PopupBmShopBuy? popupBMShopBuy { get; private set; }

    /// <summary>Whether the shop is open for the tutorial in which the player buys the free pet.</summary>
    public bool IsTutorial { get; private set; }

    static BMShopManager Shop => BMShopManager.instance;
    static LoaderBMData Table => BMShopManager.Table;

    public static void OpenShop()
    {
        Shop.AllClearBMItems();
        // Must be read before Open, which shows the window. A window that was closed already has
        // type 0 from OnDisableUI.
        var wasOpen = UIManager.IsShown<WindowBmShop>();
        var window = UIManager.Open<WindowBmShop>();
        if (window == null)
            return;
        // Resets the type, because ShowType does nothing if the type is already selected.
        if (wasOpen)
            window.bmType = 0;
        // If this already selects the type through OnTabSide, the ShowType call below returns at
        // once. Without any tabs, ShowType still selects the fallback type 1.
        window.ToggleTab(index: 0);
        window.ShowType(window.GetDefaultBMType());
    }

    public int GetDefaultBMType() => _bmDataTypeByTabIndexDic is [var first, ..] ? first : 1;

    /// <summary>Returns the index of a product type's tab, or 0 if there is none.</summary>
    public int TabOf(int type) => Math.Max(0, _bmDataTypeByTabIndexDic.LastIndexOf(type));

    public void ToggleTab(int index)
    {
        if (popupMenuSide != null)
            popupMenuSide.ChangeToggle(index);
    }

    /// <summary>
    /// Rebuilds the list for the selected type. Does nothing while the window is hidden.
    /// </summary>
    public void SetShopList()
    {
        if (!Object.ActiveInHierarchy)
            return;
        // The filter comes first and drops items without a table row, so the sorting and the
        // button check below can rely on the row.
        bmItemList = [.. Shop.GetBMItems(bmType).Where(IsOnSale).OrderBy(item => Table.GetBMData(item.bmId)!.order)];
        SetVisible("btn_probabilityinfo", bmItemList.Exists(static item => Table.GetBMData(item.bmId)!.obtainType == eBMObtainType.ItemUnboxing));
        // Shows the one scroll view that matches the type's layout. Without type data the layout
        // is 0, so all four are hidden and MakeScrollView creates no cards.
        var showType = Table?.GetBMTypeData(bmType)?.showType ?? 0;
        for (var layout = 1; layout <= Layouts; layout++)
            SetVisible($"obj_scroll_type{layout}", layout == showType);
        MakeScrollView(showType);
        RefreshShopInfo();

        static bool IsOnSale(BMItem item) => Table.GetBMData(item.bmId) is { productShow: 1 } row && Shop.CheckBMUserType(row);
    }

    /// <summary>Selects the first tab, and turns off the client's purchase checks, which could block the tutorial.</summary>
    public void StartTutorial()
    {
        // Set before the tab changes, because cards that are built from now on copy this flag. The
        // loop below covers the cards that exist already.
        IsTutorial = true;
        ToggleTab(index: 0);
        bmShopCards.ForEach(card => card.isTutorial = true);
    }

    /// <summary>
    /// TabOf returns 0 for a type without a tab, so this method and the next one then refer to the
    /// first tab.
    /// </summary>
    public CardMenuSide? GetTutorialFreePetTabUI(int type) => popupMenuSide == null ? null : popupMenuSide.GetCard(TabOf(type));
    public bool IsTutorialFreePetTab(int type) => popupMenuSide != null && popupMenuSide.GetSelectedIndex() == TabOf(type);
    public CardBmShop? GetTutorialTargetCardBtn(int bmId) => bmShopCards.Find(card => card.bmItem?.bmId == bmId);

    /// <summary>
    /// Ends the tutorial mode, so StartTutorial must be called after the window is shown.
    /// </summary>
    public override void Show()
    {
        base.Show();
        IsTutorial = false;
    }

    public override void Refresh()
    {
        if (Object.ActiveInHierarchy && popupMenuSide != null)
            popupMenuSide.Show();
        SetShopList();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIManager.Instance.AllHide(UIType.Popup, this, exceptTypes: null);
        // OnDisableUI deletes this popup and clears the reference, so each opening of the shop
        // creates a new one. It stays hidden until a product is bought.
        if (popupBMShopBuy == null)
        {
            popupBMShopBuy = UIManager.Instance.CreateUI<PopupBmShopBuy>()!;
            popupBMShopBuy.Hide();
        }
        var bar = PopupTopbar.SetTopBar(Localization.Get("UIStore_Name")!, ID, showMenuTab: false, eWebGuideType.BMStore, flushMemory: true, deleteOwner: true);
        if (bar != null)
            bar.ShowMileage(true);
        // Must come before ToggleTab, which needs the side menu that is opened here.
        SetMenuSide();
        ToggleTab(index: 0);
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterShop);
    }

    public override void OnDisableUI()
    {
        // Comes before the early return, so that the next opening can select any type, including
        // the one shown last.
        bmType = 0;
        // The cleanup below works through the UI and content managers, so it is skipped when the
        // game quits or they are gone.
        if (FrameLoop.IsQuitting || !UIManager.IsInstall || !ContentsManager.IsInstall)
            return;
        if (popupMenuSide != null)
            popupMenuSide.HideUI();
        if (popupBMShopBuy != null)
            UIManager.Instance.DeleteUI(popupBMShopBuy.ID);
        popupBMShopBuy = null;
        UIManager.Delete<PopupBmShopDetailInfo>();
        UIManager.Delete<PopupBuyResult>();
        Shop.TurnOffCheckNewItem();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_probabilityinfo")
            ProbabilityInfo.ShowProbabilityInfo(eProbabilityInfoType.ShopGacha);
    }

    protected override void OnInit() => isCallShowForNextUIWhenProcessBackBtn = false; // keeps the place in the list when the back key closes a popup above

    void SetMenuSide()
    {
        // Cleared before the menu opens, so that no old types remain if that fails.
        // GetDefaultBMType then returns 1.
        _bmDataTypeByTabIndexDic.Clear();
        popupMenuSide = UIManager.Open<PopupMenuSide>();
        if (popupMenuSide == null)
            return;
        var tabs = Table?.GetBMTypeDict()?.Values.Where(tab => tab.showCategoryTab == 1 && Shop.CheckAvailableBMType_BMUserState(tab.type)).ToList() ?? [];
        // Stores the product types in the order of their tabs.
        _bmDataTypeByTabIndexDic.AddRange(tabs.Select(tab => tab.type));
        // Comes after the types are stored, because OnTabSide looks them up as soon as a tab is
        // selected.
        popupMenuSide.SetTab(tabs.ConvertAll(tab => Localization.Get(tab.tabName)!), uiNames: null, OnTabSide);
    }

    void OnTabSide(int index)
    {
        if (index < _bmDataTypeByTabIndexDic.Count)
            ShowType(_bmDataTypeByTabIndexDic[index]);
    }

    /// <summary>
    /// Selecting the current type again neither rebuilds the cards nor repeats the request.
    /// </summary>
    void ShowType(int type)
    {
        if (type == bmType)
            return;
        bmType = type;
        // If the items must be requested first, the cards of the previous type stay until
        // SetShopList runs again.
        if (Shop.IsHaveBMItems(type))
            SetShopList();
        else
            ZonePacketHandler.SendBMItemList(type, refreshWindow: true);
        PlatformManager.Instance.CallPlacement(string.Format(ThirdPartySymbols._PLACE_ShopTab, type));
    }

    void MakeScrollView(int showType)
    {
        // Cleared before the layout check, so that searches find no old cards when the layout is
        // unknown.
        bmShopCards.Clear();
        if (showType is < 1 or > Layouts)
            return;
        var grid = GetUIEventObjectMust<Grid>($"obj_grid{showType}");
        var scroll = GetUIEventObjectMust<ScrollView>($"obj_scroll{showType}");
        // Filters into a separate list, because choosing a group's current product also needs the
        // items that are not shown.
        var shown = bmItemList.FindAll(CheckVisibleBMItem);
        bmShopCards = CardGrid.Fill(grid, shown.Count, "CardBmShop", parent => CardBmShop.CreateCard(parent, showType), (card, i) =>
        {
            card.isTutorial = IsTutorial;
            card.bmType = bmType;
            card.bmItem = shown[i];
            card.EventSelect = _ => card.OnBtnDetailInfo();
        });
        scroll.ResetPosition();
    }

    /// <summary>Whether to show a product. Of each group, only one product is shown at a time.</summary>
    bool CheckVisibleBMItem(BMItem item)
    {
        if (Table.GetBMData(bmType, item.bmId) is not { } row)
            return false;
        // Products outside a group, or alone in one, are shown. If a group has the steps A, B and
        // C with a limit of 1 each and A is bought, only B is shown. Once all three are bought, C
        // stays visible.
        var group = Table.GetBMGroupList(row.groupId);
        return group is not { Count: > 1 } || GetCurrentShowGroupBMId(group) == item.bmId;
    }

    /// <summary>Returns the id of the group's first product below its purchase limit. Otherwise, returns the id of its last product.</summary>
    int GetCurrentShowGroupBMId(List<BMData> group) =>
        (group.Find(step => bmItemList.Exists(item => item.bmId == step.id && item.buyCount < step.buyLimitCount)) ?? group[^1]).id;

    /// <summary>
    /// Updates the badges of all tabs, not only of the selected one.
    /// </summary>
    void RefreshShopInfo()
    {
        if (popupMenuSide == null)
            return;
        for (var tab = 0; tab < _bmDataTypeByTabIndexDic.Count; tab++)
        {
            popupMenuSide.SetBadge(tab, Shop.IsHaveNew(_bmDataTypeByTabIndexDic[tab], onlyBeforeVisit: false), UIBadgeManager.eBadgePosition.TOP_LEFT, ShopBadge);
            if (popupMenuSide.GetBadgeCard(tab) is BadgeCardBmShop badge)
                badge.ShowNew(true);
        }
    }
}
