namespace TestSupport;

/// <summary>Sets the time zone of the process until disposed. Skips the test on Windows, which does not read the zone from the environment.</summary>
sealed class TimeZoneScope : IDisposable
{
    readonly string? _before = Environment.GetEnvironmentVariable("TZ");

    public TimeZoneScope(string zone)
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Only Unix takes the zone from the environment");
        MoveTo(zone);
    }

    public void MoveTo(string? zone)
    {
        Environment.SetEnvironmentVariable("TZ", zone);
        TimeZoneInfo.ClearCachedData();
    }

    public void Dispose() => MoveTo(_before);
}
