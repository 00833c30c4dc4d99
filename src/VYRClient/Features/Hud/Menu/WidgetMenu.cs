/*
 * Opens the game's windows from the menu's buttons. OnUIEvent maps a clicked button's key to a
 * window or to a helper that first checks conditions or requests data from the server. OnInit
 * subscribes to announcements and OnDestroyed unsubscribes, so hiding the menu leaves its dots
 * listening. Each time the UI is enabled, the dots are read afresh. The world boss window is the
 * exception among the buttons: it opens from the server's reply, not from the click.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The main menu, with buttons for most windows.</summary>
[OptionalKeys("btn_localmap", "btn_hutmapinfo", "btn_village")]
public partial class WidgetMenu : UIVYRWidget
{
    const string BtnWorldBossUIEventKey = "btn_WorldBoss";

    /// <summary>
    /// Runs on the reply to the request in OnBtnWorldBoss. A packet of another type or a result
    /// other than Success opens nothing.
    /// </summary>
    static readonly PacketHook.PacketCallback OpenBossWindow = static packet =>
    {
        if (packet is SC_BossStatusBoardInfo { result: eCommonResult.Success })
            WindowWorldbossAlarm.OpenWindow();
    };

    static UIManager UI => UIManager.Instance;

    /// <summary>
    /// Sends the same request as OnBtnWorldBoss but attaches no callback, so the reply doesn't open
    /// the boss window through this call.
    /// </summary>
    public static void RequestToServerHasSpawnBoss() => NetworkManager.Instance.SendPacket(new CS_BossStatusBoardInfo());

    public void OnBtnClose() => RemoveInStack();

    /// <summary>Closes the menu.</summary>
    public void RemoveInStack()
    {
        // The menu must leave the UI stack as well as the screen; hiding alone would leave its ID
        // there.
        UI.RemoveStack(ID);
        Hide();
    }

    public override void OnEnableUI()
    {
        // Needed besides RefreshBadge, which doesn't cover the boss dot.
        UpdateWorldBossReddot();
        RefreshBadge();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // Presses, drags and releases arrive here too and are dropped. A click with a key that has
        // no case below does nothing.
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_dailyquest": OpenJournal(WindowQuest.TabViewID.DailyQuest); break;
            case "btn_quest": OnBtnQuest(); break;
            case "btn_achievement": OpenJournal(WindowQuest.TabViewID.Achievement); break;
            case "btn_event": UIManager.Open<WindowEvent>(); break;
            case "btn_localmap" or "btn_hutmapinfo": WindowMap.Open(); break;
            case "btn_guild": OnBtnGuild(); break;
            case "btn_friend": UIManager.Open<PopupCommunity>(); break;
            case "btn_mail": UIManager.Open<WindowMailBox>(); break;
            case "btn_inven": OnBtnInventory(); break;
            case "btn_enchant": UIManager.Open<WindowEnchant>(); break;
            case "btn_skill": UIManager.Open<WindowSkillManager>(); break;
            case "btn_lobby": OnBtnLobby(); break;
            case "btn_help": OnBtnHelp(); break;
            case "btn_option": UIManager.Open<WindowOption>(); break;
            case "btn_village": WidgetActionBtn.OnBtnVillage(); break;
            case "btn_close": RemoveInStack(); break;
            case "btn_make": UIManager.Open<WindowCraft>(); break;
            case "btn_battlehistory": OnBtnBattleHistory(); break;
            case "btn_pet": UIManager.Open<WindowPet>(); break;
            case "btn_ranking": UIManager.Open<WindowRanking>(); break;
            case "btn_bmShop": WindowBmShop.OpenShop(); break;
            case "btn_siege": SiegeManager.instance.ShowSiegManageUI(); break;
            case "btn_collection": CollectionManager.instance.OpenUI(); break;
            case "btn_Dungeon": UIManager.Open<WindowDungeon>(); break;
            case "btn_auction": OnBtnAuction(); break;
            case "btn_costume": WindowCostumeFactory.Open(); break;
            case BtnWorldBossUIEventKey: OnBtnWorldBoss(); break;
        }
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        RegisterBadgeFunction();
        // A layout without this button is accepted and skipped.
        if (TryGetUIEventObject("btn_siege", out var siege))
            siege.Object.SetActive(true); // the template may hide it
    }

    protected override void OnDestroyed() => StopListeningToAnnouncements();

    static void OpenJournal(WindowQuest.TabViewID tab)
    {
        if (UIManager.Open<WindowQuest>() is { } journal)
            journal.ShowTabView(tab);
    }

    static void OnBtnQuest()
    {
        if (UIZoneHUD.GetInstance() is { } hud)
            hud.OnQuestButton();
    }

    static void OnBtnGuild()
    {
        var guild = GuildManager.instance;
        // Both must hold for the management window. Until the guild info has been received, a
        // click leads to the join window.
        if (guild.IsReceiveGuildInfo() && guild.IsJoinedGuild())
        {
            // The requests go out before the window opens, and the window doesn't wait for the
            // replies.
            ZonePacketHandler.Send_GuildQuestList();
            ZonePacketHandler.SendGetGuildMemberList();
            UIManager.Open<WindowGuildManage>();
            return;
        }
        // Limits only the request for the list; the join window opens either way.
        if (guild.IsCanUpdateList())
            ZonePacketHandler.SendGetGuildList(eGuildListSortType.None);
        UIManager.Open<WindowGuildJoin>();
        PopupMenuTab.ChangeTab(index: 0);
    }

    static void OnBtnLobby()
    {
        // The owner of the battle crown gets no exit popup; the check is asked to show a message
        // instead.
        if (!SiegeManager.instance.IsBattleCrownOwner(showMessage: true))
            GameManager.Instance.ZoneExitPopup(isTutorial: false);
    }

    static void OnBtnHelp()
    {
        // The in-game guide comes first. Without a guide address, Taiwan falls back to the help
        // page from the configuration, and elsewhere the click does nothing.
        if (WebGuide.HasURL(eWebGuideType.GameMenu))
        {
            WebGuide.ShowWebView(Localization.Get("UIHelp1")!, eWebGuideType.GameMenu);
            if (!GameConfig.IsTaiwan)
                PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterHelp); // may show an advertisement
        }
        else if (GameConfig.IsTaiwan)
        {
            App.OpenAddress(GameConfig.System.helpPageURL);
        }
    }

    static void OnBtnBattleHistory()
    {
        ZonePacketHandler.SendPKRecordList();
        UIManager.Open<WindowRecorder>();
    }

    static void OnBtnAuction()
    {
        // The order decides which message shows, as only the first matching reason is given: a
        // guest below the level limit reads about the guest account. A player exactly at the limit
        // may enter.
        if (GameConfig.IsAge15)
            Toast.Say("UIInvalidOption");
        else if (PlatformManager.Instance.IsGuestAccount())
            Toast.Say("UI_Auction_gestid_not");
        else if (ZonePlayer.Instance.PCLevel < AuctionManager.AUCTION_LIMIT_LEVEL)
            Toast.Say("UI_AuctionUnlock_levelinfo_me", AuctionManager.AUCTION_LIMIT_LEVEL);
        else
            UIManager.Open<WindowAuction>();
    }

    /// <summary>
    /// The empty reply object is created only to read its PacketType, which tells the hook which
    /// packet to pass to OpenBossWindow.
    /// </summary>
    static void OnBtnWorldBoss() =>
        NetworkManager.Instance.SendPacket(new CS_BossStatusBoardInfo(), new SC_BossStatusBoardInfo().PacketType, OpenBossWindow, PacketHook.ExtendRemoveType.Onece);

    void OnBtnInventory()
    {
        // Clears the dot at the click. A later RefreshBadge shows it again if the ItemGain alarm
        // is still set.
        ShowBadge("btn_inven", false);
        WidgetActionBtn.OnBtnInventory();
    }
}
