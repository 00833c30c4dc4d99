using System.Globalization;
using System.Reflection;

namespace VYRShareLib;

/// <summary>Text, clock and calendar helpers that client and servers share.</summary>
public static class ETCUtils
{
    /// <summary>The hour of the daily, weekly and monthly resets, in server-local time.</summary>
    public const int DefaultResetTimeHour = 5;

    /// <summary>The number that the text's digits spell, 0 when there is none.</summary>
    public static int ConvertToInt(string text) =>
        int.TryParse(string.Concat(text.Where(char.IsAsciiDigit)), NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>The value that the text names, in any letter case; the type's value 0 when it names none.</summary>
    public static T ParseEnum<T>(string text) where T : struct, Enum => Enum.TryParse<T>(text, true, out var value) ? value : default;

    /// <summary>Sets a field, or else a property, by its name. Tools and table building only: it inspects the class.</summary>
    public static void SetValueForce<T>(T record, string memberName, object? value) where T : class
    {
        const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        if (typeof(T).GetField(memberName, any) is { } field)
            field.SetValue(record, value);
        else
            typeof(T).GetProperty(memberName, any)?.SetValue(record, value);
    }

    public static void Shuffle<T>(IList<T> list) => ListUtil.Shuffle(list);

    /// <summary>A time of this device in server-local time.</summary>
    public static DateTime GetServerTime(DateTime clientTime, TimeSpan serverOffset)
    {
        var utc = clientTime.Kind == DateTimeKind.Utc ? clientTime : clientTime - TimeZoneInfo.Local.GetUtcOffset(DateTime.UtcNow);
        return DateTime.SpecifyKind(utc + serverOffset, DateTimeKind.Unspecified);
    }

    public static TimeSpan ClientTimeMinusServerTime(DateTime clientTime, DateTime serverTime, TimeSpan serverOffset) =>
        GetServerTime(clientTime, serverOffset) - ServerLocal(serverTime, serverOffset);

    public static TimeSpan ServerTimeMinusClientTime(DateTime clientTime, DateTime serverTime, TimeSpan serverOffset) =>
        -ClientTimeMinusServerTime(clientTime, serverTime, serverOffset);

    public static TimeSpan TimeDiff(DateTime clientTime, DateTime serverTime, TimeSpan serverOffset) =>
        ClientTimeMinusServerTime(clientTime, serverTime, serverOffset).Duration();

    /// <summary>The first reset after the given one.</summary>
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

    /// <summary>The nearest day of the mask, looking back from the given day itself; that day when the mask holds none.</summary>
    public static int GetLastDayOfWeek(int checkDayOfWeek, short dayOfWeek) => FindDay(checkDayOfWeek, dayOfWeek, -1);

    /// <summary>The same, looking ahead.</summary>
    public static int GetNextDayOfWeek(int checkDayOfWeek, short dayOfWeek) => FindDay(checkDayOfWeek, dayOfWeek, 1);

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
