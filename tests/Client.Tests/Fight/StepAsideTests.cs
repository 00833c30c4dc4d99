using Engine;
using LocalServer;
using VYRShareLib;

namespace ClientTests.Fighting;

/// <summary>Announced blows leave time for a step aside.</summary>
public sealed class StepAsideTests : HeroTest
{
    const int Warrior = 1, Grizzek = 1009, Dragon = 1045;
    const float Reaction = 0.5f;

    /// <summary>The hero is in the midst of his own blows, and as near as his charge brings him.</summary>
    [Theory]
    [InlineData(Grizzek, 50511)]
    [InlineData(Dragon, 50931)]
    public void Who_walks_half_a_second_after_the_mark_appears_is_not_hit(int bossId, int unitId)
    {
        EnterField(level: 38, characterId: Warrior);
        var hero = Stage.Player.Actor;
        var boss = Stage.Spawn(bossId);
        Hold(Key.E);
        Until(() => Shown(boss).AniInfo._skillUnitId == unitId, 30);
        var unit = ServerTables.All.GetSkillUnitData(unitId)!;
        Seconds(Reaction);
        Input.FeedKey(Key.S, true);
        Seconds(unit.ApplyTimeSec(0) - Reaction - 0.1f);
        Input.FeedKey(Key.S, false);
        Assert.True(hero.DistanceTo(boss) > unit.calcScopeRange1Scaled + hero.Ai.Radius, $"The hero has come {hero.DistanceTo(boss):0.0} m far");
    }
}
