using System.Numerics;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>The player's orders take precedence over auto play and over the last NPC talked to, and never fail without a message.</summary>
public sealed class PlayerCommandTests : HeroTest
{
    const int Sorceress = 4, Merchant = 2001, Stun = 10511, Awakening = 40043, Fireball = 401, RingOfFrost = 405;

    [Fact]
    public void The_attack_key_attacks_a_monster_even_if_an_NPC_is_selected()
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
    public void Jump_and_attack_keys_work_while_a_quest_card_is_shown()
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
    public void Auto_play_obeys_orders_to_walk_or_talk_and_continues_at_the_new_position()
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
    public void Auto_play_keeps_the_enemy_that_the_player_ordered_the_hero_to_attack()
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
    public void A_hero_in_hold_mode_gives_up_a_target_out_of_range()
    {
        EnterField(level: 9);
        var slime = Stage.Spawn(Slime, 0, 15);
        Seconds(0.5f);
        Hand.ToggleHold();
        Hand.Pick(Shown(slime), isAuto: false, isInteraction: false);
        Hold(Key.E);
        Seconds(0.3f);
        Assert.True(Sees("UIBattleMsgHold"));
        Hand.ToggleHold();
        var place = Mine.position;
        Seconds(2);
        Assert.Equal(place, Mine.position);
    }

    [Theory]
    [InlineData(3, 2)]
    [InlineData(-2, -1)]
    public void The_attack_key_finds_a_near_monster_also_beside_or_behind_the_hero(float east, float north)
    {
        EnterField(level: 9);
        var slime = Stage.Spawn(Slime, east, north);
        Seconds(0.5f);
        Hold(Key.E);
        Until(() => slime.IsDead, 10);
    }

    [Fact]
    public void The_attack_key_prefers_a_monster_that_attacks_the_hero()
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
    public void The_attack_key_spares_a_player_who_was_invited_as_a_friend()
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
    public void The_attack_key_spares_a_player_whose_last_attack_was_long_ago()
    {
        EnterField(level: 9);
        var rival = Stage.Bot("Rival", level: 9).Player.Actor;
        Seconds(1);
        Stage.Run(() => Stage.Server.Fight.ApplyHit(rival, Player.Actor, new ActionResult { actorZID = rival.Id, type = eActionResultType.NormalAttack, amount = 1 }));
        for (var i = 0; i < 7; i++)
        {
            // Keeps the hero in combat.
            Stage.Run(() => Fight.DrawWeapon(Player.Actor));
            Seconds(5, 0.1f);
        }
        var slime = Shown(Stage.Spawn(Slime, 0, 2));
        Seconds(0.2f);
        Hold(Key.E);
        Assert.True(Hand.curEnemy.Is(slime));
    }

    [Fact]
    public void The_attack_key_spares_an_attacker_once_his_outlaw_mark_has_ended()
    {
        EnterField(level: 9);
        var rival = Stage.Bot("Rival", level: 9);
        Seconds(1);
        Stage.Run(() => Stage.Server.Fight.ApplyHit(rival.Player.Actor, Player.Actor, new ActionResult
        {
            actorZID = rival.Player.Actor.Id, type = eActionResultType.NormalAttack, amount = 1,
        }));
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
    public void The_hero_stops_chasing_a_player_whose_outlaw_mark_ends_unless_he_is_infamous(int infamy, bool isStruck)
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
    public void A_dead_hero_gets_no_message_to_choose_a_target()
    {
        EnterField(level: 1);
        Stage.Die();
        Seconds(1);
        Hold(Key.E);
        Assert.False(Sees("UIBattleMsgNoTarget"));
    }

    [Fact]
    public void An_order_that_cannot_be_carried_out_shows_a_message()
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
    public void A_walk_to_an_occupied_position_ends_beside_it(eMoveMethod method, bool isRefused)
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
    public void Rapid_presses_of_the_attack_key_do_not_prevent_a_skill(int presses, float metres)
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
    public void An_attack_ordered_while_the_hero_runs_is_carried_out(float secondsHeld)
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
    public void A_walking_hero_strikes_a_monster_four_metres_ahead_and_then_walks_on(int characterId)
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

    [Theory]
    [InlineData(2, 0.6f)]
    [InlineData(7, 0.9f)]
    public void The_bolt_of_a_sorceress_hits_without_delay_and_bursts_on_the_enemy(float metres, float seconds)
    {
        EnterField(level: 9, characterId: Sorceress);
        var foe = Stage.Spawn(Bristleback, 0, metres);
        Stage.Run(() =>
        {
            foe.Ai.characterStat.SetStat(eStat.DodRate, -1000);
            StatusEffects.Apply(foe, Stun);
        });
        BeginAttack(foe);
        Until(() => foe.Record.currentHP < foe.Record.maxHP, seconds);
        var chest = Shown(foe).Object.FindDeep("Effect_Hit")!.Transform;
        Until(() => Scenes.FindAll<RemoteController>(false).Exists(bolt => Vector3.Distance(bolt.Transform.Position, chest.Position) < 0.5f), 0.2f);
    }

    [Theory]
    [InlineData(0, -6)]
    [InlineData(12, 0)]
    [InlineData(0, 12)]
    public void The_bolt_of_a_sorceress_bursts_only_once_and_close_to_a_running_enemy(float east, float north)
    {
        const int splinters = 12007;
        const float battleSpeed = 4.5f, burstRadius = 1.3f;
        EnterField(level: 9, characterId: Sorceress);
        var foe = Stage.Spawn(Slime, 0, 7);
        Stage.Run(() =>
        {
            foe.BaseSpeed = battleSpeed;
            foe.WalkTo(foe.Position + new Vector3(east, 0, north));
        });
        BeginAttack(foe);
        Until(() => Bursts().Count > 0, 2);
        var chest = Shown(foe).Object.FindDeep("Effect_Hit")!.Transform;
        Assert.InRange(Vector3.Distance(Bursts()[0].controller!.Transform.Position, chest.Position), 0, burstRadius);
        Seconds(0.2f);
        Assert.Single(Bursts());

        static List<PrefabEffect> Bursts() => [.. EffectObject.GetEffectList().OfType<PrefabEffect>().Where(static effect => effect.Data?.id == splinters)];
    }

    /// <summary>A new order replaces the queued one, unless it follows so soon that the key press may be a mistake.</summary>
    [Theory]
    [InlineData(0.1f, Key.D3, Fireball)]
    [InlineData(0.3f, Key.D3, RingOfFrost)]
    [InlineData(0.3f, Key.S, 0)]
    public void Only_one_order_is_queued_during_an_attack(float secondsBetween, Key second, int cast)
    {
        EnterField(level: 15, characterId: Sorceress);
        Stage.Outfit();
        Seconds(0.5f);
        BeginAttack(Stage.Spawn(Bristleback));
        Hold(Key.D1);
        Seconds(secondsBetween);
        Hold(second, second == Key.S ? 1.2f : 0);
        Seconds(3);
        int[] skills = [.. Sent<CS_BattleCommand>().FindAll(static request => request.command.type == eActionType.SkillUse)
            .Select(static request => request.command.skillId)];
        Assert.Equal(cast == 0 ? [] : [cast], skills);
    }

    [Fact]
    public void The_attack_key_works_in_the_frame_in_which_a_step_interrupts_the_fight()
    {
        EnterField(level: 9);
        BeginAttack(Stage.Spawn(Bristleback));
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
    public void A_step_back_cancels_the_attacks_of_earlier_key_presses()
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

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(1, 10)]
    public void A_short_step_back_is_possible_as_soon_as_an_attack_has_hit(int characterId, int attackSpeed = 0)
    {
        EnterField(level: 9, characterId);
        Mine.SetAttackRate(attackSpeed);
        BeginAttack(Stage.Spawn(Bristleback));
        Seconds(Mine.AtkApplyTimeF(Mine.normalAttackType));
        var place = Mine.position;
        Hold(Key.S, 0.3f);
        Assert.True(Vector3.Distance(place, Mine.position) > 0.3f, $"{Vector3.Distance(place, Mine.position)} m");
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void A_step_between_two_attacks_does_not_shorten_their_interval(int characterId)
    {
        EnterField(level: 9, characterId);
        var foe = Stage.Spawn(Bristleback);
        BeginAttack(foe);
        var began = Clock.Time;
        var interval = Mine.AtkIntervalTimeF(Mine.normalAttackType);
        Input.FeedKey(Key.S, down: true);
        Until(() => Hand.currentState == ZonePlayer.eState.Move, 1);
        Input.FeedKey(Key.S, down: false);
        Hold(Key.E);
        var towardsFoe = Vector3.Normalize((foe.Position - Mine.position).Flat());
        var facingWhileWaiting = Vector3.Dot(Player.Actor.Spot.GetFoward(), towardsFoe);
        Until(() => Hand.currentState == ZonePlayer.eState.NormalAttack, 1);
        Assert.InRange(Clock.Time - began, interval, interval + 0.1f);
        Assert.InRange(facingWhileWaiting, 0.99f, 1.01f);
    }

    [Fact]
    public void A_jump_ordered_while_the_weapon_still_swings_does_not_delay_the_next_one()
    {
        EnterField(level: 9, characterId: Sorceress);
        BeginAttack(Stage.Spawn(Bristleback));
        Until(() => Hand.currentState != ZonePlayer.eState.NormalAttack, 1);
        Hold(Key.Space);
        Assert.DoesNotContain(Sent<CS_MovePath>(), report => report.movePath.IsJump());
        Seconds(0.2f);
        Hold(Key.Space);
        Assert.Contains(Sent<CS_MovePath>(), report => report.movePath.IsJump());
    }

    [Fact]
    public void A_step_back_ends_the_chase_of_a_monster()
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
    public void A_surrounded_hero_can_still_walk_away(int row, int crowd)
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
    public void Townspeople_speak_when_the_hero_is_near()
    {
        EnterField();
        Stage.Spawn(Merchant, 2, 2);
        var line = Localization.Get(DataManager.Instance.GetCharacterStatData(Merchant)!.Interaction!.DialogueKEY);
        Until(() => Scenes.FindAll<Label>(false).Exists(label => label.Text == line), 60);
    }

    [Theory]
    [InlineData(Stun, "groggy")]
    [InlineData(10711, "knockDown")]
    public void A_stunned_or_knocked_down_hero_plays_the_matching_animation(int effect, string clip)
    {
        EnterField();
        Stage.Effect(effect);
        Until(() => Me.Object.GetInChildren<ModelController>(true)!.comAnimator!.CurrentClip!.Name == clip, 1);
    }

    [Fact]
    public void Other_players_see_the_new_form_of_an_awakened_player()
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
    public void The_client_shows_the_outlaw_mark_loot_and_teleport_of_other_players()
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

    /// <summary>Orders the hero to attack, and waits until the attack begins.</summary>
    void BeginAttack(Actor foe)
    {
        Hand.Pick(Shown(foe), isAuto: false, isInteraction: false);
        Hold(Key.E);
        Until(() => Hand.currentState == ZonePlayer.eState.NormalAttack, 3);
    }
}
