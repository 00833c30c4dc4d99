using Engine;

namespace VYRClient;

/// <summary>Formats durations, in words or as a clock.</summary>
public static class TimeText
{
    /// <summary>Returns hours, minutes and seconds. Days are converted to hours: 26:03:04.</summary>
    public static string Clock(TimeSpan left) => $"{(int)left.TotalHours:D2}:{left.Minutes:D2}:{left.Seconds:D2}";

    /// <summary>Returns hours and minutes in words. Days are converted to hours.</summary>
    public static string HoursAndMinutes(TimeSpan left) => Localization.Format("UIRemainingHourandSec", (int)left.TotalHours, left.Minutes);

    /// <summary>Returns a text such as "26 hr 5 min" or "5 min 3 sec".</summary>
    public static string Left(TimeSpan left) =>
        left.TotalHours >= 1 ? HoursAndMinutes(left)
        : left.Minutes > 0 ? Localization.Format("UIRemainingMinandSec", left.Minutes, left.Seconds)
        : Localization.Format("UIRemainingSec", left.Seconds);

    /// <summary>Returns the two largest units, such as "2 days 3 hr".</summary>
    public static string LeftWithDays(TimeSpan left) => left.Days > 0 ? Localization.Format("UI_Auction_TimeLimit", left.Days, left.Hours) : Left(left);

    /// <summary>Returns the whole days, such as "3 days"; below one day, the hours.</summary>
    public static string DaysOrHours(TimeSpan span) =>
        span.Days > 0 ? Localization.Format("UIPostDays", span.Days) : Localization.Format("UIPostHours", span.Hours);

    /// <summary>Returns hours, minutes and seconds in words, without those that are zero.</summary>
    public static string Units(TimeSpan span)
    {
        return (Part("UITimeHour1", (int)span.TotalHours) + Part("UITimeMinute1", span.Minutes) + Part("UIRemainingSec1", span.Seconds)).TrimEnd();

        static string Part(string key, int count) => count > 0 ? Localization.Format(key, count) : "";
    }
}
