namespace LocalServer;

/// <summary>The servers' clock. <see cref="Seconds"/> excludes the time that the computer slept.</summary>
public sealed class ServerClock(DateTime utcStart)
{
    public DateTime UtcNow { get; private set; } = DateTime.SpecifyKind(utcStart, DateTimeKind.Utc);

    /// <summary>The local time's offset from UTC. It changes with daylight saving time.</summary>
    public TimeSpan LocalTimeSpan => TimeZoneInfo.Local.GetUtcOffset(UtcNow);

    public DateTime LocalNow => DateTime.SpecifyKind(UtcNow + LocalTimeSpan, DateTimeKind.Unspecified);

    /// <summary>Returns a saved local time, or <see cref="DateTime.MinValue"/> if it is too far ahead.</summary>
    /// <param name="longest">how far ahead a valid time can be, 0 for past times; one more day is tolerated</param>
    public DateTime CheckSavedTime(DateTime saved, TimeSpan longest = default) => saved - LocalNow > longest + TimeSpan.FromDays(1) ? DateTime.MinValue : saved;

    /// <summary>Seconds since the servers started, for durations that need not survive a restart.</summary>
    public double Seconds { get; private set; }

    internal Func<float> RuleSeconds => field ??= () => (float)Seconds;
    internal Func<long> RuleMilliseconds => field ??= () => LocalNow.Ticks / TimeSpan.TicksPerMillisecond;

    /// <summary>Advances <see cref="UtcNow"/> by the time that the computer slept, but not <see cref="Seconds"/>.</summary>
    public void Sleep(TimeSpan span) => UtcNow += span;

    public void Advance(TimeSpan span)
    {
        UtcNow += span;
        Seconds += span.TotalSeconds;
    }
}
