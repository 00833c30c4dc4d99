using System.Globalization;
using System.Text.Json;

namespace VYRShareLib;

/// <summary>Writes a date in UTC: whole seconds since 1970, then the nanoseconds within the second.</summary>
public sealed class DateTimeFormatter : TableFormatter<DateTime>
{
    // The first and the last second of a DateTime, counted from 1970.
    const long MinSeconds = -62_135_596_800;
    const long MaxSeconds = 253_402_300_799;

    public override int? GetLength() => 12;

    public override int Serialize(ref byte[] bytes, int offset, DateTime value)
    {
        // The conversion to UTC would turn an empty date into a real one.
        var utcTicks = value == default ? 0 : value.ToUniversalTime().Ticks;
        var (seconds, ticks) = Math.DivRem(utcTicks, TimeSpan.TicksPerSecond);
        // DateTime counts from the year 1, the file from 1970. MinSeconds is negative.
        TableBytes.WriteRaw(ref bytes, offset, seconds + MinSeconds);
        TableBytes.WriteRaw(ref bytes, offset + 8, (int)(ticks * TimeSpan.NanosecondsPerTick));
        return 12;
    }

    public override DateTime Deserialize(ArraySegment<byte> bytes, DirtyFlag parent, out int size)
    {
        size = 12;
        var seconds = TableBytes.ReadRaw<long>(bytes, 0);
        var nanoseconds = TableBytes.ReadRaw<int>(bytes, 8);
        if (seconds is < MinSeconds or > MaxSeconds || nanoseconds is < 0 or > 999_999_999)
            throw new InvalidDataException($"{seconds} seconds and {nanoseconds} nanoseconds are no date.");
        return DateTime.UnixEpoch.AddTicks(seconds * TimeSpan.TicksPerSecond + nanoseconds / TimeSpan.NanosecondsPerTick);
    }

    public override DateTime ReadJson(JsonElement json) =>
        DateTime.Parse(json.GetString()!, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);
}
