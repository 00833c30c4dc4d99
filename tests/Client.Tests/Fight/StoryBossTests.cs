using LocalServer;
using VYRShareLib;

namespace ClientTests.Fighting;

/// <summary>Duels with the story's bosses, at the story's level and with nothing but what it has given: no points spent, nothing bought, no step aside.</summary>
public sealed class StoryBossTests : FightTest
{
    const int ShortestSeconds = 60, LongestSeconds = 360;

    public static MatrixTheoryData<int, int> Duels => new([1, 2, 3, 4], [10102, 10202, 10262, 10302]);

    [Theory]
    [MemberData(nameof(Duels))]
    public void Every_class_beats_the_boss_and_needs_potions_for_it(int characterId, int questId)
    {
        var quest = ServerTables.All.GetQuestData(questId)!;
        var hero = Fighter(characterId: characterId, level: (short)quest.requireLevel);
        Servers.Run(() => StoryGear.Outfit(hero.Player, questId));
        var (self, boss) = (hero.Actor, Spawn(hero, quest.completeId));
        var (champion, began) = (new Champion(hero), self.Zone.Now);

        while (!self.IsDead && !boss.IsDead && self.Zone.Now < began + LongestSeconds)
        {
            champion.Act([boss]);
            Pass(0.1);
        }

        Assert.True(boss.IsDead && !self.IsDead, $"After {self.Zone.Now - began:N0} seconds the hero has {self.Record.currentHP} life and the boss {boss.Record.currentHP}");
        Assert.InRange(champion.Drunk, 1, 25);
        Assert.InRange(self.Zone.Now - began, ShortestSeconds, LongestSeconds);
    }
}
