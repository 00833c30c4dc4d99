/*
 * Shows the dungeon window with a side menu of tabs: an optional party tab, then one tab per type
 * of time-limited dungeon. Choosing a tab runs OnTabSide, which clears the selection and calls
 * SetView; that either opens the PartyDungeonView or lists the time-limited dungeons. Their
 * remaining times are requested once per opening, and the packet handler calls RefreshUI when the
 * data arrives. Cards for that list come from a pool and go back to it on each rebuild and when
 * the window is disabled. The current tab index, selectCard and selectData are shared with the
 * code that handles the enter button.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lists the party dungeons and the dungeons with a daily time limit.</summary>
public partial class WindowDungeon : UIWindow
{
    public enum ViewID { PartyDungeonView, TimeLimitDungeonView }

    public const string BtnEnterUIEventKey = "btn_enter", BtnEnterDisableUIEventKey = "btn_enter_disable";
    /// <summary>
    /// NullDungeonType stands for the party tab and for unknown tab indexes. NullTabIndex means
    /// that there is no party tab.
    /// </summary>
    const int NullDungeonType = -1, NullTabIndex = -1, SpecializationType = 2, TutorialTab = 1;

    static readonly Type[] exceptHideUI = [typeof(PopupMenuSide), typeof(PopupTopbar)];

    static readonly Dictionary<ViewID, string> _viewUIEventObjKeyDic = new()
    {
        [ViewID.PartyDungeonView] = "partyDungeonView",
        [ViewID.TimeLimitDungeonView] = "timeLimitDungeonView",
    };

    /// <summary>
    /// Maps each tab's position to its dungeon type. SetMenuSide rebuilds it together with the
    /// tabs, because the positions shift by one when there is a party tab.
    /// </summary>
    readonly Dictionary<int, int> _dungeonTypeByTabIndexDic = [];
    readonly List<ListCardDungeon> listTimeLimitDungeonCard = [];
    int _partyDungeonSideMenuIndex = NullTabIndex, _currentDungeonSideTabIndex;
    Grid grid = null!;
    /// <summary>
    /// Cards of the time-limited list belong to a pool, so this reference must be cleared before
    /// they are pushed back.
    /// </summary>
    ListCardDungeon? selectCard;

    /// <summary>The selected dungeon. Selecting a tab clears it, hiding the window does not.</summary>
    UIDungeonInfo? selectData;

    PopupMenuSide? popupMenuSide;
    PartyDungeonView _partyDungeonView = null!;

    /// <summary>Whether OnInit has just created the tabs and selected one. <see cref="OnEnableUI"/> then skips these steps.</summary>
    bool init;

    /// <summary>Whether the dungeons' remaining times were requested since the window was opened.</summary>
    bool sendedPk;

    /// <summary>Whether a tutorial uses the window. The enter button then skips the check for guest accounts.</summary>
    bool _isTutorialMode;

    static DungeonManager Manager => DungeonManager.Instance;
    /// <summary>
    /// Without a party tab the stored index is -1, which matches no tab because tabs count from 0.
    /// </summary>
    bool IsPartyTab => _currentDungeonSideTabIndex == _partyDungeonSideMenuIndex;

    public static string GetDungeonNameByDungeonType(int dungeonType) => Localization.Get($"UITabGroup_TimeListZone_{dungeonType}")!;

    public int GetCurrentDungeonType() => _dungeonTypeByTabIndexDic.GetValueOrDefault(_currentDungeonSideTabIndex, NullDungeonType);
    public bool IsSpecializationDungeonType() => GetCurrentDungeonType() == SpecializationType;

    /// <summary>
    /// A change in the party affects only the buttons and labels of the party view, so the
    /// time-limited list is not rebuilt.
    /// </summary>
    public void OnPartyDungeonOpen(int partyDungeonID) => _partyDungeonView.UpdateView();
    public void OnPartyDungeonClose() => _partyDungeonView.UpdateView();
    public void OnLeaveParty() => _partyDungeonView.UpdateView();

    /// <summary>
    /// Rebuilds the current tab's list from the manager's data and clears the selection. On the
    /// party tab it does nothing.
    /// </summary>
    public void RefreshUI() => CreateListDungeon(_currentDungeonSideTabIndex);

    public void CreateListDungeon(int tab)
    {
        if (tab != _partyDungeonSideMenuIndex)
            CreateListTimeLmitDungeon(tab);
    }

    /// <summary>
    /// Call this after the window has been enabled, because OnEnableUI sets _isTutorialMode back to
    /// false.
    /// </summary>
    public void SetTutorial()
    {
        _isTutorialMode = true;
        ChooseTab(TutorialTab);
    }

    /// <summary>
    /// Gives the first visible dungeon in sort order, or null while the list is empty, such as
    /// before the server's first reply.
    /// </summary>
    public ListCardDungeon? FindFirstDungeonCard() => listTimeLimitDungeonCard.FirstOrDefault();

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIManager.Instance.AllHide(UIType.Popup, this, exceptHideUI);
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterDungeonUI); // may show an advertisement
        PopupTopbar.SetTopBar(Localization.Get("UIDungeonName")!, ID, showMenuTab: false, eWebGuideType.Dungeon, flushMemory: true, deleteOwner: false);
        // Selects the first tab, unless the window is new and OnInit has already selected a tab.
        if (!init)
        {
            SetMenuSide();
            ChooseTab(0);
        }
        // The flag covers only the first enabling. On later openings the menu must be built again,
        // because OnDisableUI has hidden it.
        init = false;
        _isTutorialMode = false;
    }

    public override void OnDisableUI()
    {
        // While the game is quitting or the UI manager is gone, the menu and the card pool are
        // left alone.
        if (FrameLoop.IsQuitting || !UIManager.IsInstall)
            return;
        // Deselects before PushCards, so that selectCard does not point to a card that the pool
        // can hand out again.
        DeselectCard();
        if (popupMenuSide != null)
            popupMenuSide.HideUI();
        PushCards();
        // Makes the next opening ask the server for the remaining times again.
        sendedPk = false;
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        // A click on the disabled enter button also goes to OnBtnEnter, whose checks tell the
        // player why entering is refused.
        if (key is BtnEnterUIEventKey or BtnEnterDisableUIEventKey)
            OnBtnEnter();
        else
            _partyDungeonView.OnUIEvent(key);
    }

    /// <summary>
    /// The order matters: ChooseTab at the end leads to SetView, which needs the enter button, the
    /// card pool and the party view to exist already.
    /// </summary>
    protected override void OnInit()
    {
        grid = GetUIEventObjectMust<Grid>("obj_grid");
        _enterBtn = new Btn(this, BtnEnterUIEventKey, BtnEnterDisableUIEventKey, new Btn.BtnLabelInfo(labelString: "", "lbl_enter", "lbl_enter_disable"));
        ResourceManager.CreateTypePool(count: 1, () => CreateNew<ListCardDungeon>()!, onPush: card => card.PushCard(), onDelete: card => card.Delete());
        if (DataManager.IsInstall && DataManager.Instance.loaderZoneSetting is not null)
            Manager.LoadAndCreateAllTimeDungeonList();
        _partyDungeonView = new PartyDungeonView();
        _partyDungeonView.Init(this);
        SetMenuSide();
        ChooseTab(0);
        init = true;
    }

    protected virtual void SetMenuSide()
    {
        // If there are party dungeons, they get the first tab, with the type NullDungeonType.
        var hasParty = Manager.partyDungeonInfos.Count > 0;
        // For example, the sorted types [1, 2] become [-1, 1, 2] with a party tab, so type 2 is at
        // tab 2; without a party tab it is at tab 1.
        var types = hasParty ? [NullDungeonType, .. Manager.timeDungeonInfoSortedDungeonTypes] : Manager.timeDungeonInfoSortedDungeonTypes;
        if (types.Count == 0)
            return;
        popupMenuSide = UIManager.Open<PopupMenuSide>();
        if (popupMenuSide == null)
            return;
        _partyDungeonSideMenuIndex = hasParty ? 0 : NullTabIndex;
        // The map is replaced before the menu receives its callback, so that OnTabSide finds the
        // types that belong to the new tabs.
        _dungeonTypeByTabIndexDic.Clear();
        foreach (var (tab, type) in types.Index())
            _dungeonTypeByTabIndexDic[tab] = type;
        var titles = types.ConvertAll(type => type == NullDungeonType ? Localization.Get("UIInstantParty_TabButtonLabel")! : GetDungeonNameByDungeonType(type));
        popupMenuSide.SetTab(titles, uiNames: null, OnTabSide);
        popupMenuSide.Show();
    }

    void ChooseTab(int index)
    {
        if (popupMenuSide != null)
            popupMenuSide.ChangeToggle(index);
    }

    void OnTabSide(int index)
    {
        // Must be set first, because IsPartyTab, the list and the enter button all depend on the
        // current tab.
        _currentDungeonSideTabIndex = index;
        SetLabel("lbl_cost", "0");
        OnSelectCard(null); // deselects the dungeon
        SetView(IsPartyTab ? ViewID.PartyDungeonView : ViewID.TimeLimitDungeonView);
    }

    void SetView(ViewID view)
    {
        foreach (var (id, key) in _viewUIEventObjKeyDic)
            SetVisible(key, id == view);
        if (view == ViewID.PartyDungeonView)
        {
            _partyDungeonView.OnOpen();
            return;
        }
        _partyDungeonView.OnClose();
        SendDungeonListPK(); // lists the dungeons, at once or after the server's reply
        // At this point no dungeon is selected, so the button gets the tab's default state.
        // Selecting a card later adjusts it in the specialization tab.
        ResetEnterBtn();
    }

    /// <summary>Lists the dungeons. If their remaining times were not requested yet, requests these first.</summary>
    void SendDungeonListPK()
    {
        if (sendedPk)
            RefreshUI();
        else
            Manager.GetTimeDungeonListToServer();
        // Set without waiting for the reply. If the player changes tabs before it arrives, the
        // list is built from the data the manager has by then, and the reply refreshes it.
        sendedPk = true;
    }

    void CreateListTimeLmitDungeon(int tab)
    {
        // The selection goes before the cards do, since the selected card may be among those
        // returned to the pool.
        OnSelectCard(null); // deselects the dungeon
        PushCards();
        // A tab without dungeons, or one with no known type, gives an empty list.
        var dungeons = Manager.GetListDungeon(_dungeonTypeByTabIndexDic.GetValueOrDefault(tab, NullDungeonType)) ?? [];
        dungeons.Sort(CompareFunc);
        foreach (var dungeon in dungeons.Where(dungeon => !dungeon.isHide))
        {
            var card = CardGrid.ShowExisting(ResourceManager.PopType<ListCardDungeon>(), grid.Object);
            var awakening = DataManager.Instance.loaderZoneSetting.GetAwakeningDungeonData(dungeon.enterZoneId);
            // Stays null for a dungeon without awakening data, and SetData then hides the details
            // button.
            Action? showReward = null;
            if (awakening is not null)
                showReward = () => PopupDungeonReward.ShowAwakeningDungeonReward(dungeon, awakening, ID, _viewUIEventObjKeyDic[ViewID.TimeLimitDungeonView]);
            card.SetData(dungeon, showingLimitTime: true, showReward);
            card.EventSelect = OnSelectTimeLimitDungeonCard;
            listTimeLimitDungeonCard.Add(card);
        }
        grid.Reposition();
        CardGrid.ResetScroll(grid);
    }

    /// <summary>
    /// Sorts by minimum level, then by group. As (level, group) pairs, (10, 7) comes before (10,
    /// 9), and both come before (20, 1).
    /// </summary>
    static int CompareFunc(UIDungeonInfo a, UIDungeonInfo b) => (a.enterMinLevel, a.dungeonGroupId).CompareTo((b.enterMinLevel, b.dungeonGroupId));

    void PushCards()
    {
        foreach (var card in listTimeLimitDungeonCard)
        {
            if (card != null)
                ResourceManager.PushType(card);
        }
        // Emptying the list keeps a second call from pushing the same cards into the pool twice.
        listTimeLimitDungeonCard.Clear();
    }

    /// <summary>
    /// Null, another kind of card, or a card without data all leave nothing selected. The details
    /// are refreshed in every case, so they never show the previous dungeon.
    /// </summary>
    void OnSelectCard(UICard? card)
    {
        DeselectCard();
        selectData = null;
        if (card is ListCardDungeon { data: { } data } selected)
        {
            selectCard = selected;
            selectData = data;
            selected.Select();
        }
        ShowSelected();
    }

    /// <summary>
    /// Leaves selectData as it is; OnSelectCard is what clears it.
    /// </summary>
    void DeselectCard()
    {
        if (selectCard != null)
            selectCard.Deselect();
        selectCard = null;
    }

    /// <summary>Shows the details of the selected dungeon beside the list.</summary>
    void ShowSelected()
    {
        SetVisible("obj_chosen", selectData is not null);
        SetVisible("obj_nothing", selectData is null);
        if (selectData is not { } dungeon)
            return;
        this.SetPicture("tex_chosen", UIName.PATH_DUNGEON, dungeon.texName);
        SetLabel("lbl_chosen_name", dungeon.name);
        SetLabel("lbl_chosen_desc", Localization.Get(dungeon.descKey));
        SetLabel("lbl_chosen_level", ListCardDungeon.LevelsOf(dungeon.enterMinLevel, dungeon.enterMaxLevel));
        // Null for a time-limited dungeon. This decides below between the time left today and the
        // fixed time limit of a party dungeon run.
        var party = (dungeon as UIPartyDungeonInfo)?.partyDungeonInfo;
        // The texts are "Time left today" and "Time limit".
        SetLabelFromLocalize("lbl_chosen_timeName", party is null ? "Dungeon_TimeToday" : "GuildRaidLimitTime");
        if (party is null)
            SetLabel("lbl_chosen_time", TimeText.HoursAndMinutes(TimeSpan.FromSeconds(Math.Max(0, (int)dungeon.remainTime))));
        else
            SetLabel("lbl_chosen_time", TimeText.Units(TimeSpan.FromSeconds(party.instanceSettingData.timeAttack)));
        // Gets the list of rewards, which only party dungeons and awakening dungeons have.
        var rewardItemIds = party?.partyDungeonData.rewardItemIDs ?? DataManager.Instance.loaderZoneSetting.GetAwakeningDungeonData(dungeon.enterZoneId)?.rewardItemIDs;
        SetVisible("obj_finds", rewardItemIds is not null);
        ItemSlots.ShowRewards(GetUIEventObjectMust<Grid>("grid_finds"), rewardItemIds, counts: null);
    }
}
