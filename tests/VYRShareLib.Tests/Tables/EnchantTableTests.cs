/*
 * Checks the enchant rate, enchant option and rune cost tables. The enchant tests look at both the
 * lookups and the lines in the ErrorTracker, so a fresh DataManager is installed before each test
 * and removed afterwards. The rune test needs just a loader filled in memory.
 */
using VYRShareLib;

namespace VYRShareLibTests.Tables;

[Collection(nameof(DataManager))]
public sealed class EnchantTableTests : IDisposable
{
    public EnchantTableTests() => DataManager.Reinstall();

    public void Dispose()
    {
        DataManager.Loader = new DataLoader();
        DataManager.Uninstall();
    }

    /// <summary>
    /// Rate and protect rate may add up to 1,000,000 at most, so 600,000 + 400,001 is reported. The
    /// rate and the minus rate are each reported at 9,999 and accepted at 10,000.
    /// </summary>
    [Theory]
    [InlineData(600_000, 400_000, 10_000, true)]
    [InlineData(600_000, 400_001, 10_000, false)]
    [InlineData(10_000, 0, 10_000, true)]
    [InlineData(9_999, 0, 10_000, false)]
    [InlineData(10_000, 0, 9_999, false)]
    public void Invalid_enchant_rates_are_reported(int rate, int protect, int minus, bool isValid)
    {
        var row = new EnchantRateData { enchantRate = rate, enchantProtectRate = protect, enchantMinusRate = minus };
        var table = new LoaderEnchantRate { _enchantRateDict = new() { [1] = new() { [2] = row } } };
        table.Check();
        Assert.Equal(isValid, !DataManager.Instance.ErrorTracker.Lines.Any());
        // A reported row is not removed and can still be looked up.
        Assert.Same(row, table.GetEnchantRateData(1, 2));
        Assert.Null(table.GetEnchantRateData(1, 3));
    }

    [Fact]
    public void Duplicate_enchant_rows_are_reported_and_the_first_is_used()
    {
        DataManager.Loader = new SourceTexts
        {
            ["enchantRateData.json"] = """
                { "EnchantRateData": [ { "Id": 1, "enchantRateGroup": 1, "enchantNum": 1 }, { "Id": 2, "enchantRateGroup": 1, "enchantNum": 1 } ],
                  "EnchantOptionData": [ { "itemId": 5, "enchantGrade": [3, 4] }, { "itemId": 5, "enchantGrade": [5] }, { "itemId": 6 } ] }
                """,
        };
        var table = new LoaderEnchantRate();
        table.Read("");
        Assert.Equal(1, table.GetEnchantRateData(1, 1)!.Id);
        // Item 5 follows its first option row, which allows grade 4 but not 5. Item 6 has a row
        // without grades and allows none, while item 7 has no row and is not restricted.
        Assert.True(table.IsEnableEnchant(5, 4));
        Assert.False(table.IsEnableEnchant(5, 5));
        Assert.False(table.IsEnableEnchant(6, 1));
        Assert.True(table.IsEnableEnchant(7, 1));
        Assert.Equal(["enchantRateData.json: dulplication rateData groupId : 1 enchantNum : 1", "enchantRateData.json: dulplication optionData itemId : 5"],
            DataManager.Instance.ErrorTracker.Lines);
    }

    /// <summary>
    /// The row used is the first whose ID equals the locked count plus 2: 0 finds ID 2 and costs
    /// 10, not 11, and 3 finds ID 5. Counts 4 and -1 find no row and cost 0.
    /// </summary>
    [Theory]
    [InlineData(0, 10)]
    [InlineData(3, 40)]
    [InlineData(4, 0)]
    [InlineData(-1, 0)]
    public void Price_of_a_rune_draw_depends_on_the_locked_runes(int locked, long price) =>
        Assert.Equal(price, new LoaderRuneWord { _runeWordCost = [new() { ID = 2, Cost = 10 }, new() { ID = 2, Cost = 11 }, new() { ID = 5, Cost = 40 }] }.GetRuneLotCash(locked));
}
