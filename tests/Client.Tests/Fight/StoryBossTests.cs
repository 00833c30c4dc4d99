namespace ClientTests.Fighting;

/// <summary>Duels with the story's bosses and elites in what it has given by then, with all points spent. None of them is for who only holds the attack key.</summary>
public sealed class StoryBossTests : StoryFight
{
    const int King = 26;

    public static MatrixTheoryData<int, int> Duels => new([1, 2, 3, 4], [10, 20, King, 30]);

    public static MatrixTheoryData<int, int> Elites => new([1, 2, 3, 4], [10, 20, 25, 30]);

    /// <summary>The first two forgive one key, for more than a life in potions; whoever outlives the king or the dragon so does it with his last drop.</summary>
    [Theory]
    [MemberData(nameof(Duels))]
    public void A_boss_is_won_with_skills_and_potions_and_with_few_of_these_by_who_steps_aside(int classId, int quest)
    {
        AssertFair(classId, quest, "boss", 'A', it => !it.IsWon || it.Left < 30 || (quest < King && it.Lost > 100));
        AssertFair(classId, quest, "boss", 'B', it => it is { IsWon: true, Seconds: > 40 and < 120, Potions: > 0 });
        AssertFair(classId, quest, "boss", 'C', it => it is { IsWon: true, Seconds: < 130, Potions: <= 7 });
    }

    /// <summary>What it takes from one who only holds the attack key is about a life, so that he needs potions at least.</summary>
    [Theory]
    [MemberData(nameof(Elites))]
    public void An_elite_asks_for_skills_and_potions(int classId, int quest)
    {
        AssertFair(classId, quest, "elite", 'A', it => !it.IsWon || it.Lost > 85);
        AssertFair(classId, quest, "elite", 'B', it => it.IsWon);
    }
}
