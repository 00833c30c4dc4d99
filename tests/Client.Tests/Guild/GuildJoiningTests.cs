/*
 * Tests how a player without a guild finds, joins, founds or is invited to one, and what remains
 * after leaving or being banished. Most tests enter through OpenList, which fills the server with
 * guilds before the window asks for them, and then click as a player would. Stage plays the other
 * side, such as guild masters and invitations. Results are read from the windows, from the
 * messages sent and from the server's own guild records. Receive hands the client a reply directly
 * where a test needs one that the server would not give.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class GuildJoiningTests : GuildGame
{
    /// <summary>
    /// A one-letter search only gives a hint. A valid one starts a countdown from 5 that blocks
    /// refreshing but not paging: after 2 seconds it reads 3, and the next page still opens.
    /// </summary>
    [Fact]
    public void The_guild_search_has_a_minimum_length_pages_and_a_cooldown()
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
        // Counts the whole session up to here, so the refresh clicked with 3 seconds left has
        // added no request.
        Assert.Single(Sent<CS_GuildList>());
        // The remaining 3 seconds end the countdown, and the same button now brings back the
        // unfiltered list.
        PassSeconds(3);
        Click("btn_refresh");
        Assert.True(Sees("Thorns"));
        Assert.False(Join.GetVisible("obj_sesarchPage"));
    }

    [Fact]
    public void The_text_for_an_empty_guild_list_waits_for_the_reply()
    {
        EnterAs();
        // Set after the login, which needs its replies, and before the window opens, so that the
        // empty list below is the first answer the window gets.
        Pipe.IsDeaf = true;
        OpenFromMenu("btn_guild");
        Assert.False(Join.GetVisible("obj_noGuilds"));
        Receive(new SC_GuildList());
        Assert.True(Join.GetVisible("obj_noGuilds"));
    }

    [Fact]
    public void Returning_to_the_guild_search_tab_clears_the_search()
    {
        OpenList();
        Write("obj_input", "ar");
        Click("btn_search");
        PassSeconds(5);
        Click("btn_nextSearch");
        PassSeconds(1);
        Assert.Equal((true, "2"), (Sees("Yarrow"), Join.GetLabel("lbl_pageSearch")));
        // Leaving for the other tab and coming back must drop both the results and the page
        // buttons, even from page 2.
        Click("btn_toggle2");
        Click("btn_toggle1");
        Assert.True(Sees("Thorns"));
        Assert.False(Join.GetVisible("obj_sesarchPage"));
    }

    [Fact]
    public void A_name_typed_into_the_guild_search_survives_a_click_and_the_next_page()
    {
        OpenList();
        Write("obj_input", "ar");
        Click("btn_search");
        PassSeconds(1);
        // A search empties the field once it is carried out, so the text written next is a new
        // draft. Neither focusing the field nor turning the page of the old search may erase it.
        Assert.Equal("", Typed());
        Write("obj_input", "Thorns");
        Click("obj_input");
        Click("btn_nextSearch");
        PassSeconds(1);
        Assert.Equal(("2", "Thorns"), (Join.GetLabel("lbl_pageSearch"), Typed()));

        static string Typed() => Join.GetUIEventObjectMust<InputField>("obj_input").Value;
    }

    [Fact]
    public void A_guild_search_without_results_keeps_the_previous_list_and_pages()
    {
        OpenList();
        Write("obj_input", "ar");
        Click("btn_search");
        // Waits out the 5 seconds that a search blocks the next one.
        PassSeconds(5);
        Click("btn_nextSearch");
        PassSeconds(1);
        Write("obj_input", "zzz");
        Click("btn_search");
        PassSeconds(1);
        // Nothing matches zzz, so page 2 of the search for "ar" stays on screen. Going back must
        // then lead to page 1 of that same search, which does not show Yarrow.
        Assert.True(Sees("Yarrow"));
        Click("btn_prevSearch");
        PassSeconds(1);
        Assert.Equal(("1", false), (Join.GetLabel("lbl_pageSearch"), Sees("Yarrow")));
    }

    /// <summary>
    /// Starfall takes the player at once, while Thorns only records an application. Both put the
    /// player on the guild's roster, and either must close the open invitation from Wardens.
    /// </summary>
    [Theory]
    [InlineData("Starfall")]
    [InlineData("Thorns")]
    public void Joining_or_applying_to_a_guild_closes_the_invitation_of_another_guild(string chosen)
    {
        OpenList();
        Stage.GuildInvites("Wardens");
        PassSeconds(2);
        Choose(chosen);
        Click("btn_join");
        PassSeconds(1);
        Confirm();
        PassSeconds(1);
        // Checked about a second after confirming, because Thorns rejects the applicant a few
        // seconds later and the roster entry then goes.
        Assert.Equal(chosen, Servers.Game.Guilds.FindByRosterEntry(Player.Id)!.Name);
        Assert.False(UIManager.IsShown<PopupGuildAlarm>());
    }

    [Fact]
    public void A_player_can_join_an_open_guild_but_not_a_full_one()
    {
        OpenList();
        Choose("Hearth");
        Click("btn_join_disable");
        AssertToast("UIGuildMsgFull");
        // The tooltip of the full guild is closed first, so that the next card can be chosen.
        Click("PopupGuildTooltip/obj_close");
        Apply("Thorns");
        AssertToast("UIGuildMsgEnrolled", "Thorns");
        // Leaves the guild time to answer the application. Only after the rejection does the
        // player try Starfall.
        PassSeconds(4.5f);
        AssertToast("UIGuildMsgRejected", "Thorns");

        Apply("Starfall");
        Assert.Equal("Starfall", Me.GetCharacterAi().guildName);
        Assert.NotNull(Me.GetCharacterAi().GetCharStatusEffect(955));
        OpenFromMenu("btn_guild");
        // A new member without rank sees neither the button for the notice nor the one for
        // banishing.
        Assert.False(Manage.GetVisible("btn_notice1"));
        Assert.False(Manage.GetVisible("btn_banish2"));
        Assert.False(Sees("UIGuildJoinConfirm"));
    }

    [Fact]
    public void An_unanswered_guild_invitation_does_not_prevent_joining_another_guild()
    {
        EnterAs();
        Stage.BotGuilds();
        Stage.GuildInvites("Wardens");
        PassSeconds(2);
        // Back closes the popup without answering, unlike btn_refuse, so the invitation is still
        // pending when the player joins Starfall.
        PressBack();
        Assert.False(UIManager.IsShown<PopupGuildAlarm>());
        OpenFromMenu("btn_guild");
        Apply("Starfall");
        Assert.Equal("Starfall", Me.GetCharacterAi().guildName);
    }

    [Fact]
    public void The_join_confirmation_keeps_its_guild_when_the_list_changes()
    {
        OpenList();
        Choose("Starfall");
        Click("btn_join");
        // The new list arrives while the question is open and no longer holds Starfall. The
        // request must carry the guild that was chosen, not whatever now stands at its place in
        // the list.
        Receive(new SC_GuildList { recommendList = [new GuildSimple { id = 99, name = "Class", level = 1, introduce = "[ff0000]red[-] [i]x" }] });
        Confirm();
        Assert.Equal("Starfall", Assert.Single(Sent<CS_GuildJoin>()).guildName);

        // The name looks like a text key but must appear as typed. In the introduction the colour
        // tags go, while [i] stays and is escaped, so that the tooltip's own colour is the only
        // markup that takes effect.
        PopupGuildTooltip.ShowInfo(new Guild { name = "UIConfirm", introduce = "[ff0000]red[-] [i]x" });
        var tooltip = UIManager.Find<PopupGuildTooltip>()!;
        Assert.Equal(("UIConfirm", $"[8B7B7B]{Markup.Escape("red [i]x")}[-]"), (tooltip.GetLabel("lbl_name"), tooltip.GetLabel("lbl_msg")));
    }

    /// <summary>
    /// An invitation ends in three ways here. Without an answer it has failed after 22 seconds, a
    /// refusal gives the same message at once, and closing the popup with btn_cancel keeps it on
    /// the waiting tab, where it can still be accepted.
    /// </summary>
    [Fact]
    public void Guild_invitations_can_expire_be_refused_or_be_accepted_later()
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
    public void A_guild_invitation_during_a_tutorial_is_refused()
    {
        EnterAs();
        UI.SetOnTutorial(true);
        Stage.GuildInvites("Wardens");
        PassSeconds(2);
        Assert.False(UIManager.IsShown<PopupGuildAlarm>());
        // No roster entry is left on the server, so the invitation was turned down and not merely
        // hidden.
        Assert.Null(Servers.Game.Guilds.FindByRosterEntry(Player.Id));
    }

    [Fact]
    public void A_banished_officer_loses_all_rights_and_must_wait_to_join_another_guild()
    {
        EnterAs();
        Stage.JoinGuild("Wardens");
        Stage.GuildMasterOrders("Wardens", eGuildCommand.AppointManager);
        Frames(6);
        AssertToast("UIGuildMsgPromoted", "Member", "Officer");
        // Quest progress and an open page for officers give the banishment something to clear: the
        // mission alarm, the window and its side menu.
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
        // The client still lets the player ask; the refusal comes as a result text, and no guild
        // is joined.
        Assert.False(Guilds.IsJoinedGuild());
        Assert.True(Sees("Result_OneDayAfterGuildSecession"));
    }

    [Fact]
    public void The_waiting_time_after_leaving_a_guild_is_announced_only_once()
    {
        EnterAs();
        Stage.JoinGuild("Wardens");
        OpenPage(WindowGuildManage.eGuildManageTab.GuildInfo);
        Click("btn_leave1");
        Confirm();
        // Entering a zone could repeat the announcement, so two journeys are made before the chat
        // lines are counted.
        foreach (var zone in new[] { Meadow, Village })
        {
            SetOut(zone);
            Arrive();
            PassSeconds(2);
        }
        Assert.Single(ChatManager.Instance.GetChatListData(eChatType.System)!, static line => line.chat == Localization.Get("Guildpurgechatmeesage"));
    }

    [Fact]
    public void A_banished_member_loses_the_alarm_for_the_guild_raid()
    {
        const int RaidZone = 12;
        EnterAs();
        Stage.JoinGuild("Wardens");
        var guilds = Servers.Game.Guilds;
        var wardens = Servers.Game.Guilds.Find(1, "Wardens")!;
        // Opens the raid on the server directly, which skips the horn and the levels that the
        // window asks for.
        Stage.Run(() => guilds.OpenRaid(wardens, RaidZone));
        Frames(4);
        Assert.Equal(1, AnnounceManager.Instance.GetAnnounce(eZoneContentsNotifyType.Guild));
        Stage.Run(() => guilds.RemoveMember(wardens, wardens.Member(Player.Id)!, eGuildMemberPosition.Banished, eGuildCommand.BanishMember));
        Frames(4);
        Assert.Equal(0, AnnounceManager.Instance.GetAnnounce(eZoneContentsNotifyType.Guild));
    }

    /// <summary>
    /// Each step meets the requirement named last, so the next refusal names another one: gold,
    /// length of the name, its characters, then the emblem. The order of the steps therefore
    /// matters.
    /// </summary>
    [Fact]
    public void Founding_a_guild_names_the_missing_requirements_and_costs_gold()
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
        // This emblem cannot be picked yet, so the click selects nothing and the emblem is still
        // missing.
        Click("ListCardGuildEmblem08");
        Refused("UIGuildMsgSelectEmeblem1");

        Click("ListCardGuildEmblem02");
        Write("obj_inputguiildname", "Wardens");
        Click("btn_create");
        Confirm();
        // Only the server knows that the name is taken, so this refusal comes after the
        // confirmation. It closes the window, and name and emblem must be entered again.
        AssertToast("Result_GuildAlreadyExistWithName");
        Assert.False(UIManager.IsShown<WindowGuildCreate>());
        OpenFromMenu("btn_guild");
        ClickText("UIGuildCreate");
        Click("ListCardGuildEmblem02");
        Write("obj_inputguiildname", "Dawn");
        Click("btn_create");
        Confirm();
        AssertToast("UIGuildMsgOrganized", "Dawn");
        Assert.Equal("Dawn", Manage.GetLabel("lbl_guildname1"));
        Assert.Equal("-", Manage.GetLabel("lbl_ranking1"));
        // Emblem ids start at 1 and cards at 0, so card 02 gives 3.
        Assert.Equal(3, Me.GetCharacterAi().emblemId);
        // The 100,000 given above are spent once; the attempt with the taken name cost nothing, or
        // the second would have failed.
        Assert.Equal(0, AccountInfo.Instance.GetCurrentCharaceter()!.gold);

        void Refused(string key, params object[] values)
        {
            Click("btn_create");
            AssertToast(key, values);
        }
    }

    [Fact]
    public void Joining_a_guild_closes_the_windows_for_founding_and_joining_one()
    {
        OpenList();
        ClickText("UIGuildCreate");
        Stage.Give(Gold, 100_000);
        Write("obj_inputguiildname", "Dawn");
        Click("ListCardGuildEmblem02");
        Click("btn_create");
        // The question about founding Dawn is still open when the membership in Wardens arrives.
        // It has lost its point and must go together with both windows.
        Assert.True(UIManager.IsShown<WindowGuildCreate>());
        Assert.True(Sees(Engine.Localization.Format("UIGuildMsgCreateConfirm", "Dawn")));
        Stage.JoinGuild("Wardens");
        Frames(8);
        Assert.Equal("Wardens", Guilds.MyGuild!.name);
        Assert.False(UIManager.IsShown<WindowGuildCreate>());
        Assert.False(UIManager.IsShown<WindowGuildJoin>());
    }

    [Fact]
    public void Joining_a_guild_keeps_an_unrelated_question_open()
    {
        OpenList();
        Press(Key.Escape);
        Frames(8);
        Assert.False(UIManager.IsShown<WindowGuildJoin>());
        // Opens a question that has nothing to do with guilds. Joining must close its own windows
        // only and leave this one.
        GameManager.Instance.ZoneExitPopup(false);
        Stage.JoinGuild("Wardens");
        Frames(8);
        Assert.Equal("Wardens", Guilds.MyGuild!.name);
        Assert.True(Sees("UIBackToLobby"));
    }

    [Fact]
    public void A_guild_lost_during_loading_is_cleared_and_errors_cause_no_request_loop()
    {
        EnterAs();
        Stage.FoundGuild("Dawn");
        // A community message without a guild stands for the loss. The client must take it as the
        // new state and give up membership and rights.
        Receive(new SC_Character_CommunityInfo());
        Assert.False(Guilds.IsJoinedGuild());
        Assert.False(Guilds.IsHaveDissolutionAuthority());

        Receive(new SC_GuildList { result = eCommonResult.NoGuildJoined });
        Receive(new SC_GuildMemberList { result = eCommonResult.AlreadyJoinedGuild });
        // No guild window was opened, so any request counted here would have been set off by the
        // error replies.
        Assert.Equal((0, 0), (Sent<CS_GuildList>().Count, Sent<CS_GuildMemberList>().Count));
    }

    static WindowGuildJoin Join => UIManager.Find<WindowGuildJoin>()!;

    /// <summary>
    /// The guilds must exist before the window opens, since opening it requests the list.
    /// </summary>
    void OpenList()
    {
        EnterAs();
        Stage.BotGuilds();
        OpenFromMenu("btn_guild");
    }

    /// <summary>
    /// Cards are numbered like the recommended list, so index 3 is card 03. A name that is not in
    /// the list gives -01, which matches no card.
    /// </summary>
    void Choose(string name) => Click($"ListCardGuildJoinSearch{Guilds.RecommendGuildList.FindIndex(guild => guild.name == name):D2}");

    void Apply(string name)
    {
        Choose(name);
        Click("btn_join");
        Confirm();
    }
}
