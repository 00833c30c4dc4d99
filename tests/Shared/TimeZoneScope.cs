namespace TestSupport;

/// <summary>The computer stands in another time zone for a while. Only Unix takes it from the environment.</summary>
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
