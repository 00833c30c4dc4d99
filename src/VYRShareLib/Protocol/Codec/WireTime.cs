namespace VYRShareLib;

/// <summary>
/// Converts times for messages. A time span is sent as a count of the largest unit that divides it, a date as the time span since 1970.
/// Time zones are ignored.
/// </summary>
static class WireTime
{
    /// <summary>Scale of a count of ticks. A scale is an index in <see cref="Units"/>.</summary>
    internal const int TickScale = 5;

    /// <summary>Scale of the smallest and the largest time, whose counts are -1 and 1.</summary>
    internal const int LimitScale = 15;

    static readonly long[] Units =
        [TimeSpan.TicksPerDay, TimeSpan.TicksPerHour, TimeSpan.TicksPerMinute, TimeSpan.TicksPerSecond, TimeSpan.TicksPerMillisecond, 1];

    internal static (long Amount, int Scale) Split(DateTime time)
    {
        if (time.Ticks == DateTime.MaxValue.Ticks)
            return (1, LimitScale);
        if (time.Ticks == DateTime.MinValue.Ticks)
            return (-1, LimitScale);
        return Split(time.Ticks - DateTime.UnixEpoch.Ticks);
    }

    internal static (long Amount, int Scale) Split(TimeSpan span)
    {
        if (span == TimeSpan.MaxValue)
            return (1, LimitScale);
        if (span == TimeSpan.MinValue)
            return (-1, LimitScale);
        return Split(span.Ticks);
    }

    /// <summary>Converts an amount in the unit of <paramref name="scale"/> to a time span. False for invalid values.</summary>
    internal static bool TryJoin(long amount, int scale, out TimeSpan span)
    {
        span = default;
        if (scale == LimitScale)
        {
            span = amount == 1 ? TimeSpan.MaxValue : TimeSpan.MinValue;
            return amount is 1 or -1;
        }
        if ((uint)scale > TickScale)
            return false;
        // A product that fits 64 bits leaves nothing but its sign in the upper half.
        var upperHalf = Math.BigMul(amount, Units[scale], out var ticks);
        if (upperHalf != ticks >> 63)
            return false;
        span = new TimeSpan(ticks);
        return true;
    }

    internal static bool TryJoin(long amount, int scale, out DateTime time)
    {
        time = default;
        if (!TryJoin(amount, scale, out TimeSpan span))
            return false;
        if (scale == LimitScale)
        {
            time = amount == 1 ? DateTime.MaxValue : DateTime.MinValue;
            return true;
        }
        if (span.Ticks > DateTime.MaxValue.Ticks - DateTime.UnixEpoch.Ticks || span.Ticks < -DateTime.UnixEpoch.Ticks)
            return false;
        time = new DateTime(DateTime.UnixEpoch.Ticks + span.Ticks);
        return true;
    }

    static (long Amount, int Scale) Split(long ticks)
    {
        var scale = 0;
        // Ends at the last unit, which is a single tick.
        while (ticks % Units[scale] != 0)
            scale++;
        return (ticks / Units[scale], scale);
    }
}
