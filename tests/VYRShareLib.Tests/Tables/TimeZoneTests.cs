using VYRShareLib;

namespace VYRShareLibTests.Tables;

/// <summary>Runs alone, because it changes the time zone of the whole process.</summary>
[CollectionDefinition(nameof(TimeZoneTests), DisableParallelization = true)]
[Collection(nameof(TimeZoneTests))]
public class TimeZoneTests
{
    [Fact]
    public void An_unset_item_date_stays_unset_in_every_time_zone()
    {
        var zone = Environment.GetEnvironmentVariable("TZ");
        try
        {
            Environment.SetEnvironmentVariable("TZ", "America/Bogota");
            TimeZoneInfo.ClearCachedData();
            Assert.Equal(-5, TimeZoneInfo.Local.BaseUtcOffset.Hours);
            var bytes = BinarySerializer.ToBytes(new ItemData { itemId = 7 });
            Assert.False(TableFormatter<ItemData>.Instance.Deserialize(bytes, new DirtyFlag(), out _)!.IsValidDateSet());
        }
        finally
        {
            Environment.SetEnvironmentVariable("TZ", zone);
            TimeZoneInfo.ClearCachedData();
        }
        // Older files hold the Unix epoch for a date that is not set.
        Assert.False(new ItemData { validDate = DateTime.UnixEpoch }.IsValidDateSet());
        Assert.True(new ItemData { validDate = DateTime.UnixEpoch.AddSeconds(1) }.IsValidDateSet());
    }
}
