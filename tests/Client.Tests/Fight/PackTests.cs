using LocalServer;
using VYRShareLib;

namespace ClientTests.Fighting;

/// <summary>Monsters of a hero's own level, against what the story has given, without a potion or a step aside: one is harmless, three are a fight, five a mistake.</summary>
public sealed class PackTests : FightTest
{
    const int LongestSeconds = 120, Harmless = 80, Rest = 20;

    public static MatrixTheoryData<int, (int Monster, short Level, int Quest)> Fights =>
        new([1, 2, 3, 4], [(1005, 5, 10072), (1013, 13, 10132), (1018, 18, 10192), (1034, 25, 10242), (1041, 35, 10292)]);

    [Theory]
    [MemberData(nameof(Fights))]
    public void One_is_harmless_three_are_a_fight_and_five_a_mistake(int characterId, (int Monster, short Level, int Quest) land)
    {
        var hero = Fighter(characterId: characterId, level: land.Level);
        Servers.Run(() => StoryGear.Outfit(hero.Player, land.Quest));

        Assert.InRange(LifeAfter(hero, land.Monster, 1).Percent, Harmless, 100);
        var (life, left) = LifeAfter(hero, land.Monster, 3);
        Assert.True(life < Harmless && left < 2, $"{life} % of life and {left} of three are left");
        if (life > 0)
            Assert.InRange(LifeAfter(hero, land.Monster, 5).Percent, 0, 55);
    }

    (long Percent, int Left) LifeAfter(ScriptedClient hero, int monsterId, int count)
    {
        Pass(Rest);
        var self = hero.Actor;
        var pack = Enumerable.Range(0, count).Select(i => Spawn(hero, monsterId, 3 * MathF.Sin(i * 1.2f), 3 * MathF.Cos(i * 1.2f))).ToList();
        Servers.Run(() =>
        {
            self.Ai.SetCurrentHP(self.Record.maxHP);
            pack.ForEach(monster => monster.Mind!.Resent(self, 0));
        });
        var (champion, end) = (new Champion(hero, drinks: false), self.Zone.Now + LongestSeconds);
        while (!self.IsDead && pack.Exists(monster => !monster.IsDead) && self.Zone.Now < end)
        {
            champion.Act(pack);
            hero.Received.Clear();
            Pass(0.1);
        }
        return (self.Record.currentHP * 100L / self.Record.maxHP, pack.Count(monster => !monster.IsDead));
    }
}
