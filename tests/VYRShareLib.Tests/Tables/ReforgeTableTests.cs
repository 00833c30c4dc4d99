/*
 * Checks that reforge options are drawn by weight from rows read as JSON, and that the same rows
 * still load from a binary table, but without the data for drawing. The nested Text loader hands
 * the one Source string to DataManager for any path.
 */
using VYRShareLib;

namespace VYRShareLibTests.Tables;

[Collection(nameof(DataManager))]
public sealed class ReforgeTableTests : IDisposable
{
    /// <summary>
    /// Rows 1 and 2 share probabilityGroup 5 with weights 0 and 7, and row 3 is alone in group 6
    /// with weight 0.
    /// </summary>
    const string Source = """
        { "reforgeGroupData": [
            { "Id": 1, "reforgeGroupId": 1, "reforgeRank": 1, "probabilityGroup": 5, "reforgeProbability": 0 },
            { "Id": 2, "reforgeGroupId": 2, "reforgeRank": 1, "probabilityGroup": 5, "reforgeProbability": 7 },
            { "Id": 3, "reforgeGroupId": 3, "reforgeRank": 2, "probabilityGroup": 6, "reforgeProbability": 0 } ],
          "reforgeEnchantRateData": [
            { "Id": 1, "reforgeGroupId": 3, "enchantNum": 5, "enchantRate": 50 },
            { "Id": 2, "reforgeGroupId": 3, "enchantNum": 5, "enchantRate": 60 } ] }
        """;

    public ReforgeTableTests()
    {
        DataManager.Reinstall();
        DataManager.Loader = new Text();
    }

    public void Dispose()
    {
        // Puts a regular loader back before the manager goes, so that no later test reads Source.
        DataManager.Loader = new DataLoader();
        DataManager.Uninstall();
    }

    sealed class Text : IDataLoader
    {
        public string[][] ToStringFromFiles(string dataFilePath, string searchPattern) => [];
        public string? ToStringFromFile(string dataFilePath) => Source;
        public byte[]? ToBytesFromFile(string dataFilePath) => null;
        public bool FileExists(string dataFilePath) => true;
    }

    [Fact]
    public void Reforge_options_are_drawn_only_from_the_JSON_tables()
    {
        var table = new LoaderReforgeGroup();
        table.Read("");
        // A second Read must cope with ids that are already loaded.
        table.Read("");
        // Row 1 leads to probability group 5, where only Id 2 has a weight, so the random draw has
        // a fixed result. Group 6 has a total weight of 0 and gives null.
        Assert.Equal(2, table.GetRandomReforgeData(1, 1)?.Id);
        Assert.Null(table.GetRandomReforgeData(3, 2));
        Assert.Null(table.GetRandomReforgeData(3, 1));
        // Two rows share group 3 and enchantNum 5; the first one counts.
        Assert.Equal(50, table.GetReforgeEnchantRateData(3, 5)?.enchantRate);
        Assert.Null(table.GetRandomBlessedEnchantData(1));
        // A failed draw still takes its place in the list, as null.
        Assert.Equal([null], table.GetRandomreforgeDataList(9, 1));

        table.OnMultiMapSerialize();
        var loaded = new BinaryDeserializer().BinaryReadFromAsset<LoaderReforgeGroup>(BinarySerializer.ToBytes(table))!;
        loaded.OnMultiMapDeserialize();
        Assert.Equal(3, Assert.Single(loaded.GetreforgeGroupData(3, 2)!).Id);
        // The rows survive the round trip, as the line above shows, but the draw finds nothing.
        Assert.Null(loaded.GetRandomReforgeData(1, 1));
    }
}
