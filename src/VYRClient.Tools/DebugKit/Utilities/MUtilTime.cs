using System.Collections;
using System.Globalization;
using Engine;

namespace M;

public static class MUtilTime
{
    public const string DAY_DISPLAY = " days", HOUR_DISPLAY = " hours", MINUTE_DISPLAY = " min", SECOND_DISPLAY = " sec";
    public const long ONE_DAY_MILLISECONDS = 86400000, ONE_HOUR_MILLISECONDS = 3600000, ONE_MIN_MILLISECONDS = 60000, ONE_SEC_MILLISECONDS = 1000;
    public const float ONE_DAY_MILLISECONDS_F = ONE_DAY_MILLISECONDS, ONE_HOUR_MILLISECONDS_F = ONE_HOUR_MILLISECONDS;
    public const float ONE_MIN_MILLISECONDS_F = ONE_MIN_MILLISECONDS, ONE_SEC_MILLISECONDS_F = ONE_SEC_MILLISECONDS;

    public static readonly DateTime UnixEpoch = DateTime.UnixEpoch;

    /// <summary>Returns milliseconds as a whole number of the largest unit that fits.</summary>
    [PublicAPI]
    public static string ToShortTimeString(long deltaTime, string date = DAY_DISPLAY, string hour = HOUR_DISPLAY, string minute = MINUTE_DISPLAY,
        string sec = SECOND_DISPLAY) => deltaTime switch
        {
            >= ONE_DAY_MILLISECONDS => deltaTime / ONE_DAY_MILLISECONDS + date,
            >= ONE_HOUR_MILLISECONDS => deltaTime / ONE_HOUR_MILLISECONDS + hour,
            >= ONE_MIN_MILLISECONDS => deltaTime / ONE_MIN_MILLISECONDS + minute,
            _ => deltaTime / ONE_SEC_MILLISECONDS + sec,
        };

    [PublicAPI]
    public static string ToShortTimeString(TimeSpan timeSpan, string date = DAY_DISPLAY, string hour = HOUR_DISPLAY, string minute = MINUTE_DISPLAY,
        string sec = SECOND_DISPLAY) => ToShortTimeString((long)Math.Floor(timeSpan.TotalSeconds) * ONE_SEC_MILLISECONDS, date, hour, minute, sec);

    [PublicAPI] public static DateTime getDateTimeFromUnixMS(string time) => UnixEpoch.AddMilliseconds(double.Parse(time, CultureInfo.InvariantCulture)).ToLocalTime();

    [PublicAPI] public static bool Contains(DateTime time, DateTime startTime, DateTime endTime) => startTime <= time && time <= endTime;

    [PublicAPI]
    public static IEnumerator WaitForSecondsRealtime(float seconds)
    {
        var end = Clock.RealTime + seconds;
        while (Clock.RealTime < end)
            yield return null;
    }

    /// <summary>Returns whole seconds: the fraction is cut off.</summary>
    [PublicAPI] public static float TickToSeconds(long tick) => tick / TimeSpan.TicksPerSecond;
}
