/*
 * Plays the guild relation page as a user would, then checks what the client shows and what the
 * game server in the same process has stored. Each test starts from the constructor's state, in
 * which the hero leads the new guild Dawn among the bot guilds. Tests act through Find, Click and
 * Write or let Stage change the server, give the answer time to arrive with PassSeconds or Frames,
 * and then read toasts, visible texts and Guilds. Server state is reached inside Stage.Run.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class GuildRelationTests : GuildGame
{
    /// <summary>
    /// xUnit builds a new instance for each test case, so relations made in one test do not reach
    /// the next.
    /// </summary>
    public GuildRelationTests()
    {
        EnterAs();
        Stage.BotGuilds();
        Stage.FoundGuild("Dawn");
    }

    [Fact]
    public void Guild_alliances_can_be_refused_accepted_handed_over_and_ended()
    {
        Find("Thorns");
        Click("btnRequestAlliance");
        // The request to Thorns is still unanswered here, so hostility towards the same guild is
        // refused. The refusal of the alliance itself arrives only within the next 4.5 seconds.
        Click("btnAddHostile");
        AssertToast("UI_Guild_Relation_Hostility_Guild_Add_Impossible_message");
        PassSeconds(4.5f);
        AssertToast("UI_Guild_Relation_Alliance_faile_message", "Thorns");
        Find("Wardens");
        Click("btnRequestAlliance");
        PassSeconds(4.5f);
        AssertToast("UI_Guild_Relation_Alliance_Success_message", "Wardens");

        Click("guildRelationship_tabBtn_alliance_active");
        Click("btn_alliancemove");
        Confirm();
        Assert.True(Sees("Guild_Leader"));
        Assert.False(Guilds.IsAllianceMaster());
        Click("btnCancelAlliance");
        Confirm();
        // A guild without allies counts as its own alliance master, so the flag that the handover
        // made false is true again once the alliance has ended.
        Assert.Equal((0, true), (Guilds.allianceGuildInfos.Count, Guilds.IsAllianceMaster()));
    }

    [Fact]
    public void Allies_see_the_alliance_chat_but_not_the_guild_chat()
    {
        Stage.AllyWith("Harbor");
        // The master of the bot guild has to be woken first, because BotSays needs the name of a
        // player who is in the game.
        var ally = Stage.Run(() => Servers.Game.GuildBots.Wake(Servers.Game.Guilds.Find(1, "Harbor")!.Record.masterCharGuId)!).Player.Name;
        Stage.BotSays(ally, "Among ourselves", eChatType.Guild);
        Stage.BotSays(ally, "To all allies", eChatType.Alliance);
        Frames(4);
        // Both messages were sent before the same wait, so the visible alliance message shows that
        // the missing guild message was held back and is not just late.
        Assert.False(Sees("Among ourselves"));
        Assert.True(Sees("To all allies"));
    }

    [Fact]
    public void Switching_tabs_clears_the_guild_search_results()
    {
        // Part of a name is enough for the search: "ar" occurs in both Wardens and Harbor, so more
        // than one card must appear.
        Find("ar");
        PassSeconds(1);
        Assert.True(Manage.Object.AllInChildren<CardGuildRelationshipSearch>(false).Count > 1);
        Click("guildRelationship_tabBtn_hostile_active");
        Click("guildRelationship_tabBtn_search_active");
        Assert.Empty(Manage.Object.AllInChildren<CardGuildRelationshipSearch>(false));
        Assert.Equal("", Assert.Single(ScreenQuery.Objects("obj_relationInput")).GetComponent<Engine.InputField>()!.Value);
    }

    [Fact]
    public void An_enemy_guild_can_be_added_annotated_and_removed()
    {
        Find("Thorns");
        Click("btnAddHostile");
        Click("guildRelationship_tabBtn_hostile_active");
        Click("rect_input");
        Write("PopUpInputBox/obj_input", "Took\n[ff0000]my boss");
        Click("PopUpInputBox/btn_ok");
        // The line break and the colour tag are removed from the note with no space put in their
        // place, which joins "Took" and "my".
        Assert.True(Sees("Tookmy boss"));
        Click("btnRemove");
        Assert.True(Sees("Guild_NoEnemies"));
        Assert.True(Guilds.hostileGuildIDs.Count == 0);
    }

    [Fact]
    public void A_bot_guild_ends_its_hostility_after_a_week()
    {
        Stage.GuildMasterOrders("Thorns", eGuildCommand.GuildRelationHostile);
        PassSeconds(1);
        Assert.True(IsHostile());
        Servers.Clock.Advance(TimeSpan.FromDays(6));
        Assert.True(IsHostile());
        // Six days plus two make eight, so the hostility has to end somewhere between the sixth
        // and the eighth day.
        Servers.Clock.Advance(TimeSpan.FromDays(2));
        Assert.False(IsHostile());

        // Asks for the relation that Thorns holds towards the hero's guild; null means that there
        // is none.
        bool IsHostile() => Stage.Run(() => Servers.Game.Guilds.Find(1, "Thorns")!.RelationTo(Stage.Guild.Id, eGuildRelationType.Hostile) is not null);
    }

    [Fact]
    public void An_unfinished_note_about_one_enemy_guild_is_not_shown_for_another()
    {
        const string field = "PopUpInputBox/obj_input";
        foreach (var enemy in (string[])["Thorns", "Wardens"])
        {
            Find(enemy);
            Click("btnAddHostile");
            PassSeconds(5);
        }
        Click("guildRelationship_tabBtn_hostile_active");
        var notes = ScreenQuery.Objects("rect_input");
        Assert.Equal(2, notes.Count);
        UIEvents.Click(notes[0]);
        Write(field, "Took my boss");
        // Hides the box without pressing OK, so the text typed for the first guild is never
        // submitted. The box opened for the second guild must still start empty.
        UIManager.Instance.AllHide(UIType.Popup, fromUI: null, null);
        PassSeconds(5);
        UIEvents.Click(notes[1]);
        Assert.Equal("", UIManager.Find<PopUpInputBox>()!.GetUIEventObjectMust<InputField>("obj_input").Value);
    }

    /// <summary>
    /// The deed "wait" has no case in the switch: nothing is pressed, and the request must be
    /// rejected by itself within the 22 seconds. For the other deeds the same wait shows that no
    /// second answer follows the first.
    /// </summary>
    [Theory]
    [InlineData("accept", eGuildRelationType.Alliance)]
    [InlineData("wait", eGuildRelationType.Reject)]
    [InlineData("back", eGuildRelationType.Reject)]
    [InlineData("window", eGuildRelationType.Reject)]
    public void A_request_for_an_alliance_is_answered_exactly_once(string deed, eGuildRelationType answer)
    {
        Stage.GuildAsksAlliance("Harbor");
        Frames(4);
        Assert.True(Sees("[Lv. 4] Harbor"));
        switch (deed)
        {
            case "accept": Click("btnAccept"); break;
            case "back": UI.OnBtnBack(); break;
            case "window": UIManager.Open<WindowRanking>(); break;
        }
        PassSeconds(22);
        Assert.Equal((int)answer, Assert.Single(Commands(eGuildCommand.GuildRelationAllianceAck)).arg1);
        Assert.Equal(answer == eGuildRelationType.Alliance, Guilds.allianceGuildInfos.Count == 1);
    }

    [Fact]
    public void A_new_relation_list_keeps_the_order_of_allies_and_removes_former_ones()
    {
        Guilds.UpdateGuildRelationship([To(1, eGuildRelationType.Alliance), To(2, eGuildRelationType.Alliance), To(3, eGuildRelationType.Alliance)]);
        // The second list turns guild 1 hostile, deletes guild 2, raises guild 3 to level 9 and
        // adds guild 4. Guild 3 stays ahead of guild 4, although the new list names 4 first.
        Guilds.UpdateGuildRelationship(
            [To(4, eGuildRelationType.Alliance), To(3, eGuildRelationType.Alliance, 9), To(1, eGuildRelationType.Hostile), To(2, eGuildRelationType.Deleted)]);
        Assert.Equal([(3, 9), (4, 1)], Guilds.allianceGuildInfos.Select(ally => (ally.guildID, ally.guildLevel)));
        Assert.True(Guilds.IsHostileGuild(1));
        Assert.False(Guilds.IsAllianceGuild(1));
        Assert.False(Guilds.IsAllianceGuild(2));

        static GuildRelation To(long id, eGuildRelationType type, int level = 1) => new() { targetGuildId = id, relationType = (short)type, level = level };
    }

    void OpenSearch()
    {
        OpenPage(WindowGuildManage.eGuildManageTab.GuildRelationship);
        // The tab button is pressed only while it is visible, so the helper can be called again
        // when the search tab is already open.
        if (Manage.GetVisible("guildRelationship_tabBtn_search_active"))
            Click("guildRelationship_tabBtn_search_active");
    }

    /// <summary>
    /// Leaves the results on the page. Callers then press buttons such as btnAddHostile without
    /// saying which card they mean, so they pass a full guild name.
    /// </summary>
    void Find(string name)
    {
        OpenSearch();
        Write("obj_relationInput", name);
        Click("guildRelationship_searchBtn");
    }
}
