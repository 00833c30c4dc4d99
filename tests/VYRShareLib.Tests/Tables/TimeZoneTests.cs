using VYRShareLib;

namespace VYRShareLibTests.Tables;

/// <summary>Runs alone: it moves the whole process to another time zone.</summary>
[CollectionDefinition(nameof(TimeZoneTests), DisableParallelization = true)]
[Collection(nameof(TimeZoneTests))]
public class TimeZoneTests
{
    [Fact]
    public void A_date_that_is_not_set_stays_unset_in_files_and_time_zones()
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
