namespace ClientTests;

/// <summary>Tests the balance of the solo trial at each of its levels. The hero uses skills and potions.</summary>
public sealed class SoloTrialTests : StoryFight
{
    public static MatrixTheoryData<int, int> Trials => new([1, 2, 3, 4], [10, 15, 20, 25, 30]);

    [Theory]
    [MemberData(nameof(Trials))]
    public void Each_class_can_win_the_solo_trial(int classId, int quest) => AssertFair(classId, quest, "trial", 'B', it => it.IsWon);
}
