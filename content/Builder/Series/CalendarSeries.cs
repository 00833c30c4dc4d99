using VYRShareLib;
using static Builder.Series.SeriesSection;

namespace Builder.Series;

/// <summary>Writes the schedule of the colosseum and of the world boss raids.</summary>
static class CalendarSeries
{
    /// <summary>Weekdays with raids in odd and in even hours, as bits; the lowest bit is Sunday.</summary>
    const int OddDays = 42, EvenDays = 85;

    /// <summary>Hour in which no colosseum or raid begins, because scripted runs start then.</summary>
    const int QuietHour = 12;

    /// <summary>Id of the first table row for hour 1. The rows for hour 0 have fixed ids.</summary>
    const int FirstId = 171;

    /// <param name="MidnightId">id of the event's row for hour 0, by which scripts and tests start the event</param>
    /// <param name="DurationMinutes">the table calls it "endMinute"</param>
    /// <param name="Notice">id of the announcement</param>
    /// <param name="Days">a bit for each day of the week; 0 for every day</param>
    readonly record struct Phase(int MidnightId, eEventType Type, int StartMinute, int DurationMinutes, int Notice, int Days = 0);

    public static void Write(string tables)
    {
        var hours = Enumerable.Range(0, 24).Where(hour => hour != QuietHour);
        SeriesSection.Write(Path.Combine(tables, "ServerEvent.json"), "Battles", hours.SelectMany(GetHour));
    }

    static IEnumerable<string> GetHour(int hour)
    {
        var raidDays = hour % 2 == 0 ? EvenDays : OddDays;
        Phase[] phases =
        [
            new(MidnightId: 41, eEventType.WorldBossRaidEnter, StartMinute: 5, DurationMinutes: 10, Notice: 41, raidDays),
            new(MidnightId: 42, eEventType.WorldBossRaidStartForSpawn, StartMinute: 15, DurationMinutes: 30, Notice: 43, raidDays),
            new(MidnightId: 31, eEventType.ColosseumEnter, StartMinute: 45, DurationMinutes: 10, Notice: 31),
        ];
        // Scripts and tests use the fixed ids of the midnight rows.
        return phases.Select((phase, i) => GetRow(phase, hour, hour == 0 ? phase.MidnightId : FirstId + (hour - 1) * phases.Length + i));
    }

    static string GetRow(Phase phase, int hour, int id) =>
        // Despite its name, endMinute is a duration.
        Row(("Id", id), ("eventType", phase.Type), ("serverType", eServerType.GameServer), ("timeEventType", eTimeEventType.AtTime),
            ("hour", hour), ("minute", phase.StartMinute), ("endMinute", phase.DurationMinutes), ("dayOfWeek", phase.Days), ("actionType", ActionOf(phase.Type)),
            ("actionValue", phase.Type == eEventType.WorldBossRaidEnter ? 1 : 0), ("notifyEventDataKey", phase.Notice), ("startDate", "2025-01-01 00:00:00"), ("isEnable", 1));

    static string? ActionOf(eEventType type) =>
        type switch
        {
            eEventType.WorldBossRaidEnter => "WorldBossEnter",
            eEventType.WorldBossRaidStartForSpawn => "Spawn",
            _ => null,
        };
}
