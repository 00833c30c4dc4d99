using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class GuildJoiningTests : GuildGame
{
    [Fact]
    public void A_search_is_checked_paged_and_counted_down_from_the_time_really_left()
    {
        OpenList();
        Write("obj_input", "a");
        Click("btn_search");
        AssertToast("UIFriendMsgSearchCondition");
        Write("obj_input", "ar");
        Click("btn_search");
        Assert.Equal(("5", false), (Join.GetLabel("lbl_refresh"), Sees("Yarrow")));
        PassSeconds(2);
        Click("btn_nextSearch");
        Assert.Equal(("3", true), (Join.GetLabel("lbl_refresh"), Sees("Yarrow")));
        Click("btn_refresh");
        Assert.Single(Sent<CS_GuildList>());
        PassSeconds(3);
        Click("btn_refresh");
        Assert.True(Sees("Thorns"));
        Assert.False(Join.GetVisible("obj_sesarchPage"));
    }

    [Fact]
    public void That_there_are_no_guilds_is_said_once_it_is_known()
    {
        EnterAs();
        Pipe.IsDeaf = true;
        OpenFromMenu("btn_guild");
        Assert.False(Join.GetVisible("obj_noGuilds"));
        Receive(new SC_GuildList());
        Assert.True(Join.GetVisible("obj_noGuilds"));
    }

    [Fact]
    public void The_search_begins_empty_each_time_it_is_turned_to()
    {
        OpenList();
        Write("obj_input", "ar");
        Click("btn_search");
        PassSeconds(5);
        Click("btn_nextSearch");
        PassSeconds(1);
        Assert.Equal((true, "2"), (Sees("Yarrow"), Join.GetLabel("lbl_pageSearch")));
        Click("btn_toggle2");
        Click("btn_toggle1");
        Assert.True(Sees("Thorns"));
        Assert.False(Join.GetVisible("obj_sesarchPage"));
    }

    [Fact]
    public void A_search_that_finds_nothing_leaves_the_old_list_and_its_pages()
    {
        OpenList();
        Write("obj_input", "ar");
        Click("btn_search");
        PassSeconds(5);
        Click("btn_nextSearch");
        PassSeconds(1);
        Write("obj_input", "zzz");
        Click("btn_search");
        PassSeconds(1);
        Assert.True(Sees("Yarrow"));
        Click("btn_prevSearch");
        PassSeconds(1);
        Assert.Equal(("1", false), (Join.GetLabel("lbl_pageSearch"), Sees("Yarrow")));
    }

    [Theory]
    [InlineData("Starfall")]
    [InlineData("Thorns")]
    public void Who_joins_or_asks_a_guild_is_no_longer_asked_by_another(string chosen)
    {
        OpenList();
        Stage.GuildInvites("Wardens");
        PassSeconds(2);
        Choose(chosen);
        Click("btn_join");
        PassSeconds(1);
        Confirm();
        PassSeconds(1);
        Assert.Equal(chosen, Servers.Game.Guilds.FindByRosterEntry(Player.Id)!.Name);
        Assert.False(UIManager.IsShown<PopupGuildAlarm>());
    }

    [Fact]
    public void One_is_refused_by_a_full_guild_and_by_a_master_and_walks_into_an_open_one()
    {
        OpenList();
        Choose("Hearth");
        Click("btn_join_disable");
        AssertToast("UIGuildMsgFull");
        Click("PopupGuildTooltip/obj_close");
        Apply("Thorns");
        AssertToast("UIGuildMsgEnrolled", "Thorns");
        PassSeconds(4.5f);
        AssertToast("UIGuildMsgRejected", "Thorns");

        Apply("Starfall");
        Assert.Equal("Starfall", Me.GetCharacterAi().guildName);
        Assert.NotNull(Me.GetCharacterAi().GetCharStatusEffect(955));
        OpenFromMenu("btn_guild");
        Assert.False(Manage.GetVisible("btn_notice1"));
        Assert.False(Manage.GetVisible("btn_banish2"));
        Assert.False(Sees("UIGuildJoinConfirm"));
    }

    [Fact]
    public void An_invitation_that_was_never_answered_keeps_nobody_out_of_another_guild()
    {
        EnterAs();
        Stage.BotGuilds();
        Stage.GuildInvites("Wardens");
        PassSeconds(2);
        PressBack();
        Assert.False(UIManager.IsShown<PopupGuildAlarm>());
        OpenFromMenu("btn_guild");
        Apply("Starfall");
        Assert.Equal("Starfall", Me.GetCharacterAi().guildName);
    }

    [Fact]
    public void Ok_joins_the_guild_that_was_asked_about_whatever_the_card_shows_by_then()
    {
        OpenList();
        Choose("Starfall");
        Click("btn_join");
        Receive(new SC_GuildList { recommendList = [new GuildSimple { id = 99, name = "Class", level = 1, introduce = "[ff0000]red[-] [i]x" }] });
        Confirm();
        Assert.Equal("Starfall", Assert.Single(Sent<CS_GuildJoin>()).guildName);

        PopupGuildTooltip.ShowInfo(new Guild { name = "UIConfirm", introduce = "[ff0000]red[-] [i]x" });
        var tooltip = UIManager.Find<PopupGuildTooltip>()!;
        Assert.Equal(("UIConfirm", $"[8B7B7B]{Markup.Escape("red [i]x")}[-]"), (tooltip.GetLabel("lbl_name"), tooltip.GetLabel("lbl_msg")));
    }

    [Fact]
    public void Invitations_run_out_are_refused_and_wait_in_their_tab_when_the_popup_is_closed()
    {
        EnterAs();
        Stage.GuildInvites("Wardens");
        PassSeconds(22);
        AssertToast("UIGuildMsgInvitationFail", "Wardens");
        Assert.Null(Servers.Game.Guilds.FindByRosterEntry(Player.Id));
        Stage.GuildInvites("Harbor");
        Click("btn_refuse");
        AssertToast("UIGuildMsgInvitationFail", "Harbor");
        Assert.Null(Servers.Game.Guilds.FindByRosterEntry(Player.Id));

        Stage.GuildInvites("Barrow");
        Click("PopupGuildAlarm/btn_cancel");
        OpenFromMenu("btn_guild");
        Click("btn_toggle2");
        Click("ListCardGuildJoinWaiting00");
        Click("btn_inviteAccept");
        Confirm();
        Assert.Equal(("Barrow", false), (Guilds.MyGuild!.name, UIManager.IsShown<WindowGuildJoin>()));
    }

    [Fact]
    public void An_invitation_during_a_tutorial_is_refused()
    {
        EnterAs();
        UI.SetOnTutorial(true);
        Stage.GuildInvites("Wardens");
        PassSeconds(2);
        Assert.False(UIManager.IsShown<PopupGuildAlarm>());
        Assert.Null(Servers.Game.Guilds.FindByRosterEntry(Player.Id));
    }

    [Fact]
    public void A_banished_officer_loses_window_rights_alarms_and_favour_and_must_wait_a_day()
    {
        EnterAs();
        Stage.JoinGuild("Wardens");
        Stage.GuildMasterOrders("Wardens", eGuildCommand.AppointManager);
        Frames(6);
        AssertToast("UIGuildMsgPromoted", "Member", "Officer");
        Stage.AdvanceGuildQuest(1, 500);
        OpenPage(WindowGuildManage.eGuildManageTab.JoinWaiting);
        Stage.GuildMasterOrders("Wardens", eGuildCommand.BanishMember);
        Frames(4);
        AssertToast("UiGuildMsgDeport", "Wardens");
        Assert.False(UIManager.IsShown<WindowGuildManage>());
        Assert.False(UIManager.IsShown<PopupMenuSide>());
        Assert.False(Guilds.IsHavePermitAuthority());
        Assert.False(AlarmManager.instance.HasAlarm(AlarmManager.eAlarmType.GuildMission));
        Assert.Null(Me.GetCharacterAi().GetCharStatusEffect(958));

        OpenFromMenu("btn_guild");
        Apply("Starfall");
        Assert.False(Guilds.IsJoinedGuild());
        Assert.True(Sees("Result_OneDayAfterGuildSecession"));
    }

    [Fact]
    public void Who_has_left_his_guild_reads_once_how_long_he_waits_for_another()
    {
        EnterAs();
        Stage.JoinGuild("Wardens");
        OpenPage(WindowGuildManage.eGuildManageTab.GuildInfo);
        Click("btn_leave1");
        Confirm();
        foreach (var zone in new[] { Meadow, Village })
        {
            SetOut(zone);
            Arrive();
            PassSeconds(2);
        }
        Assert.Single(ChatManager.Instance.GetChatListData(eChatType.System)!, static line => line.chat == Localization.Get("Guildpurgechatmeesage"));
    }

    [Fact]
    public void Whoever_is_banished_loses_the_dot_of_the_guild_s_raid()
    {
        const int RaidZone = 12;
        EnterAs();
        Stage.JoinGuild("Wardens");
        var guilds = Servers.Game.Guilds;
        var wardens = Servers.Game.Guilds.Find(1, "Wardens")!;
        Stage.Run(() => guilds.OpenRaid(wardens, RaidZone));
        Frames(4);
        Assert.Equal(1, AnnounceManager.Instance.GetAnnounce(eZoneContentsNotifyType.Guild));
        Stage.Run(() => guilds.RemoveMember(wardens, wardens.Member(Player.Id)!, eGuildMemberPosition.Banished, eGuildCommand.BanishMember));
        Frames(4);
        Assert.Equal(0, AnnounceManager.Instance.GetAnnounce(eZoneContentsNotifyType.Guild));
    }

    [Fact]
    public void Founding_says_what_it_lacks_and_then_takes_the_gold_and_opens_the_guild()
    {
        OpenList();
        ClickText("UIGuildCreate");
        Refused("UIGuildMsgGoldCondition", "100,000");
        Stage.Give(Gold, 100_000);
        Write("obj_inputguiildname", "D");
        Refused("UIGuildMsgNameMinCondition");
        Write("obj_inputguiildname", "Dawn!");
        Refused("UIGuildMsgNameError");
        Write("obj_inputguiildname", "Da wn");
        Click("ListCardGuildEmblem08");
        Refused("UIGuildMsgSelectEmeblem1");

        Click("ListCardGuildEmblem02");
        Write("obj_inputguiildname", "Wardens");
        Click("btn_create");
        Confirm();
        AssertToast("Result_GuildAlreadyExistWithName");
        Assert.False(UIManager.IsShown<WindowGuildCreate>());
        OpenFromMenu("btn_guild");
        ClickText("UIGuildCreate");
        Click("ListCardGuildEmblem02");
        Write("obj_inputguiildname", "Dawn");
        Click("btn_create");
        Confirm();
        AssertToast("UIGuildMsgOrganized", "Dawn");
        Assert.Equal(("Dawn", "-", 3, 0), (Manage.GetLabel("lbl_guildname1"), Manage.GetLabel("lbl_ranking1"), Me.GetCharacterAi().emblemId, AccountInfo.Instance.GetCurrentCharaceter()!.gold));

        void Refused(string key, params object[] values)
        {
            Click("btn_create");
            AssertToast(key, values);
        }
    }

    [Fact]
    public void Who_is_accepted_while_founding_is_left_in_no_window_for_people_without_a_guild()
    {
        OpenList();
        ClickText("UIGuildCreate");
        Stage.Give(Gold, 100_000);
        Write("obj_inputguiildname", "Dawn");
        Click("ListCardGuildEmblem02");
        Click("btn_create");
        Assert.True(UIManager.IsShown<WindowGuildCreate>());
        Assert.True(Sees(Engine.Localization.Format("UIGuildMsgCreateConfirm", "Dawn")));
        Stage.JoinGuild("Wardens");
        Frames(8);
        Assert.Equal("Wardens", Guilds.MyGuild!.name);
        Assert.False(UIManager.IsShown<WindowGuildCreate>());
        Assert.False(UIManager.IsShown<WindowGuildJoin>());
    }

    [Fact]
    public void Who_is_accepted_after_he_has_closed_the_list_keeps_the_question_before_him()
    {
        OpenList();
        Press(Key.Escape);
        Frames(8);
        Assert.False(UIManager.IsShown<WindowGuildJoin>());
        GameManager.Instance.ZoneExitPopup(false);
        Stage.JoinGuild("Wardens");
        Frames(8);
        Assert.Equal("Wardens", Guilds.MyGuild!.name);
        Assert.True(Sees("UIBackToLobby"));
    }

    [Fact]
    public void A_guild_that_was_lost_while_a_zone_loaded_is_forgotten_and_refusals_start_no_loop()
    {
        EnterAs();
        Stage.FoundGuild("Dawn");
        Receive(new SC_Character_CommunityInfo());
        Assert.False(Guilds.IsJoinedGuild());
        Assert.False(Guilds.IsHaveDissolutionAuthority());

        Receive(new SC_GuildList { result = eCommonResult.NoGuildJoined });
        Receive(new SC_GuildMemberList { result = eCommonResult.AlreadyJoinedGuild });
        Assert.Equal((0, 0), (Sent<CS_GuildList>().Count, Sent<CS_GuildMemberList>().Count));
    }

    static WindowGuildJoin Join => UIManager.Find<WindowGuildJoin>()!;

    void OpenList()
    {
        EnterAs();
        Stage.BotGuilds();
        OpenFromMenu("btn_guild");
    }

    void Choose(string name) => Click($"ListCardGuildJoinSearch{Guilds.RecommendGuildList.FindIndex(guild => guild.name == name):D2}");

    void Apply(string name)
    {
        Choose(name);
        Click("btn_join");
        Confirm();
    }
}
