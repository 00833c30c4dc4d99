using System.Numerics;
using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Tests the balance of duels between players of equal level in good gear, at the levels where a new potion heals the largest fraction of the health.</summary>
public sealed class DuelTests : FightTest
{
    const int Longest = 300;

    public static MatrixTheoryData<int, int, short> Duels => new([1, 2, 3, 4], [1, 2, 3, 4], [10, 40]);

    [Theory]
    [MemberData(nameof(Duels))]
    public void A_duel_between_players_of_equal_level_ends_within_five_minutes(int classId, int otherClassId, short level)
    {
        var one = Duellist("Alice", classId, level, 0);
        var other = Duellist("Berta", otherClassId, level, 12);
        var (hand, otherHand) = Fight(one, other);
        Assert.True(one.Actor.IsDead || other.Actor.IsDead, $"{one.Actor.Record.currentHP} and {other.Actor.Record.currentHP} left after {hand.PotionsUsed} and {otherHand.PotionsUsed} potions");
    }

    [Fact]
    public void Assassins_win_at_least_one_duel_in_five_against_archers()
    {
        const int assassin = 2, archer = 3, duels = 60;
        short[] levels = [20, 30, 40];
        var wins = 0;
        for (var i = 0; i < duels; i++)
        {
            var level = levels[i % levels.Length];
            var one = Duellist($"Alice{i}", assassin, level, 0);
            var other = Duellist($"Berta{i}", archer, level, 12);
            Fight(one, other);
            if (other.Actor.IsDead)
                wins++;
            Servers.Run(one.Player.Close);
            Servers.Run(other.Player.Close);
        }
        Assert.InRange(wins, duels / 5, duels);
    }

    /// <summary>Tests the skills Steady Breath and Light Feet. Without them archers would lose to every class, and assassins to all but archers.</summary>
    [Theory]
    [InlineData(3, 310)]
    [InlineData(2, 210)]
    public void Players_hurt_archers_and_assassins_less_from_level_10_on(int classId, int skillId)
    {
        var alice = Striker("Alice", 1, 40);
        var berta = Fighter("Berta", classId, 10);
        NeverMiss(berta.Actor);
        Servers.Run(() => SkillBook.SetLevel(berta.Player, skillId, 0));
        var without = Strike(alice, berta.Actor);
        Servers.Run(() => SkillBook.SetLevel(berta.Player, skillId, 1));
        Assert.InRange(Strike(alice, berta.Actor), 1, without - 1);
    }

    [Fact]
    public void The_shadow_effect_weakens_attacks_on_players_but_not_on_monsters()
    {
        const int shadow = 20311;
        var alice = Striker("Alice", 2, 40);
        var berta = Fighter("Berta", 1, 40);
        var wolf = Spawn(alice, Wolf);
        NeverMiss(berta.Actor);
        NeverMiss(wolf);
        var open = Strike(alice, wolf);
        Servers.Run(() => StatusEffects.Apply(alice.Actor, shadow));
        Assert.Equal((1, open), (Strike(alice, berta.Actor), Strike(alice, wolf)));
    }

    /// <summary>Lets two players fight until one dies, for at most <see cref="Longest"/> seconds.</summary>
    (Hand One, Hand Other) Fight(ScriptedClient one, ScriptedClient other)
    {
        Hand hand = new(one, 'B', hasUltimate: true), otherHand = new(other, 'B', hasUltimate: true);
        var zone = one.Actor.Zone;
        var began = zone.Now;
        while (!one.Actor.IsDead && !other.Actor.IsDead && zone.Now - began < Longest)
        {
            hand.Act([other.Actor]);
            otherHand.Act([one.Actor]);
            one.Received.Clear();
            other.Received.Clear();
            Pass(0.05);
        }
        return (hand, otherHand);
    }

    /// <summary>Returns a <see cref="Fighter"/> whose attacks all do equal damage.</summary>
    ScriptedClient Striker(string name, int classId, short level)
    {
        var client = Fighter(name, classId, level);
        Servers.Run(() =>
        {
            client.Actor.Ai.characterStat.SetStat(eStat.DmgMin, 50);
            client.Actor.Ai.characterStat.SetStat(eStat.DmgMax, 50);
            client.Actor.Ai.characterStat.SetStat(eStat.CriRate, -1000);
        });
        return client;
    }

    int Strike(ScriptedClient client, Actor victim)
    {
        Pass(2);
        return client.Ask<SC_BattleCommand>(Blow(client, victim)).actionResult!.amount;
    }

    ScriptedClient Duellist(string name, int classId, short level, float east)
    {
        var client = Fighter(name, classId, level, new Place(Meadow, Field + new Vector3(east, 0, 0)));
        Servers.Run(() =>
        {
            Showcase.Stage.Outfit(client.Player);
            PointSpending.Spend(client.Player);
            PointSpending.ChooseSkills(client.Player, isPack: false);
            client.Actor.Ai.SetCurrentHP(client.Actor.Record.maxHP);
        });
        return client;
    }
}
