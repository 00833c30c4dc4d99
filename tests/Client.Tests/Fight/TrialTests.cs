namespace ClientTests.Fighting;

/// <summary>The solo trial at each of its levels, with skills and potions.</summary>
public sealed class TrialTests : StoryFight
{
    const int Throws = 5, Needed = 4;

    public static MatrixTheoryData<int, int> Trials => new([1, 2, 3, 4], [10, 15, 20, 25, 30]);

    [Theory]
    [MemberData(nameof(Trials))]
    public void The_trial_is_won_in_four_throws_of_five(int classId, int quest)
    {
        var stop = Array.Find(Stops, stop => stop.Number == quest)!;
        List<Outcome> outcomes = [.. Enumerable.Range(1, Throws).Select(seed => Fight(classId, stop, "trial", 'B', seed))];
        Assert.True(outcomes.Count(it => it.IsWon) >= Needed, string.Join('\n', outcomes));
    }
}
