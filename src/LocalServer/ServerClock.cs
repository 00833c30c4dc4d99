namespace LocalServer;

/// <summary>The servers' time. It moves only when they are stepped.</summary>
public sealed class ServerClock(DateTime utcStart)
{
    public DateTime UtcNow { get; private set; } = DateTime.SpecifyKind(utcStart, DateTimeKind.Utc);

    /// <summary>From UTC to the time in which players read dates. It changes with summer time.</summary>
    public TimeSpan LocalTimeSpan => TimeZoneInfo.Local.GetUtcOffset(UtcNow);

    public DateTime LocalNow => DateTime.SpecifyKind(UtcNow + LocalTimeSpan, DateTimeKind.Unspecified);

    /// <summary>
    /// What a saved local time says. One that lies a day further ahead than it can was written when this computer's clock was ahead,
    /// and counts as none. Clocks are set back by less for many reasons.
    /// </summary>
    public DateTime CheckSavedTime(DateTime saved, TimeSpan longest = default) => saved - LocalNow > longest + TimeSpan.FromDays(1) ? default : saved;

    /// <summary>Since the start, for lengths of time that need not outlive the servers.</summary>
    public double Seconds { get; private set; }

    internal Func<float> RuleSeconds => field ??= () => (float)Seconds;
    internal Func<long> RuleMilliseconds => field ??= () => LocalNow.Ticks / TimeSpan.TicksPerMillisecond;

    /// <summary>The computer has slept. Dates go on, but what takes a while waits: nobody could play.</summary>
    public void Sleep(TimeSpan span) => UtcNow += span;

    public void Advance(TimeSpan span)
    {
        UtcNow += span;
        Seconds += span.TotalSeconds;
    }
}
