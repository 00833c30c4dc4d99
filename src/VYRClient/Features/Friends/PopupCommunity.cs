/*
 * Handles the tabs and buttons of the community window. CategoryTab selects friends, blocks or
 * enemies, FriendUITab selects the list inside it, and a change of either ends in RefreshUI.
 * Button clicks arrive in OnUIEvent and, where they need a player, pass through WithSelected to an
 * action that sends a request by way of CommunityManager. The cards change only when the server's
 * answer triggers a refresh. OnInit must run before the first refresh, because it creates the card
 * pool and finds the grids.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lists of friends, blocked players and enemies, with buttons for the selected card.</summary>
public partial class PopupCommunity : UIVYRWidget
{
    /// <summary>
    /// The values are used as indexes into Categories, so both must keep the same order.
    /// </summary>
    public enum eCommunityCategory { Friend, Block, Hostile, _MAX }
    /// <summary>
    /// Serves as tab and as kind of card. Receive is only a kind of card: received requests appear
    /// in the Request tab, and RefreshUI has no case for it.
    /// </summary>
    public enum eFriendUI { List, Request, Receive, Recommend, Search, _MAX }

    const string BtnGuideUIEventKey = "btn_guide", BtnFriendEventKey = "btn_tab_friend", BtnBlockEventKey = "btn_tab_block", BtnHostileEventKey = "btn_tab_hostile";
    const string BtnListEventKey = "btn_lefttab0", BtnRequestEventKey = "btn_lefttab1", BtnRecommandEventKey = "btn_lefttab2", BtnSearchUIEventKey = "btn_lefttab3";
    const eWebGuideType _webGuideType = eWebGuideType.Friend;
    /// <summary>
    /// MostFriends and MostRequests are the maximums shown in the counters. MostRequests also
    /// limits new friend requests in TryAdd.
    /// </summary>
    const int PoolSize = 10, MostFriends = 50, MostRequests = 30;

    /// <summary>
    /// Holds what differs between the three categories: the type sent to the server, the tab's
    /// toggle and the text keys.
    /// </summary>
    record Category(eFriendType Type, string Tab, string TitleTextKey, string EmptyTextKey, string AddTextKey, string DeleteTextKey, string DeleteQuestionTextKey);

    static readonly Category[] Categories =
    [
        new(eFriendType.Friend, BtnFriendEventKey, "UIFriendMyFriend", "UIFriendMsgNoRegisteredFriends", "UISocialFriendRequest",
            "UISocialUnfriend", "UISocialMsgUnfriendConfirm"),
        new(eFriendType.Block, BtnBlockEventKey, "UI_Community_ChatFilter_My", "UI_Community_ChatFilter_ListEmpty", "UI_Community_ChatFilter_Register",
            "UI_Community_ChatFilter_Delete", "UI_Community_ChatFilter_Delete_Check"),
        new(eFriendType.Hostile, BtnHostileEventKey, "UI_Community_Enemy_My", "UI_Community_Enemy_ListEmpty", "UI_Community_Enemy_Register",
            "UI_Community_Enemy_Delete", "UI_Community_Enemy_Delete_Check"),
    ];

    eCommunityCategory CategoryTab;
    eFriendUI FriendUITab;
    Table tableSubTab = null!;
    InputField _searchInput = null!;

    static CommunityManager Community => CommunityManager.Instance;
    /// <summary>
    /// Throws for _MAX, which has no entry.
    /// </summary>
    Category ShownCategory => Categories[(int)CategoryTab];

    public override void Show()
    {
        base.Show();
        SetVisible(BtnGuideUIEventKey, WebGuide.HasURL(_webGuideType));
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        // Clears the flag for changed friends, because the friend lists are requested below in any case.
        AnnounceManager.Instance.RemoveUpdateFlag(eZoneContentsNotifyType.Friend);
        // Draws the lists already in memory at once. The answer to the request below then
        // refreshes them.
        SetToggleCategory(eCommunityCategory.Friend);
        Community.SendFriendListInServer(eFriendType.Friend, eFriendStatus.All);
        AnnounceManager.Instance.RemoveAnnounce(eZoneContentsNotifyType.Friend); // clears the badge on the HUD
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterFriend); // may show an advertisement
    }

    public override void OnDisableUI()
    {
        // ContentsManager may already be destroyed while the game quits.
        if (!ContentsManager.IsInstall)
            return;
        // Forgets the search, so the window opens without old results and the same name can be
        // searched again.
        Community.ClearSearch();
        _searchInput.Value = "";
        // Changes that arrived while the window was open need no badge.
        AnnounceManager.Instance.RemoveAnnounce(eZoneContentsNotifyType.Friend);
    }

    public void SetToggleCategory(eCommunityCategory category)
    {
        // Must be set first, because ShownCategory and the refresh below depend on it.
        CategoryTab = category;
        SetToggle(ShownCategory.Tab, true);
        // Only friends have requests to accept or cancel, so the other categories hide this tab.
        SetVisible(BtnRequestEventKey, category == eCommunityCategory.Friend);
        SetToggle(BtnListEventKey, true);
        // Returns to the list, because the request tab may have been open and may now be hidden.
        ChangeTab(eFriendUI.List);
        // Closes the gap that a hidden tab leaves, so it must follow the change of visibility.
        tableSubTab.Reposition();
    }

    public void ChangeTab(eFriendUI tab)
    {
        FriendUITab = tab;
        // The type is used only if the lists must be requested again. What is drawn depends on the
        // two tab fields.
        RefreshUI(_GetFriendType());
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_close": Hide(); break;
            case BtnFriendEventKey: SetToggleCategory(eCommunityCategory.Friend); break;
            case BtnBlockEventKey: SetToggleCategory(eCommunityCategory.Block); break;
            case BtnHostileEventKey: SetToggleCategory(eCommunityCategory.Hostile); break;
            case BtnListEventKey: ChangeTab(eFriendUI.List); break;
            case BtnRequestEventKey: ChangeTab(eFriendUI.Request); break;
            case BtnRecommandEventKey: ChangeTab(eFriendUI.Recommend); break;
            case BtnSearchUIEventKey: ChangeTab(eFriendUI.Search); break;
            case BtnGuideUIEventKey: WebGuide.ShowWebView(WebGuide.GetDefaultTitle(), _webGuideType); break;
            // Removes spaces before searching, so "Ab c" is searched as "Abc" and a field with
            // nothing but spaces counts as empty.
            case "btn_search": Search(_searchInput.Value.Replace(" ", "")); break;
            case "btn_whisper": WithSelected(Whisper); break;
            case "btn_partyInvite": WithSelected(Invite); break;
            case "btn_delete": WithSelected(AskToDelete); break;
            case "btn_cancel_request": WithSelected(static who => Community.CancelRequestFriendOnServer(who.charGuId, who.name)); break;
            case "btn_ok_receive": WithSelected(static who => Community.AcceptReplyFriend(who.charGuId)); break;
            case "btn_cancel_receive": WithSelected(static who => Community.DenyReplyFriend(who.charGuId)); break;
            case "btn_requestAround": WithSelected(Add); break;
            case "btn_requestSearch": WithSelected(AddAndDeselect); break;
        }
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        CardPool.Create<ListCardFriend>(PoolSize, static card => card.PushCard());
        gridFriendList = GetUIEventObjectMust<Grid>("obj_grid");
        gridFriendSearch = GetUIEventObjectMust<Grid>("obj_grid_search");
        scrollFriendList = GetUIEventObjectMust<ScrollView>("obj_scroll");
        scrollFriendSearch = GetUIEventObjectMust<ScrollView>("obj_scroll_search");
        tableSubTab = GetUIEventObjectMust<Table>("table_subtabs");
        _searchInput = GetUIEventObjectMust<InputField>("obj_searchinput");
    }

    static void Invite(FriendUIData friend)
    {
        // Uses the online state from when the card was filled, which may be older than the
        // player's current state.
        if (friend.loggedIn)
            PartyManager.Instance.SendPartyInvite(displayName: friend.name, name: friend.name, friend.charGuId);
        else
            Toast.Say("UISocialFriendMsgOffline");
    }

    static void OnDeletePopup(PopUpMessageBox.ePopupResult result, FriendUIData who)
    {
        // Takes the type from the entry itself, so the right list is changed even if another tab
        // has been opened in the meantime.
        if (result == PopUpMessageBox.ePopupResult.Ok)
            Community.DeleteFriendOnServer(who.type, who.charGuId, who.name);
    }

    eFriendType _GetFriendType() => ShownCategory.Type;

    /// <summary>
    /// Runs the action with a copy of the selected card's data, or shows a message if no card is
    /// selected. The actions can therefore rely on having a player.
    /// </summary>
    void WithSelected(Action<FriendUIData> act)
    {
        if (selectFriendCard == null)
            Toast.Say("UISocialFriendsNoCardSelected");
        else
            act(selectFriendCard.friendData);
    }

    void Whisper(FriendUIData friend)
    {
        // Both checks come before Hide, so the window stays open if whispering is not possible.
        if (!friend.loggedIn)
        {
            Toast.Say("UISocialFriendMsgOffline");
            return;
        }
        if (SiegeManager.instance.TimeInfo.IsBattleTime)
        {
            Toast.Say("UI_Siege_anonymous_not_use");
            return;
        }
        Hide();
        if (UIManager.Open<WidgetHudChatExpand>() is { } chat)
            chat.SetWhisperTarget(friend.name, friend.charGuId);
    }

    /// <summary>
    /// The dialog keeps its own copy of who. A refresh or a new selection while it is open doesn't
    /// change who gets deleted.
    /// </summary>
    void AskToDelete(FriendUIData who) => PopUpMessageBox.Show(
        Localization.Get(ShownCategory.DeleteTextKey), Localization.Format(ShownCategory.DeleteQuestionTextKey, who.name),
        PopUpMessageBox.ePopupType.OkCancel, (result, _) => OnDeletePopup(result, who), "UIYes", "UINo");

    void Add(FriendUIData who) => TryAdd(who);

    void AddAndDeselect(FriendUIData who)
    {
        // Keeps the selection if the limit on pending requests stopped the attempt.
        if (TryAdd(who))
            DeselectAllCard();
    }

    /// <summary>
    /// Returns false only if the limit below applies. True doesn't mean that a packet was sent,
    /// because RequestFriend can still refuse and show its own message.
    /// </summary>
    bool TryAdd(FriendUIData who)
    {
        // Shows an error only if more than MostRequests requests are pending. Otherwise, the server decides.
        if (CategoryTab == eCommunityCategory.Friend && Community.GetCountFriendStatus(eFriendStatus.Request) > MostRequests)
        {
            Toast.Say("UISocialFriendMsgTargetFriendRequestFull");
            return false;
        }
        Community.RequestFriend(_GetFriendType(), who.name, who.charGuId);
        return true;
    }

    void Search(string name)
    {
        if (name.Length == 0)
            Toast.Say("UISocialEnterSearchName");
        else if (name == Community.currentSearchName)
            Toast.Say("UIFriendMsgRedundentSearch");
        else
            Community.SendSearch(_GetFriendType(), name, wantPage: 0);
    }
}
