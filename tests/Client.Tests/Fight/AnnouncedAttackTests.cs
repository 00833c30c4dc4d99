using Engine;
using LocalServer;

namespace ClientTests;

/// <summary>Announced attacks leave time to dodge.</summary>
public sealed class AnnouncedAttackTests : HeroTest
{
    const int Warrior = 1, Grizzek = 1009, Dragon = 1045;
    const float Reaction = 0.5f;

    /// <summary>Tests the worst case for dodging: the hero is attacking, and his charge has brought him close to the boss.</summary>
    [Theory]
    [InlineData(Grizzek, 50541)]
    [InlineData(Dragon, 50931)]
    public void A_hero_who_walks_away_half_a_second_after_the_warning_mark_is_not_hit(int bossId, int unitId)
    {
        EnterField(level: 38, characterId: Warrior);
        var hero = Stage.Player.Actor;
        var boss = Stage.Spawn(bossId);
        Hold(Key.E);
        Until(() => Shown(boss).AniInfo._skillUnitId == unitId, 30);
        var unit = ServerTables.All.GetSkillUnitData(unitId)!;
        Seconds(Reaction);
        Input.FeedKey(Key.S, down: true);
        Seconds(unit.ApplyTimeSec(0) - Reaction - 0.1f);
        Input.FeedKey(Key.S, down: false);
        Assert.True(hero.DistanceTo(boss) > unit.calcScopeRange1Scaled + hero.Ai.Radius, $"The hero has come {hero.DistanceTo(boss):0.0} m far");
    }

    /// <summary>The wind sound is played with the dragon's sweep, not with the warning mark before it.</summary>
    [Fact]
    public void The_dragons_tail_is_audible_while_it_sweeps()
    {
        const int sweep = 50931;
        EnterField(level: 38, characterId: Warrior);
        var dragon = Stage.Spawn(Dragon);
        Hold(Key.E);
        Until(() => Shown(dragon).AniInfo._skillUnitId == sweep, 30);
        var began = Clock.Time;
        Until(static () => AudioSource.Playing.Any(static source => source.Clip!.Name is "wind1" or "wind2" or "wind3"), 3);
        var landsAfter = ServerTables.All.GetSkillUnitData(sweep)!.ApplyTimeSec(0);
        Assert.InRange(Clock.Time - began, landsAfter - 0.5f, landsAfter);
    }
}
