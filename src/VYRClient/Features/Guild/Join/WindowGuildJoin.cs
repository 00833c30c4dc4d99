/*
 * Lets a player without a guild pick one from a search list, or answer the single application or
 * invitation on the waiting tab. OnInit binds the input field and the tab toggles and then sets
 * isInit, which OnEnableUI and Refresh test before they touch a tab. ChangeTab clears the
 * selection, shows one tab object and fills that tab. Both tabs share one selected card: its
 * stGuild supplies the guild name to the button states and to the packets sent after a
 * confirmation.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lists guilds to join, and the player's application or invitation.</summary>
public partial class WindowGuildJoin : WindowGuild
{
    public enum eTab { Search, WaitList }

    public const string ScrollViewUIEventKey = "obj_scroll2", CenterPosGuildList = "centerPos_guildList";

    /// <summary>
    /// Indexed by the numeric value of eTab, so the order must match the enum: Search is 0 and
    /// shows obj_guildsearch, WaitList is 1 and shows obj_guildwaitlist.
    /// </summary>
    static readonly string[] obj_tab = ["obj_guildsearch", "obj_guildwaitlist"];

    ListCardGuildBase? selectedGuildCard;
    bool isInit;

    public eTab SelectedTab { get; private set; }

    public ListCardGuildBase? SelectedGuildCard
    {
        get => selectedGuildCard;
        // Goes through Select so that the highlight of the old card is switched off together with
        // the change; assigning null only deselects.
        set => ListCardGuildBase.Select(ref selectedGuildCard, value);
    }

    /// <summary>
    /// Gives a default value when no card is selected, so code that needs a real guild has to test
    /// guildName, as ConfirmAndSend does.
    /// </summary>
    stUIGuild Selected => selectedGuildCard != null ? selectedGuildCard.stGuild : default;

    public void Clear() => SelectedGuildCard = null;
    public void CheckAndShowGuildSecesssionMessage() => Guilds.CheckAndShowGuildSecessionMessage_Toast();

    [PublicAPI]
    public SceneObject? GetFirstCardGuildJoinSearchGameObj() =>
        GetUIEventObjectMust<Grid>("obj_grid2") is { ChildCount: > 0 } grid ? GetCard(grid, 0)!.Object : null;

    public void ChangeTab(eTab tab)
    {
        // Deselects first, because the selected card belongs to the tab that is being left.
        Clear();
        SelectedTab = tab;
        for (var i = 0; i < obj_tab.Length; i++)
            SetVisible(obj_tab[i], i == (int)tab);
        if (tab == eTab.Search)
            ChangeTabSearch();
        else
            ChangeTabWaitList();
    }

    public override void Refresh()
    {
        // Skips a window whose controls are not bound yet or that is hidden. A hidden window loses
        // nothing, as OnEnableUI fills the search tab when it opens again.
        if (isInit && Object.ActiveInHierarchy)
            RefreshTab();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        if (isInit)
        {
            ShowBars(tab: 0, eWebGuideType.Guild, deletesWindowOnClose: true);
            SetToggle("btn_toggle2", false);
            SetToggle("btn_toggle1", true);
            // Calls ChangeTab directly, so the search tab is filled whether or not setting the
            // toggles above runs their handlers.
            ChangeTab(eTab.Search);
            PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterGuild);
        }
        CheckAndShowGuildSecesssionMessage();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        // Passes the key to the handlers of both tabs without looking at SelectedTab, so button
        // keys must differ between the tabs.
        OnUIEvent_search(key);
        OnUIEvent_wait(key);
    }

    protected override void OnInit()
    {
        obj_input = GetUIEventObjectMust<InputField>("obj_input");
        obj_input.Submitted.Add(OnBtnSearch);
        InitToggle();
        isInit = true;
    }

    protected override void SetMenuSide() => SetJoinAndCreateTabs();

    /// <summary>
    /// Copies a guild into the form that the cards hold. The member limit comes from the data row
    /// of the guild's level, and is 0 if that level has no row.
    /// </summary>
    static stUIGuild Describe(Guild guild) => new()
    {
        guildName = guild.name, guildMasterName = guild.masterName, guildCurrentMember = guild.memberCount, guildLevel = guild.level,
        guildMaxMember = DataManager.Instance.GetGuildLevelData(guild.level)?.maxGuildMemberNum ?? 0,
        joinAcceptType = guild.joinAcceptType, emblemId = (int)guild.emblemId, introduce = guild.introduce,
    };

    void InitToggle()
    {
        OnToggleOn("btn_toggle1", () => ChangeTab(eTab.Search));
        OnToggleOn("btn_toggle2", () => ChangeTab(eTab.WaitList));
    }

    void RefreshTab()
    {
        if (SelectedTab == eTab.Search)
            SetSearchListData();
        else
            ChangeTabWaitList();
    }

    void MakeCards(string gridKey, int kind, string cardName, List<stUIGuild> guilds, UICard.SelectCardDelegate onSelect)
    {
        // Drops the selection before the rows are refilled, so that it can't outlive the list it
        // was made in.
        Clear();
        this.FillRows(gridKey, kind, cardName, guilds, static (card, guild) => card.stGuild = guild, onSelect);
    }

    void OnSelectGuildCard(UICard card)
    {
        // Must come before ShowInfo, because Selected reads the guild from the card that is stored
        // here. The cast requires rows that derive from ListCardGuildBase.
        SelectedGuildCard = (ListCardGuildBase)card;
        PopupGuildTooltip.ShowInfo(Selected);
    }

    /// <summary>Returns the guild that the player has applied to or is invited by, if there is one.</summary>
    static List<stUIGuild> SetWaitListData() => Guilds.IsJoinRequest() ? [Describe(Guilds.JoinRequestGuild!)] : [];

    void ChangeTabWaitList()
    {
        var waitList = SetWaitListData();
        MakeWaitScrollView(waitList);
        // Runs after the list is built, because MakeCards clears the selection that decides which
        // buttons show.
        RefreshBtnState_wait();
    }

    void MakeWaitScrollView(List<stUIGuild> waitList)
    {
        SetVisible("obj_noWaiting", waitList.Count == 0);
        MakeCards("obj_grid_wait", ListCardGuildBase.WaitingKind, nameof(ListCardGuildJoinWaiting), waitList, OnSelectGuildCard_wait);
    }

    void OnSelectGuildCard_wait(UICard card)
    {
        OnSelectGuildCard(card);
        RefreshBtnState_wait();
    }

    void RefreshBtnState_wait()
    {
        var hasApplied = Guilds.IsHaveJoinRequestGuild(Selected.guildName);
        // An application takes precedence: if both lookups match the guild, only the cancel button
        // shows.
        var isInvited = !hasApplied && Guilds.IsHaveInvitedGuild(Selected.guildName);
        SetVisible("btn_joinCancel", hasApplied);
        SetVisible("btn_inviteRefuse", isInvited);
        SetVisible("btn_inviteAccept", isInvited);
    }

    void OnUIEvent_wait(string key)
    {
        switch (key)
        {
            case "btn_joinCancel": OnBtnJoinCancel(); break;
            case "btn_inviteRefuse": OnBtnInviteRefuse(); break;
            case "btn_inviteAccept": OnBtnInviteAccept(); break;
        }
    }

    /// <summary>
    /// Cancelling an application and refusing an invitation both send cancelJoin as true; isInvited
    /// tells them apart.
    /// </summary>
    void OnBtnJoinCancel() => ConfirmAndSend("UIGuildMsgCancelEnrollConfirm", cancelJoin: true, isInvited: false);
    void OnBtnInviteRefuse() => ConfirmAndSend("UIGuildMsgInvitationRejected1", cancelJoin: true, isInvited: true);
    void OnBtnInviteAccept() => ConfirmAndSend("UIGuildMsgInvitationOk1", cancelJoin: false, isInvited: true);

    void ConfirmAndSend(string textKey, bool cancelJoin, bool isInvited)
    {
        // Without a selected card the name is null, so no dialog opens. The name is kept in a
        // local, so the packet names the guild shown in the question even if the selection changes
        // meanwhile.
        if (Selected.guildName is not { Length: > 0 } name)
            return;
        ConfirmDialog.Confirm(Localization.Format(textKey, name), () =>
        {
            ZonePacketHandler.SendGuildJoin(name, cancelJoin, isInvited);
            Clear();
        });
    }
}
