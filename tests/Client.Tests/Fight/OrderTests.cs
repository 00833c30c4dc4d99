using System.Numerics;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests.Fighting;

/// <summary>The player's orders take precedence over auto play and over the last NPC talked to, and never fail without a message.</summary>
public sealed class OrderTests : HeroTest
{
    const int Sorceress = 4, Merchant = 2001, Stun = 10511, Awakening = 40043, Fireball = 401, RingOfFrost = 405;

    [Fact]
    public void Who_was_talked_to_does_not_stand_between_the_hero_and_a_foe()
    {
        EnterField(level: 9);
        var merchant = Stage.Spawn(Merchant, -6, -6);
        Seconds(1);
        Hand.Pick(Shown(merchant), isAuto: false, isInteraction: false);
        var slime = Stage.Spawn(Slime);
        Seconds(0.5f);
        Hold(Key.E);
        Until(() => slime.IsDead, 10);
    }

    [Fact]
    public void Keys_work_beside_a_quest_card()
    {
        EnterField(level: 9);
        Stage.Spawn(Slime);
        Seconds(0.5f);
        PopupHudQuestComplete.CreateUIQuestComplete(DataManager.Instance.GetQuestData(10011)!);
        Hold(Key.Space, 0.5f);
        Assert.Contains(Sent<CS_MovePath>(), report => report.movePath.IsJump());
        Hold(Key.E, 0.5f);
        Assert.NotEmpty(Sent<CS_BattleCommand>());
        Assert.True(UIManager.IsShown<PopupHudQuestComplete>());
    }

    [Fact]
    public void A_walk_and_a_talk_go_through_while_auto_play_hunts_and_it_hunts_on_where_they_led()
    {
        EnterField(level: 9);
        var merchant = Stage.Spawn(Merchant, 9, 0);
        for (var i = 0; i < 4; i++)
            Stage.Spawn(Slime, -3 - i, 4);
        Seconds(1);
        Hand.StartAutoPlay(eAutoPlayType.BattleAround, Mine.position);
        Hand.CommandInteraction(Shown(merchant), auto: false, isNoLimitRange: false);
        Until(() => Hand.currentState == ZonePlayer.eState.Interaction, 8);

        UIManager.Instance.AllHide(UIType.Window, fromUI: null, null);
        var goal = Mine.position + new Vector3(0, 0, -20);
        Assert.True(Hand.CommandMove(eMoveMethod.Long, goal, auto: false));
        Until(() => Vector3.Distance(Mine.position with { Y = 0 }, goal with { Y = 0 }) < 1.5f, 12);
        Until(() => Vector3.Distance(Hand.CurAutoPlay.pos with { Y = 0 }, goal with { Y = 0 }) < 2, 3);
    }

    [Fact]
    public void Auto_play_leaves_the_ordered_enemy_for_no_other_before_he_is_struck()
    {
        EnterField(level: 9);
        var far = Stage.Spawn(Bristleback, 3, 16);
        for (var i = 0; i < 3; i++)
            Stage.Spawn(Slime, -2 - i, 3);
        Seconds(0.5f);
        Hand.StartAutoPlay(eAutoPlayType.BattleAround, Mine.position);
        Until(() => Hand.currentState == ZonePlayer.eState.NormalAttack, 8);
        Input.FeedKey(Key.D, down: true);
        Hand.Pick(Shown(far), isAuto: false, isInteraction: false);
        Hold(Key.E);
        Pipe.Forget();
        Until(() => Sent<CS_BattleCommand>().Exists(blow => blow.command.type is >= eActionType.Attack1 and <= eActionType.SkillUse), 10);
        Input.FeedKey(Key.D, down: false);
        Assert.Equal(far.Id, Sent<CS_BattleCommand>().Find(blow => blow.command.type is >= eActionType.Attack1 and <= eActionType.SkillUse)!.command.targetZid);
    }

    [Fact]
    public void Holding_ground_the_hero_gives_up_whom_he_cannot_reach()
    {
        EnterField(level: 9);
        var slime = Stage.Spawn(Slime, 0, 15);
        Seconds(0.5f);
        Hand.ToggleHold();
        Hand.Pick(Shown(slime), isAuto: false, isInteraction: false);
        Hold(Key.E);
        Seconds(0.3f);
        Hand.ToggleHold();
        var place = Mine.position;
        Seconds(2);
        Assert.Equal(place, Mine.position);
    }

    [Theory]
    [InlineData(3, 2)]
    [InlineData(-2, -1)]
    public void The_attack_key_strikes_whom_the_player_sees_near_also_beside_or_behind_the_hero(float east, float north)
    {
        EnterField(level: 9);
        var slime = Stage.Spawn(Slime, east, north);
        Seconds(0.5f);
        Hold(Key.E);
        Until(() => slime.IsDead, 10);
    }

    [Fact]
    public void The_attack_key_strikes_who_bites_the_hero_before_who_does_nothing()
    {
        EnterField(level: 9);
        var wolf = Shown(Stage.Spawn(Wolf, -2, -2));
        Until(() => Hand.GetAggroTableValue(wolf.GetCharacterAi().zId) > 5, 20);
        Stage.Spawn(Slime, 0, 2);
        Seconds(0.2f);
        Hold(Key.E);
        Assert.True(Hand.curEnemy.Is(wolf));
    }

    [Fact]
    public void The_attack_key_strikes_no_player_who_was_asked_to_be_a_friend()
    {
        EnterField(level: 9);
        var friend = Stage.Bot("Friend", level: 9).Player.Actor;
        var slime = Shown(Stage.Spawn(Slime, 0, 2));
        Seconds(1);
        Hand.Pick(Shown(friend), isAuto: false, isInteraction: true);
        Frames(3);
        Click("obj_target");
        Click("btn_friendinvite");
        Hold(Key.E);
        Assert.True(Hand.curEnemy.Is(slime));
    }

    [Fact]
    public void The_attack_key_strikes_no_player_whose_blow_is_long_past()
    {
        EnterField(level: 9);
        var rival = Stage.Bot("Rival", level: 9).Player.Actor;
        Seconds(1);
        Stage.Run(() => Stage.Server.Fight.ApplyHit(rival, Player.Actor, new ActionResult { actorZID = rival.Id, type = eActionResultType.NormalAttack, amount = 1 }));
        for (var i = 0; i < 7; i++)
        {
            // Keeps the hero in combat meanwhile.
            Stage.Run(() => Fight.DrawWeapon(Player.Actor));
            Seconds(5, 0.1f);
        }
        var slime = Shown(Stage.Spawn(Slime, 0, 2));
        Seconds(0.2f);
        Hold(Key.E);
        Assert.True(Hand.curEnemy.Is(slime));
    }

    [Fact]
    public void The_attack_key_lets_go_of_an_outlaw_who_was_struck_back_once_his_mark_ends()
    {
        EnterField(level: 9);
        var rival = Stage.Bot("Rival", level: 9);
        Seconds(1);
        Stage.Run(() => Stage.Server.Fight.ApplyHit(rival.Player.Actor, Player.Actor, new ActionResult { actorZID = rival.Player.Actor.Id, type = eActionResultType.NormalAttack, amount = 1 }));
        Seconds(0.5f);
        Hold(Key.E);
        Assert.True(Hand.curEnemy.Is(Shown(rival.Player.Actor)));
        Until(() => rival.Foe is not null, 5);
        Hold(Key.S, 1);
        rival.Foe = null;
        Seconds(35, 0.1f);
        var slime = Shown(Stage.Spawn(Slime, 0, 2));
        Seconds(0.2f);
        Hold(Key.E);
        Assert.True(Hand.curEnemy.Is(slime));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(100, true)]
    public void The_hero_runs_after_an_outlaw_whose_time_is_over_only_if_he_is_infamous(int infamy, bool isStruck)
    {
        EnterField(level: 9);
        var rival = Stage.Bot("Rival", level: 9, east: 0, north: 14).Player;
        Stage.Run(() =>
        {
            Infamy.Set(rival, infamy);
            rival.Actor.Ai.SetPurple(true);
        });
        Seconds(1);
        Hand.Pick(Shown(rival.Actor), isAuto: false, isInteraction: false);
        Hold(Key.E);
        Until(() => Hand.currentState == ZonePlayer.eState.Chase, 2);
        Stage.Run(() => rival.Actor.Ai.SetPurple(false));
        Seconds(5);
        Assert.Equal(isStruck, rival.Actor.Record.currentHP < rival.Actor.Record.maxHP);
    }

    [Fact]
    public void The_fallen_is_not_told_to_choose_a_target()
    {
        EnterField(level: 1);
        Stage.Die();
        Seconds(1);
        Hold(Key.E);
        Assert.False(Sees("UIBattleMsgNoTarget"));
    }

    [Fact]
    public void Keys_that_can_do_nothing_say_what_to_do()
    {
        EnterField(level: 1);
        Hold(Key.E);
        Assert.True(Sees("UIBattleMsgNoTarget"));
        Assert.True(Hand.CommandMove(eMoveMethod.Long, new Vector3(-300, 0, -300), auto: false));
        Until(() => Sees("UIBattleMsgNoMove"), 6);
        Stage.Effect(Stun);
        Seconds(0.2f);
        Hold(Key.D1);
        Assert.True(Sees("UIBattleMsgNoSkill"));
    }

    [Theory]
    [InlineData(eMoveMethod.AutoLong, false)]
    [InlineData(eMoveMethod.Long, true)]
    public void Whom_a_button_leads_to_a_spot_where_somebody_stands_has_arrived(eMoveMethod method, bool isRefused)
    {
        EnterField(level: 1);
        var merchant = Stage.Spawn(Merchant, 0, -8);
        Seconds(1);
        Assert.True(Hand.CommandMove(method, merchant.Position, auto: false));
        Until(() => Hand.currentState == ZonePlayer.eState.Move, 1);
        Until(() => Hand.currentState == ZonePlayer.eState.Idle, 8);
        Assert.Equal(isRefused, Sees("UIBattleMsgNoMove"));
        Assert.InRange(Vector3.Distance(Mine.position, merchant.Position), 0, 3);
    }

    [Theory]
    [InlineData(7, 1.5f)]
    [InlineData(8, 1.5f)]
    [InlineData(1, 14)]
    public void A_skill_is_cast_however_fast_the_attack_key_is_pressed_before_and_after(int presses, float metres)
    {
        EnterField(level: 9);
        Hand.Pick(Shown(Stage.Spawn(Bristleback, 0, metres)), isAuto: false, isInteraction: false);
        Mash(presses);
        Hold(Key.D1);
        Mash(20);
        Assert.Contains(Sent<CS_BattleCommand>(), request => request.command.type == eActionType.SkillUse);

        void Mash(int times)
        {
            for (var i = 0; i < times; i++)
            {
                Hold(Key.E);
                Frames(3);
            }
        }
    }

    [Theory]
    [InlineData(0.4f)]
    [InlineData(3)]
    public void An_attack_ordered_on_the_run_is_carried_out_whether_the_key_is_let_go_or_not(float secondsHeld)
    {
        EnterField(level: 9);
        Hand.Pick(Shown(Stage.Spawn(Bristleback, 6, 9)), isAuto: false, isInteraction: false);
        Input.FeedKey(Key.W, down: true);
        Seconds(0.2f);
        Hold(Key.E);
        Seconds(secondsHeld);
        Input.FeedKey(Key.W, down: false);
        Seconds(2);
        Assert.Contains(Sent<CS_BattleCommand>(), request => request.command.type == eActionType.Attack1);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void With_the_key_to_walk_held_the_hero_goes_for_a_foe_four_metres_ahead_and_strikes_before_he_walks_on(int characterId)
    {
        EnterField(level: 9, characterId);
        var foe = Stage.Spawn(Bristleback, 0, 10);
        Input.FeedKey(Key.W, down: true);
        Until(() => Player.Actor.DistanceTo(foe) < 4, 3);
        Hold(Key.E);
        Until(() => foe.Record.currentHP < foe.Record.maxHP, 3);
        var place = Mine.position;
        Until(() => Vector3.Distance(place, Mine.position) > 1, 2);
        Input.FeedKey(Key.W, down: false);
    }

    /// <summary>Only one order is queued. A new one replaces it, unless it comes so soon that it may be a slip.</summary>
    [Theory]
    [InlineData(0.1f, Key.D3, Fireball)]
    [InlineData(0.3f, Key.D3, RingOfFrost)]
    [InlineData(0.3f, Key.S, 0)]
    public void What_is_ordered_in_the_middle_of_a_blow_waits_for_its_end_and_gives_way_to_what_follows(float secondsBetween, Key second, int cast)
    {
        EnterField(level: 15, characterId: Sorceress);
        Stage.Outfit();
        Seconds(0.5f);
        Hand.Pick(Shown(Stage.Spawn(Bristleback)), isAuto: false, isInteraction: false);
        Hold(Key.E);
        Until(() => Hand.currentState == ZonePlayer.eState.NormalAttack, 3);
        Hold(Key.D1);
        Seconds(secondsBetween);
        Hold(second, second == Key.S ? 1.2f : 0);
        Seconds(3);
        int[] skills = [.. Sent<CS_BattleCommand>().FindAll(static request => request.command.type == eActionType.SkillUse).Select(static request => request.command.skillId)];
        Assert.Equal(cast == 0 ? [] : [cast], skills);
    }

    [Fact]
    public void The_attack_key_is_heard_also_in_the_frame_in_which_a_step_ends_the_fight()
    {
        EnterField(level: 9);
        var foe = Stage.Spawn(Bristleback);
        Seconds(0.5f);
        Hand.Pick(Shown(foe), isAuto: false, isInteraction: false);
        Hold(Key.E);
        Until(() => Hand.currentState == ZonePlayer.eState.NormalAttack, 3);
        Input.FeedKey(Key.S, down: true);
        Until(() => Hand.cmdCur.type == ePlayerCommandType.Move, 3);
        Pipe.Forget();
        Input.FeedKey(Key.E, down: true);
        Frames(1);
        Input.FeedKey(Key.S, down: false);
        Seconds(2);
        Assert.Contains(Sent<CS_BattleCommand>(), static request => request.command.type is >= eActionType.Attack1 and <= eActionType.Attack8);
    }

    [Fact]
    public void Whoever_steps_back_after_many_presses_strikes_no_further_blow()
    {
        EnterField(level: 9);
        Hand.Pick(Shown(Stage.Spawn(Bristleback)), isAuto: false, isInteraction: false);
        for (var i = 0; i < 7; i++)
        {
            Hold(Key.E);
            Frames(6);
        }
        var place = Mine.position;
        Hold(Key.S, 1.5f);
        Assert.True(Vector3.Distance(place, Mine.position) > 0.5f);
    }

    [Fact]
    public void A_step_takes_the_hero_back_from_a_chase()
    {
        EnterField(level: 9);
        Hand.Pick(Shown(Stage.Spawn(Bristleback, 0, 14)), isAuto: false, isInteraction: false);
        Hold(Key.E);
        Seconds(0.4f);
        var place = Mine.position;
        Hold(Key.S, 0.6f);
        Assert.True(Mine.position.Z < place.Z - 1);
        Seconds(2);
        Assert.DoesNotContain(Sent<CS_BattleCommand>(), request => request.command.type == eActionType.Attack1);
    }

    [Theory]
    [InlineData(Merchant, 7)]
    [InlineData(Wolf, 14)]
    public void Whoever_is_surrounded_can_still_walk_away_by_keys(int row, int crowd)
    {
        EnterField(level: 20);
        for (var i = 0; i < crowd; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / crowd);
            Stage.Spawn(row, x * 1.05f, z * 1.05f);
        }
        Seconds(0.5f);
        var place = Mine.position;
        Hold(Key.W, 2);
        Assert.True(Mine.position.Z > place.Z + 5, $"{Mine.position.Z - place.Z}");
        Assert.True(Vector3.Distance(Player.Actor.Position, Mine.position) < 2);
    }

    [Fact]
    public void Townspeople_say_their_lines_to_who_stands_near()
    {
        EnterField();
        Stage.Spawn(Merchant, 2, 2);
        var line = Localization.Get(DataManager.Instance.GetCharacterStatData(Merchant)!.Interaction!.DialogueKEY);
        Until(() => Scenes.FindAll<Label>(false).Exists(label => label.Text == line), 60);
    }

    [Theory]
    [InlineData(Stun, "groggy")]
    [InlineData(10711, "knockDown")]
    public void The_stunned_are_seen_to_be_stunned(int effect, string clip)
    {
        EnterField();
        Stage.Effect(effect);
        Until(() => Me.Object.GetInChildren<ModelController>(true)!.comAnimator!.CurrentClip!.Name == clip, 1);
    }

    [Fact]
    public void Others_see_who_awakens_before_their_eyes()
    {
        EnterField();
        var other = Stage.Bot("Riser", level: 40, east: 3, north: 3).Player;
        Seconds(1);
        var before = Shown(other.Actor).GetCharacterAi().charId;
        Stage.Run(() =>
        {
            Quests.Add(other, Awakening);
            other.FindQuest(Awakening)!.ForceCompleted();
        });
        Stage.Tell("Riser", new CS_QuestReward { questId = Awakening });
        Until(() => Shown(other.Actor).GetCharacterAi().charId != before, 3);
        Assert.Equal(other.Character.Info.characterId, Shown(other.Actor).GetCharacterAi().charId);
    }

    [Fact]
    public void Others_are_seen_to_strike_the_innocent_to_leave_loot_and_to_teleport()
    {
        EnterField(level: 9);
        List<SC_SectionEvent> seen = [];
        Pipe.Overhear = message =>
        {
            if (message is SC_SectionEvent step)
                seen.Add(step);
        };
        var robber = Stage.Bot("Outlaw", level: 12, east: 3, north: 3);
        var outlaw = robber.Player;
        var victim = Stage.Bot("Victim", level: 12, east: 4, north: 4).Player;
        var slime = Stage.Spawn(Slime, 4, 3);
        Seconds(3);
        Stage.Run(() => Stage.Server.Fight.Slay(slime, outlaw.Actor));
        robber.Foe = victim.Actor;
        Until(() => Shown(outlaw.Actor).GetCharacterAi().IsPurple(), 6);
        robber.Foe = null;
        Stage.BotLeaves("Victim");
        Assert.Contains(seen, step => step.dropItemInfoList.Exists(drop => drop.ownerCharzId == outlaw.Actor.Id));

        Seconds(31, 0.1f);
        Assert.False(Shown(outlaw.Actor).GetCharacterAi().IsPurple());
        Stage.Run(() => Stage.Server.Travel.To(outlaw, new Place(Meadow, outlaw.Actor.Position + new Vector3(6, 0, 0))));
        Seconds(0.5f);
        Assert.Contains(seen, step => step.battlePackageList.Exists(action => action.type == eActionType.Teleport));
    }
}
