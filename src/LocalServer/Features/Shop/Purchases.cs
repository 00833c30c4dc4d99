using VYRShareLib;

namespace LocalServer;

/// <summary>Number of an offer's purchases in one limit period, such as a day.</summary>
public sealed record Purchases(int Count, DateTime Last)
{
    public static readonly Purchases None = new(0, default);

    /// <summary>Returns the number of purchases in a period. Checks the end too, because a wrong clock may save a future time.</summary>
    public int Within(DateTime start, DateTime end) => Last >= start && Last < end ? Count : 0;

    /// <summary>Returns the number of purchases in the current limit period.</summary>
    /// <param name="today">start of the current day</param>
    /// <param name="week">start of the current week</param>
    /// <param name="offerStart">start of the offer</param>
    public int Within(eResetType reset, DateTime today, DateTime week, DateTime offerStart = default) => reset switch
    {
        eResetType.DailyReset => Within(today, today.AddDays(1)),
        eResetType.WeeklyReset => Within(week, week.AddDays(7)),
        eResetType.MonthlyReset => Within(today.AddDays(1 - today.Day), today.AddDays(1 - today.Day).AddMonths(1)),
        eResetType.StartDateReset => Within(offerStart, DateTime.MaxValue),
        _ => Count,
    };
}
