/*
 * Plays parties through the real client interface against a local server, with bots as the other
 * players. Neighbour places a bot whose attitude decides how it answers, Invite sends it a request
 * from the player, and Stage.Companion makes it a member without the invitation dialogue. The
 * tests then press buttons or call Parties, let time pass, and compare three views: the client's
 * party state, the messages it has sent, and the parties on the server. Many waits are chosen to
 * fall just before or after a time limit or a bot's reaction, so changing them can change what a
 * test proves.
 */
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class PartyTests : SocialGame
{
    /// <summary>
    /// Leaves out the first entry, which is the player's own. It needs an existing party, and
    /// yields nothing when the player is alone in it.
    /// </summary>
    static IEnumerable<string?> Names => Parties.MyParty!.charDisplayList.Skip(1).Select(member => member.name);

    /// <summary>
    /// The pause lets the server answer before the next invitation. The first one needs it most,
    /// because it also has to create the party.
    /// </summary>
    void Invite(Player other)
    {
        Parties.SendPartyInvite(other.Name, other.Name, other.Id);
        Pass(0.4f);
    }

    [Fact]
    public void The_first_invitation_creates_a_party_and_unanswered_invitations_expire()
    {
        EnterAlone();
        Player[] others = [Neighbour("Willa"), Neighbour("Rufus", BotAttitude.Refusing), Neighbour("Silas", BotAttitude.Silent), Neighbour("Fifth")];
        Array.ForEach(others, Invite);
        // The player and three open invitations fill the four seats, so the client refuses the
        // fourth invitation itself.
        Assert.Equal(Text("UIPartyMsgPartyInvitationCountExceed"), ToastMessage);
        Assert.Equal((ePartyState.Master, 3), (Parties.State, Parties.GetInviteCount()));
        // By now Willa has accepted and Rufus has refused, so only the silent Silas is still
        // waiting.
        Pass(3);
        Assert.Equal(["Willa"], Names);
        Assert.Equal("Silas", Assert.Single(Parties.listInviteInfo).inviteeName);
        // Silas was invited almost 23 seconds ago in total, beyond the limit. The client withdraws
        // his invitation itself, and sends one cancellation since the others were settled by
        // answers.
        Pass(19);
        Assert.Empty(Parties.listInviteInfo);
        Assert.Single(Sent<CS_PartyInviteCancel>());
    }

    [Theory]
    [InlineData(7302, "spr_rena_main1")]
    [InlineData(7303, "spr_rena_main2")]
    public void The_card_of_an_invited_player_shows_his_blessing(int blessing, string mark)
    {
        EnterAlone();
        var silas = Neighbour("Silas", BotAttitude.Silent);
        Stage.Run(() => StatusEffects.Apply(silas.Actor, blessing));
        Invite(silas);
        Pass(1);
        Click("btn_partyAction");
        Assert.True(Part<ListCardPartySet>().GetVisible(mark));
    }

    [Fact]
    public void A_click_to_kick_a_member_who_has_just_left_removes_nobody_else()
    {
        EnterAlone();
        foreach (var name in new[] { "Willa", "Rufus" })
        {
            Neighbour(name);
            Stage.Companion(name);
        }
        UIManager.Open<PopupPartyManagement>();
        Pass(1);
        // Keeps the place on the screen and not the button, because the card at that place can
        // belong to Rufus once Willa's is gone.
        var removesWilla = CenterOf(UIManager.Find<PopupPartyManagement>()!.GetListPartyCard(Stage.Bot("Willa").Player.Id)!.GetUIEventObject("btn_kick")!.Object);
        Stage.BotLeaves("Willa");
        // Three frames let the list close the gap, but are too short for a player to notice it. A
        // press at the old place must therefore do nothing, while the click a second later does
        // remove Rufus.
        Frames(3);
        Press(removesWilla);
        Pass(1);
        Assert.Equal(["Rufus"], Names);
        Click("btn_kick");
        Pass(0.5f);
        Assert.Empty(Names);
    }

    [Fact]
    public void Inviting_a_player_keeps_the_scroll_position_of_the_list()
    {
        EnterAlone();
        // The names run from Frienda to Friendl; twelve cards are enough to make the list scroll.
        for (var i = 0; i < 12; i++)
            Neighbour($"Friend{(char)('a' + i)}");
        UIManager.Open<PopupParty>();
        Pass(0.5f);
        var cards = UIManager.Find<PopupParty>()!.Object.AllInChildren<ListCardPartyInvite>().FindAll(static card => card.IsShow);
        var scroll = UIManager.Find<PopupParty>()!.GetUIEventObjectMust<Engine.ScrollView>("scr_party");
        var top = scroll.Transform.LocalPosition;
        scroll.SetDragAmount(0, 0.5f, updateScrollbars: false);
        Pass(2);
        var place = scroll.Transform.LocalPosition;
        // Makes sure that the list has really moved, since the comparison below would otherwise
        // also hold for a list that jumps back to its top.
        Assert.NotEqual(0, place.Y);
        Press(cards[6].GetUIEventObjectMust<Engine.Button>("btn_invite").Object);
        Pass(2);
        Assert.Equal((1, place), (Parties.GetInviteCount(), scroll.Transform.LocalPosition));

        // The list of another tab starts at its top, even if it was empty when the tab opened.
        Click("PopupParty/btn_lefttab1");
        Pass(0.5f);
        // Fills the client's friend list directly, after the empty tab has opened, and the refresh
        // below then builds the twelve cards.
        for (var id = 900; id < 912; id++)
            CommunityManager.Instance.GetFriendList()[id] = new Friend { targetCharGuId = id, targetName = $"Far{id}", level = 10, loggedIn = true, characterId = 1 };
        CommunityManager.Instance.RefreshFriendUI(eFriendType.Friend);
        Pass(0.5f);
        Assert.Equal(top, scroll.Transform.LocalPosition);
    }

    [Fact]
    public void A_party_invitation_to_a_guild_member_can_be_cancelled()
    {
        EnterAlone();
        Stage.FoundGuild("Owls");
        var mate = Stage.GuildMate("Gilda").Player;
        Pass(1);
        UIManager.Open<PopupParty>();
        Pass(0.5f);
        Click("PopupParty/btn_lefttab2");
        Pass(0.5f);
        // The second press of a double click does not invite again.
        var invite = CenterOf(Part<ListCardPartyInvite>().GetUIEventObject("btn_invite")!.Object);
        Press(invite);
        Press(invite);
        Pass(0.5f);
        Assert.Equal(Text("UIPartyInvited", "Gilda"), ToastMessage);
        Click("PopupParty/btn_close");
        Pass(0.5f);
        Click("btn_partyAction");
        Click("ListCardPartySet/btn_cancel");
        // Leaves enough time for an answer from Gilda, so the check on the server shows that the
        // cancelled invitation cannot bring her into the party any more.
        Pass(3);
        Assert.Equal((0, null), (Parties.GetInviteCount(), Stage.Server.Parties.Of(mate)));

        Stage.BotSays("Gilda", "next time", eChatType.Guild);
        Pass(0.5f);
        Assert.Equal("next time", ChatManager.Instance.GetChatListData(eChatType.Guild)![^1].chat);
    }

    [Fact]
    public void A_party_invitation_can_be_accepted_and_expires_otherwise()
    {
        EnterAlone();
        Neighbour("Willa");
        Stage.BotInvites("Willa");
        // At 19 seconds the invitation is still on the screen. At 23 seconds the client has
        // declined it by itself, and the button for creating a party is back.
        Pass(19);
        Assert.True(Sees("Party_Invitation"));
        Pass(4);
        Assert.True(UIManager.Find<WidgetHudQuest>()!.GetVisible("obj_partyCreate"));
        Assert.Equal(ePartyReply.No, Assert.Single(Sent<CS_PartyInviteReply>()).reply);

        Stage.BotInvites("Willa");
        Pass(1);
        Click("btn_accept_invitation");
        // Waits beyond the time limit once more, to show that an accepted invitation does not
        // expire afterwards.
        Pass(25);
        // The bot that founded the party has handed over the lead to the player.
        Assert.Equal(ePartyState.Master, Parties.State);
        Assert.False(UIManager.Find<WidgetHudQuest>()!.GetVisible("btn_partyInvitation"));
    }

    [Fact]
    public void A_party_invitation_can_be_answered_while_the_chat_is_open()
    {
        EnterAlone();
        Neighbour("Willa");
        UIManager.Open<WidgetHudChatExpand>();
        Pass(1);
        Stage.BotInvites("Willa");
        Pass(2);
        Click("btn_deny_invitation");
        Pass(1);
        Assert.True(UIManager.IsShown<WidgetHudChatExpand>());
    }

    [Fact]
    public void A_party_invitation_is_announced_while_a_window_covers_its_buttons()
    {
        EnterAlone();
        Neighbour("Willa");
        UIManager.Open<WindowQuest>();
        Pass(1);
        Stage.BotInvites("Willa");
        Pass(1);
        // First proves that the quest window really covers the button, as the announcement would
        // otherwise not be needed to notice the invitation.
        Assert.False(ScreenQuery.CanBePressed(Part<WidgetHudQuest>().GetUIEventObjectMust<Engine.Button>("btn_accept_invitation").Object));
        Assert.True(Sees(Text("UIDashBoardPartyInvitation", "Willa")));
    }

    [Fact]
    public void A_party_row_shows_whether_its_member_is_hurt_dead_or_unreachable()
    {
        EnterAlone();
        var willa = Neighbour("Willa");
        Stage.Companion("Willa");
        Pass(0.5f);
        Click("WidgetHudQuest/btn_party");
        // Looks the row up anew at each use, so the checks do not hold on to a row that the
        // interface has replaced in the meantime.
        CardHudParty Row() => Part<WidgetHudQuest>().GetPartyCardByGuid(willa.Id)!;
        Press(Row(), "btn_assist");
        Assert.True(Row().GetVisible("btn_assist_select"));
        Assert.True(ZonePlayer.Instance.IsAssistGuid(willa.Id));
        Stage.Run(() => willa.Actor.Ai.SetCurrentHP(willa.Actor.Record.maxHP / 4));
        Pass(2);
        // Her health was set to a quarter; the range up to a half leaves room for what she may
        // regain in two seconds.
        Assert.InRange(Row().character!.currentHP, 1, willa.Actor.Record.maxHP / 2);
        Stage.Run(() => Stage.Server.Fight.Slay(willa.Actor, killer: null));
        Pass(2);
        Assert.True(Row().GetVisible("spr_dead"));
        // Death also ends the assistance, both in the row and in ZonePlayer, so the player does
        // not keep following a dead member's target.
        Assert.False(Row().GetVisible("btn_assist_select"));
        Assert.False(ZonePlayer.Instance.IsAssisting());

        Pass(6);
        // Sends Willa to another zone while the player stays behind, which makes her unreachable
        // but keeps her in the party.
        Stage.Run(() => willa.BotPlayer!.GoTo(Place.AtSpawner(Forest)));
        Pass(2);
        Assert.True(Row().GetVisible("spr_unreachable"));
        Assert.False(Row().GetVisible("pgr_Hp"));
        // Her position still arrives from the other zone, within one metre, although the row hides
        // her health and refuses to follow her.
        Assert.Equal(willa.Actor.Position.X, ((System.Numerics.Vector3)Row().character!.pos).X, 1f);
        Press(Row().Object);
        Assert.Equal(Text("UIPartyMsgFollowFail2"), ToastMessage);
    }

    [Fact]
    public void Assisting_a_party_member_attacks_the_same_target()
    {
        EnterAlone();
        var willa = Neighbour("Willa", level: 1);
        Stage.Companion("Willa");
        Pass(0.5f);
        var foe = Stage.Spawn(Elite, 6, 0);
        // This slime stands 2 metres away and the elite 6, so a player who simply took the nearest
        // enemy would choose wrongly.
        Stage.Spawn(Slime, -2, 0);
        Stage.Run(() => willa.BotPlayer!.Foe = foe);
        Parties.SetPartyAssist(willa.Id, true);
        Pass(4);
        // Commands without a target or aimed at the player are left out; all the remaining ones
        // have to name Willa's foe.
        Assert.Equal([foe.Id], Sent<CS_BattleCommand>().Select(request => request.command.targetZid).Where(target => target != Player.Actor.Id && target != 0).Distinct());
    }

    [Fact]
    public void Assisting_a_bot_companion_starts_a_fight()
    {
        EnterAlone();
        var willa = Neighbour("Willa");
        Stage.Companion("Willa");
        Pass(0.5f);
        // Willa gets no foe assigned here, so the player's assistance has to lead to a fight even
        // though she has no target at first.
        var foe = Stage.Spawn(Slime, 12, 0);
        Parties.SetPartyAssist(willa.Id, true);
        Pass(15);
        Assert.Contains(Sent<CS_BattleCommand>(), request => request.command.targetZid == foe.Id);
    }

    [Fact]
    public void Returning_to_the_lobby_leaves_the_party_and_clears_enemies_and_whispers()
    {
        EnterAlone();
        var willa = Neighbour("Willa");
        Stage.Companion("Willa");
        Community.RequestFriend(eFriendType.Hostile, willa.Name, willa.Id);
        ChatManager.Instance.SendChat("psst", eChatType.Whisper, willa.Name, items: null);
        Pass(1);
        // Confirms that there is something to clear before leaving, since the checks in the lobby
        // would also pass if the setup had failed.
        Assert.True(Parties.IsParty);
        Assert.True(Community.IsHostile(willa.Id));
        Assert.True(ChatManager.Instance.listWhisper.Count == 1);
        ZoneUtil.SendZoneLeave(eZoneChangeType.GoLobby);
        Pass(8);
        Assert.Equal(eSceneType.Lobby, SceneLoader.Instance.mSceneType);
        Assert.False(Parties.IsParty);
        Assert.False(Community.IsHostile(willa.Id));
        Assert.Empty(ChatManager.Instance.listWhisper);
        // The server must not leave the bot behind in a party without the player.
        Assert.Null(Stage.Server.Parties.Of(willa));
    }

    /// <summary>
    /// The same call does two different things: outside a party it declines the invitation
    /// received, and in a party it withdraws those sent. Both bots are silent, so no answer of
    /// theirs can settle an invitation first.
    /// </summary>
    [Fact]
    public void AutoCancelInvite_declines_the_received_invitation_and_in_a_party_cancels_the_sent_ones()
    {
        EnterAlone();
        Player[] others = [Neighbour("Willa", BotAttitude.Silent), Neighbour("Silas", BotAttitude.Silent)];
        Stage.BotInvites("Willa");
        Pass(0.4f);
        Parties.AutoCancelInvite();
        // The client forgets the inviter at once, without waiting for the server.
        Assert.Equal((ePartyReply.No, null), (Assert.Single(Sent<CS_PartyInviteReply>()).reply, Parties.inviterInfo));
        Pass(0.4f);

        Array.ForEach(others, Invite);
        Parties.AutoCancelInvite();
        Assert.Equal(["Willa", "Silas"], Sent<CS_PartyInviteCancel>().Select(static cancel => cancel.inviteeName));
        // Sent invitations still count until the server confirms the cancellation, which the next
        // 0.4 seconds allow for.
        Assert.Equal(2, Parties.GetInviteCount());
        Pass(0.4f);
        Assert.Equal(0, Parties.GetInviteCount());
    }

    [Fact]
    public void A_failed_party_creation_sends_no_invitation()
    {
        EnterAlone();
        var willa = Neighbour("Willa");
        Parties.SendPartyInvite("", willa.Name, willa.Id);
        // The first invitation waits for the new party. This failure is delivered before any time
        // passes, and the waiting invitation has to be dropped with it.
        Receive(new SC_PartyResult { result = eCommonResult.HaveParty });
        Pass(1);
        Assert.Empty(Sent<CS_PartyInvite>());
    }

    [Fact]
    public void A_bot_companion_follows_the_party_leader_into_another_zone_and_fights()
    {
        EnterAlone();
        var willa = Neighbour("Willa");
        Stage.Companion("Willa");
        Play(Stage.Travel(Forest));
        Stage.EmptyZone();
        Pass(1);
        // The change of zone must keep the lead and put the party's id on the player's newly
        // created character.
        Assert.Equal((true, Parties.MyParty!.partyId), (Parties.IsLeader, Me.GetCharacterAi().partyId));
        // The bot follows with a delay: after one second it is still elsewhere, and ten seconds
        // later it has arrived.
        Assert.NotEqual(Forest, Parties.GetPartyMemberCharacter("Willa")!.zoneId);
        Pass(10);
        Assert.Equal(Forest, Parties.GetPartyMemberCharacter("Willa")!.zoneId);

        var slime = Stage.Spawn(Slime);
        var exp = Player.Character.Info.exp;
        // One point of damage only opens the fight. The player gives no further orders, and the
        // slime's death has to bring him experience.
        Stage.Run(() => Stage.Server.Fight.ApplyHit(Player.Actor, slime, new ActionResult { actorZID = Player.Actor.Id, amount = 1 }));
        Pass(10);
        Assert.True(slime.IsDead);
        Assert.True(Player.Character.Info.exp > exp);

        Parties.TryPartyOut(false);
        Pass(3);
        // Leaving resets the id on the character to 0, ends the bot's party as well and makes the
        // bot go away from the Forest.
        Assert.Equal((false, 0), (Parties.IsParty, Me.GetCharacterAi().partyId));
        Assert.Null(Stage.Server.Parties.Of(willa));
        Assert.NotEqual(Forest, willa.Zone.Id);
    }

    [Fact]
    public void The_party_leader_can_change_the_loot_rule_kick_members_and_hand_over()
    {
        EnterAlone();
        foreach (var name in new[] { "Willa", "Wanda" })
            Stage.Companion(Neighbour(name).Name);
        Pass(0.5f);
        var popup = UIManager.Open<PopupPartyManagement>()!;
        Click("btn_adjust");
        // Adjusting without choosing another rule only shows a message; the change is sent after
        // btn_random has selected a different one.
        Assert.Equal(Text("UIPartyMsgCheckSameDistributionRules"), ToastMessage);
        Click("btn_random");
        Click("btn_adjust");
        Pass(0.5f);
        Assert.Equal(ePartyItemDistribution.Random, Parties.MyParty!.itemDistribution);

        // Finds the card by the member's current entry, and therefore fails for a name that is no
        // longer in the party.
        ListCardPartySet Card(string name) => popup.GetListPartyCard(Parties.GetPartyMemberCharacter(name)!.charGuId)!;
        Press(Card("Willa"), "btn_assist");
        Assert.True(ZonePlayer.Instance.IsAssisting());
        // A double click kicks only one member.
        var kick = CenterOf(Card("Willa").GetUIEventObject("btn_kick")!.Object);
        Press(kick);
        Press(kick);
        Pass(0.5f);
        Assert.Equal(["Wanda"], Names);
        // Kicking the member whom the player assists has to end the assistance too.
        Assert.False(ZonePlayer.Instance.IsAssisting());

        Press(Card("Wanda"), "btn_mandate");
        // Half a second is enough for the handover but less than the bot takes to return the lead,
        // so the checks as an ordinary member and Wanda's command have to come before the longer
        // wait below.
        Pass(0.5f);
        UIManager.Open<PopupPartyManagement>();
        Assert.Equal(ePartyState.Member, Parties.State);
        // The checks go on using the popup from the first Open, so they rely on the window being
        // the same object when it opens again.
        Assert.True(popup.GetVisible("obj_disable_ran"));
        Assert.False(popup.GetVisible("btn_adjust"));
        Assert.False(Card("Wanda").GetVisible("btn_kick"));
        Stage.Tell("Wanda", new CS_PartyCommand { cmdType = ePartyCommandType.PartyTypeChange, itemDistribution = ePartyItemDistribution.Free });
        Pass(0.5f);
        Assert.True(popup.GetVisible("obj_disable_free"));
        Assert.False(popup.GetVisible("obj_disable_ran"));
        // A bot hands the lead back to the player.
        Pass(3);
        Assert.Equal(ePartyState.Master, Parties.State);
    }

    /// <summary>
    /// Closing the popup, refreshing the party and changing the language leaves deleted rows
    /// behind. If one still listened to Willa, the health event would reach a destroyed object and
    /// show up in Errors.
    /// </summary>
    [Fact]
    public void Deleted_party_rows_no_longer_follow_their_members()
    {
        EnterAlone();
        var willa = Neighbour("Willa");
        Stage.Companion("Willa");
        UIManager.Open<PopupPartyManagement>();
        Pass(0.5f);
        Click("PopupPartyManagement/btn_close");
        Parties.RefreshPartyUI();
        // A change of language recreates all hidden windows.
        WindowOption.SetLanguage("한국어");
        Frames(2);
        Shown(willa.Actor).EventUpdateStat(eStatEvent.HP);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_request_to_join_a_party_can_be_repeated_after_five_seconds()
    {
        EnterAlone();
        Parties.StartPartyBtnSleep(eSleepType.PartyRequest);
        // The pause lasts five seconds: the button is still blocked at 4.5 and free again at 5.5.
        Pass(4.5f);
        Assert.True(Parties.IsSleepBtn(eSleepType.PartyRequest));
        Pass(1);
        Assert.False(Parties.IsSleepBtn(eSleepType.PartyRequest));
    }
}
