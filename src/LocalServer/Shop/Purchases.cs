using VYRShareLib;

namespace LocalServer;

/// <summary>How many of an offer were bought in the period of the last purchase, and when that was.</summary>
public sealed record Purchases(int Count, DateTime Last)
{
    public static readonly Purchases None = new(0, default);

    /// <summary>The count that a limit of a period goes by. One that was bought later, by a clock that was ahead, does not belong to it.</summary>
    public int Within(DateTime start, DateTime end) => Last >= start && Last < end ? Count : 0;

    /// <param name="today">when this day began</param>
    /// <param name="week">when this week began</param>
    /// <param name="offerStart">since when the offer stands</param>
    public int Within(eResetType reset, DateTime today, DateTime week, DateTime offerStart = default) => reset switch
    {
        eResetType.DailyReset => Within(today, today.AddDays(1)),
        eResetType.WeeklyReset => Within(week, week.AddDays(7)),
        eResetType.MonthlyReset => Within(today.AddDays(1 - today.Day), today.AddDays(1 - today.Day).AddMonths(1)),
        eResetType.StartDateReset => Within(offerStart, DateTime.MaxValue),
        _ => Count,
    };
}
