using VYRShareLib;
using static Builder.Series.SeriesSection;

namespace Builder.Series;

/// <summary>Raids come round every other hour, and swap their hours each day; the colosseum opens each hour.</summary>
static class CalendarSeries
{
    const int OddDays = 42, EvenDays = 85;

    /// <summary>Scripted runs begin then.</summary>
    const int QuietHour = 12;

    const int FirstId = 171;

    /// <param name="FirstHourId">its row at midnight, which scripts and tests start by its id</param>
    readonly record struct Phase(int FirstHourId, eEventType Type, int Minute, int Minutes, int Notice, int Days = 0);

    public static void Write(string tables) => SeriesSection.Write(Path.Combine(tables, "ServerEvent.json"), "Battles", Enumerable.Range(0, 24).Where(hour => hour != QuietHour).SelectMany(GetHour));

    static IEnumerable<string> GetHour(int hour)
    {
        var raids = hour % 2 == 0 ? EvenDays : OddDays;
        Phase[] phases =
        [
            new(41, eEventType.WorldBossRaidEnter, 5, 10, 41, raids), new(42, eEventType.WorldBossRaidStartForSpawn, 15, 30, 43, raids),
            new(31, eEventType.ColosseumEnter, 45, 10, 31),
        ];
        return phases.Select((phase, i) => Row(("Id", hour == 0 ? phase.FirstHourId : FirstId + (hour - 1) * phases.Length + i), ("eventType", phase.Type), ("serverType", eServerType.GameServer),
            ("timeEventType", eTimeEventType.AtTime), ("hour", hour), ("minute", phase.Minute), ("endMinute", phase.Minutes), ("dayOfWeek", phase.Days), ("actionType", ActionOf(phase.Type)),
            ("actionValue", phase.Type == eEventType.WorldBossRaidEnter ? 1 : 0), ("notifyEventDataKey", phase.Notice), ("startDate", "2025-01-01 00:00:00"), ("isEnable", 1)));
    }

    static string? ActionOf(eEventType type) =>
        type switch
        {
            eEventType.WorldBossRaidEnter => "WorldBossEnter",
            eEventType.WorldBossRaidStartForSpawn => "Spawn",
            _ => null,
        };
}
