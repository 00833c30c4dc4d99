namespace ClientTests;

/// <summary>Fights with the story's bosses and elites, in the gear from earlier quests and with all points spent. The attack key alone hardly wins them.</summary>
public sealed class StoryBossTests : StoryFight
{
    const int King = 26;

    public static MatrixTheoryData<int, int> Duels => new([1, 2, 3, 4], [10, 20, King, 30]);

    public static MatrixTheoryData<int, int> Elites => new([1, 2, 3, 4], [10, 20, 25, 30]);

    /// <summary>With the attack key alone, the first two bosses cost more than a full health bar. The king and the dragon leave less than 30 % health, if the hero survives at all.</summary>
    [Theory]
    [MemberData(nameof(Duels))]
    public void Skills_and_potions_defeat_a_story_boss_and_dodging_saves_potions(int classId, int quest)
    {
        AssertFair(classId, quest, "boss", 'A', it => !it.IsWon || it.Left < 30 || (quest < King && it.Lost > 100));
        AssertFair(classId, quest, "boss", 'B', it => it is { IsWon: true, Seconds: > 40 and < 120, Potions: > 0 });
        AssertFair(classId, quest, "boss", 'C', it => it is { IsWon: true, Seconds: < 130, Potions: <= 7 });
    }

    /// <summary>With the attack key alone, an elite costs about a full health bar, so the hero needs at least potions.</summary>
    [Theory]
    [MemberData(nameof(Elites))]
    public void Skills_and_potions_defeat_an_elite_monster(int classId, int quest)
    {
        AssertFair(classId, quest, "elite", 'A', it => !it.IsWon || it.Lost > 85);
        AssertFair(classId, quest, "elite", 'B', it => it.IsWon);
    }
}
