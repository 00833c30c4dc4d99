/*
 * Plays castle sieges from the hero's side and checks that client and server agree on sides,
 * targets, gates, the crown, hidden names and the result. A typical test enters the castle, starts
 * the battle with BeginBattle, acts, and ends it with Phase("peace"). Without arguments the
 * Wardens defend and the hero's guild, the Lions, attacks; naming another attacker while the Lions
 * do not own the castle makes the hero neutral. TakeCrown turns the attackers into defenders until
 * the bearer dies or is cut off. Waits matter, because packets and effects arrive only as
 * simulated time passes.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class SiegeBattleTests : SiegeGame
{
    /// <summary>A Tuesday, on which the calendar has no siege of its own.</summary>
    protected override DateTime UtcStart => new DateTime(2030, 1, 1, 12, 0, 0, DateTimeKind.Local).ToUniversalTime();

    /// <summary>
    /// Each gate has one bit in the bundle. The gate's bit is shifted to the lowest place and
    /// masked: with a bundle of binary 100, gate 2 gives 1 and may be passed, while gate 1 gives 0.
    /// </summary>
    static bool MayPass(int gate) => (Me.GetCharacterAi().locomotion.authBitBundle >> gate & 1) == 1;

    /// <summary>Returns the crown's height above its holder's feet, in metres.</summary>
    static float CrownAbove(Actor holder) =>
        EffectManager.GetPrefabController(Sieges.OwnerEffectUID)!.Transform.Position.Y - Shown(holder).Object.Transform.Position.Y;

    [Fact]
    public void The_castle_door_blocks_the_path_until_it_is_destroyed()
    {
        EnterCastle();
        BeginBattle();
        Assert.False(MayPass(SiegeManager.DoorGate));
        // Null means that the server finds no way to the tower either, so the door blocks both
        // client and server.
        Assert.Null(Player.Zone.Ground.WayLength(Player.Actor.Position, new(80, 0, 88), 0.5f));

        Click("btn_guidecenter");
        PassSeconds(4);
        // The guide leads the hero to the closed door and no further.
        Assert.InRange(Player.Actor.Position.Z, 62, 66);
        var door = Stage.Siege.Door!;
        // Lowers the door's health so that the hero can break it within the seconds waited below.
        Stage.Run(() => door.Ai.SetCurrentHP(150));
        Click("btn_attack");
        PassSeconds(0.5f);
        // The target frame shows the door's health, unlike for a door that can be opened.
        Assert.True(UIManager.Find<WidgetHudTargetInfo>()!.GetVisible("obj_basic"));
        PassSeconds(15);
        Assert.Null(Stage.Siege.Door);
        Assert.True(MayPass(SiegeManager.DoorGate));

        // The same button now leads through the gap, since the way is open.
        Click("btn_guidecenter");
        PassSeconds(8);
        Assert.True(Stage.Siege.IsInBailey(Player.Actor));
    }

    [Fact]
    public void A_revenge_teleport_cannot_pass_the_closed_castle_door()
    {
        EnterCastle();
        BeginBattle();
        Stage.Give(Gold, 1000);
        var guard = Stage.Bot("Guard");
        // The guard stands behind the closed door, so a revenge teleport to him would take the
        // hero past it.
        Stage.Run(() => guard.GoTo(new Place(CastleZone, new(80, 0, 88))));
        Stage.Die("Guard");
        PassSeconds(4);
        Click("btn_restartstartpoint");
        PassSeconds(10);
        // Read after the revival, so that the comparison below covers the revenge attempt alone.
        var gold = Player.Character.Info.gold;
        ZonePacketHandler.SendRevenge("Guard", Player.Character.FightRecords.Single().recordId);
        PassSeconds(1);
        Assert.True(Sees("You cannot teleport to that place."));
        PassSeconds(3);
        // The refusal must leave the hero outside and cost him nothing.
        Assert.Equal((false, gold), (Stage.Siege.IsInBailey(Player.Actor), Player.Character.Info.gold));
    }

    [Fact]
    public void A_player_who_joins_an_attacking_guild_during_a_siege_fights_for_it_at_once()
    {
        // This hero starts without a guild, which is why he counts as neutral once the battle
        // begins.
        Enter(new Hero { Level = 40, ZoneId = CastleZone, At = new(78, 54) });
        Stage.BotGuilds();
        Stage.GrantCastle("Wardens");
        BeginBattle("Starfall");
        Assert.True(Sieges.IsSiegeNeutralUser);

        NetworkManager.Instance.SendPacket(new CS_GuildJoin { guildName = "Starfall" });
        PassSeconds(2);
        // Joining must update three things on the client without a new entry to the zone: the
        // castle he fights for, his team and his guild's emblem.
        Assert.Equal((1, eSiegeTeamType.OffenseTeam, eSiegeEmblemType.BlueAttack),
            (Sieges.MyEnterCastleID, Sieges.BattleInfo.MyTeamType, Sieges.GetSiegeGuildTeamType(IdOf("Starfall"))));
        Assert.True(ZonePlayer.Instance.IsValidAttackTarget(Shown(Stage.Siege.Door!)).IsOk());

        Phase("peace");
        PassSeconds(1);
        // He shares in the defeat too: the result opens and the losers' 50,000 gold arrives by
        // mail.
        Assert.Equal((true, 50_000), (UIManager.IsShown<PopupSiegeResult>(), Mailed(Player.Character, eMailSubType.SiegeWarfareLose)));
    }

    [Fact]
    public void Names_of_neutral_players_are_hidden_only_during_the_siege()
    {
        EnterCastle();
        BeginBattle("Ironoak");
        // The hidden name is the class followed by the actor's id, here 1.
        Assert.True(Sees("Warrior1"));
        Assert.False(Sees("Hero"));
        Phase("peace");
        PassSeconds(6);
        Assert.True(Sees("Hero"));
        Assert.False(Sees("Warrior1"));
    }

    [Fact]
    public void Chat_phrases_and_emojis_of_a_neutral_player_are_sent_under_the_hidden_name()
    {
        EnterCastle();
        BeginBattle("Ironoak");
        WidgetHudChatExpand.StartTyping();
        Click("btn_macro");
        PressCard<CardHudChatMacro>();
        Click("btn_emoji");
        PressCard<CardHudChatEmoji>();
        var disguise = $"Warrior{Player.Actor.Id}";
        // Both the phrase and the emoji must carry the hidden name in the packet itself, not only
        // on the sender's screen.
        Assert.Equal([disguise, disguise], Sent<CS_Chat>().Select(static line => line.targetName));

        void PressCard<T>() where T : UICard
        {
            Frames(8);
            // Cards that are inactive in the hierarchy are passed over, since a player could not
            // press them.
            UI.GetUIList().OfType<T>().First(static card => card.Object.ActiveInHierarchy).SendMessageClick();
            Frames(8);
        }
    }

    [Fact]
    public void The_target_list_shows_the_real_name_of_a_neutral_player_after_the_siege()
    {
        EnterCastle();
        var stranger = Stage.Bot("Quill");
        BeginBattle("Ironoak");
        var list = UIManager.Find<WidgetHudPicking>()!;
        list.SetCurrentBattleTarget(Shown(stranger.Player.Actor));
        Frames(4);
        var card = list.GetFirstCardHudPicking()!;
        Assert.Equal($"Warrior{stranger.Player.Actor.Id}", card.GetLabel("lbl_name"));
        Phase("peace");
        PassSeconds(6);
        // The card was filled during the siege and the target is not selected again, so the label
        // has to be refreshed by the end of the siege.
        Assert.Equal("Quill", card.GetLabel("lbl_name"));
    }

    [Fact]
    public void The_crown_bearer_cannot_teleport_to_a_quest()
    {
        EnterCastle();
        BeginBattle();
        Stage.GiveQuest(10102);
        TakeCrown();
        var quests = UIManager.Find<WidgetHudQuest>()!;
        quests.FindFirstQuestCard()!.SendMessageClick();
        // The click on the quest must not bring up the teleport card while he holds the crown.
        Assert.Null(quests.GetActiveTeleportCard());
    }

    [Fact]
    public void The_siege_result_opens_at_once_and_closes_other_windows()
    {
        EnterCastle();
        UIManager.Open<WindowMailBox>();
        BeginBattle();
        // The start of the battle leaves the mailbox open, so what closes it below is the result.
        Assert.True(UIManager.IsShown<WindowMailBox>());
        Phase("peace");
        PassSeconds(1);
        Assert.False(UIManager.IsShown<WindowMailBox>());
        Assert.True(UIManager.IsShown<PopupSiegeResult>());
    }

    [Fact]
    public void A_hero_who_died_in_a_siege_can_revive_after_its_result()
    {
        EnterCastle();
        BeginBattle();
        Stage.Die();
        PassSeconds(4);
        Phase("peace");
        // The result opens over the revival choice and has to be dismissed before that can be
        // pressed.
        Click("PopupSiegeResult/btn_ok");
        Click("btn_restartstartpoint");
        PassSeconds(2);
        Assert.False(Player.Actor.IsDead);
    }

    [Fact]
    public void A_guild_that_holds_the_crown_for_ten_minutes_wins_the_castle()
    {
        EnterCastle();
        List<string> warned = [];
        var mate = Stage.GuildMate("Odo");
        Stage.Run(() =>
        {
            mate.GoTo(Place.AtSpawner(Village));
            // Records the name of any bot that receives the notice. Odo waits in the village, so
            // he stands for a guild member who is away from the castle.
            Servers.Game.BotPlayers.On<SC_SiegeMessageNotifyCmd>((who, _) => warned.Add(who.Player.Name));
        });
        BeginBattle();
        Assert.Equal((eSiegeEmblemType.BlueAttack, eSiegeEmblemType.RedDefence), Emblems());
        TakeCrown();

        // Taking the crown swaps attack and defence, while the colours stay: blue for the hero's
        // guild, red for the enemy.
        Assert.Equal((eSiegeEmblemType.BlueDefence, eSiegeEmblemType.RedAttack), Emblems());
        Assert.True(ShowsGauge);
        Assert.True(EffectManager.IsEffectPlay(Sieges.OwnerEffectUID));
        Assert.InRange(Sieges.TimeInfo.GetRemainCrownTime().TotalSeconds, 595, 600);
        // Both gates are closed again, this time to protect the new holder.
        Assert.False(MayPass(SiegeManager.DoorGate));
        Assert.False(MayPass(SiegeManager.KeepGate));
        Assert.Equal(Player.Actor.Id, Sieges.GetSiegeInfo(1)!.updatedCharacter.zId);
        Assert.True(Sieges.IsBattleCrownOwner(true));
        // The server refuses the journey itself, so the ban does not rest on the client's buttons.
        Assert.Equal(eCommonResult.NotAllowedTeleportForCastleOwner, Stage.Run(() => Travel.Check(Player, Village)));

        // Six hundred frames with a step of 1 make up the ten minutes, and the short frames after
        // them let the result arrive.
        Frames(600, 1);
        Frames(10);
        // The exact list also proves that Odo was told only once.
        Assert.Equal(["Odo"], warned);
        Assert.True(Sees("Siege_Victory"));
        Assert.True(Sees(Localization.Format("UI_Siege_VictoryMessage1", "Lions")));
        Assert.False(ShowsGauge);
        Assert.Equal((1, 5), (Sieges.MyCastleID, Sieges.GetTaxRate(1)));
        Assert.Equal(300_000, Mailed(Player.Character, eMailSubType.SiegeWarfareWin));

        // The siege event still runs, but this castle's battle is over.
        Play(Stage.Travel(Village));
        Assert.False(UIManager.IsShown<WidgetHudSiege>());
    }

    /// <summary>
    /// The signs in these zone names are reversed: Etc/GMT-1 is one hour ahead of UTC and Etc/GMT+1
    /// one hour behind.
    /// </summary>
    [Theory]
    [InlineData("Etc/GMT-1")]
    [InlineData("Etc/GMT+1")]
    public void A_change_of_the_time_zone_does_not_change_the_crowns_remaining_time(string zone)
    {
        // Disposed at the end of the test, because the zone outlives a single test if it is not
        // put back.
        using var device = new TimeZoneScope("Etc/GMT");
        EnterCastle();
        Phase("bidding");
        Stage.SiegeBid("Lions", 50_000);
        Phase("battle", 10_000);
        PassSeconds(2);
        TakeCrown();

        device.MoveTo(zone);
        PassSeconds(5);

        Assert.True(Sieges.IsBattleCrownOwner(true));
        Assert.True(ShowsGauge);
        // A time read in the wrong zone would be off by 3,600 seconds, far outside this range,
        // which allows only for the few seconds played.
        Assert.InRange(Sieges.TimeInfo.GetRemainCrownTime().TotalSeconds, 585, 600);
    }

    [Fact]
    public void The_crown_returns_to_the_tower_when_its_bearer_dies()
    {
        EnterCastle();
        BeginBattle();
        TakeCrown();
        Stage.Die();
        PassSeconds(7);
        Assert.False(ShowsGauge);
        // The crown must hang over the tower again, not over the place where its bearer fell.
        Assert.InRange(CrownAbove(Stage.Siege.Tower!), 4, 8);
        // An id of 0 means that nobody holds the crown. The guild is back on the attacking side.
        Assert.Equal((0, eSiegeTeamType.OffenseTeam), (Sieges.BattleInfo.CrownOwnerCharID, Sieges.BattleInfo.MyTeamType));
        Assert.True(UI.GetUIList().OfType<PopupHudRestart>().Single().IsShow);
        // The server will revive him at his guild's post.
        Assert.Equal(Stage.Siege.PostOf(Stage.Guild.Id), Stage.Run(() => Place.CampOf(Player.Actor)));

        Phase("peace");
        Assert.True(Sees("Siege_Defeat"));
        // Without a holder at the end, the castle stays with its old owner.
        Assert.Equal("Wardens", Sieges.GetCastleInfo(1)!.ownerGuildName);
        Assert.Equal(50_000, Mailed(Player.Character, eMailSubType.SiegeWarfareLose));
    }

    [Fact]
    public void A_guild_that_loses_its_castle_declares_the_winners_guild_hostile()
    {
        EnterCastle();
        BeginBattle();
        TakeCrown();
        // The battle ends long before the ten minutes are over, and the guild that holds the crown
        // at that moment wins.
        Phase("peace");
        PassSeconds(1);
        Assert.Equal("Lions", Sieges.GetCastleInfo(1)!.ownerGuildName);
        Assert.NotNull(BotGuild("Wardens").RelationTo(Stage.Guild.Id, eGuildRelationType.Hostile));
    }

    [Fact]
    public void A_player_who_arrives_during_the_battle_sees_the_crown_on_the_tower()
    {
        EnterCastle();
        BeginBattle();
        // Removes the crown and spawns the tower anew, which puts the client in the position of
        // one that has just arrived and must place the crown from the tower's record.
        EffectManager.StopEffect(Sieges.OwnerEffectUID);
        Shown(Stage.Siege.Tower!).SpawnNewCharacter(Stage.Siege.Tower!.Record, isMyPlayer: false, isSpawn: false);
        PassSeconds(2);
        Assert.InRange(CrownAbove(Stage.Siege.Tower!), 4, 8);
    }

    [Fact]
    public void Bots_can_take_the_crown_and_players_who_arrive_later_see_its_bearer()
    {
        EnterCastle(80, 22, owner: null);
        BeginBattle("Ironoak");
        Stage.SiegeFighters();
        // Waits at most 60 × 10 = 600 seconds and stops as soon as a crown is held, since the time
        // the bots need is not fixed.
        for (var waited = 0; waited < 60 && !ShowsGauge; waited++)
            PassSeconds(10);
        Assert.Equal(IdOf("Ironoak"), Sieges.BattleInfo.CrownOwnerGuildID);

        // Leaving and coming back makes the client rebuild the siege from what the server sends on
        // arrival.
        Play(Stage.Travel(Village));
        Play(Stage.Travel(CastleZone, 80, 22));
        PassSeconds(2);
        Assert.True(Sieges.IsSiegeNeutralUser);
        Assert.True(ShowsGauge);
        Assert.Equal("Ironoak", UIManager.Find<WidgetHudSiegeCrown>()!.GetLabel("lbl_hudguildname"));
        // A neutral onlooker sees neither blue nor red but a third pair of emblems.
        Assert.Equal(eSiegeEmblemType.WriteDefence, Sieges.GetSiegeGuildTeamType(IdOf("Ironoak")));
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(11, false)]
    public void A_neutral_players_chat_messages_show_his_class_in_place_of_his_name(int characterId, bool showsOwnName)
    {
        // The two cases differ in character and in whether the hero's own name is shown, and
        // neither may let the real name into the chat.
        EnterCastle(80, 22, owner: null, characterId);
        WorldCharacterBillBoard.showMyName = showsOwnName;
        Me.uiBillboard!.RefreshName(true);
        BeginBattle("Ironoak");
        Click("btn_chat");
        Frames(4);
        var panel = UIManager.Find<WidgetHudChatExpand>()!;
        panel.GetUIEventObjectMust<InputField>("lbl_chatinput").Value = "who goes there?";
        panel.SubmitMsg();
        PassSeconds(1);
        var line = ChatManager.Instance.GetChatListData(eChatType.Normal)![^1].BuildText;
        // The first letter is left out, so the match does not depend on its case.
        Assert.Contains($"arrior{Player.Actor.Id}", line, StringComparison.Ordinal);
        Assert.DoesNotContain(Player.Name, line, StringComparison.Ordinal);
    }

    [Fact]
    public void A_neutral_player_does_not_win_a_siege_that_nobody_wins()
    {
        EnterCastle(80, 22, owner: null);
        BeginBattle("Ironoak");
        Phase("peace");
        Assert.True(Sees("UI_Siege_VictoryMessage"));
        Assert.False(UIManager.IsShown<PopupSiegeResult>());

        // A neutral player gets no result popup, so it is opened by hand with no winner and no
        // entries.
        SiegeManager.ShowSiegeResultUI(0, []);
        Frames(2);
        Assert.True(Sees("Siege_Defeat"));
        // Single also checks that the hero's own line is the only one shown. Its team picture is
        // hidden, as he has no side.
        var ownLine = UI.GetUIList().OfType<ListCardSiegeResult>().Single(card => card.Object.ActiveInHierarchy);
        Assert.False(ownLine.GetUIEventObjectMust<Sprite>("spr_cardteam").Enabled);
    }

    /// <summary>
    /// In the first case the hero's guild defends the castle, in the second it attacks.
    /// </summary>
    [Theory]
    [InlineData("Lions", "Ironoak", false)]
    [InlineData("Wardens", "Lions", true)]
    public void Only_attackers_aim_at_the_door_and_the_tower(string owner, string attacker, bool isAttacker)
    {
        EnterCastle(owner: owner);
        BeginBattle(attacker);
        foreach (var (x, z, work) in new[] { (78, 54, Stage.Siege.Door!), (80, 88, Stage.Siege.Tower!) })
        {
            // The hero is moved next to each target before the checks.
            Play(Stage.StepTo(x, z));
            PassSeconds(1);
            var target = Shown(work);
            Assert.Equal(isAttacker, ZonePlayer.Instance.IsValidAttackTarget(target).IsOk());
            Assert.Equal(isAttacker, ZonePlayer.Instance.IsValidHostile(target));
            // The client decides what may be aimed at and the server what may be hit. If they
            // differed, the hero would strike in vain or could not select a lawful target.
            Assert.Equal(isAttacker, Stage.Run(() => Servers.Game.Fight.MayAttack(Player.Actor, work)));
        }
    }

    [Fact]
    public void A_guild_that_the_guild_master_marks_as_friendly_cannot_be_attacked()
    {
        EnterCastle();
        BeginBattle();
        // The master of a bot guild has to be woken from his record before he can stand in the
        // zone.
        var lord = Stage.Run(() => Servers.Game.GuildBots.Wake(BotGuild("Wardens").Record.masterCharGuId)!);
        Stage.Run(() => lord.GoTo(Place.Of(Player.Actor)));
        PassSeconds(1);
        // Proves that he can be attacked before the change, without which the refusals below would
        // mean nothing. As a defender he may not attack his own door.
        Assert.True(Stage.Run(() => Servers.Game.Fight.MayAttack(Player.Actor, lord.Player.Actor)));
        Assert.False(Stage.Run(() => Servers.Game.Fight.MayAttack(lord.Player.Actor, Stage.Siege.Door!)));
        Assert.True(ZonePlayer.Instance.IsValidAttackTarget(Shown(lord.Player.Actor)).IsOk());

        OpenInfo(PopupSiegeInfo.SiegeInfoTab.SettingSiege);
        Click("toggle_alience1");
        Click("btn_applyalliance");
        Frames(4);
        AssertToast("UI_Siege_GuildAttInfoMessage1");
        // The colour changes from red to blue, while the Wardens remain defenders.
        Assert.Equal(eSiegeEmblemType.BlueDefence, Emblems().Wardens);
        Assert.False(Stage.Run(() => Servers.Game.Fight.MayAttack(Player.Actor, lord.Player.Actor)));
        Assert.False(ZonePlayer.Instance.IsValidAttackTarget(Shown(lord.Player.Actor)).IsOk());
        Assert.False(ZonePlayer.Instance.IsValidHostile(Shown(lord.Player.Actor)));
    }

    [Fact]
    public void The_crown_bearer_who_loses_the_connection_is_told_that_the_crown_was_reset()
    {
        EnterCastle();
        BeginBattle();
        TakeCrown();
        Assert.Equal(Player.Actor, Stage.Siege.Holder);
        Stage.CutConnection();
        Until(() => IsBoxShown);
        // The server takes the crown back when the line is cut, before the player has answered the
        // box.
        Assert.Null(Stage.Siege.Holder);
        Click("btn_ok2");
        Until(() => Sees(Localization.Format("UI_Siege_Owner_reset", SiegeManager.GetCastleName(1))), 20);
    }

    /// <summary>
    /// In the first case only the door is broken, so the hero may return to where he stood. In the
    /// second the tower falls too and the sides change, so after 15 seconds away he must come back
    /// outside the bailey.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(15, false)]
    public void A_player_who_reconnects_returns_to_the_bailey_unless_the_sides_have_changed(float away, bool isThere)
    {
        EnterCastle();
        BeginBattle();
        Stage.SiegeBreak("door");
        Play(Stage.StepTo(80, 88));
        if (!isThere)
        {
            Stage.SiegeBreak("tower");
            PassSeconds(7);
        }
        CutLine(away);
        PassSeconds(2);
        Assert.Equal(isThere, Stage.Siege.IsInBailey(Player.Actor));
    }

    [Fact]
    public void The_death_popup_does_not_reveal_a_neutral_killers_name_after_a_reconnection()
    {
        EnterCastle();
        BeginBattle();
        var rogue = Stage.Bot("Rogue");
        PassSeconds(2);
        Stage.Run(() => Stage.Server.Fight.Slay(Player.Actor, rogue.Player.Actor));
        PassSeconds(3);
        Assert.Equal($"Warrior{rogue.Player.Actor.Id}", Killer());
        CutLineOfFallen();
        // After the reconnection the label stays empty, as neither the hidden name nor the real
        // one may be guessed from it.
        Assert.Equal("", Killer());

        static string? Killer() => UIManager.Shown<PopupHudRestart>()!.GetLabel("lbl_attacker_name");
    }

    [Fact]
    public void The_HUD_shows_the_players_own_name_after_a_reconnection_during_a_siege()
    {
        EnterCastle();
        BeginBattle();
        TakeCrown();
        CutLine();
        PassSeconds(1);
        // The bearer's status display must show his real name, not the hidden form used in a
        // siege.
        Assert.Equal(Player.Name, UIManager.Find<WidgetHudCharacterStatus>()!.GetLabel("lbl_name1"));
    }

    [Fact]
    public void An_enemy_in_a_siege_cannot_be_invited_to_the_party()
    {
        EnterCastle();
        BeginBattle();
        var lord = Stage.Run(() => Servers.Game.GuildBots.Wake(BotGuild("Wardens").Record.masterCharGuId)!);
        var mate = Stage.GuildMate("Odo");
        Stage.Run(() => lord.GoTo(Place.Of(Player.Actor)));
        PassSeconds(1);
        ZonePacketHandler.SendPartyCreate();
        Frames(4);
        UIManager.Open<PopupParty>();
        Frames(4);
        Assert.True(Sees("Odo"));
        // The enemy stands beside the hero, yet no second invitation card can be pressed.
        Assert.False(ScreenQuery.Objects("ListCardPartyInvite01").Exists(ScreenQuery.CanBePressed));

        // These packets go past the popup, so the server has to refuse the enemy by itself. Odo's
        // invitation shows that inviting works at all.
        NetworkManager.Instance.SendPacket(new CS_PartyInvite { inviteeName = lord.Player.Name });
        NetworkManager.Instance.SendPacket(new CS_PartyInvite { inviteeName = mate.Player.Name });
        PassSeconds(4);
        Assert.Equal((null, true), (Servers.Game.Parties.Of(lord.Player), Servers.Game.Parties.Of(mate.Player) is not null));
    }

    [Fact]
    public void An_allied_guild_cannot_be_attacked_even_if_it_is_marked_as_hostile()
    {
        EnterCastle();
        Stage.AllyWith("Harbor");
        BeginBattle();
        var ally = Stage.Run(() => Servers.Game.GuildBots.Wake(BotGuild("Harbor").Record.masterCharGuId)!);
        Stage.Run(() => ally.GoTo(Place.Of(Player.Actor)));
        PassSeconds(1);
        // The value false marks the guild as hostile, which the next check confirms by finding it
        // among the enemies.
        ZonePacketHandler.Send_CS_SIEGE_FACTION_CHANGE(1, new() { [IdOf("Harbor")] = false });
        Frames(8);
        Assert.True(Sieges.BattleInfo.DicGuildEnemyFactions.ContainsKey(IdOf("Harbor")));
        // The alliance outranks the mark on the server, and the client must judge the same way.
        Assert.False(Stage.Run(() => Servers.Game.Fight.MayAttack(Player.Actor, ally.Player.Actor)));
        Assert.False(ZonePlayer.Instance.IsValidAttackTarget(Shown(ally.Player.Actor)).IsOk());
        Assert.False(ZonePlayer.Instance.IsValidHostile(Shown(ally.Player.Actor)));
    }

    (eSiegeEmblemType Lions, eSiegeEmblemType Wardens) Emblems() => (Sieges.GetSiegeGuildTeamType(Stage.Guild.Id), Sieges.GetSiegeGuildTeamType(IdOf("Wardens")));
}
