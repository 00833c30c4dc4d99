using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public class HeroTests : HeroTest
{
    const int Merchant = 2001, Horse = 1701, SplittingBlow = 101, Fireball = 401;

    [Theory]
    [InlineData(5)]
    [InlineData(0)]
    public void A_kill_by_a_bot_gives_experience_to_a_hero_who_has_damaged_the_monster(int damage)
    {
        EnterField(level: 1);
        var rival = Stage.Bot("Kael", level: 8, east: 3, north: 3).Player.Actor;
        var slime = Stage.Spawn(Slime);
        var before = Player.Character.Info.exp;
        Stage.Run(() =>
        {
            slime.Mind!.AddThreat(rival, 90);
            slime.Mind.AddThreat(Player.Actor, damage);
            Stage.Server.Fight.Slay(slime, rival);
        });
        Assert.Equal(damage > 0, Player.Character.Info.exp > before);
    }

    [Fact]
    public void Keys_move_the_hero_where_the_camera_looks_with_few_messages_to_the_server()
    {
        EnterField();
        var start = Mine.position;
        Hold(Key.W, 1);
        Assert.Equal(Mine.GetMoveSpeed(), Mine.position.Z - start.Z, 0.3f);
        Assert.True(Vector3.Distance(Player.Actor.Position, Mine.position) < 0.01f);
        var reports = Sent<CS_MovePath>().ConvertAll(report => report.movePath.moveType);
        Assert.InRange(reports.Count, 4, 5);
        Assert.Equal((eMoveType.Stop, ZonePlayer.eState.Idle), (reports[^1], Hand.currentState));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_steps_of_the_hero_and_his_horse_are_audible(bool rides)
    {
        const int horse = 1701;
        EnterField(30);
        if (rides)
        {
            Stage.Wear(horse);
            Click("btn_ride");
            Until(() => Me.rideModel != null);
            Seconds(1);
        }
        var steps = new HashSet<uint>();
        void Listen(float _) => steps.UnionWith(EffectObject.GetEffectList()
            .Where(effect => effect.Data?.id is (int)EffectManager.eEffectId.StepOnGrass or (int)EffectManager.eEffectId.StepOnStone).Select(effect => effect.Key));
        FrameLoop.Stepping += Listen;
        Hold(Key.W, 3);
        var heard = steps.Count;
        Hold(Key.W, 0.1f);
        Seconds(2);
        FrameLoop.Stepping -= Listen;
        // Expects about ten steps in 3 s: the walk cycle has two, and takes 0.6 s at its normal speed.
        Assert.InRange(heard, 6, 12);
        Assert.InRange(steps.Count - heard, 0, 1);
    }

    [Fact]
    public void The_navmesh_has_a_height_also_on_the_edges_of_its_triangles()
    {
        EnterField();
        Assert.InRange(Me.Transform.Position.Y, 1, 10);
        for (var i = 0; i < 2000; i++)
        {
            var onEdge = 100 + i % 60;
            var anywhere = 100 + i * 0.0499f;
            var north = new Vector3(onEdge, 0, anywhere);
            var east = new Vector3(anywhere, 0, onEdge);
            Assert.True(Zone.CalcNavHeight(ref north) && Zone.CalcNavHeight(ref east), $"No ground at {north} or {east}");
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_hero_and_his_horse_can_jump_only_once_a_second(bool rides)
    {
        EnterField(level: 9);
        if (rides)
        {
            Stage.Wear(Horse);
            Hand.ToggleRide();
            Until(() => Me.rideModel != null);
            Seconds(1);
            Pipe.Forget();
        }
        foreach (var pause in (float[])[0.8f, 0.5f, 1.5f])
        {
            Hold(Key.Space);
            Seconds(pause);
        }
        Assert.Equal(2, Sent<CS_MovePath>().Count(report => report.movePath.IsJump()));
    }

    [Fact]
    public void Keys_typed_into_a_text_field_do_not_move_the_hero()
    {
        EnterField();
        Stage.Spawn(Slime);
        UIEvents.Selected = new SceneObject("line").AddComponent<InputField>().Object;
        foreach (var key in (Key[])[Key.W, Key.E, Key.D1, Key.Space])
            Hold(key, 0.2f);
        Assert.Empty(Sent<CS_MovePath>());
        Assert.Empty(Sent<CS_BattleCommand>());
    }

    [Fact]
    public void One_press_of_the_attack_key_fights_until_the_enemy_is_dead()
    {
        EnterField();
        var slime = Stage.Spawn(Slime, 0, 16);
        Seconds(1);
        Hold(Key.E);
        Assert.Empty(Sent<CS_BattleCommand>());

        Tap(slime);
        Assert.Equal(Shown(slime), Hand.pickingZCC.Get());
        Hold(Key.E);
        for (var i = 0; i < 60 && !slime.IsDead; i++)
            Seconds(0.5f);
        Seconds(1.5f);
        Assert.Equal([eActionType.BattleWait, eActionType.Attack1, eActionType.Attack2], Sent<CS_BattleCommand>().Take(3).Select(request => request.command.type));
        Assert.True(slime.IsDead);
        Assert.True(Hand.IsBattleState);
        Assert.True(Hand.pickingZCC.Get() == null);
        for (var i = 0; i < 4; i++)
        {
            Assert.Equal(ZonePlayer.eState.Idle, Hand.currentState);
            Frames(1);
        }
        Seconds(9);
        Assert.False(Hand.IsBattleState);
    }

    [Theory]
    [InlineData(1, 6, true)]
    [InlineData(1, 9, false)]
    [InlineData(3, 9, true)]
    public void The_attack_key_selects_a_monster_ahead_that_is_near_or_in_range(int characterId, float metres, bool isFound)
    {
        EnterField(characterId: characterId);
        var slime = Shown(Stage.Spawn(Slime, 0, metres));
        Hold(Key.E);
        Assert.Equal(isFound, Hand.curEnemy.Is(slime));
    }

    [Fact]
    public void The_hero_can_attack_while_the_walk_key_is_held()
    {
        EnterField();
        Stage.Spawn(Slime, 0, 3);
        Seconds(1);
        Input.FeedKey(Key.W, down: true);
        Frames(3);
        Hold(Key.E);
        Seconds(0.3f);
        Assert.Contains(Sent<CS_BattleCommand>(), request => request.command.type == eActionType.Attack1);
        Seconds(2);
        Input.FeedKey(Key.W, down: false);
        Assert.True(Mine.position.Z > 203);
    }

    [Fact]
    public void The_hero_gives_up_a_target_that_cannot_be_reached()
    {
        EnterField();
        var slime = Shown(Stage.Spawn(Slime, 4));
        slime.GetLocomotion().Position = new Vector3(-50, 0, Mine.position.Z);
        Hand.Pick(slime, isAuto: false, isInteraction: false);
        Hold(Key.E);
        Seconds(0.5f);
        Assert.True(Hand.curEnemy.Get() == null);
        Assert.True(Hand.currentState == ZonePlayer.eState.Idle);
    }

    [Theory]
    [InlineData(53.829f, 209.59f)]
    [InlineData(53.833f, 209.588f)]
    public void Another_player_at_a_corner_of_the_navmesh_does_not_block_the_hero(float x, float z)
    {
        Enter(new Hero { ZoneId = Meadow, At = new(x, z) });
        Stage.EmptyZone();
        Stage.Bot("Companion", 1, 12, 0.6f, 0.44f);
        Seconds(1);
        Hand.CommandMove(eMoveMethod.Long, new Vector3(64, 0, 216), auto: false);
        Until(() => Mine.position.X > 60, 15);
    }

    [Theory]
    [InlineData(2013)]
    [InlineData(2029)]
    [InlineData(2081)]
    public void Townspeople_beside_a_wall_or_a_fountain_do_not_block_the_path(int characterId)
    {
        const int directions = 40;
        Enter();
        List<ICharacterAi> people = [.. Zone.ZCCList.Where(static other => !other.IsMyPC)];
        var own = Me.GetLocomotion();
        var walker = new Locomotion();
        var middle = Zone.ZCCList.Find(other => other.charAi.charId == characterId)!.charAi.position;
        List<string> failures = [];
        for (var i = 0; i < directions * 3; i++)
        {
            var angle = i / 3 * MathF.Tau / directions;
            Vector3 way = new(MathF.Sin(angle), 0, MathF.Cos(angle)), aside = way.Left2D() * (i % 3 - 1) * 0.4f;
            walker.Init(Village, -1, bUser: true, own.colSize, own.colHeight, updatable: true);
            if (!FindFree(middle - way * 5 + aside, out var from) || !FindFree(middle + way * 5 + aside, out var to))
                continue;
            walker.SetPosition(from);
            walker.Move(ePathfindMethod.PathFind, to.clampedPosition, Mine.GetMoveSpeed(), people, calcForward: true);
            for (var frame = 0; frame < 600 && walker.IsMoving && !walker.IsUnReachable; frame++)
                walker.Update(1 / 30f, Mine.GetMoveSpeed(), people);
            if (walker.Position.Distance2D(to.clampedPosition) > walker.arrivalDist)
                failures.Add($"from {from.clampedPosition} to {to.clampedPosition} he ends at {walker.Position}");
        }
        Assert.Empty(failures);

        bool FindFree(Vector3 place, out NNInfo ground) =>
            walker.MakeNNInfo(out ground, place, 1, isWalk: true) && people.TrueForAll(other => other.GetLocomotion().Position.Distance2D(place) > 2);
    }

    [Fact]
    public void A_hero_who_chases_a_monster_does_not_get_stuck_at_a_navmesh_corner()
    {
        var corner = new Vector3(46.000004f, 0, 202.00002f);
        Enter(new Hero { ZoneId = Meadow, Level = 9, At = new(corner.X, corner.Z) });
        Stage.EmptyZone();
        var slime = Shown(Stage.Spawn(Slime, 14, 9));
        Hand.Pick(slime, isAuto: false, isInteraction: false);
        Hold(Key.E);
        Me.GetLocomotion().Position = corner;
        for (var i = 0; i < 60; i++)
        {
            slime.GetLocomotion().Position += new Vector3(0.01f, 0, 0.01f);
            Frames(1);
        }
        Assert.True(Vector3.Distance(Mine.position, corner) > 3, $"He stands at {Mine.position}");
    }

    [Fact]
    public void A_charge_ends_at_one_position_on_client_and_server_and_then_cools_down()
    {
        EnterField(level: 9);
        var foe = Stage.Spawn(Slime, 0, 8);
        var charge = SkillManager.instance.GetSkill(Charge);
        Hand.Pick(Shown(foe), isAuto: false, isInteraction: false);
        Assert.True(Hand.ManualSkill(charge));
        Seconds(1.2f);
        Assert.True(foe.Record.currentHP < foe.Record.maxHP);
        Assert.True(Player.Actor.DistanceTo(foe) < 3);
        Assert.True(Vector3.Distance(Player.Actor.Position, Mine.position) < 0.05f);
        Assert.False(Hand.ManualSkill(charge));
    }

    [Theory]
    [InlineData(1, SplittingBlow, 1.5f)]
    [InlineData(4, Fireball, 4)]
    [InlineData(4, Fireball, 10.5f)]
    public void Skill_damage_is_shown_on_impact_even_during_the_heros_next_action(int characterId, int skillId, float distance)
    {
        EnterField(level: 9, characterId);
        var foe = Stage.Spawn(Bristleback, 0, distance);
        var shown = Shown(foe);
        Hand.Pick(shown, isAuto: false, isInteraction: false);
        Assert.True(Hand.ManualSkill(SkillManager.instance.GetSkill(skillId)));
        Until(() => foe.Record.currentHP < foe.Record.maxHP);
        Seconds(0.15f);
        Assert.NotEmpty(shown.uiBillboard!.DamageCards);
    }

    [Fact]
    public void Auto_play_never_replaces_a_queued_command_of_the_player()
    {
        EnterField();
        var slime = Shown(Stage.Spawn(Slime));
        var queued = new PlayerCommand();
        queued.SetCmdNormalAttack(slime, false);
        Assert.False(queued.CanOverwrite(true));
        Assert.False(queued.CanOverwrite(false));
        Seconds(0.25f);
        Assert.False(queued.CanOverwrite(true));
        Assert.True(queued.CanOverwrite(false));
    }

    [Fact]
    public void Only_a_ZCCRef_to_the_hero_follows_a_change_of_the_id()
    {
        EnterField();
        var own = new ZCCRef();
        var other = new ZCCRef();
        var slime = Shown(Stage.Spawn(Slime));
        own.Set(Me);
        other.Set(slime);
        Hand.ChangeMyZoneId(9000);
        slime.GetCharacterAi().zId = 9001;
        Assert.True(own.Is(Me));
        Assert.True(other.Is(null));
        Assert.True(Zone.FindCharacterByZid(9000) == Me);
    }

    [Fact]
    public void Death_ends_auto_play_and_the_hero_can_move_again_after_the_restart()
    {
        EnterField();
        Hand.StartAutoPlay(eAutoPlayType.BattleAround, Mine.position);
        Stage.Spawn(Bristleback);
        for (var i = 0; i < 60 && !Player.Actor.IsDead; i++)
            Seconds(0.5f);
        Seconds(0.2f);
        Assert.Equal((ZonePlayer.eState.Dead, false, false), (Hand.currentState, Hand.HasAutoPlay(), Hand.CommandMove(eMoveMethod.Long, default, auto: false)));

        Hand.SendPacket(new CS_ZoneReSpawn());
        Seconds(3);
        var camp = Mine.position;
        Hold(Key.W, 0.4f);
        Assert.Equal(Mine.GetMaxHP(), Mine.GetCurrentHP());
        Assert.True(Mine.position != camp);
        Assert.True(Vector3.Distance(Player.Actor.Position, Mine.position) < 0.01f);
    }

    [Fact]
    public void A_hero_who_dies_in_the_tombs_restarts_outside_with_full_health()
    {
        Enter(new Hero { Level = 12, ZoneId = Tombs, At = new Vector2(70, 108.5f) });
        Stage.Life(1);
        Stage.Spawn(Bristleback);
        Until(() => Hand.currentState == ZonePlayer.eState.Dead, 20);
        Seconds(3);
        Click("btn_restartstartpoint");
        Until(() => Player.Zone.Id != Tombs && ZonePlayer.OwnCharacter != null && Hand.currentState == ZonePlayer.eState.Idle, 20);
        Seconds(2);
        Assert.Equal(Mine.GetMaxHP(), Mine.GetCurrentHP());
    }

    [Fact]
    public void An_attack_dismounts_the_hero_until_combat_ends()
    {
        EnterField(level: 9);
        Stage.Wear(Horse);
        Hand.ToggleRide();
        Until(() => Me.IsRide);
        var slime = Stage.Spawn(Slime, 0, 4);
        Seconds(1);
        Hold(Key.E);
        Until(() => slime.IsDead, 10);
        Hand.ToggleRide();
        Seconds(1);
        Assert.Equal((false, eCharacterState.Battle), (Me.IsRide, Player.Actor.State));
        Assert.Equal(Player.Actor.Ai.GetMoveSpeed(), Mine.GetMoveSpeed());

        Until(() => !Hand.IsBattleState, 10);
        Hand.ToggleRide();
        Until(() => Me.IsRide);
    }

    [Fact]
    public void A_click_on_an_NPC_makes_the_hero_walk_there()
    {
        EnterField();
        var merchant = Stage.Spawn(Merchant, 2, 9);
        Seconds(1);
        Tap(merchant);
        Until(() => Hand.currentState == ZonePlayer.eState.Interaction, 4);
        Assert.InRange(Player.Actor.DistanceTo(merchant), 0, 5);
    }

    [Fact]
    public void Another_player_must_be_selected_before_an_attack_and_is_safe_in_town()
    {
        EnterField(level: 9);
        var rival = Stage.Bot("Rival", east: 0, north: 1.5f);
        Seconds(1);
        Hand.SetCurEnemy(Shown(rival.Player.Actor), false);
        Hold(Key.E);
        Assert.Equal((Shown(rival.Player.Actor), 0), (Hand.pickingZCC.Get(), Blows()));
        Hold(Key.E);
        Assert.Equal(1, Blows());

        // A player who attacked first can be attacked without being selected.
        Hand.Pick(target: null, isAuto: false, isInteraction: false);
        Hand.ResetCurEnemy();
        Hand.ResetCommand();
        Hand.ClearAggroTable();
        rival.Foe = Player.Actor;
        Until(() => Hand.GetAggroTableValue(rival.Player.Actor.Id) > 0, 5);
        Pipe.Forget();
        Hold(Key.E);
        Until(() => Blows() > 0, 2);

        Play(Stage.Travel(Village));
        Assert.Equal(TargetTestResult.SafeArea, Hand.IsValidAttackTarget(Shown(Stage.Bot("Other").Player.Actor)));

        int Blows() => Sent<CS_BattleCommand>().Count(request => request.command.type is >= eActionType.Attack1 and <= eActionType.Attack8);
    }
}
