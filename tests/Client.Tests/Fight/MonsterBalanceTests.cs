namespace ClientTests;

/// <summary>Fights common monsters of the hero's level, in the story's gear and with nothing but the attack key.</summary>
public sealed class MonsterBalanceTests : StoryFight
{
    public static MatrixTheoryData<int, int> Places => new([1, 2, 3, 4], [10, 20, 30]);

    [Theory]
    [MemberData(nameof(Places))]
    public void One_common_monster_is_harmless_three_are_a_fight_and_five_are_too_many(int classId, int quest)
    {
        AssertFair(classId, quest, "one", 'A', it => it is { IsWon: true, Seconds: > 3 and < 10, Lost: < 20 });
        AssertFair(classId, quest, "three", 'A', it => it is { Lost: >= 20 and <= 85 });
        AssertFair(classId, quest, "five", 'A', it => it is { Lost: >= 85 });
    }
}
