namespace ClientTests.Fighting;

/// <summary>Duels with the story's bosses and elites in what it has given by then, with all points spent: the attack key alone loses them, skills and potions win them.</summary>
public sealed class StoryBossTests : StoryFight
{
    const int Throws = 5, Needed = 4;

    public static MatrixTheoryData<int, int> Duels => new([1, 2, 3, 4], [10, 20, 26, 30]);

    public static MatrixTheoryData<int, int> Elites => new([1, 2, 3, 4], [10, 20, 25, 30]);

    [Theory]
    [MemberData(nameof(Duels))]
    public void A_boss_is_lost_with_one_key_and_won_with_skills_and_potions(int classId, int quest)
    {
        Holds(classId, quest, "boss", 'A', it => !it.IsWon);
        Holds(classId, quest, "boss", 'B', it => it is { IsWon: true, Seconds: > 40 and < 180, Potions: > 0 });
    }

    /// <summary>The sturdiest now and then outlive one with their last drop of blood.</summary>
    [Theory]
    [MemberData(nameof(Elites))]
    public void An_elite_asks_for_skills_and_potions(int classId, int quest)
    {
        Holds(classId, quest, "elite", 'A', it => !it.IsWon || it.Left < 15);
        Holds(classId, quest, "elite", 'B', it => it.IsWon);
    }

    void Holds(int classId, int quest, string foe, char hand, Predicate<Outcome> isFair)
    {
        var stop = Array.Find(Stops, stop => stop.Number == quest)!;
        List<Outcome> outcomes = [.. Enumerable.Range(1, Throws).Select(seed => Fight(classId, stop, foe, hand, seed))];
        Assert.True(outcomes.Count(it => isFair(it)) >= Needed, $"{foe}, {hand} at quest {quest}, class {classId}:\n{string.Join('\n', outcomes)}");
    }
}
