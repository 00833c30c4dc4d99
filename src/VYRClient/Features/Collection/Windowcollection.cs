/*
 * Runs the collection book: a side menu picks the category, sub-buttons pick a grade or an area,
 * and a summary shows completion or bonuses. OnInit builds the panels and buttons once; each
 * opening goes through OnEnableUI, which rebuilds the side menu and asks the server for the
 * current collections. A choice of tab or sub-button changes _tab or selectSubTabIndex, then
 * updates the buttons and calls Refresh, which passes both values to the visible panel.
 * OnCollectionRefresh sends a single change to the panel of its type, and the CheckAlramList
 * methods update only the badges.
 */
using System.Collections;
using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The collection book, with tabs for monsters and equipment, and a summary beside the list.</summary>
public class Windowcollection : UIWindow
{
    /// <summary>Category of each side tab. Categories without collections have no tab.</summary>
    readonly List<eCollectionCategory> _mainTabs = [];
    PopupMenuSide? _menuSide;
    Grid _gridSubSideItem = null!, _gridSubSideMonster = null!;
    eCollectionCategory _tab = eCollectionCategory.Monster;
    eColletionStatus _tabStatus;
    /// <summary>
    /// Position of the chosen sub-button, counted from 0. It is not the grade or area itself: with
    /// grades 3 and 5, the button for grade 5 has position 1.
    /// </summary>
    int selectSubTabIndex;
    UIStat uiStatusEffect_info = null!;
    /// <summary>
    /// The order is fixed: equipment at index 0 and monsters at index 1, as ItemPanel and
    /// MonsterPanel expect.
    /// </summary>
    UICollection[] _pnlCollection = [];
    Coroutine? _coClipShader;

    static CollectionManager Book => CollectionManager.instance;
    /// <summary>
    /// Max is left out because it is not a category of its own.
    /// </summary>
    static IEnumerable<eCollectionCategory> Categories => Enum.GetValues<eCollectionCategory>().Where(category => category != eCollectionCategory.Max);

    UICollection ItemPanel => _pnlCollection[0];
    UICollection MonsterPanel => _pnlCollection[1];
    bool ShowsMonsters => _tab == eCollectionCategory.Monster;

    public static string? GetItemSubMenuName(int grade) => Localization.Get($"Collection_Sub_Grade{grade}");

    /// <summary>
    /// The text keys count areas from 1, so position 0 reads Collection_Sub_Area1. Grades go into
    /// their keys unchanged.
    /// </summary>
    public static string? GetMonsterSubMenuName(int position) => Localization.Get($"Collection_Sub_Area{position + 1}");

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIManager.Instance.AllHide(UIType.Popup, fromUI: null);
        PopupTopbar.SetTopBar(Localization.Get("Collection_Name")!, ID, showMenuTab: false, eWebGuideType.Collection, flushMemory: false, deleteOwner: false);
        SetMenuTab();
        foreach (var panel in _pnlCollection)
            panel.OnEnableUI();
        // The page has already been drawn from the data the client holds; the reply goes to
        // CollectionManager.
        ZonePacketHandler.SendCollectionInfo();
        // Stops a wait left from an earlier opening, so that closing and reopening within a second
        // does not leave two of them running.
        HudUtil.Stop(ref _coClipShader);
        _coClipShader = StartCoroutine(ClipEffects());
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (FrameLoop.IsQuitting)
            return;
        foreach (var panel in _pnlCollection)
            panel.OnDisableUI();
        // The side menu is a UI of its own, opened by SetMenuTab, so it has to be hidden together
        // with this window.
        if (UIManager.IsInstall && _menuSide != null)
            _menuSide.HideUI();
    }

    /// <summary>Updates the window. Does nothing while it is hidden, because opening it updates everything.</summary>
    public override void Refresh()
    {
        if (!Object.ActiveInHierarchy)
            return;
        // Just one of the two panels is active at a time. The monster panel ignores single changes
        // while inactive, so the SetCategory call below is what brings it up to date after a
        // switch of tabs.
        ItemPanel.Object.SetActive(!ShowsMonsters);
        MonsterPanel.Object.SetActive(ShowsMonsters);
        var panel = ShowsMonsters ? MonsterPanel : ItemPanel;
        panel.SetCategory((int)_tab, selectSubTabIndex);
        SetVisible("obj_sidemenu_item", !ShowsMonsters);
        SetVisible("obj_sidemenu_monster", ShowsMonsters);
        RefreshTotal();
    }

    public void OnCollectionRefresh(Collection? collection)
    {
        // Drops a null collection, one without table data, and types that have no panel here.
        if (collection?.GetCollectionData() is not { collectionType: eCollectionType.Item or eCollectionType.Monster } row)
            return;
        var panel = row.collectionType == eCollectionType.Item ? ItemPanel : MonsterPanel;
        panel.RefreshCollectCounting(collection);
    }

    /// <summary>
    /// The argument is not read in either overload: the badges are worked out again from what the
    /// book lists as claimable.
    /// </summary>
    public void CheckAlramList(Collection claimed) => ShowBadges();

    public void CheckAlramList(List<Collection> received) => ShowBadges();

    public bool IsMainMenuBadge(eCollectionCategory category) => Book.GetClaimableRows(category).Any();

    protected override void OnInit()
    {
        // The window keeps its page when the back key closes a popup above it.
        isCallShowForNextUIWhenProcessBackBtn = false;
        _gridSubSideItem = GetUIEventObjectMust<Grid>("collection_side_menu_itemgrid");
        _gridSubSideMonster = GetUIEventObjectMust<Grid>("collection_side_menu_monstergrid");
        _pnlCollection = [GetUIEventObject("obj_item")!.Object.GetOrAddComponent<UICollection_Item>(),
            GetUIEventObject("obj_monster")!.Object.GetOrAddComponent<UICollection_Monster>()];
        foreach (var panel in _pnlCollection)
            panel.InitUI(this);
        // Fills the side menu for monsters, with one button for each area.
        FillSubCards(_gridSubSideMonster, CollectionManager.GetAreas(), (card, position, area) =>
            card.SetData(GetMonsterSubMenuName(position), position, sub: area, grade: 0));
        // The handler of each button captures its own status, since a foreach variable is new in
        // each round.
        foreach (var status in Enum.GetValues<eColletionStatus>())
            OnToggleOn(SummaryTab(status), () => OnChangeTab((int)status));
        // The names count from 1, so category 0 uses obj_right_collect_tab1. Hiding the parent
        // removes the whole row of a category without collections, by the same test that leaves
        // out its side tab.
        foreach (var category in Categories)
            GetUIEventObject($"obj_right_collect_tab{(int)category + 1}")!.Transform.Parent!.Object.SetActive(Book.GetMaxSummaryCount(category) > 0);
        uiStatusEffect_info = GetUIEventObject("grid_status_total")!.Object.GetOrAddComponent<UIStat>();
        uiStatusEffect_info.viewMode = CardStat.eViewMode.Current;
        uiStatusEffect_info.uiScroll = GetUIEventObject<ScrollView>("obj_scroll_status_total");
        uiStatusEffect_info.uiGrid = GetUIEventObject<Grid>("grid_status_total");
        uiStatusEffect_info.cardStatType = eCardStatType.COLECTION_STAT;
    }

    protected virtual void SetMenuTab()
    {
        _mainTabs.Clear();
        // Must be filled before ChangeToggle below, because OnTabSide looks up the category in
        // this list by the index of the tab.
        _mainTabs.AddRange(Categories.Where(category => Book.GetMaxSummaryCount(category) > 0));
        _menuSide = UIManager.Open<PopupMenuSide>();
        if (_menuSide != null)
        {
            _menuSide.SetTab(_mainTabs.ConvertAll(UIUtil.GetStrCollection), uiNames: null, OnTabSide);
            // Opens the first tab, through OnTabSide.
            _menuSide.ChangeToggle(0);
        }
        // ChangeToggle may already have drawn the summary with the page from the last opening. The
        // page is therefore set back here and drawn once more at the end, which also covers the
        // case without a side menu.
        _tabStatus = eColletionStatus.TotalCollection;
        SetToggle(SummaryTab(eColletionStatus.TotalCollection), true);
        SetToggle(SummaryTab(eColletionStatus.TotalStatus), false);
        RefreshTotal();
    }

    static string SummaryTab(eColletionStatus status) => $"btn_collect_tab{(int)status + 1}";

    void OnTabSide(int menuIndex)
    {
        // The cast turns a negative index into a very large number, so one comparison rejects both
        // -1 and an index past the end.
        if ((uint)menuIndex >= _mainTabs.Count)
            return;
        _tab = _mainTabs[menuIndex];
        // The new tab may have fewer sub-buttons, so the old position could point past its end.
        selectSubTabIndex = 0;
        // Grades differ by category, so these buttons are rebuilt before UpdateSubCard marks the
        // selected one. The area buttons stay as OnInit made them.
        ResetItemSubCategory();
        UpdateSubCard();
        Refresh();
    }

    void ResetItemSubCategory() =>
        FillSubCards(_gridSubSideItem, Book.GetGrades(_tab), (card, position, grade) => card.SetData(GetItemSubMenuName(grade), position, sub: 0, grade));

    /// <param name="keys">item grades or monster areas, one for each button</param>
    /// <param name="fill">sets up a button; receives the button, its index and its key</param>
    void FillSubCards(Grid grid, List<int> keys, Action<CardcollectionSideMenu, int, int> fill) =>
        CardGrid.Fill(grid, keys, parent => CardGrid.Show<CardcollectionSideMenu>(parent), (card, key) =>
        {
            // IndexOf finds the first match, so the keys must be distinct; a repeated key would
            // give two buttons the same position.
            fill(card, keys.IndexOf(key), key);
            card.EventSelect = OnSelectCardBtn;
        });

    void OnSelectCardBtn(UICard card)
    {
        selectSubTabIndex = card.index;
        UpdateSubCard();
        Refresh();
    }

    void UpdateSubCard()
    {
        var grid = ShowsMonsters ? _gridSubSideMonster : _gridSubSideItem;
        foreach (var card in grid.Object.AllInChildren<CardcollectionSideMenu>(inactiveToo: true))
        {
            card.SetSelect(selectSubTabIndex); // selects the card with this index
            card.SetBadge(_tab);
        }
    }

    /// <summary>Updates the badges, unless the window is hidden: other windows share the side menu.</summary>
    void ShowBadges()
    {
        if (!Object.ActiveInHierarchy || _menuSide == null)
            return;
        // The menu got its tabs in the order of _mainTabs, so index i means the same tab in both.
        for (var i = 0; i < _mainTabs.Count; i++)
            _menuSide.ShowBadge(i, IsMainMenuBadge(_mainTabs[i]));
        UpdateSubCard(); // updates the badges of the sub-categories
    }

    void OnChangeTab(int status)
    {
        _tabStatus = (eColletionStatus)status;
        RefreshTotal();
    }

    void RefreshTotal()
    {
        SetVisible("obj_collection", _tabStatus == eColletionStatus.TotalCollection);
        SetVisible("obj_status", _tabStatus == eColletionStatus.TotalStatus);
        // The bonus page needs none of the completion figures below.
        if (_tabStatus == eColletionStatus.TotalStatus)
        {
            RefreshTotalStatusEffectInfo();
            return;
        }
        foreach (var category in Categories)
        {
            var n = (int)category + 1;
            var count = Book.GetCurrentComplitedCount(category);
            var total = Book.GetMaxSummaryCount(category);
            // The cast comes before the division, which would otherwise drop the fraction. A
            // category with a total of 0 counts as 0 and is not divided.
            var ratio = total > 0 ? (float)count / total : 0;
            // Decimals appear only below full completion: 3 of 8 gives 37.50 %, and 8 of 8 gives
            // 100 %.
            SetLabel($"lbl_total_current_after_{n}", ratio.ToString(ratio >= 1 ? "P0" : "P2", CultureInfo.InvariantCulture));
            SetLabel($"obj_right_collect_tab{n}", $"{UIUtil.GetStrCollection(category)} ({count}/{total})");
            SetProgressBar($"prg_total_{n}", ratio);
        }
        GetUIEventObjectMust<Table>("tbl_right_list").Reposition();
    }

    void RefreshTotalStatusEffectInfo()
    {
        uiStatusEffect_info.stat1 = Book.GetCurrentCollectingStatus();
        uiStatusEffect_info.RefreshStatusInfo(isMakeGrid: true);
        // Has to follow RefreshStatusInfo, which sets up the cards: the notice appears when none
        // of them is shown.
        SetVisible("obj_no_bonus", !GetCards(uiStatusEffect_info.uiGrid!).Exists(card => card.IsShow));
    }

    /// <summary>Waits one second, then hides the parts of the cards' particle effects that are outside the lists.</summary>
    IEnumerator ClipEffects()
    {
        yield return Waiters.Seconds(1);
        foreach (var clipper in Object.AllInChildren<CustomUIClipper>(inactiveToo: true))
            clipper.Clip();
    }
}
