using System.Globalization;
using System.Reflection;

namespace VYRShareLib;

/// <summary>Text, clock and calendar helpers that client and servers share.</summary>
public static class ETCUtils
{
    /// <summary>The hour of the daily, weekly and monthly resets, in server-local time.</summary>
    public const int DefaultResetTimeHour = 5;

    /// <summary>Returns the number that all digits of the text form; 0 if there are none or too many.</summary>
    public static int ConvertToInt(string text) =>
        int.TryParse(string.Concat(text.Where(char.IsAsciiDigit)), NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>Returns the enumeration value with this name, in any letter case; 0 if there is none.</summary>
    public static T ParseEnum<T>(string text) where T : struct, Enum => Enum.TryParse<T>(text, true, out var value) ? value : default;

    /// <summary>Sets a field, or else a property, by its name. Uses reflection: only for tools and table building.</summary>
    [PublicAPI]
    public static void SetValueForce<T>(T record, string memberName, object? value) where T : class
    {
        const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        if (typeof(T).GetField(memberName, any) is { } field)
            field.SetValue(record, value);
        else
            typeof(T).GetProperty(memberName, any)?.SetValue(record, value);
    }

    [PublicAPI] public static void Shuffle<T>(IList<T> list) => ListUtil.Shuffle(list);

    /// <summary>Converts a time of this device to the server's local time.</summary>
    [PublicAPI]
    public static DateTime GetServerTime(DateTime clientTime, TimeSpan serverOffset)
    {
        var utc = clientTime.Kind == DateTimeKind.Utc ? clientTime : clientTime - TimeZoneInfo.Local.GetUtcOffset(DateTime.UtcNow);
        return DateTime.SpecifyKind(utc + serverOffset, DateTimeKind.Unspecified);
    }

    [PublicAPI]
    public static TimeSpan ClientTimeMinusServerTime(DateTime clientTime, DateTime serverTime, TimeSpan serverOffset) =>
        GetServerTime(clientTime, serverOffset) - ServerLocal(serverTime, serverOffset);

    [PublicAPI]
    public static TimeSpan ServerTimeMinusClientTime(DateTime clientTime, DateTime serverTime, TimeSpan serverOffset) =>
        -ClientTimeMinusServerTime(clientTime, serverTime, serverOffset);

    [PublicAPI]
    public static TimeSpan TimeDiff(DateTime clientTime, DateTime serverTime, TimeSpan serverOffset) =>
        ClientTimeMinusServerTime(clientTime, serverTime, serverOffset).Duration();

    /// <summary>Returns the first daily reset after <paramref name="lastResetTime"/>.</summary>
    [PublicAPI]
    public static DateTime GetResetDate(DateTime lastResetTime, int resetHour)
    {
        var sameDay = AtHour(lastResetTime, resetHour);
        return lastResetTime.Hour < resetHour ? sameDay : sameDay.AddDays(1);
    }

    public static DateTime GetConvertMonthToDateTime(DateTime now) => now.Date.AddDays(1 - now.Day);

    public static DateTime GetLastDailyResetTime(DateTime now, int hour)
    {
        var today = AtHour(now, hour);
        return now >= today ? today : today.AddDays(-1);
    }

    public static DateTime GetLastWeeklyResetTime(DateTime now, int dayOfWeek, int hour)
    {
        var daily = GetLastDailyResetTime(now, hour);
        var days = dayOfWeek - (int)daily.DayOfWeek;
        return daily.AddDays(days > 0 ? days - 7 : days);
    }

    public static DateTime GetLastMonthlyResetTime(DateTime now, int hour)
    {
        var first = AtHour(GetConvertMonthToDateTime(now), hour);
        return now >= first ? first : first.AddMonths(-1);
    }

    public static DateTime GetNextDailyResetTime(DateTime now, int hour) => GetLastDailyResetTime(now, hour).AddDays(1);

    public static DateTime GetNextWeeklyResetTime(DateTime now, int dayOfWeek, int hour) =>
        GetLastWeeklyResetTime(now, dayOfWeek, hour).AddDays(7);

    public static DateTime GetNextMonthlyResetTime(DateTime now, int hour) => GetLastMonthlyResetTime(now, hour).AddMonths(1);

    public static eDayOfWeekFlag GetDayOfWeekFlag(int dayOfWeek) =>
        dayOfWeek is >= 0 and <= 6 ? (eDayOfWeekFlag)(1 << dayOfWeek) : eDayOfWeekFlag.None;

    /// <summary>Returns the last day of the mask up to <paramref name="checkDayOfWeek"/>, or that day itself if the mask is empty.</summary>
    /// <param name="dayOfWeek">Mask of <see cref="eDayOfWeekFlag"/>.</param>
    public static int GetLastDayOfWeek(int checkDayOfWeek, short dayOfWeek) => FindDay(checkDayOfWeek, dayOfWeek, step: -1);

    /// <summary>Returns the first day of the mask from <paramref name="checkDayOfWeek"/> on, or that day itself if the mask is empty.</summary>
    /// <param name="dayOfWeek">Mask of <see cref="eDayOfWeekFlag"/>.</param>
    public static int GetNextDayOfWeek(int checkDayOfWeek, short dayOfWeek) => FindDay(checkDayOfWeek, dayOfWeek, step: 1);

    /// <summary>Returns the nearest day of the mask, or <paramref name="from"/> if the mask is empty.</summary>
    /// <param name="step">1 searches forwards, -1 backwards.</param>
    static int FindDay(int from, short mask, int step)
    {
        var day = from;
        for (var i = 0; i < 7; i++)
        {
            if (((int)GetDayOfWeekFlag(day) & mask) > 0)
                return day;
            day = (day + step + 7) % 7;
        }
        return from;
    }

    static DateTime AtHour(DateTime day, int hour) => day.Date.AddHours(Math.Max(hour, 0));

    static DateTime ServerLocal(DateTime serverTime, TimeSpan serverOffset) =>
        serverTime.Kind == DateTimeKind.Utc ? serverTime + serverOffset : serverTime;
}
