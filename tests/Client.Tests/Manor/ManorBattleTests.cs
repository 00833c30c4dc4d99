/*
 * Plays manor battles through the client's screens and checks the result against the server
 * running beside it. Most tests start with Challenge, which puts the hero in the village as leader
 * of the Lions, gives the manor to the Thorns, delivers for the Lions, starts the battle and
 * enters through the steward. From there a test changes server state inside Stage.Run, lets time
 * pass with PassSeconds, Frames or Until, and then reads widgets, client managers and server
 * objects. Time must pass between an action and its check, because the two sides exchange messages
 * in between.
 */
using VYRClient;
using VYRShareLib;
using static VYRClient.ManorManager;

namespace ClientTests;

public sealed class ManorBattleTests : ManorGame
{
    const int Boar = 1002;

    [Fact]
    public void The_attacking_guild_captures_the_guardian_and_wins_the_manor()
    {
        // A wait of 30 seconds lets the hero in before the fighting starts, so entry is already
        // open while isInManorBattle is still false. Walking in uses up part of the wait, which is
        // why the clock is expected in the tens or twenties of seconds.
        Challenge(waitSeconds: 30);
        Assert.True(Manors.IsBattleEnterTimeCurrentZone());
        Assert.False(Manors.isInManorBattle);
        Assert.False(UIManager.IsShown<WidgetHudDungeon>());
        Assert.Matches("0:[12]", TextOf("WidgetHudManor/lbl_remainTime"));
        // 35 seconds outlast what is left of the 30-second wait, so the teams are now set: the
        // attacking Lions are Red and the owners of the guardian are Blue.
        PassSeconds(35);
        Assert.Equal((TeamID.Red, TeamID.Blue), (Manors.GetMyTeamId(), Manors.manorGuardianOwnerTeamID));

        Play(Stage.StepTo(64, 60));
        PassSeconds(1);
        var guardian = Stage.ManorBattle.Guardian!;
        // With only 100 health left, the guardian falls to the hero's normal attacks within the 12
        // seconds below.
        Stage.Run(() => guardian.Ai.SetCurrentHP(100));
        ZonePlayer.Instance.Pick(Shown(guardian), isAuto: false, isInteraction: true);
        Click("btn_attack");
        PassSeconds(12);
        Assert.Equal(TeamID.Red, Manors.manorGuardianOwnerTeamID);
        // The guardian is read from the battle again, because the local variable holds the one
        // that was attacked. Once it belongs to the hero's own team, it must be refused as a
        // target.
        Assert.Equal(TargetTestResult.Fail, ZonePlayer.Instance.IsValidAttackTarget(Shown(Stage.ManorBattle.Guardian!)));

        Stage.Die();
        PassSeconds(4);
        Click("btn_restartstartpoint");
        PassSeconds(2);
        // The hero died near X 64, so an X between 98 and 106 proves that the button moved him to
        // the start point.
        Assert.InRange(Player.Actor.Position.X, 98, 106);
        Assert.StartsWith("19:", TextOf("WidgetHudManor/lbl_remainTime"));

        // 580 frames of 2 seconds make 1160 seconds, or 19 minutes 20, which uses up the 19
        // minutes and some seconds still on the clock. The battle thus ends by its own timer, not
        // through DecideManor.
        Frames(580, 2);
        PassSeconds(3);
        Assert.True(Shows("grp_victory"));
        Assert.Equal("1", TextOf("lbl_my_deathCount"));
        Assert.Equal((1, 1), (Guilds.MyGuild!.manorInfo!.manorId, Me.GetCharacterAi().character.manorIdForTitle));
        Assert.Contains(Player.Character.Letters, letter => letter.SubType == eMailSubType.ManorReward);
        // The defeat also leaves its mark on the former owner: the Thorns now hold a hostile
        // relation to the Lions.
        Assert.NotNull(Servers.Game.Guilds.Find(1, "Thorns")!.RelationTo(Stage.Guild.Id, eGuildRelationType.Hostile));

        // Reopens the result, as the back stack does when a popup above it closes.
        UIManager.Open<PopupManorResult>();
        Click("PopupManorResult/btn_ok");
        AwaitZone(Village);
        PassSeconds(1);
        Assert.False(UIManager.IsShown<WidgetHudManor>());
        Assert.False(UIManager.IsShown<WidgetZoneScore>());
        Assert.False(Sees("EventNotice_13"));
    }

    [Fact]
    public void A_player_can_join_a_running_manor_battle_and_leaves_after_the_defeat()
    {
        Challenge(waitSeconds: 0);
        Assert.True(Manors.isInManorBattle);
        Assert.Equal(2030, Manors.manorGuardianSpawnInfo.charID);
        Assert.Equal(("Thorns", "Lions"), (TextOf("WidgetHudManor/teamInfo_guildName_blue"), TextOf("WidgetHudManor/teamInfo_guildName_red")));
        Assert.Single(Arrows());

        Play(Stage.StepTo(60, 31));
        Stage.StartEvent(14);
        PassSeconds(2);
        Assert.True(Sees("Monster_1081"));
        Assert.Equal(2, Arrows().Count);
        // The id is kept because the connection is about to be replaced; after the reconnect it is
        // used to look the player up on the server and to wait until he is in the world.
        var id = Player.Id;
        Stage.CutConnection();
        Until(() => IsBoxShown);
        Click("btn_ok2");
        Until(() => Stage.IsPlaying && Stage.Server.FindPlayer(id) is { IsInWorld: true });
        PassSeconds(2);
        // The count must still be 2 after the reconnect: 1 would mean that the mark of the event
        // monster was lost, 3 that a mark was added twice.
        Assert.Equal(2, Arrows().Count);
        // Slay takes the victim first and the killer second. The killer receives an effect of
        // category 10011, and the monster's radar mark goes away.
        Stage.Run(() => Servers.Game.Fight.Slay(Player.Zone.Actors.Find(actor => actor.Record.characterId == 1081)!, Player.Actor));
        Frames(4);
        Assert.Contains(Me.GetCharacterAi().MakeCharStatusEffectList(), effect => effect.GetCategoryId() == 10011);
        Assert.Single(Arrows());

        // Nobody has captured the guardian, so deciding the battle now leaves the Thorns as owners
        // and shows the hero a defeat.
        Stage.DecideManor();
        PassSeconds(2);
        Assert.Empty(Arrows());
        Assert.True(Shows("grp_fail"));
        Phase("peace");
        AwaitZone(Village);
        Assert.Equal(("Thorns", 0), (Servers.Game.Manors.OwnerOf(Stage.Manor)!.Name, Guilds.MyGuild!.manorEntryId));
        Assert.False(UIManager.IsShown<WidgetHudManor>());
        Assert.False(UIManager.IsShown<PopupManorResult>());

        static List<CardDirectionMarkInRadar> Arrows() => [.. UI.GetUIList().OfType<CardDirectionMarkInRadar>()];
    }

    /// <summary>
    /// Places the disconnect relative to the result. BeforeTheResult decides the battle while the
    /// client is offline, AfterTheResult cuts a client that has already seen the result, and
    /// UntilAllAreOut also ends the battle phase before the client returns.
    /// </summary>
    public enum Cut { BeforeTheResult, AfterTheResult, UntilAllAreOut }

    [Theory]
    [InlineData(Cut.BeforeTheResult)]
    [InlineData(Cut.AfterTheResult)]
    [InlineData(Cut.UntilAllAreOut)]
    public void A_manor_battle_counts_once_for_a_player_who_disconnects_near_its_end(Cut cut)
    {
        const int firstBattle = 60201;
        Challenge(waitSeconds: 0);
        var id = Player.Id;
        // Held from before the cut, so that the server's own count can be compared with the one
        // the client shows after reconnecting. On both sides 0 would be a lost battle and 2 a
        // battle counted twice.
        var character = Player.Character;
        if (cut == Cut.AfterTheResult)
        {
            Stage.DecideManor();
            PassSeconds(2);
        }
        Stage.CutConnection();
        Until(() => IsBoxShown);
        if (cut != Cut.AfterTheResult)
            Stage.DecideManor();
        if (cut == Cut.UntilAllAreOut)
            Phase("peace");
        PassSeconds(3);
        Click("btn_ok2");
        Until(() => Stage.IsPlaying && Stage.Server.FindPlayer(id) is { IsInWorld: true });
        PassSeconds(5);
        Assert.Equal(1, character.Achievements.Find(static step => step.achievementId == firstBattle)!.progressCount);
        Assert.Equal(1, AchievementManager.instance.GetAchievement(firstBattle)!.progressCount);
    }

    /// <summary>All players inside are moved out when a battle begins. Otherwise the owner would reach the guardian before the attackers.</summary>
    [Fact]
    public void An_owner_who_disconnects_inside_the_manor_before_a_battle_returns_outside()
    {
        EnterVillage();
        Stage.GrantManor("Lions");
        Play(Stage.Travel(ManorZone, 64, 60));
        var id = Player.Id;
        Stage.CutConnection();
        Until(() => IsBoxShown);
        PassSeconds(2);
        // The battle starts while the owner is offline, so the move out of the manor has to reach
        // him when he reconnects.
        Phase("battle", 0);
        PassSeconds(2);
        Click("btn_ok2");
        Until(() => Stage.IsPlaying && Stage.Server.FindPlayer(id) is { IsInWorld: true });
        AwaitZone(Village);
        // Returns to the spot where EnterVillage places the hero, beside the steward whom GoIn
        // needs.
        Play(Stage.StepTo(133, 121));
        GoIn();
        Assert.True(Manors.isInManorBattle);
    }

    [Fact]
    public void A_manor_battle_without_a_winner_does_not_count_as_a_victory()
    {
        const int battles = 60201, victories = 60321;
        Challenge(waitSeconds: 0);
        // A hero without a guild meets a result without a winner, so two missing guild names must
        // not pass for a match. The battle itself still counts.
        Guilds.LeaveGuild();
        Manors.OnBattleResult(manorID: 1, winGuildName: null, scores: []);
        Assert.Equal((1L, 0L), (ProgressOf(battles), ProgressOf(victories)));

        // An achievement without an entry reads as 0, so no progress and no record give the same
        // answer.
        static long ProgressOf(int achievement) => AchievementManager.instance.GetAchievement(achievement)?.progressCount ?? 0;
    }

    [Fact]
    public void Monsters_stop_attacking_when_the_manor_battle_result_is_shown()
    {
        Challenge(waitSeconds: 0);
        var hero = Player.Actor;
        var foe = Stage.Spawn(Boar);
        var blows = 0;
        Stage.Run(() => foe.Mind!.AddThreat(hero, 1));
        Stage.Server.Fight.Struck += (_, victim, _) => blows += victim == hero ? 1 : 0;
        PassSeconds(6);
        // Proves that the boar does hit the hero; without this, the zero further down would say
        // nothing.
        Assert.NotEqual(0, blows);
        Stage.DecideManor();
        PassSeconds(1);
        // Reset only after a second, so blows struck while the result is on its way are not
        // counted.
        blows = 0;
        PassSeconds(10);
        // The boar must still be spawned, otherwise the silence could come from its removal.
        Assert.Equal((0, true), (blows, foe.IsSpawned));
        Assert.True(Shows("grp_fail"));
    }

    [Fact]
    public void A_notice_explains_the_goal_of_a_manor_battle()
    {
        Challenge(waitSeconds: 0);
        Until(() => Sees("UIManor_GuardianNotice"), 15);
    }

    [Fact]
    public void Players_leave_their_party_for_a_manor_battle_and_get_their_kills_counted()
    {
        EnterVillage();
        Stage.Bot("Willa");
        Stage.BotInvites("Willa");
        PassSeconds(1);
        Click("btn_accept_invitation");
        PassSeconds(1);
        Assert.True(PartyManager.Instance.IsParty);
        GoToBattle(waitSeconds: 0);
        // Entering the battle dissolves the hero's tie to the party on the server; the party was
        // formed first so that there is one to leave.
        Assert.Null(Servers.Game.Parties.Of(Player));

        Stage.ManorFighters();
        PassSeconds(2);
        Stage.Run(() => Servers.Game.Fight.Slay(Player.Zone.Players.First(other => other.Actor.Ai.guildId != Player.Actor.Ai.guildId).Actor, Player.Actor));
        PassSeconds(0.2f);
        // Sorting by X gives the cards from left to right, so the expected list fixes their places
        // as well as their counts. The hero's kill goes to Coral.
        var scores = UIManager.Find<WidgetZoneScore>()!.Object.AllInChildren<ZoneScoreCard>(false).OrderBy(card => card.Transform.Position.X);
        Assert.Equal([(eAllianceType.Jade, "0"), (eAllianceType.Coral, "1")], scores.Select(card => (card.allianceType, card.GetLabel("lbl_count"))));
        Stage.DecideManor();
        PassSeconds(2);
        Assert.Equal("1", TextOf("lbl_my_killCount"));
    }

    [Fact]
    public void Deaths_in_a_manor_battle_cost_neither_items_nor_gold()
    {
        const int axe = 2111300, infamous = 600;
        Challenge(waitSeconds: 0);
        Stage.Give(Gold, 100_000);
        Stage.Give(axe);
        Stage.SetInfamy(infamous);
        Stage.ManorFighters();
        PassSeconds(2);
        var hero = Player.Actor;
        var foe = Player.Zone.Players.First(other => other.Actor.Ai.guildId != Player.Actor.Ai.guildId).Actor;
        var gold = Player.Character.Info.gold;
        Stage.Run(() =>
        {
            for (var fall = 0; fall < 200; fall++)
            {
                Servers.Game.Fight.Slay(hero, foe);
                // Health and state are restored after each fall, so the next Slay again meets a
                // living hero. 200 falls give even a seldom drawn loss the chance to show.
                hero.Ai.SetCurrentHP(hero.Record.maxHP);
                hero.State = eCharacterState.Alive;
            }
        });
        Assert.Empty(Player.Character.LostItems);
        Assert.Equal(gold, Player.Character.Info.gold);
    }

    [Fact]
    public void A_player_refused_entry_to_a_manor_battle_stays_in_the_party()
    {
        EnterVillage();
        Stage.Bot("Willa");
        Stage.Companion("Willa");
        Stage.GrantManor("Thorns");
        Phase("applying");
        Stage.ManorDelivery("Lions", 10);
        Phase("battle");
        TalkTo(Steward);
        // The drawn weapon is what makes the server refuse: the rest matches a battle the Lions
        // may enter. The party of two must survive, so leaving it may not come before the entry is
        // accepted.
        Stage.Run(() => LocalServer.Fight.DrawWeapon(Player.Actor));
        Click("btn_manorInfo_enter");
        PassSeconds(1);
        Assert.Equal((Village, true, 2), (Player.Zone.Id, PartyManager.Instance.IsParty, Servers.Game.Parties.Of(Player)?.Members.Count()));
    }

    void Challenge(float waitSeconds)
    {
        EnterVillage();
        GoToBattle(waitSeconds);
    }

    /// <summary>
    /// Needs the hero in the village with his guild founded. The manor is granted and the delivery
    /// made before the battle phase, so that the Thorns defend and the Lions are entered as
    /// attackers. The argument is the time from the start of the phase to the start of the
    /// fighting; 0 starts it at once.
    /// </summary>
    void GoToBattle(float waitSeconds)
    {
        Stage.GrantManor("Thorns");
        Phase("applying");
        Stage.ManorDelivery("Lions", 10);
        Phase("battle", waitSeconds);
        GoIn();
    }
}
