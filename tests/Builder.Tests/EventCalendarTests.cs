using VYRShareLib;

namespace Builder.Tests;

/// <summary>
/// Players who play only in the evening or at weekends can join every timed battle within two weeks. Players who play at a
/// random hour every other day can join raids and the colosseum.
/// </summary>
[Collection(nameof(DataManager))]
public sealed class EventCalendarTests : IDisposable
{
    const int Days = 14;

    static readonly DateTime Monday = new(2030, 1, 7);

    /// <summary>The event for joining, the battle that follows it, and the minutes of the battle that a player must have time for.</summary>
    static readonly (eEventType Joining, eEventType Battle, int Minutes)[] Battles =
    [
        (eEventType.SiegeWarfareBidding, eEventType.SiegeWarfare, 30), (eEventType.ManorScrambleEntry, eEventType.ManorScramble, 25),
        (eEventType.WorldBossRaidEnter, eEventType.WorldBossRaidStartForSpawn, 15), (eEventType.ColosseumEnter, eEventType.ColosseumEnter, 1),
    ];

    readonly ShippedTables tables = new();

    readonly record struct Span(DateTime Start, DateTime End)
    {
        public double Shared(Span other) => (new[] { End, other.End }.Min() - new[] { Start, other.Start }.Max()).TotalMinutes;
    }

    public void Dispose() => tables.Dispose();

    [Fact]
    public void Players_can_join_every_timed_battle_on_weekday_evenings() =>
        Assert.Empty(Missed(day => day.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday ? null : (20, 1)));

    [Fact]
    public void Players_can_join_every_timed_battle_on_Saturday_mornings() => Assert.Empty(Missed(day => day.DayOfWeek == DayOfWeek.Saturday ? (9, 3) : null));

    [Fact]
    public void Players_can_join_every_timed_battle_on_Sunday_evenings() => Assert.Empty(Missed(day => day.DayOfWeek == DayOfWeek.Sunday ? (18.5, 3) : null));

    [Fact]
    public void Players_can_join_raids_and_the_colosseum_by_playing_every_other_day()
    {
        var missed = Enumerable.Range(1, 5).Select(seed =>
        {
            var chance = new Random(seed);
            return Missed(day => day.DayOfYear % 2 == seed % 2 ? (chance.NextDouble() * 22, 1.5) : null).Except([eEventType.SiegeWarfare, eEventType.ManorScramble]);
        });
        Assert.InRange(missed.Count(battles => !battles.Any()), 4, 5);
    }

    static List<eEventType> Missed(Func<DateTime, (double Hour, double Hours)?> play)
    {
        List<Span> sessions = [];
        for (var day = Monday; day < Monday.AddDays(Days); day = day.AddDays(1))
        {
            var session = play(day);
            if (session is { } time)
                sessions.Add(new Span(day.AddHours(time.Hour), day.AddHours(time.Hour + time.Hours)));
        }
        return [.. Battles.Where(battle => !Runs(battle.Joining).Any(joining => CanPlay(battle, joining))).Select(battle => battle.Battle)];

        bool CanPlay((eEventType Joining, eEventType Battle, int Minutes) battle, Span joining)
        {
            if (!sessions.Exists(session => session.Shared(joining) >= 1))
                return false;
            // The colosseum has no separate event for joining: players join during the battle.
            var fights = battle.Joining == battle.Battle
                ? [joining]
                : Runs(battle.Battle).Where(fight => fight.Start >= joining.End && fight.Start < joining.End.AddHours(1.1));
            return fights.Any(fight => sessions.Exists(session => session.Shared(fight) >= battle.Minutes));
        }
    }

    static IEnumerable<Span> Runs(eEventType type) =>
        from row in DataManager.Instance.loaderEvent.GetSvrEventDataList()
        where row.eventType == type && row.isEnable != 0
        from day in Enumerable.Range(0, Days)
        let start = row.GetNextServerEventStartTime(Monday.AddDays(day))
        where start.Date == Monday.AddDays(day)
        select new Span(start, start.AddMinutes(row.endMinute));
}
