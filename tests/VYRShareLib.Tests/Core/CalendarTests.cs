/*
 * Checks the date arithmetic of ETCUtils: last and next resets, the search for a weekday in a bit
 * mask, and the offset between device and server clocks. Times are written as text and parsed by
 * At, and the expected next resets are derived from the expected last ones. The tests share no
 * state, and only the final clock comparison reads the real time.
 */
using System.Globalization;
using VYRShareLib;

namespace VYRShareLibTests;

public class CalendarTests
{
    /// <summary>
    /// The invariant culture makes the text parse the same way on any machine. The result has an
    /// unspecified Kind, which does not disturb the assertions, because DateTime equality compares
    /// ticks alone.
    /// </summary>
    static DateTime At(string text) => DateTime.Parse(text, CultureInfo.InvariantCulture);

    // Weekly resets are on Mondays, such as 2024-07-01.
    [Theory]
    [InlineData("2024-07-01 04:59", "2024-06-30 05:00", "2024-06-24 05:00", "2024-06-01 05:00")]
    [InlineData("2024-07-01 05:00", "2024-07-01 05:00", "2024-07-01 05:00", "2024-07-01 05:00")]
    [InlineData("2024-07-07 23:00", "2024-07-07 05:00", "2024-07-01 05:00", "2024-07-01 05:00")]
    [InlineData("2024-01-01 03:00", "2023-12-31 05:00", "2023-12-25 05:00", "2023-12-01 05:00")]
    public void Daily_weekly_and_monthly_resets_happen_at_the_reset_hour(string now, string daily, string mondays, string monthly)
    {
        const int hour = ETCUtils.DefaultResetTimeHour, monday = 1;
        Assert.Equal(At(daily), ETCUtils.GetLastDailyResetTime(At(now), hour));
        Assert.Equal(At(mondays), ETCUtils.GetLastWeeklyResetTime(At(now), monday, hour));
        Assert.Equal(At(monthly), ETCUtils.GetLastMonthlyResetTime(At(now), hour));
        // A reset that falls exactly on the given time counts as the last one: at 2024-07-01 05:00
        // the last daily reset is that moment and the next is 2024-07-02 05:00.
        Assert.Equal(At(daily).AddDays(1), ETCUtils.GetNextDailyResetTime(At(now), hour));
        Assert.Equal(At(mondays).AddDays(7), ETCUtils.GetNextWeeklyResetTime(At(now), monday, hour));
        Assert.Equal(At(monthly).AddMonths(1), ETCUtils.GetNextMonthlyResetTime(At(now), hour));
    }

    [Fact]
    public void GetResetDate_returns_the_next_reset_after_the_given_time()
    {
        Assert.Equal(At("2024-07-02 05:00"), ETCUtils.GetResetDate(At("2024-07-01 05:00"), 5));
        Assert.Equal(At("2024-07-01 05:00"), ETCUtils.GetResetDate(At("2024-07-01 04:00"), 5));
        // An hour of -1 yields the following midnight.
        Assert.Equal(At("2024-07-02 00:00"), ETCUtils.GetResetDate(At("2024-07-01 04:00"), -1));
        Assert.Equal(At("2024-07-01"), ETCUtils.GetConvertMonthToDateTime(At("2024-07-31 23:59")));
    }

    /// <summary>
    /// The starting day itself counts as a match in both directions, and an empty mask returns it
    /// unchanged. From 1 to Saturday the backward search passes 0 and wraps to 6; from 5 to Monday
    /// the forward search passes 6 and 0 to reach 1.
    /// </summary>
    [Theory]
    [InlineData(5, eDayOfWeekFlag.Monday, 1, 1)]
    [InlineData(1, eDayOfWeekFlag.Saturday, 6, 6)]
    [InlineData(3, eDayOfWeekFlag.None, 3, 3)]
    [InlineData(3, eDayOfWeekFlag.Sunday | eDayOfWeekFlag.Wednesday, 3, 3)]
    [InlineData(4, eDayOfWeekFlag.Tuesday | eDayOfWeekFlag.Friday, 5, 2)]
    public void Searches_for_a_weekday_wrap_around_the_week(int from, eDayOfWeekFlag mask, int next, int last)
    {
        Assert.Equal(next, ETCUtils.GetNextDayOfWeek(from, (short)mask));
        Assert.Equal(last, ETCUtils.GetLastDayOfWeek(from, (short)mask));
        Assert.Equal(eDayOfWeekFlag.None, ETCUtils.GetDayOfWeekFlag(7));
    }

    [Fact]
    public void Device_and_server_times_are_compared_in_server_local_time()
    {
        var offset = TimeSpan.FromHours(9);
        var utc = new DateTime(2024, 7, 1, 12, 0, 0, DateTimeKind.Utc);
        Assert.Equal(At("2024-07-01 21:00"), ETCUtils.GetServerTime(utc, offset));
        // 12:00 UTC is 21:00 at an offset of 9 hours, one hour behind the server's 22:00.
        Assert.Equal(TimeSpan.FromHours(-1), ETCUtils.ClientTimeMinusServerTime(utc, At("2024-07-01 22:00"), offset));
        Assert.Equal(TimeSpan.FromHours(1), ETCUtils.ServerTimeMinusClientTime(utc, At("2024-07-01 22:00"), offset));
        Assert.Equal(TimeSpan.FromHours(1), ETCUtils.TimeDiff(utc, utc.AddHours(1), offset));
        // The two arguments differ in Kind but mean the same instant, so the Kind must be
        // honoured. The tolerance covers the time between the two clock reads.
        Assert.Equal(ETCUtils.GetServerTime(DateTime.UtcNow, offset), ETCUtils.GetServerTime(DateTime.Now, offset), TimeSpan.FromSeconds(5));
    }
}
