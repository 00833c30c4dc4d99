/*
 * The constructor installs small reforge and guild tables in the static DataManager, and Dispose
 * removes them so that they do not reach other tests. The expected values follow from these rows,
 * so changing a row means recalculating the assertions.
 */
using VYRShareLib;

namespace VYRShareLibTests.Records;

/// <summary>Tests records that look up table rows: the reforge stats of an item and the level data of a guild.</summary>
[Collection(nameof(DataManager))]
public sealed class TableLookupTests : IDisposable
{
    public TableLookupTests()
    {
        DataManager.Reinstall();
        DataManager.Instance.AddLoader(new LoaderReforgeGroup
        {
            _reforgeDataDic = new()
            {
                [1] = new() { Id = 1, statId = (int)eStat.Dmg, value = 10, enchantValue = 2 },
                [2] = new() { Id = 2, statId = (int)eStat.Dmg, value = 1 },
                [3] = new() { Id = 3, statId = 0, value = 5 },
                [4] = new() { Id = 4, statId = (int)eStat.Def, value = -6, enchantValue = 2 },
            },
        }, 0);
        DataManager.Instance.AddLoader(new LoaderGuild { _guildLevelDataDic = new() { [2] = new() { guildLevel = 2 } } }, 0);
        DataManager.Instance.InitLoaderInstance();
    }

    public void Dispose() => DataManager.Uninstall();

    [Fact]
    public void Reforge_stats_add_up_and_grow_with_the_enchant_level()
    {
        // Dmg is (10 + 2 × 3) + 1 = 17. Def is -6 + 2 × 3 = 0 and must leave no entry in the
        // dictionary. The row with stat 0 and the id 99, which has no row, add nothing.
        var item = new Item { reforgeEnchant = 3, reforgeId1 = 1, reforgeId4 = 2, reforgeId5 = 3, reforgeId6 = 4, reforgeId10 = 99 };
        Assert.Equal(new() { [eStat.Dmg] = 17 }, item.GetReforgeStat().statDict);
    }

    [Fact]
    public void CopyToGuild_sets_the_table_row_of_the_new_guild_level()
    {
        var guild = new Guild { notice = "kept" };
        new GuildSimple { level = 2 }.CopyToGuild(guild);
        Assert.Equal((2, "kept"), (guild.levelData!.guildLevel, guild.notice));
        // Level 3 has no row, so levelData must become null instead of keeping the row of level 2.
        new GuildSimple { level = 3 }.CopyToGuild(guild);
        Assert.Null(guild.levelData);
    }
}
