using System.Numerics;
using LocalServer;
using VYRShareLib;

namespace ClientTests;

public class MonsterTests : FightTest
{
    [Fact]
    public void A_wolf_attacks_nearby_players_and_heals_at_home_but_a_slime_stays_peaceful()
    {
        var alice = Fighter(level: 30);
        var wolf = Spawn(alice, Wolf, 5);
        var slime = Spawn(alice, Slime, -2);
        var den = wolf.Position;
        Pass(6);
        Assert.Contains(ResultsOn(alice, alice.Actor), result => result.actorZID == wolf.Id);
        Assert.Equal(eCharacterState.Alive, slime.State);

        Servers.Run(() => wolf.Ai.SetCurrentHP(10));
        float farthest = 0;
        for (var step = 0; step < 100; step++)
        {
            if (step < 45)
                alice.Move(alice.Actor.Position + Vector3.UnitX);
            Pass(0.2);
            farthest = MathF.Max(farthest, Vector3.Distance(wolf.Position, den));
        }
        Assert.InRange(farthest, 28, 32);
        Assert.Equal((eCharacterState.Alive, wolf.Record.maxHP, true), (wolf.State, wolf.Record.currentHP, Vector3.Distance(wolf.Position, den) < 1));
    }

    [Fact]
    public void A_monster_keeps_fighting_and_does_not_heal_after_a_long_stun()
    {
        var alice = Fighter(level: 30);
        var wolf = Spawn(alice, Wolf);
        Servers.Run(() => Servers.Game.Fight.ApplyHit(alice.Actor, wolf, new ActionResult { amount = 1, shockTime = 60 }));
        Pass(7);
        Assert.Equal((eCharacterState.Battle, wolf.Record.maxHP - 1), (wolf.State, wolf.Record.currentHP));
    }

    [Theory]
    [InlineData(0.5f, false)]
    [InlineData(4, true)]
    public void A_monsters_attack_misses_a_player_who_leaves_its_range(float metres, bool isMissed)
    {
        var alice = Fighter(level: 30);
        var wolf = Spawn(alice, Wolf);
        NeverMiss(alice.Actor);
        Servers.Run(() => wolf.Mind!.AddThreat(alice.Actor, 0));
        foreach (var strike in new[] { eActionType.Attack1, eActionType.SkillApply })
        {
            bool HasBegun() => alice.Sections.SelectMany(told => told.battlePackageList).Any(action => action.type == strike && action.zId1 == wolf.Id);
            for (var wait = 0; wait < 400 && !HasBegun(); wait++)
            {
                alice.Received.Clear();
                Pass(0.05);
            }
            alice.Received.Clear();
            alice.Move(alice.Actor.Position + Vector3.Normalize(alice.Actor.Position - wolf.Position) * metres);
            Pass(0.7);
            Assert.Equal(isMissed, ResultsOn(alice, alice.Actor).Sum(result => result.amount) == 0);
        }
    }

    [Fact]
    public void Monsters_ignore_players_in_a_safe_area()
    {
        var alice = Fighter(place: Place.AtSpawner(Meadow));
        var wolf = Spawn(alice, Wolf, 3);
        Pass(3);
        Assert.Equal(eCharacterState.Alive, wolf.State);
    }

    [Fact]
    public void A_boss_attacks_the_player_who_did_the_most_damage_unless_it_is_taunted()
    {
        const int taunt = 106, lastResort = 506;
        var alice = Fighter(level: 40, prepare: character =>
        {
            character.Skills[taunt] = 1;
            character.SkillSlots[eSkillSlot.Special] = taunt;
        });
        var bob = Fighter("Bobby", level: 40);
        var boss = Spawn(alice, Grizzek);
        void Hurt(ScriptedClient by, int amount) => Servers.Run(() => Servers.Game.Fight.ApplyHit(by.Actor, boss, new ActionResult { amount = amount }));
        Hurt(alice, 10);
        Hurt(bob, boss.Record.maxHP * 3 / 5);
        Pass(4);
        Assert.Equal(bob.Actor, boss.Mind!.Target);
        Assert.Contains(alice.Sections.SelectMany(told => told.battlePackageList), action => action.skillId == lastResort);

        // Alice dodges all attacks, because a stun would interrupt her taunt.
        Servers.Run(() => alice.Actor.Ai.characterStat.SetStat(eStat.DodRate, 1000));
        for (var i = 0; i < 100 && !alice.Actor.Ai.CanSkill(); i++)
            Pass(0.1);
        alice.Send(Cast(alice, taunt, boss));
        Assert.Empty(alice.Received.OfType<SC_BattleCommand>());
        Pass(2.5);
        Assert.Equal(alice.Actor, boss.Mind.Target);
        Hurt(alice, boss.Record.maxHP);
        Assert.Equal((0, 1), (alice.Received.OfType<SC_ItemObtain>().Count(), bob.Received.OfType<SC_ItemObtain>().Count()));

        // The server shows Bob's loot on the ground only to Alice, because Bob's client has received it with SC_ItemObtain.
        Pass(0.3);
        Assert.True(SeesLoot(alice));
        Assert.False(SeesLoot(bob));
        bool SeesLoot(ScriptedClient client) => client.Sections.Any(told => told.dropItemInfoList.Exists(drop => drop.dropUserzId == boss.Id));
    }

    [Fact]
    public void Leaders_of_the_great_hunt_reward_the_player_with_the_most_damage()
    {
        var alice = Fighter(level: 40);
        var bob = Fighter("Bobby", level: 40);
        const int Forest = 3, Tombs = 4;
        int[] lands = [Meadow, Forest, Tombs];
        foreach (var leader in lands.SelectMany(ServerTables.All.loaderEventMonster.GetEventMonsterData).Select(static row => row.summonMonsterId))
        {
            alice.Received.Clear();
            bob.Received.Clear();
            var prey = Spawn(alice, leader);
            Servers.Run(() =>
            {
                prey.Mind!.AddThreat(alice.Actor, 90);
                prey.Mind.AddThreat(bob.Actor, 10);
                Servers.Game.Fight.Slay(prey, bob.Actor);
            });
            Assert.Equal((leader, 1, 0), (leader, alice.Received.OfType<SC_ItemObtain>().Count(), bob.Received.OfType<SC_ItemObtain>().Count()));
        }
    }

    [Theory]
    [InlineData(Grizzek, 7961)]
    [InlineData(1045, 7962)]
    public void A_boss_becomes_enraged_below_a_third_of_its_health(int bossId, int rage)
    {
        var alice = Fighter(level: 60);
        var boss = Spawn(alice, bossId);
        foreach (var (percent, isEnraged) in new[] { (35, false), (29, true) })
        {
            Servers.Run(() => Servers.Game.Fight.ApplyHit(alice.Actor, boss, new ActionResult { amount = boss.Record.currentHP - boss.Record.maxHP * percent / 100 }));
            Pass(3);
            Assert.Equal(isEnraged, boss.Ai.GetCharStatusEffect(rage) is not null);
        }
    }

    [Fact]
    public void The_tablet_golem_does_not_attack_a_player_while_he_is_petrified()
    {
        const int stone = 51011;
        var alice = Fighter(level: 60);
        var golem = Spawn(alice, 1037);
        Servers.Run(() => golem.Mind!.AddThreat(alice.Actor, 0));
        for (var wait = 0; wait < 2000 && alice.Actor.Ai.GetCharStatusEffect(stone) is null; wait++)
        {
            Servers.Run(() => alice.Actor.Ai.SetCurrentHP(alice.Actor.Record.maxHP));
            Pass(0.05);
        }
        Assert.False(alice.Actor.Ai.CanMove());
        alice.Received.Clear();
        Pass(1.8);
        Assert.False(alice.Actor.Ai.CanMove());
        Assert.Empty(ResultsOn(alice, alice.Actor));
        Pass(0.4);
        Assert.True(alice.Actor.Ai.CanMove());
    }

    [Fact]
    public void A_wounded_boss_uses_its_last_resort_skill_even_against_distant_attackers()
    {
        const int lastResort = 506;
        var alice = Fighter(level: 40);
        var boss = Spawn(alice, Grizzek, east: 25);
        Servers.Run(() => Servers.Game.Fight.ApplyHit(alice.Actor, boss, new ActionResult { amount = boss.Record.maxHP * 3 / 5 }));
        Pass(0.5);
        Assert.Contains(alice.Sections.SelectMany(told => told.battlePackageList), action => action.skillId == lastResort);
        Assert.True(boss.DistanceTo(alice.Actor) > 20);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void A_bot_player_in_the_fields_hunts_monsters(int characterId)
    {
        EnterZone("Alice", Place.AtSpawner(Meadow));
        BotPlayer hunter = null!;
        Servers.Run(() => hunter = Servers.Game.BotPlayers.Add(Servers.Options.Groups.First(), new BotProfile("Hunter", characterId, 2, Meadow, 1))!);
        var exp = hunter.Player.Character.Info.exp;
        Pass(90);
        Assert.True(hunter.Player.Character.Info.exp >= exp + 36, $"{hunter.Player.Character.Info.exp - exp} experience");
    }
}
