/*
 * Runs the guild management window: it builds the pages, switches between them, and passes clicks
 * and server updates to the page concerned. OnInit must finish before anything is refreshed, which
 * isInit guards. ChangeInfoTab is the central path: it loads member_me, drops the selection, shows
 * one page and calls RefreshGuildManage, which redraws that page, then the buttons and side menu,
 * then the badges. The pages share member_me and the selected card.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The player's own guild, on seven pages. <see cref="GuildManager"/> has the guild's state.</summary>
public partial class WindowGuildManage : WindowGuild
{
    /// <summary>
    /// The values serve as indexes into guildInfoTab and the side menu, so all three must keep the
    /// same order. JoinWaiting must stay last, because VisibleTabCount hides it by cutting off the
    /// end.
    /// </summary>
    public enum eGuildManageTab { GuildInfo, MemberList, GuildMission, GuildEffect, GuildRaid, GuildRelationship, JoinWaiting, __MAX }

    public const string BtnManorGiveUpUIEventKey = "btn_manor_giveup";
    public const int MaxGuildRaidRewardItemCount = 6;

    /// <summary>Pages and titles, in the order of <see cref="eGuildManageTab"/> and of the side bar.</summary>
    static readonly (string Page, string Title)[] guildInfoTab =
    [
        ("obj_guildinfo", "UIGuildInfo"), ("obj_guildmemberlist", "UIGuildMemberInfo"), ("obj_guildquestdaily", "UI_DailyGuildQuest_1"),
        ("obj_guildEffect", "UIGuildEffect"), ("obj_guildraid", "UIGuildRaid"), ("obj_guildRelationship", "UiGuildRelation"),
        ("obj_guildjoinwaiting", "UIGuildJoinConfirm"),
    ];

    GuildRaidView _guildRaidView = null!;
    GuildRelationshipView _guildRelationshipView = null!;
    /// <summary>
    /// Loaded by ChangeInfoTab and null until then, or when the player has no member entry.
    /// </summary>
    GuildMember? member_me;
    /// <summary>
    /// Change it through SelectedCard, whose setter hands the old and the new card to
    /// ListCardGuildBase.Select.
    /// </summary>
    ListCardGuildBase? selectedCard;
    bool isInit;

    public eGuildManageTab selectedGuildTab { get; private set; }

    public ListCardGuildBase? SelectedCard
    {
        get => selectedCard;
        set => ListCardGuildBase.Select(ref selectedCard, value);
    }

    /// <summary>
    /// Gives 7 with the right to admit players and 6 without it, which leaves out JoinWaiting,
    /// whose value is 6.
    /// </summary>
    static int VisibleTabCount => (int)(Guilds.IsHavePermitAuthority() ? eGuildManageTab.__MAX : eGuildManageTab.JoinWaiting);

    public static bool IsOpenedAnyGuildRaid() => GuildRaidManager.instance.guildRaidInfoDic.Values.Any(raid => raid.isOpen);

    public void Clear() => SelectedCard = null;
    public void OnCardRaidMenuSide(CardRaidMenuSide card) => _guildRaidView.OnCardRaidMenuSide(card);
    public void OnGuildRaidOpen(int guildRaidID) => _guildRaidView.OnGuildRaidOpen(guildRaidID);
    public void SetGuildRaidAllClose() => _guildRaidView.SetGuildRaidAllClose();
    public void RefreshGuildRaid() => _guildRaidView.UpdateView();
    public void OnGuildRelationSearch(short totalPage, List<GuildSimple> guildSimpleList) => _guildRelationshipView.OnGuildRelationSearch(totalPage, guildSimpleList);

    /// <summary>
    /// Needs no update while another page is shown, since RefreshGuildManage redraws the
    /// relationship page when it is chosen.
    /// </summary>
    public void OnUpdateAllianceOrHostileGuild()
    {
        if (selectedGuildTab == eGuildManageTab.GuildRelationship)
            _guildRelationshipView.UpdateView(isForceDefaultView: false);
    }

    public void OnChangeToggle(int index)
    {
        if (popupMenuSide != null)
            popupMenuSide.ChangeToggle(index);
    }

    public void ChangeInfoTab(eGuildManageTab tab)
    {
        member_me = Guilds.Member_Me;
        // Without member data the window keeps its current page and selection, and nothing is
        // redrawn.
        if (member_me is null || Guilds.MyMemberData is null)
            return;
        Clear();
        // Falls back to the info page if the tab is not available. A player who loses the right to
        // admit while on JoinWaiting gets 6 < 6, which is false, and so leaves that page on the
        // next refresh.
        selectedGuildTab = (int)tab < VisibleTabCount ? tab : eGuildManageTab.GuildInfo;
        for (var i = 0; i < guildInfoTab.Length; i++)
            SetVisible(guildInfoTab[i].Page, i == (int)selectedGuildTab);
        if (selectedGuildTab != eGuildManageTab.GuildRelationship)
            _guildRelationshipView.OnInactive();
        RefreshGuildManage();
    }

    /// <summary>
    /// Redraws the current page without reloading member_me or checking the tab again; use Refresh
    /// for that.
    /// </summary>
    public void RefreshGuildManage()
    {
        switch (selectedGuildTab)
        {
            case eGuildManageTab.GuildInfo: RefreshGuildInfo(); break;
            case eGuildManageTab.MemberList: RefreshGuildMemeberInfo(); break;
            case eGuildManageTab.GuildMission: RefreshGuildMissionInfo(); break;
            case eGuildManageTab.GuildEffect: RefreshGuildEffectInfo(); break;
            case eGuildManageTab.GuildRaid: RefreshGuildRaid(); break;
            // Selects the default view in the first update after the window was opened.
            case eGuildManageTab.GuildRelationship: _guildRelationshipView.UpdateView(isForceDefaultView: _guildRelationshipView.IsOnOpenWindow); break;
            case eGuildManageTab.JoinWaiting: RefreshGuildWaitInfo(); break;
        }
        // Must come before RefreshBadge, because it opens the side menu and sets its tabs, and
        // badges need an existing menu.
        RefreshBtnState();
        RefreshBadge();
    }

    /// <summary>
    /// Does nothing before OnInit has finished or while the window is inactive. Otherwise it goes
    /// through ChangeInfoTab, so changed rights take effect as well.
    /// </summary>
    public override void Refresh()
    {
        if (isInit && Object.ActiveInHierarchy)
            ChangeInfoTab(selectedGuildTab);
    }

    public override void Show()
    {
        base.Show();
        _guildRelationshipView.IsOnOpenWindow = true;
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        if (!isInit)
            return;
        ShowBars(tab: 0, eWebGuideType.GuildManage, deletesWindowOnClose: false);
        // CallPlacement may show an advertisement.
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterGuild);
    }

    public override void OnDisableUI()
    {
        // Skips the cleanup while the application is quitting, when other windows and managers may
        // already be gone.
        if (FrameLoop.IsQuitting)
            return;
        base.OnDisableUI();
        // Drops the selection, so that the window does not open later with a person still chosen.
        Clear();
        UIManager.Hide<PopupGuildChangePosition>();
        if (popupMenuSide != null)
            popupMenuSide.HideUI();
        // Keeps the guild's badge while a quest reward is unclaimed.
        if (AlarmManager.instance.HasAlarm(AlarmManager.eAlarmType.GuildMission))
            return;
        AnnounceManager.Instance.RemoveAnnounce(eZoneContentsNotifyType.Guild);
        AnnounceManager.Instance.RemoveAnnounce(eZoneContentsNotifyType.GuildApproval);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        // These three get every click and ignore keys they don't know. The relationship and raid
        // views get clicks only while their page is shown.
        OnUIEvent_GuildInfo(key);
        OnUIEvent_GuildMember(key);
        OnUIEvent_GuildWait(key);
        if (selectedGuildTab == eGuildManageTab.GuildRelationship)
            _guildRelationshipView.OnUIEvent(key, type);
        else if (selectedGuildTab == eGuildManageTab.GuildRaid)
            _guildRaidView.OnUIEvent(key, type);
    }

    protected override void OnInit()
    {
        Init_GuildMember();
        InitQuestList();
        _guildRaidView = new GuildRaidView(this);
        _guildRelationshipView = new GuildRelationshipView(this);
        _guildRelationshipView.Init();
        // Set last, so that Refresh and OnEnableUI do not touch views that have not been created
        // yet.
        isInit = true;
    }

    protected override void SetMenuSide()
    {
        // Reuses a menu that is still shown and opens one otherwise. Opening can also yield null,
        // hence the second test.
        if (popupMenuSide == null || !popupMenuSide.IsShow)
            popupMenuSide = UIManager.Open<PopupMenuSide>();
        if (popupMenuSide == null)
            return;
        popupMenuSide.SetTab([.. guildInfoTab.Take(VisibleTabCount).Select(tab => Localization.Get(tab.Title)!)], uiNames: null, OnTabSide);
        // Suppresses the callback, because OnTabSide would call ChangeInfoTab, which leads back to
        // this method and would loop.
        popupMenuSide.ChangeToggle((int)selectedGuildTab, callback: false);
    }

    static void Send(eGuildCommand command, string? name, long charGuId, string? text = null) =>
        ZonePacketHandler.SendGuildCommand(command, name, charGuId, text);

    void OnTabSide(int index) => ChangeInfoTab((eGuildManageTab)index);

    void RefreshBtnState()
    {
        SetMenuSide();
        var isOpenToAll = Guilds.MyGuild?.joinAcceptType == 1;
        SetVisible("btn_dissolution1", Guilds.IsHaveDissolutionAuthority());
        SetVisible("btn_notice1", Guilds.IsHaveUseNoticeAuthority());
        SetVisible("btn_editintro1", Guilds.IsHaveUseNoticeAuthority());
        // The master cannot leave the guild from here, and nobody can while in a manor zone.
        SetVisible("btn_leave1", !Guilds.IsMaster() && !ManorManager.instance.isInManorZone);
        SetVisible("btn_autojoin_on", isOpenToAll);
        SetVisible("btn_autojoin_off", !isOpenToAll);
        SetVisible("btn_emblemChange1", Guilds.IsMaster());
        SetVisible("btn_positionChange2", Guilds.IsHavePosChangeAuthority());
        SetVisible("btn_banish2", Guilds.IsHaveDeporatationAuthority());
    }

    void RefreshBadge()
    {
        if (popupMenuSide == null)
            return;
        popupMenuSide.SetBadge((int)eGuildManageTab.GuildMission, Guilds.guildQuests.Any(Guilds.IsRewardWaiting));
        // Counts only applicants. Invited players are in the same list, but they wait for their
        // own answer and need no badge.
        var hasApplicant = Guilds.JoinRequestedMemberList.Values.Any(entry => entry.memberRank == (int)eGuildMemberPosition.WaitingJoin);
        popupMenuSide.SetBadge((int)eGuildManageTab.JoinWaiting, hasApplicant);
        _lstGuildQuests.ForEach(card => card.RefreshBadges());
    }
}
