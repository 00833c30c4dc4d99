using System.Numerics;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public class AutoPlayTests : HeroTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Ten_minutes_of_auto_play_keep_client_and_server_equal(int characterId)
    {
        Enter(new Hero { CharacterId = characterId, ZoneId = Meadow, At = new Vector2(70, 200) });
        var taken = 0;
        Stage.Server.Fight.Rolled += (attacker, _, result) => taken += attacker.Player is not null && result.skillUnitId <= CharacterAi.NormalAttackCountMax ? 1 : 0;
        Hand.StartAutoPlay(eAutoPlayType.BattleAround, Mine.position);
        Frames(6000, 0.1f);
        Hand.StopPCAction();
        Hand.MoveStop(true);
        Stage.EmptyZone();
        Frames(100, 0.1f);

        var actor = Player.Actor;
        var saved = Player.Character.Info;
        Assert.True(saved.level >= 4, $"Level {saved.level} with {saved.exp} experience");
        // The server must accept nearly all attacks: it refuses only those on targets that have just died.
        Assert.InRange(Sent<CS_BattleCommand>().Count(request => request.command.type.IsNormalAttackAction()) - taken, 0, taken / 50);
        Assert.True(Vector3.Distance(actor.Position, Mine.position) < 0.01f);
        Assert.Equal(saved.level, Mine.level);
        Assert.Equal(saved.exp, Mine.exp);
        Assert.Equal(actor.Record.currentHP, Mine.GetCurrentHP());
        Assert.Equal(actor.Record.maxHP, Mine.GetMaxHP());
        Assert.Equal(Listed(actor.Ai.characterStat), Listed(Mine.characterStat));
        Assert.Equal((true, saved.gold, saved.sp), (saved.gold > 0, AccountInfo.Instance.GetCurrentCharaceter()!.gold, AccountInfo.Instance.GetCurrentCharaceter()!.sp));
        Assert.NotEmpty(Player.Character.Backpack);
        Assert.Equal(Player.Character.Backpack.Count, InventoryManager.instance.GetCurrentInventorySize());
        Assert.All(Player.Character.Backpack.GroupBy(item => item.itemId),
            kind => Assert.Equal(kind.Sum(item => item.count), InventoryManager.instance.GetBackpackItemCount(kind.Key)));
    }

    [Fact]
    public void Auto_play_resumes_after_the_controls_were_locked()
    {
        Enter(new Hero { ZoneId = Meadow, At = new Vector2(70, 200) });
        Hand.StartAutoPlay(eAutoPlayType.BattleAround, Mine.position);
        Until(() => Hand.currentState == ZonePlayer.eState.Chase);
        // Disables the automatic skill, which would resume the chase.
        GameConfig.Character!.serverSave.autoUseSkill1 = false;

        Hand.SetPlayerControlLock(true);
        Seconds(1);
        Hand.SetPlayerControlLock(false);
        Frames(3);

        Assert.NotEqual(ZonePlayer.eState.Idle, Hand.currentState);
    }

    [Fact]
    public void A_fight_pauses_while_the_controls_are_locked()
    {
        EnterField();
        var slime = Shown(Stage.Spawn(Slime));
        Assert.True(Hand.ManualNormalAttack());
        Until(() => Hand.currentState == ZonePlayer.eState.NormalAttack);
        Assert.True(Hand.CommandNormalAttack(slime, auto: true));
        var attacks = Sent<CS_BattleCommand>().Count();

        Hand.SetPlayerControlLock(true);
        Seconds(2);
        Assert.Equal((attacks, ZonePlayer.eState.Idle), (Sent<CS_BattleCommand>().Count(), Hand.currentState));
        Hand.SetPlayerControlLock(false);
        Until(() => Hand.currentState == ZonePlayer.eState.NormalAttack);
    }

    static string Listed(Stat stats) => string.Join(' ', Enum.GetValues<eStat>().Where(stat => stats.GetStat(stat) != 0).Select(stat => $"{stat}={stats.GetStat(stat)}"));

    [Fact]
    public void Auto_play_attacks_only_monsters_within_the_set_radius()
    {
        EnterField();
        var slime = Stage.Spawn(Slime, 12);
        GameConfig.Account!.clientSave.autoSearchRadius = 8;
        Hand.StartAutoPlay(eAutoPlayType.BattleAround, Mine.position);
        Seconds(3);
        Assert.Equal(slime.Record.maxHP, slime.Record.currentHP);
        GameConfig.Account.clientSave.autoSearchRadius = 20;
        Until(() => slime.IsDead);
    }

    [Fact]
    public void Auto_play_in_hold_mode_neither_walks_nor_charges()
    {
        EnterField(level: 9);
        var far = Stage.Spawn(Slime, 7);
        var place = Mine.position;
        Hand.ToggleHold();
        Hand.StartAutoPlay(eAutoPlayType.BattleAround, place);
        Hand.Pick(Shown(far), isAuto: false, isInteraction: false);
        Assert.False(Hand.ManualSkill(SkillManager.instance.GetSkill(Charge)));
        Seconds(3);
        Assert.Equal((place, far.Record.maxHP), (Mine.position, far.Record.currentHP));
        var near = Stage.Spawn(Slime);
        Seconds(8);
        Assert.Equal((place, true), (Mine.position, near.IsDead));
    }

    [Fact]
    public void Auto_play_wastes_no_attack_skill_on_an_almost_dead_monster()
    {
        const int Shield = 103;
        EnterField(level: 9);
        var slime = Shown(Stage.Spawn(Slime));
        var skills = SkillManager.instance;
        slime.isAlmostDead = true;
        Hand.AutoBattleCommand(slime);
        Assert.Equal(ePlayerCommandType.Attack, Hand.cmdNext.type);
        skills.AddSkill(new Skill { charGuId = Player.Id, skillId = Shield, skillLevel = 1 });
        skills.ProcessPacket_SlotChange(new SC_SkillSlotChange { slotId = (byte)eSkillSlot.Defense, skillId = Shield });
        // Disables the attack skill, at which TrySkills would stop before it reaches the shield.
        GameConfig.Character!.serverSave.autoUseSkill1 = false;
        Assert.False(Hand.AutoUseSkill(slime));
        Hand.AutoBattleCommand(slime);
        Assert.Equal(Shield, Hand.cmdNext.skill?.skillId);
    }

    [Fact]
    public void Auto_play_skips_monsters_that_cannot_be_reached()
    {
        EnterField(level: 9);
        var first = Stage.Spawn(Slime, 4);
        var second = Stage.Spawn(Slime, 5);
        var reachable = Stage.Spawn(Slime, -20);
        // Moves the two near monsters far off the navmesh, on the client only.
        foreach (var slime in (ZoneCharacterControl[])[Shown(first), Shown(second)])
        {
            slime.GetLocomotion().Position = new Vector3(-50, 0, Mine.position.Z);
            slime.lastTimeWithPC = Engine.Clock.Time;
        }
        Hand.StartAutoPlay(eAutoPlayType.BattleAround, Mine.position);
        Hand.OnDamaged(first.Id, 1);
        Hand.OnDamaged(second.Id, 1);
        Seconds(9);
        Assert.True(reachable.Record.currentHP < reachable.Record.maxHP);
    }

    [Fact]
    public void Auto_play_tries_an_unreachable_monster_again_if_there_is_no_other()
    {
        EnterField(level: 9);
        var slime = Stage.Spawn(Slime, 6);
        Hand.StartAutoPlay(eAutoPlayType.BattleAround, Mine.position);
        Hand.unReachableTargets.Add(slime.Id);
        Until(() => slime.Record.currentHP < slime.Record.maxHP, 20);
    }

    [Fact]
    public void Auto_play_ends_if_its_destination_cannot_be_reached()
    {
        EnterField();
        Hand.StartAutoPlay(eAutoPlayType.QuestMove, Mine.position + new Vector3(12, 0, 0));
        Seconds(4);
        Assert.True(Vector3.Distance(Mine.position, Hand.CurAutoPlay.pos) <= 1);
        Hand.StartAutoPlay(eAutoPlayType.QuestMove, new Vector3(-300, 0, -300));
        Frames(6);
        Assert.False(Hand.HasAutoPlay());
    }

    [Fact]
    public void Auto_play_leaves_a_monster_that_another_player_fights()
    {
        EnterField(level: 9);
        var taken = Stage.Spawn(Bristleback, 4);
        var free = Stage.Spawn(Slime, -12);
        Stage.Bot("Rival", level: 30, east: 5).Foe = taken;
        Seconds(2);
        Hand.StartAutoPlay(eAutoPlayType.BattleAround, Mine.position);
        Frames(3);
        Assert.Equal(Shown(free), Hand.curEnemy.Get());
    }
}
