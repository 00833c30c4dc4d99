/*
 * Plays a client against a server in the same process, mostly in the crypt, and compares what the
 * player sees with what the server holds. A test usually starts with EnterVillage, reaches a
 * dungeon through GoInto, a portal or the dungeon window, and then uses Stage to kill, move, wound
 * or disconnect. Player and Stage.Server give the server's side, whose state is changed inside
 * Stage.Run; Me, UIManager and the managers give the client's. A change on one side takes time to
 * reach the other, so the tests let frames or seconds pass before they compare.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Tests entering, playing and leaving the dungeons of parties and guilds, and those behind portals.</summary>
public sealed class GroupDungeonTests : DungeonGame
{
    /// <summary>
    /// Chest is an item id, looked for in the result and in the backpack after a victory.
    /// CursedKnight is a character id, the one monster left in the second room when three others
    /// have been killed.
    /// </summary>
    const int Chest = 1603, CursedKnight = 1036;

    /// <summary>
    /// Each row breaks one condition and meets the other two, so the toast must name exactly that
    /// one: level 24 with tickets and a party, level 40 without tickets, and level 40 with tickets
    /// but no party.
    /// </summary>
    [Theory]
    [InlineData(24, 3, true, "UIInstantParty_LevelLimit")]
    [InlineData(40, 0, true, "UIInstantParty_TicketEmpty")]
    [InlineData(40, 3, false, "UIInstantParty_NoPartyMaster")]
    public void The_crypt_can_be_opened_only_with_the_level_a_ticket_and_a_party(short level, short tickets, bool hasParty, string refusal)
    {
        EnterVillage(level);
        Stage.SetTickets(tickets);
        if (hasParty)
            FoundParty();
        OpenDungeons(0);
        Click("partyDungeonView_btn_open_disable");
        Assert.Equal(Text(refusal), ToastMessage);

        // The disabled button proves something about the window alone. Sending the request
        // directly shows that the dungeon stays closed even when the window is bypassed.
        Send(new CS_DungeonOpen { zoneId = Crypt });
        Assert.False(DungeonManager.Instance.IsPartyDungeonOpen());
    }

    [Fact]
    public void A_new_party_leader_can_open_the_dungeon_without_reopening_the_window()
    {
        EnterVillage(40);
        Stage.SetTickets(1);
        OpenDungeons(0);
        FoundParty();
        // The window was drawn before the party existed, so its button still has the disabled
        // form. Clicking that form makes the window look again, and only then is there a btn_open
        // to click.
        Click("partyDungeonView_btn_open_disable");
        Click("partyDungeonView_btn_open");
        Frames(5);
        Assert.True(DungeonManager.Instance.IsPartyDungeonOpen());
    }

    /// <summary>The enter button is still drawn as disabled when the player receives the ticket. The first click enables it.</summary>
    [Fact]
    public void A_player_with_a_new_ticket_can_enter_the_crypt_without_reopening_the_window()
    {
        EnterVillage(40);
        Stage.SetTickets(1);
        FoundParty();
        OpenDungeons(0);
        Click("partyDungeonView_btn_open");
        Frames(5);
        // The window must be closed and opened again while the player has no ticket; otherwise its
        // enter button would still be the enabled one from before and the case would not arise.
        UIManager.Instance.HideUI(UIManager.Shown<WindowDungeon>()!.ID);
        Stage.SetTickets(0);
        Pass(1);
        OpenDungeons(0);
        Stage.SetTickets(1);
        Pass(1);
        // Makes sure that the client already knows of the ticket, so a failure of the next clicks
        // lies in the window and not in a late message.
        Assert.True(DungeonManager.Instance.HasPartyDungeonTicket());
        Click("partyDungeonView_btn_enter_disable");
        Click("partyDungeonView_btn_enter");
        AwaitZone(Crypt);
    }

    /// <summary>
    /// The end error has to appear for a victory as well as for a defeat, since the late player
    /// took part in neither.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_player_who_arrives_after_the_end_is_told_that_the_party_dungeon_has_ended(bool isWon)
    {
        EnterVillage(60);
        FoundParty();
        OpenDungeons(0);
        Click("partyDungeonView_btn_open");
        Click("partyDungeonView_btn_enter");
        // Waits only for the server. The client still loads the crypt.
        Await(() => Player.IsInZone && Player.Zone.Id == Crypt);
        // Ends the run in the gap where the server counts the player as inside and the client is
        // still loading. Waiting with AwaitZone(Crypt) instead would let the loading finish and
        // miss that gap.
        Stage.Run(() => Player.Zone.Instance!.End(isWon));
        AwaitZone(Village);
        AwaitToast("UIInstantParty_EndError");
    }

    [Fact]
    public void Automatic_play_clears_the_first_room_of_the_crypt_from_its_door()
    {
        EnterVillage(60);
        GoInto(Kind.Party);
        // Quest 50021 belongs to the first room and 50022 replaces it once the room is cleared, so
        // the change of name proves the victory. The second wait is as long as 90 seconds because
        // the hero does the fighting himself, without Stage.Defeat.
        Await(() => Sees("Quest_50021_Name"));
        Click("btn_autoplay");
        Await(() => Sees("Quest_50022_Name"), 90);
    }

    /// <summary>
    /// The same popup opens at all three portals, so the row for the lair guards against showing
    /// the line about entries everywhere.
    /// </summary>
    [Theory]
    [InlineData(TowerPortal, true)]
    [InlineData(RiftPortal, true)]
    [InlineData(LairPortal, false)]
    public void Only_the_portals_to_the_tower_and_the_rift_mention_their_shared_daily_entries(int portal, bool isMentioned)
    {
        EnterVillage();
        Talk(portal);
        Assert.True(UIManager.IsShown<PopupLatiumDungeon>());
        Assert.Equal(isMentioned, Sees("Dungeon_PortalEntries"));
    }

    /// <summary>Auto play hunts around its starting point, or where the player has led the hero since.</summary>
    [Theory]
    [InlineData(Kind.Tower)]
    [InlineData(Kind.Rift)]
    [InlineData(Kind.Lair)]
    [InlineData(Kind.Timed)]
    public void Auto_play_finds_the_first_monsters_of_a_dungeon_and_stays_near_the_entrance(Kind kind)
    {
        EnterVillage(60);
        GoInto(kind);
        var entrance = Me.Transform.Position;
        Click("btn_autoplay");
        Await(() => ZonePlayer.Instance.curEnemy.Get() != null, 20);
        // Measures the distance every second for 20 seconds instead of once at the end, so a hero
        // who strays beyond 33 and comes back in between is still likely to be caught.
        for (var second = 0; second < 20; second++)
        {
            Pass(1);
            Assert.InRange(Me.Transform.Position.Distance2D(entrance), 0, 33);
        }
    }

    [Fact]
    public void Open_dungeons_cannot_be_entered_from_a_field_and_close_if_nobody_enters()
    {
        EnterVillage();
        FoundParty();
        Stage.FoundGuild("Hunters", 3);
        Stage.OpenGuildRaid(GuildHunt);
        // Opens the crypt but does not enter it, as with the guild raid above. Both then wait for
        // players while the hero travels to a field.
        Send(new CS_DungeonOpen { zoneId = Crypt });
        Play(Stage.Travel(Meadow));
        Stage.EmptyZone();
        Pass(1);
        var party = UIManager.Find<WidgetHudPartyDungeon>()!;
        var raid = UIManager.Find<WidgetHudRaid>()!;
        Assert.True(CenterOf(party.Object).X < CenterOf(raid.Object).X);
        // Both buttons are visible in the field but must refuse, each with its own text. The box
        // is closed at the end of each round, so the second text cannot be a leftover of the
        // first.
        foreach (var (button, refusal) in new[] { ("WidgetHudPartyDungeon", "UIPKTPartyDungeonCanbeCreatedEnterInTown"), ("WidgetHudRaid", "GuildRaidNotEnter") })
        {
            Click(button + "/btn_enter");
            Confirm();
            Frames(4);
            Assert.Equal(Text(refusal), BoxMessage);
            Click("PopUpMessageBox/btn_ok");
        }

        // Moves the clock instead of playing the minutes. After 6 minutes the crypt's button must
        // be gone and the raid's still there; after 16 in total the raid's must be gone too. That
        // order shows that the two have separate time limits.
        Servers.Clock.Advance(TimeSpan.FromMinutes(6));
        Await(() => !party.IsShow, 3);
        AwaitToast("UIInstantParty_NoBehavior");
        Assert.True(raid.IsShow);
        Servers.Clock.Advance(TimeSpan.FromMinutes(10));
        Await(() => !raid.IsShow, 3);
        // Dungeons that closed without a visitor cost nothing: the daily tickets and the weekly
        // raids both still stand at 3.
        Assert.Equal((3, 3), (OwnTickets.dungeonFreeTicket, Stage.Guild.Record.weeklyRaid));
    }

    [Fact]
    public void Guild_updates_during_a_change_of_zone_do_not_hide_the_guild_raid()
    {
        EnterVillage();
        Stage.FoundGuild("Hunters", 3);
        Stage.OpenGuildRaid(GuildHunt);
        // Goes through the steps of the journey by hand instead of with Play, so that a guild
        // update can fall into every stage of the change of zone.
        foreach (var _ in Stage.Travel(Meadow))
        {
            // Assigning the guild to itself changes no data but runs the property's setter, which
            // stands in for an update from the server.
            GuildManager.instance.MyGuild = GuildManager.instance.MyGuild;
            Frames(1);
        }
        Pass(1);
        Assert.True(UIManager.Shown<WidgetHudRaid>() != null);
    }

    [Fact]
    public void The_button_for_lost_items_pushes_no_other_button_over_the_hero()
    {
        // A 4:3 screen leaves less width beside the hero than a wide one, so a button that is
        // pushed aside comes near him sooner.
        Screen.TellSize(1440, 1080);
        EnterVillage();
        Stage.FoundGuild("Hunters", 3);
        Stage.OpenGuildRaid(GuildHunt);
        Play(Stage.Travel(Meadow));
        Frames(10);
        var raid = UIManager.Find<WidgetHudRaid>()!;
        var before = CenterOf(raid.Object).X;
        // The potion has to be given before it can be lost. The loss is what makes btn_drop appear
        // among the HUD's buttons.
        Stage.Give(Potion);
        Stage.Lose(Potion);
        Frames(10);
        Assert.True(UIManager.Find<WidgetHudBtn>()!.GetVisible("btn_drop"));
        // The raid button may move towards the middle but must keep 120 away from it: at a width
        // of 1440 its centre may not go below 720 + 120 = 840. The upper limit allows a shift of
        // at most 40 the other way.
        Assert.InRange(CenterOf(raid.Object).X, Screen.Width / 2 + 120, before + 40);
    }

    [Fact]
    public void The_crypt_shows_the_monsters_left_and_a_countdown_after_the_victory()
    {
        EnterVillage(60);
        GoInto(Kind.Party);
        // The first room holds 9 monsters, so 7 are left after these two.
        Play(Stage.Defeat(2));
        Assert.True(Sees(Text("UI_PartyDungeon_moncount", 7)));
        // Without a number, Defeat clears what is left of the current room: first the remaining 7,
        // then the second room, then the king's, which ends the run.
        for (var stage = 0; stage < 3; stage++)
            Play(Stage.Defeat());
        Assert.False(Sees(Text("UIInstantParty_ClearTitle"))); // the result appears only after the boss's death animation
        Await(() => Sees(Text("UIRemainingSec", 29)), 4);
        Assert.True(Sees(ItemUtil.GetItemName(Chest)));
        Assert.True(Bags.GetBackpackItemCount(Chest) > 0);
        Assert.False(DungeonManager.Instance.IsPartyDungeonOpen());

        Click("PopupDungeonResult/btn_close");
        Assert.Equal(eZoneChangeType.LastPosition, Sent<CS_ZoneLeave>()[^1].zoneChangeType);
        // Opens the popup again after it was closed with its countdown under way. It must start
        // afresh, and a countdown of 30 already reads 29 when it is first drawn.
        PopupDungeonResult.ShowUI("", 30, exit: null);
        Assert.True(Sees(Text("UIRemainingSec", 29)));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(6)]
    public void A_player_who_reconnects_during_the_victory_gets_the_result_and_quest_progress(float secondsLate)
    {
        const int PartyDungeonsOfTheDay = 35020;
        EnterVillage(60);
        GoInto(Kind.Party);
        var run = Player.Zone.Instance!;
        var id = Player.Id;
        Stage.CutConnection();
        Until(() => IsBoxShown);
        Click("btn_ok2");
        // Waits for the moment when the server has put the player back into the zone but his actor
        // has not spawned, because the client is still loading. The victory on the next line falls
        // into exactly that moment.
        Until(() => Stage.Server.FindPlayer(id) is { IsInZone: true, Actor.IsSpawned: false });
        Stage.Run(() => run.End(isWon: true));
        // With 6, the servers run on for six seconds after the victory before the client is
        // awaited, so the result is shown late. With 0, it follows at once.
        Servers.Step(secondsLate);
        Await(() => Sees(Text("UIInstantParty_ClearTitle")));
        // Both sides must have counted the victory once. A 0 would mean that it was lost with the
        // connection, a 2 that it was delivered twice.
        Assert.Equal((1, 1), (Player.FindQuest(PartyDungeonsOfTheDay)!.progressCount, QuestManager.Instance.GetQuest(PartyDungeonsOfTheDay)!.progressCount));
        Assert.Empty(Player.Character.WonWhileAway);
        Await(() => IsIn(Village), 60);
    }

    [Fact]
    public void A_monster_does_not_heal_while_a_disconnected_player_may_return()
    {
        EnterVillage(60);
        GoInto(Kind.Party);
        var foe = Stage.Spawn(1001, 0, 3);
        // The threat ties the monster to the hero as in a fight, and half health leaves it
        // something to heal. Both are set in one Stage.Run, so no server step comes between them.
        Stage.Run(() =>
        {
            foe.Mind!.AddThreat(Player.Actor, 5);
            foe.Ai.SetCurrentHP(foe.Record.maxHP / 2);
        });
        var id = Player.Id;
        Stage.CutConnection();
        Until(() => IsBoxShown);
        Pass(6);
        Click("btn_ok2");
        Until(() => Stage.Server.FindPlayer(id) is { IsInZone: true, Actor.IsSpawned: true }, 30);
        Pass(2);
        // Exactly half is required, so even one point healed during the six seconds offline or
        // after the return fails the test.
        Assert.Equal(foe.Record.maxHP / 2, foe.Record.currentHP);
    }

    /// <summary>The crypt's boss would repeat its cutscene if it had healed to full health.</summary>
    [Fact]
    public void A_boss_does_not_heal_or_repeat_its_cutscene_after_a_long_disconnection()
    {
        const int king = 1038;
        EnterVillage(60);
        GoInto(Kind.Party);
        Play(Stage.Defeat());
        Play(Stage.Defeat());
        // With the first two rooms cleared, the hero is set down short of the king and then walks
        // towards him, since it is this approach that starts the cutscene.
        Play(Stage.Travel(Crypt, 120, 190));
        Stage.HeadFor(120, 204);
        // The cutscene has to be seen starting and then ending. Otherwise the first showing could
        // still be running later and be taken for a repetition.
        Await(HasScene);
        Await(() => !HasScene());
        Stage.Wound(king, 80);
        CutLine(8);
        // Looks at each of 60 frames of 0.1 seconds, six seconds in all, because a cutscene that
        // comes and goes between two distant checks would be missed.
        for (var frame = 0; frame < 60; frame++)
        {
            Frames(1, 0.1f);
            Assert.False(HasScene());
        }
        // The king was brought to 80 percent, so the upper limit of 0.81 catches any real healing.
        // The lower limit leaves room for blows that he takes in the meantime.
        Assert.InRange(Shown(Player.Zone.Actors.Single(static actor => actor.Ai.charId == king)).GetHPRate(), 0.3f, 0.81f);

        static bool HasScene() => Scenes.FindAll<Cutscene>().Count > 0;
    }

    [Fact]
    public void A_boss_heals_after_the_player_has_left_the_crypt_by_choice()
    {
        EnterVillage(60);
        GoInto(Kind.Party);
        var king = Stage.Spawn(1038, 0, 25);
        Stage.Run(() => king.Mind!.AddThreat(Player.Actor, 5));
        // Waits until the king, spawned 25 away, has come close. He is then truly in the fight,
        // and what happens next is a reaction to the hero's leaving.
        Await(() => king.DistanceTo(Player.Actor) < 5);
        Stage.Run(() => king.Ai.SetCurrentHP(king.Record.maxHP / 2));
        // Leaves through the HUD and its question, not by a lost connection. That difference
        // decides the result: here the king must be back at full health, whereas a disconnection
        // must not heal him.
        Click("WidgetHudTime/spr_icon");
        Confirm();
        AwaitZone(Village);
        Click("WidgetHudPartyDungeon/btn_enter");
        Confirm();
        Until(() => IsIn(Crypt), 30);
        Pass(10);
        Assert.Equal(king.Record.maxHP, king.Record.currentHP);
    }

    [Fact]
    public void A_dungeon_quest_leads_to_the_next_room_and_a_defeat_is_announced_outside()
    {
        EnterVillage(60);
        GoInto(Kind.Party);
        // The text is built while the hero is still inside, because it is taken from the dungeon
        // of the current zone, which is another one once he has been sent out.
        var lost = DungeonManager.Instance.GetPartyDungeonInfoOfCurrentZone()!.Named("UIInstantPartyMsg_Fail");
        FollowMission(50021);
        Play(Stage.Defeat());
        Frames(8);
        Assert.True(Sees(Text("UI_PartyDungeon_moncount", 0)));
        FollowMission(50022);

        Stage.TimeLeft(0.5f);
        Await(() => IsIn(Village));
        Await(() => Sees(lost), 5);

        // Requires the given quest to be the first card, taps it and waits until the hero has gone
        // more than 12 forward along Z from where he stood. Run after a cleared room, this shows
        // that the quest leads on to the next one.
        void FollowMission(int questId)
        {
            var tracker = UIManager.Find<WidgetHudQuest>()!;
            var from = Me.Transform.Position.Z;
            Await(() => tracker.FindFirstQuestCard() is { } card && card.curQuest!.questId == questId, 5);
            // Taps the quest card again if a party member blocks the path.
            Await(() =>
            {
                // Taps only while the hero stands idle and no automatic quest is running, so a
                // walk already under way is not interrupted by another tap.
                if (ZonePlayer.Instance.currentState == ZonePlayer.eState.Idle && !tracker.IsAutoQuest())
                    tracker.FindFirstQuestCard()!.SendMessageClick();
                return Me.Transform.Position.Z > from + 12;
            });
            Assert.Null(tracker.GetActiveTeleportCard());
            // Ends the automatic walk; otherwise the hero would go on during the steps that follow
            // the call.
            tracker.StopAutoQuest();
        }
    }

    [Fact]
    public void A_dungeon_quest_stays_in_a_room_until_its_last_monster_is_dead()
    {
        EnterVillage(60);
        GoInto(Kind.Party);
        Play(Stage.Defeat());
        // The monsters of the second room appear some time after the first is cleared. Without
        // this wait, the next Defeat could find nothing to kill.
        Await(() => Player.Zone.Actors.Exists(static actor => actor.Record.characterId == CursedKnight));
        Play(Stage.Defeat(3));
        var knight = Player.Zone.Actors.Single(static actor => actor.Ai.IsMonster());
        Assert.Equal(CursedKnight, knight.Record.characterId);
        var tracker = UIManager.Find<WidgetHudQuest>()!;
        Assert.Equal(50022, tracker.FindFirstQuestCard()!.curQuest!.questId);

        // Moves the hero before the card is tapped, so that coming within 20 of the knight is the
        // work of the quest: it must still lead to the last monster and not onwards.
        Play(Stage.StepTo(120, 200));
        tracker.FindFirstQuestCard()!.SendMessageClick();
        Await(() => Player.Actor.DistanceTo(knight) < 20);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_dungeon_quest_advances_with_the_party_while_the_hero_is_dead_or_far_away(bool isDead)
    {
        EnterVillage(60);
        GoInto(Kind.Party);
        Play(Stage.Defeat());
        Await(() => Player.Zone.Actors.Exists(static actor => actor.Record.characterId == CursedKnight));
        Play(Stage.Defeat(3));
        if (isDead)
            Stage.Die();
        else
            Play(Stage.StepTo(120, 20));
        Pass(1);
        // The kills are credited to the party member Mate, since the hero is dead or far off and
        // must advance without having taken part.
        MateKillsAll();
        var tracker = UIManager.Find<WidgetHudQuest>()!;
        Await(() => tracker.FindFirstQuestCard() is { curQuest.questId: 50023 }, 5);

        Await(() => Player.Zone.Actors.Exists(static actor => actor.Ai.IsMonster()));
        // Read only after the king's room has filled, so the gain of 30,000 belongs to what
        // follows the last kills and not to the earlier rooms.
        var exp = Player.Character.Info.exp;
        MateKillsAll();
        Assert.Equal(30_000, Player.Character.Info.exp - exp);

        // FindAll collects the living monsters in a list of its own first, so the deaths can
        // change the zone's actors without disturbing the loop.
        void MateKillsAll() => Stage.Run(() => Player.Zone.Actors.FindAll(static actor => actor is { IsDead: false } && actor.Ai.IsMonster())
            .ForEach(foe => Stage.Server.Fight.Slay(foe, Stage.Bot("Mate").Player.Actor)));
    }

    [Fact]
    public void A_player_who_enters_late_gets_the_quest_of_the_room_that_the_party_has_reached()
    {
        const int FirstRoom = 50021, SecondRoom = 50022, KingsRoom = 50023;
        EnterVillage(60);
        GoInto(Kind.Party);
        var run = (LocalServer.WaveRun)Player.Zone.Instance!;
        Await(() => run.Foes.Count > 0);
        // Five of the nine monsters die while the player is outside, so the first room is still
        // unfinished and its quest must be the one he gets on his return.
        MissKills(5);
        AwaitMission(FirstRoom);
        Play(Stage.Defeat());
        AwaitMission(SecondRoom);
        // This time the whole second room falls in his absence. He has to skip its quest and
        // receive the one for the king's room.
        MissKills(int.MaxValue);
        AwaitMission(KingsRoom);
        Play(Stage.Defeat());
        Await(() => UIManager.Find<WidgetHudQuest>()!.FindQuestCards().Count == 0, 5);

        // Leaves the crypt, kills up to the given number of monsters without a killer, and enters
        // again. Every entry costs a ticket, and GoInto has spent the first of three, so two calls
        // are the limit unless the test hands out more.
        void MissKills(int count)
        {
            Click("WidgetHudTime/spr_icon");
            Confirm();
            AwaitZone(Village);
            // Take accepts a number larger than the list, which is why int.MaxValue means the
            // whole room. ToList makes a copy, because each death may change run.Foes during the
            // loop.
            Stage.Run(() => run.Foes.Take(count).ToList().ForEach(foe => Stage.Server.Fight.Slay(foe, killer: null)));
            Await(() => run.Foes.Count > 0); // the next room's, if none was left
            Click("WidgetHudPartyDungeon/btn_enter");
            Confirm();
            AwaitZone(Crypt);
        }
    }

    /// <summary>The client counts no kills for a quest that begins while the hero is dead, and none whose messages were lost with the connection.</summary>
    [Theory]
    [InlineData(true, 50023)]
    [InlineData(false, 50022)]
    public void A_dungeon_quest_reaches_the_partys_room_after_kills_that_the_client_could_not_count(bool isDead, int mission)
    {
        EnterVillage(60);
        GoInto(Kind.Party);
        var run = (LocalServer.WaveRun)Player.Zone.Instance!;
        Await(() => run.Foes.Count > 0);
        // The dead hero misses the whole first room, and the call of MateKills after this block
        // clears the second, so he must arrive at 50023. The disconnected one misses five kills,
        // and the same later call clears the rest of the first room, so he must arrive at 50022.
        if (isDead)
        {
            Stage.Die();
            Pass(1);
            MateKills(int.MaxValue);
            Await(() => run.Number == 2);
        }
        else
        {
            // The order matters: the pipe goes mute before the kills, and the server then gets a
            // second to report them into the void. It can speak again only after the cut, because
            // the reconnection needs it.
            Pipe.IsMute = true;
            MateKills(5);
            Servers.Step(1);
            Pipe.Cut();
            Pipe.IsMute = false;
            Confirm();
            // Looks for a player without a BotPlayer, since Mate is also in the zone and would
            // otherwise satisfy the condition at once.
            Await(() => Stage.Server.Players.Any(static player => player is { BotPlayer: null, IsInZone: true, Actor.IsSpawned: true }));
        }
        MateKills(int.MaxValue);
        AwaitMission(mission);

        void MateKills(int count) => Stage.Run(() => run.Foes.Take(count).ToList().ForEach(foe => Stage.Server.Fight.Slay(foe, Stage.Bot("Mate").Player.Actor)));
    }

    [Fact]
    public void Event_tickets_from_monsters_do_not_go_to_a_dead_party_member()
    {
        const int hunt = 53, ticket = 1621, slime = 1001;
        EnterVillage(60);
        GoInto(Kind.Party);
        Stage.StartEvent(hunt);
        Stage.Die();
        var mate = Stage.Bot("Mate").Player;
        // The tickets drop by chance, so a single kill would prove little. Over 300 kills, the
        // mate is all but certain to get one, and the dead hero has 300 chances to receive one
        // wrongly.
        for (var kills = 0; kills < 300; kills++)
        {
            var prey = Stage.Spawn(slime);
            Stage.Run(() => Stage.Server.Fight.Slay(prey, mate.Actor));
        }
        // Both halves are needed: a count of 0 for the hero would mean nothing if the event had
        // dropped no tickets at all.
        Assert.Equal((true, 0), (LocalServer.Goods.Count(mate, ticket) > 0, LocalServer.Goods.Count(Player, ticket)));
    }

    [Fact]
    public void Three_entries_into_the_crypt_use_up_the_daily_tickets()
    {
        EnterVillage(60);
        GoInto(Kind.Party);
        // Sets the timer by hand to a value at which the notice is due within four seconds,
        // instead of playing the dungeon up to that point.
        WidgetHudTime.Open().StartPartyDungeon(242, eTimerDirection.Forward);
        AwaitToast("UIInstantPartyMsg_TimeNotice", 4);
        // GoInto has used the first of three tickets, and the two rounds with true use the others.
        // In the last round the click is not followed by a confirmation or a zone change, and the
        // hero must still be in the village.
        foreach (var entersAgain in (bool[])[true, true, false])
        {
            Click("WidgetHudTime/spr_icon");
            Confirm();
            AwaitZone(Village);
            Click("WidgetHudPartyDungeon/btn_enter");
            if (!entersAgain)
                continue;
            Confirm();
            AwaitZone(Crypt);
        }
        Pass(1);
        Assert.True(IsIn(Village));
        Assert.Equal(0, OwnTickets.dungeonFreeTicket);
    }

    [Fact]
    public void A_won_guild_raid_uses_up_one_of_the_weekly_raids()
    {
        EnterVillage(60);
        GoInto(Kind.GuildRaid);
        Assert.StartsWith("00:14:", UIManager.Find<WidgetHudTime>()!.GetLabel("lbl_time"), StringComparison.Ordinal);
        // The boss appears only when the hero comes near, so he is moved there before the
        // announcement is awaited.
        Play(Stage.StepTo(80, 112));
        Await(() => Sees("Boss_Appears"), 5);
        Play(Stage.Defeat());
        AwaitToast("GuildRaidSuccess", Text("Monster_1009"));
        Assert.True(Sees("GuildRaidLeftTime"));
        // The week allows three raids, and this victory takes one, which leaves 2.
        Assert.Equal(2, GuildRaidManager.instance.GetPossibleClearCount());
        Assert.True(Bags.GetBackpackItemCount(1602) > 0);
    }

    [Fact]
    public void Bots_that_die_in_a_guild_raid_revive_and_fight_on()
    {
        EnterVillage(60);
        GoInto(Kind.GuildRaid);
        Stage.GuildMate("Odo", level: 40);
        Pass(1);
        var helper = Stage.Bot("Odo"); // brings Odo back: the guild raid sent him out, because GuildMate adds him to the guild only after he enters
        Await(() => helper.Foe is not null, 5);
        Stage.Slay("Odo");
        // Waits until the bot has lost its target. Without this step, the final wait could be met
        // by the state from before its death.
        Await(() => helper.Foe is null, 2);
        Await(() => helper is { Player.Actor.IsDead: false, Foe: not null }, 15);
    }

    [Fact]
    public void A_won_lair_stays_open_and_the_tower_closes_when_its_time_is_up()
    {
        EnterVillage(60);
        GoInto(Kind.Lair);
        Play(Stage.Defeat());
        // A minute without any action shows that the victory alone does not close the lair. The
        // hero has to leave with the exit button, unlike the tower below, where the end of the
        // time sends him out.
        Pass(60);
        Assert.False(IsIn(Village));
        Click("btn_exitdungeon");
        Confirm();
        AwaitZone(Village);
        GoInto(Kind.Tower);
        Stage.TimeLeft(0.5f);
        Await(() => IsIn(Village));
    }

    [Fact]
    public void A_portal_uses_up_no_ticket_if_the_hero_walks_away()
    {
        EnterVillage();
        Talk(RiftPortal);
        Click("btn_ready");
        Await(WidgetHudProgress.IsShowUI, 2);
        // Holding a movement key for a second while the progress bar runs takes the hero away from
        // the portal and must cancel the entry.
        Input.FeedKey(Key.S, down: true);
        Pass(1);
        Input.FeedKey(Key.S, down: false);
        // Waits a while longer, so that an entry that was merely delayed by the walk would still
        // show up as a change of zone or a missing ticket.
        Pass(6);
        Assert.True(IsIn(Village));
        Assert.Equal(3, OwnTickets.towerFreeTicket);

        Stage.SetTickets(0);
        Talk(RiftPortal);
        Click("btn_ready");
        AwaitToast("Result_NotEnoughEnteranceTicket");
    }

    [Fact]
    public void A_return_stone_asks_before_the_hero_leaves_a_dungeon()
    {
        const int stone = 1102, scroll = 1104;
        EnterVillage(60);
        GoInto(Kind.Tower);
        Use(stone);
        Assert.True(Sees("UIInstantQuitConfirmScenario"));
        PressBack();
        Use(scroll);
        Assert.True(Sees(Text("UIItemPopUpUseItem", Text($"Item_{scroll}"))));
        // Nothing may have been sent so far: the question about the stone was dismissed, and the
        // one about the scroll is still open. The single message after Confirm is therefore the
        // scroll's.
        Assert.Empty(Sent<CS_ItemUse>());
        Confirm();
        Assert.Single(Sent<CS_ItemUse>());

        void Use(int itemId)
        {
            Stage.Give(itemId);
            // The item is given on the server, so the client needs a moment before its inventory
            // can find the stack.
            Pass(0.5f);
            InventoryManager.instance.GetItem_ByItemId(itemId, out var stacks);
            InventoryManager.instance.UseItem(stacks[0], 0, is_auto_use: false);
            Pass(1);
        }
    }

    [Fact]
    public void Leaving_the_tower_also_leaves_the_party()
    {
        EnterVillage(60);
        FoundParty();
        GoInto(Kind.Tower);
        Click("btn_exitdungeon");
        Assert.True(Sees("UIInstantQuitConfirmScenario"));
        Assert.True(Sees("Party_LeftToo"));
        Confirm();
        AwaitZone(Village);
        Assert.False(PartyManager.Instance.IsParty);
    }

    [Fact]
    public void A_portal_lets_a_chatting_player_through_and_keeps_the_unsent_text()
    {
        // The portal is already counting down when the chat opens, so the change of zone comes
        // while the text is still being typed.
        WaitAtPortal();
        Press(Key.Enter);
        Input.FeedText("on my way");
        Frames(2);
        PopupDetailInfoItem.Shared.SetItem(DataManager.Instance.GetItemData(Axe), null);
        Await(() => Stage.IsPlaying && !IsIn(Village), 20);
        Assert.Equal("on my way", ChatManager.Instance.Drafts.Line);
    }

    /// <summary>
    /// The list pattern accepts exactly one quest card, so an old quest that is still displayed
    /// beside the new one keeps the wait from ending.
    /// </summary>
    void AwaitMission(int questId) =>
        Await(() => UIManager.Find<WidgetHudQuest>()!.FindQuestCards() is [var card] && card.curQuest!.questId == questId, 15);

    /// <summary>
    /// Returns while the portal's progress bar is running, so the caller has to act before it
    /// fills.
    /// </summary>
    void WaitAtPortal()
    {
        EnterVillage(30);
        Talk(RiftPortal);
        Click("btn_ready");
        Await(WidgetHudProgress.IsShowUI, 2);
    }

    [Theory]
    [InlineData(Kind.Timed)]
    [InlineData(Kind.Party)]
    [InlineData(Kind.Tower)]
    [InlineData(Kind.GuildRaid)]
    [InlineData(Kind.Rift)]
    [InlineData(Kind.Lair)]
    [InlineData(Kind.WorldRaid)]
    public void A_dead_hero_who_loses_the_connection_returns_to_the_dungeon_through_the_lobby(Kind kind)
    {
        EnterVillage(60);
        var zoneId = GoInto(kind);
        var run = Player.Zone.Instance;
        // Noted after the entry, so the comparison at the end shows that the return through the
        // lobby is not charged as a second entry.
        var tickets = (OwnTickets.dungeonFreeTicket, OwnTickets.towerFreeTicket);
        FallAndLoseTheLine();
        Click("btn_start");
        AwaitZone(zoneId);
        // The same object is required, not just the same zone, since a fresh run of that dungeon
        // would have the same zone id.
        Assert.Same(run, Player.Zone.Instance);
        Await(() => kind == Kind.WorldRaid ? UIManager.IsShown<PopupWorldRaidRestart>() : UIManager.IsShown<PopupHudRestart>(), 4);
        Assert.True(IsIn(zoneId));
        Assert.True(Player.Actor.IsDead);
        Assert.True(Me.GetCharacterAi().IsDead());
        Assert.Equal(tickets, (OwnTickets.dungeonFreeTicket, OwnTickets.towerFreeTicket));
        Assert.Equal(kind == Kind.Party, PartyManager.Instance.IsParty);
    }

    [Fact]
    public void A_dungeon_quest_continues_after_a_return_through_the_lobby()
    {
        const int NextStep = 50032;
        EnterVillage(60);
        var lair = GoInto(Kind.Lair);
        Stage.Hunt(1042, 5);
        // The quest is first brought past its opening step, so a quest that started again after
        // the return would be recognised.
        Await(HasNextStep);
        FallAndLoseTheLine();
        Click("btn_start");
        AwaitZone(lair);
        Await(HasNextStep);

        static bool HasNextStep() => UIManager.Find<WidgetHudQuest>() is { } list && list.FindFirstQuestCard() is { curQuest.questId: NextStep };
    }

    [Fact]
    public void The_towers_mission_lasts_until_its_tenth_floor_is_cleared_and_starts_again_on_the_next_visit()
    {
        const int FirstFloors = 50041, AllFloors = 50042;
        EnterVillage(60);
        GoInto(Kind.Tower);
        AwaitMissions(FirstFloors, AllFloors);
        var run = (LocalServer.WaveRun)Player.Zone.Instance!;
        // Each Defeat takes the run one floor on. When Number reaches 9, the mission for the first
        // floors must be gone and the one for all floors must remain, even after the connection is
        // cut.
        while (run.Number < 9)
            Play(Stage.Defeat());
        CutLine();
        AwaitMissions(AllFloors);
        Play(Stage.Defeat());
        Assert.Equal((10, true), (run.Number, run.IsOver));
        AwaitToast("UI_GuildBattle_QuestComplet");
        // Called without arguments, it waits until no quest card is left.
        AwaitMissions();
        Click("btn_exitdungeon");
        Confirm();
        AwaitZone(Village);
        GoInto(Kind.Tower);
        AwaitMissions(FirstFloors, AllFloors);

        void AwaitMissions(params int[] missions) =>
            Await(() => UIManager.Find<WidgetHudQuest>()!.FindQuestCards().Select(static card => card.curQuest!.questId).SequenceEqual(missions), 5);
    }

    [Fact]
    public void A_dead_player_in_the_lobby_does_not_return_to_a_dungeon_that_has_ended()
    {
        EnterVillage(60);
        GoInto(Kind.Tower);
        var run = Player.Zone.Instance!;
        FallAndLoseTheLine();
        // The run ends while the player is away in the lobby, so there is nothing for him to
        // return to when he presses start.
        Stage.Run(() => run.End(isWon: false));
        // Clears the recorded messages, so that the single CS_ZoneEnter below counts from the
        // start button on. A second one would betray a detour through the ended dungeon.
        Pipe.Forget();
        Click("btn_start");
        AwaitZone(Village);
        Assert.Single(Sent<CS_ZoneEnter>());
    }

    [Fact]
    public void A_rifts_timer_goes_on_after_a_lost_connection()
    {
        EnterVillage(60);
        GoInto(Kind.Rift);
        Stage.TimeLeft(90);
        // The earlier CS_ZoneLoadingFinish must be forgotten, or the wait below would be satisfied
        // by the first entry and not by the reconnection.
        Pipe.Forget();
        Pipe.Cut();
        Confirm();
        Await(() => Sent<CS_ZoneLoadingFinish>().Count > 0 && Stage.IsPlaying);
        Pass(1);
        // Of the 90 seconds some have passed, so the display must still read one minute and some
        // seconds.
        Assert.StartsWith("00:01:", UIManager.Find<WidgetHudTime>()!.GetLabel("lbl_time"), StringComparison.Ordinal);
    }

    [Fact]
    public void The_score_board_shows_only_on_its_battlefield()
    {
        EnterVillage();
        var score = new SC_ZoneScore { scoreArray = [0, 12, 34, 56, 0, 0, 0, 0, 0] };
        // The score arrives in the village, where it must not create the board. The board is then
        // opened by hand to test its content.
        Receive(score);
        Assert.Null(UIManager.Find<WidgetZoneScore>());
        var board = UIManager.Open<WidgetZoneScore>()!;
        board.SetScore([.. score.scoreArray]);
        // Only the entries at index 1 and 2 get a card; the 56 at index 3 is there to show that it
        // is left out.
        Assert.Equal(["12", "34"], board.Object.AllInChildren<ZoneScoreCard>(false).Select(card => card.GetLabel("lbl_count")));
    }
}
