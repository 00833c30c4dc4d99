using System.Numerics;
using LocalServer;
using VYRShareLib;

namespace ClientTests.Fighting;

/// <summary>Two players of one level in good gear, at the levels that allow a new potion, whose healing is then at its best.</summary>
public sealed class DuelTests : FightTest
{
    const int Longest = 300;

    public static MatrixTheoryData<int, int, short> Duels => new([1, 2, 3, 4], [1, 2, 3, 4], [10, 40]);

    [Theory]
    [MemberData(nameof(Duels))]
    public void A_duel_ends_before_the_potions_do(int classId, int otherClassId, short level)
    {
        var (one, other) = (Duellist("Alice", classId, level, 0), Duellist("Berta", otherClassId, level, 12));
        Hand hand = new(one, 'B', hasUltimate: true), otherHand = new(other, 'B', hasUltimate: true);
        var (zone, began) = (one.Actor.Zone, one.Actor.Zone.Now);
        while (!one.Actor.IsDead && !other.Actor.IsDead && zone.Now - began < Longest)
        {
            hand.Act([other.Actor]);
            otherHand.Act([one.Actor]);
            one.Received.Clear();
            other.Received.Clear();
            Pass(0.05);
        }
        Assert.True(one.Actor.IsDead || other.Actor.IsDead, $"{one.Actor.Record.currentHP} and {other.Actor.Record.currentHP} left after {hand.Drunk} and {otherHand.Drunk} potions");
    }

    ScriptedClient Duellist(string name, int classId, short level, float east)
    {
        var client = Fighter(name, classId, level, new Place(Meadow, Field + new Vector3(east, 0, 0)));
        Servers.Run(() =>
        {
            Showcase.Stage.Outfit(client.Player);
            Points.Spend(client.Player);
            Points.ChooseSkills(client.Player, isPack: false);
            client.Actor.Ai.SetCurrentHP(client.Actor.Record.maxHP);
        });
        return client;
    }
}
