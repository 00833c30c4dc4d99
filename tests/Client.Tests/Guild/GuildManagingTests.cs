/*
 * Tests the window of a guild the player belongs to, mostly as its master: notice, emblem,
 * members, applicants, attendance, quests and raids. Found enters the game and founds Dawn, Stage
 * then adds members or changes the server's record, and the test works through the pages. Several
 * tests change the guild while a page or a question is open, because the window has to follow
 * without losing what the player chose. Results are read from the window, the messages sent and
 * the server's record.
 */
using Engine;
using VYRClient;
using VYRShareLib;
using static VYRClient.WindowGuildManage.eGuildManageTab;

namespace ClientTests;

public sealed class GuildManagingTests : GuildGame
{
    const int Vice = (int)eGuildMemberPosition.ViceMaster, Applicant = (int)eGuildMemberPosition.WaitingJoin, Invited = (int)eGuildMemberPosition.Invited;

    [Fact]
    public void Changes_by_the_guild_master_survive_a_new_login()
    {
        Found();
        OpenPage(GuildInfo);
        Click("btn_notice1");
        // Only the colour tag and its end are removed. [i], [8] and even [150000], which could
        // pass for a colour, stay as text, and the label must not read them as markup.
        Write("PopUpInputBox/obj_input", "[ff0000]Raid[-] at [i][8], entry [150000]");
        Click("PopUpInputBox/btn_ok");
        AssertNotice();
        Click("btn_autojoin_off");
        Click("btn_emblemChange1");
        Click("ListCardGuildEmblem05");
        // This card cannot be chosen, so the choice stays on card 05, which is emblem 6.
        Click("ListCardGuildEmblem08");
        Click("PopupGuildChangeEmblem/btn_ok");
        Confirm();
        Assert.Equal(6, Me.GetCharacterAi().emblemId);

        // After a new login the client knows only what the server kept, so the same checks now
        // prove that the changes were stored.
        LogInAnew();
        OpenPage(GuildInfo);
        AssertNotice();
        Assert.True(Manage.GetVisible("btn_autojoin_on"));
        Assert.False(Manage.GetUIEventObject<Label>("lbl_notice1")!.ReadsMarkup);

        static void AssertNotice() => Assert.Equal("Raid at [i][8], entry [150000]", Manage.GetLabel("lbl_notice1"));
    }

    [Fact]
    public void A_guild_notice_draft_survives_hidden_popups_but_not_the_close_button()
    {
        const string field = "PopUpInputBox/obj_input";
        Found();
        Edit("");
        Write(field, "Raid at ei");
        // Hides the popup without the player closing it, so the draft must be there when it opens
        // again.
        UIManager.Instance.AllHide(UIType.Popup, fromUI: null, null);
        Edit("Raid at ei");
        Click(field);
        // With the cursor in the field, back only leaves the field; the popup stays open. The
        // close button is what discards the draft.
        PressBack();
        Assert.NotNull(UIManager.Shown<PopUpInputBox>());
        Click("PopUpInputBox/btn_close");
        Edit("");

        void Edit(string expected)
        {
            OpenPage(GuildInfo);
            Click("btn_notice1");
            Assert.Equal(expected, UIManager.Find<PopUpInputBox>()!.GetUIEventObjectMust<InputField>("obj_input").Value);
        }
    }

    [Fact]
    public void Guild_applicants_can_be_accepted_or_refused_and_invitations_withdrawn()
    {
        Found();
        Stage.GuildMate("Berta", Applicant);
        Stage.GuildMate("Carla", Applicant);
        OpenPage(JoinWaiting);
        // Doris is invited while the page is already open, so her card has to appear without
        // reopening it.
        Stage.GuildMate("Doris", Invited);
        Frames(8);
        // Each answer removes the first card and the next one moves up, so card 00 is Berta, then
        // Carla, then Doris.
        foreach (var button in (string[])["btn_accept4", "btn_refuse4", "btn_invitecancel4"])
        {
            Click("ListCardGuildManageApproval00");
            Click(button);
            Confirm();
        }
        Assert.Equal(["Hero", "Berta"], Stage.Guild.Roster.Select(entry => entry.charName));
        Assert.Equal((JoinWaiting, true), (Manage.selectedGuildTab, Sees("Guild_NobodyWaits")));
    }

    [Fact]
    public void Guild_members_can_be_sorted_promoted_and_banished()
    {
        Found();
        Stage.GuildMate("Berta", Vice, level: 30);
        Stage.GuildMate("Carla", level: 20);
        Stage.GuildMate("Doris", level: 15);
        OpenPage(MemberList);
        Move("Carla", "btn_changePos2");
        Confirm();
        AssertToast("UIGuildMsgAppointed", "Carla", "Vice guild master");
        // Two vice masters are allowed. Berta and Carla fill both places, so Doris is refused
        // before any question appears, and the popup has to be closed by hand.
        Move("Doris", "btn_changePos2");
        AssertToast("UIGuildMsgViceManagerLimited", 2);
        Click("PopupGuildChangePosition/btn_cancel");

        Click("btn_sort");
        Click("btn_sortType2_3");
        // Hero comes first with level 12, ahead of levels 30, 20 and 15, so this order does not go
        // by level alone.
        Assert.Equal(["Hero", "Berta", "Carla", "Doris"], Cards().Select(card => card.stMember.charName));
        Press(CardOf("Doris"));
        Click("btn_banish2");
        // Alice joins between the click and the confirmation and changes the list. The banishment
        // must still hit Doris.
        Stage.GuildMate("Alice");
        Confirm();
        Assert.Equal(["Hero", "Berta", "Carla", "Alice"], Cards().Select(card => card.stMember.charName));
        Press(CardOf("Berta"));
        Click("btn_detailinfo2");
        Assert.True(UIManager.IsShown<PopupDetailInfoCharacter>());
    }

    [Fact]
    public void The_callback_of_a_rejected_guild_member_list_never_runs()
    {
        Found();
        var runs = 0;
        Guilds.RequestGuildMemberList(() => runs++);
        // The error drops the waiting callback. The later update succeeds without it, so a
        // callback that was kept would run then and be counted.
        Receive(new SC_GuildMemberList { result = eCommonResult.NoGuildMemberData });
        GuildManager.RequestUpdateGuildMemberList();
        Frames(4);
        Assert.Equal(0, runs);
    }

    [Fact]
    public void A_guild_master_must_hand_over_a_guild_with_members_before_leaving()
    {
        Found();
        Stage.GuildMate("Berta", Vice);
        OpenPage(GuildInfo);
        Click("btn_dissolution1");
        AssertToast("UIGuildMsgNoClosingMemberLeft");
        OpenPage(MemberList);
        Move("Berta", "btn_changePos1");
        // Handing over the guild makes Hero an ordinary member, which is why the button for
        // leaving can be used next.
        Confirm();
        Click("btn_leave1");
        Confirm();
        AssertToast("UIGuildMsgQuit", "Dawn");
        Assert.Equal((0, "Berta"), (Me.GetCharacterAi().guildId, Servers.Game.Guilds.Find(1, "Dawn")!.Record.masterName));

        Stage.FoundGuild("Dusk");
        OpenPage(GuildInfo);
        Click("btn_dissolution1");
        // Enter must not answer such a final question: the guild still exists a second later, and
        // only the button dissolves it.
        Press(Key.Enter);
        PassSeconds(1);
        Assert.NotNull(Servers.Game.Guilds.Find(1, "Dusk"));
        Confirm();
        Assert.Null(Servers.Game.Guilds.Find(1, "Dusk"));
        Assert.False(UIManager.IsShown<WindowGuildManage>());
    }

    [Fact]
    public void Entering_the_castle_keep_without_a_siege_earns_no_guild_contribution()
    {
        const int castle = 11;
        EnterAs(30);
        var guild = Stage.FoundGuild("Owls").Record;
        // The record belongs to the server and changes in place, so its points are copied before
        // the journey.
        var before = guild.contributePoint;
        Play(Stage.Travel(castle, 80, 122));
        PassSeconds(3);
        Play(Stage.Travel(Village));
        Assert.Equal(before, guild.contributePoint);
    }

    [Fact]
    public void Guild_attendance_is_rewarded_once_and_can_raise_the_guild_level()
    {
        Found();
        Stage.Give(Contribution, 950);
        // Yesterday's count decides the reward offered today, so it is set before the page opens.
        Stage.Run(() => Stage.Guild.Record.lastAttendCount = 5);
        OpenPage(GuildInfo);
        Click("btn_attendcheck");
        Frames(8);
        Assert.True(UIManager.IsShown<PopupMailResult>());
        Assert.True(Manage.GetVisible("btn_attendcheck_disable"));
        Assert.Equal(("2", 10_000), (Manage.GetLabel("lbl_guildlevel1_2"), AccountInfo.Instance.GetCurrentCharaceter()!.gold));
        // The mail popup is closed first, so that the page below can be used again.
        UIManager.Hide<PopupMailResult>();
        Click("btn_attendreward");
        Assert.True(Sees(Localization.Format("guildDailyAttend_10", 9)));
    }

    [Fact]
    public void The_open_guild_page_updates_its_attendance_count()
    {
        Found();
        OpenPage(GuildInfo);
        Stage.Run(() =>
        {
            Stage.Guild.Record.attendCount = 7;
            // Changing the record alone tells no client; Update passes it on to the page that is
            // already open.
            Player.Server.Guilds.Update(Stage.Guild);
        });
        PassSeconds(2);
        Assert.Equal(Localization.Format("guildDailyAttend_1", 7, 1), Manage.GetLabel("lbl_attendcount"));
    }

    [Fact]
    public void The_open_guild_page_requests_new_data_once_after_the_daily_reset()
    {
        Found();
        var morning = UIUtil.TodayContentsEndTime();
        // Three seconds are enough to open the page before the reset. The eight long frames below
        // then pass 20 seconds and cross it once.
        GameManager.Instance.SetServerLocalTime(morning.AddSeconds(-3));
        OpenPage(GuildInfo);
        Pipe.Forget();
        Frames(8, 2.5f);
        Assert.Single(Sent<CS_GuildMemberList>());
        // The countdown has started again and runs to the next reset, almost a day away.
        Assert.Contains("23 hr", Manage.GetLabel("lbl_attendtime"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_completed_guild_quest_stays_listed_first_until_the_player_claims_it()
    {
        Found();
        OpenPage(GuildMission);
        Stage.AdvanceGuildQuest(8, 3);
        // The only claim in this reply is that of another member, 77. It must not count as the
        // player's own, so the alarm stays and the quest keeps the first card with its button.
        Receive(new SC_GuildQuestList { questList = [.. Guilds.guildQuests], memberList = [new GuildMemberQuest { charGuId = 77, questId = 8, state = 2 }] });
        Assert.True(AlarmManager.instance.HasAlarm(AlarmManager.eAlarmType.GuildMission));
        Click("ListCardGuildQuestDaily00/btn_receiveitem");
        Frames(2);
        Assert.False(AlarmManager.instance.HasAlarm(AlarmManager.eAlarmType.GuildMission));
        Assert.NotNull(InventoryManager.instance.GetBiggestCountItem(Horn));
        Assert.Empty(ScreenQuery.Objects("btn_receiveitem"));
    }

    /// <summary>
    /// The requirements are met one at a time, in the order in which they are checked: guild level,
    /// horn, then the hero's level. The button is the disabled one only while the guild level is
    /// too low.
    /// </summary>
    [Fact]
    public void Opening_a_guild_raid_requires_a_horn_and_minimum_levels()
    {
        Found();
        OpenPage(GuildRaid);
        Refused("guildRaid_openBtn_disable", "GuildRaidNotEnoughGuildLevel");
        Stage.Give(Contribution, 5000);
        Refused("guildRaid_openBtn", "GuildRaidNotEnoughItem");
        Stage.Give(Horn);
        Refused("guildRaid_openBtn", "GuildRaidNotEnoughLevel");
        Stage.Level(40);
        Click("guildRaid_openBtn");
        // Opening the raid uses up the horn.
        Assert.Equal((12, 0), (Stage.Guild.Record.raidZoneId, InventoryManager.instance.GetItemHaveCount_byItemId(Horn)));
        Click("guildRaid_enterBtn");
        Assert.Equal(eFollowType.Guild, Assert.Single(Sent<CS_FollowMove>()).followType);

        void Refused(string button, string key)
        {
            Click(button);
            Assert.Equal(Localization.Get(key), BoxMessage);
            // The message box has to go before the next click can reach the page.
            Click("PopUpMessageBox/btn_ok");
        }
    }

    [Fact]
    public void The_probability_page_lists_the_rewards_of_each_guild_raid()
    {
        Found();
        // The page with the probabilities needs the platform set up, and some frames to finish
        // that.
        PlatformManager.Instance.Initialize();
        Frames(10);
        OpenPage(GuildRaid);
        Click("btn_probabilityinfo_raid");
        Frames(2);
        var text = UIManager.Instance.GetUI(PopupPage.Path)!.GetLabel("lbl_text")!;
        for (var id = 1; id <= 3; id++)
        {
            var raid = DataManager.Instance.loaderGuild.GetGuildRaidData(id)!;
            Assert.Contains(Localization.Get(raid.uiBtnLabelTextKey)!, text, StringComparison.Ordinal);
            Assert.All(raid.rewardItemIDs!, itemId =>
                Assert.Contains(Localization.Get(DataManager.Instance.GetItemData(itemId)!.itemName)!, text, StringComparison.Ordinal));
        }
    }

    /// <summary>
    /// The grid can hold inactive cards, so only active ones count as listed.
    /// </summary>
    static List<ListCardGuildBase> Cards() =>
        UIBase.GetCards<ListCardGuildBase>(Manage.GetUIEventObject<Grid>("obj_grid2")!).FindAll(card => card.Object.Active);

    static SceneObject CardOf(string name) => Cards().Single(card => card.stMember.charName == name).Object;

    void Found()
    {
        EnterAs();
        Stage.FoundGuild("Dawn");
    }

    /// <summary>
    /// Stops before the final question, because a refused change never reaches it. Callers that
    /// expect success call Confirm themselves.
    /// </summary>
    void Move(string name, string toggle)
    {
        Press(CardOf(name));
        Click("btn_positionChange2");
        Click(toggle);
        Click("PopupGuildChangePosition/btn_ok");
    }
}
