/*
 * Checks the draws from the gamble tables and that loaders without data still work. Table builds a
 * LoaderGamble by hand instead of reading a file, then calls ConnectServer and OnConnectComplete,
 * as the tests do for the other loaders. Errors go to the tracker of the static DataManager, which
 * is installed anew for each test case so that its lines start empty.
 */
using VYRShareLib;

namespace VYRShareLibTests.Tables;

[Collection(nameof(DataManager))]
public sealed class GambleTableTests : IDisposable
{
    public GambleTableTests() => DataManager.Reinstall();

    public void Dispose() => DataManager.Uninstall();

    static LoaderGamble Table()
    {
        // Item id and count derive from the row id, so the text "20x2" in an expected result
        // points to row 2.
        ItemGambleData Row(int id, eCharacterClassType type, int rate) =>
            new() { id = id, gambleGroupId = 1, itemId = id * 10, itemCount = id, gambleClass = type, itemRate = rate };
        var table = new LoaderGamble
        {
            _gambleShopList = new() { [1] = new() { id = 1, gambleGroup = 9, getItemId = 5, probability = 700_000 }, [2] = new() { id = 2, gambleGroup = 9, getItemId = 6, probability = 500_000 }, [3] = new() { id = 3, gambleGroup = 10, getItemId = 7, probability = 1 } },
            _itemGambleList = new() { [1] = Row(1, eCharacterClassType.None, 0), [2] = Row(2, eCharacterClassType.AllMelee, 200), [3] = Row(3, eCharacterClassType.Magic, 300) },
        };
        table.ConnectServer();
        table.OnConnectComplete();
        return table;
    }

    [Theory]
    [InlineData(eCharacterClassType.AwakenMelee, false, "20x2", 1)]
    [InlineData(eCharacterClassType.Magic, false, "30x3", 1)]
    [InlineData(eCharacterClassType.Sword, false, "10x1", 0)] // weights of 0 select the first item
    [InlineData(eCharacterClassType.Melee, true, "10x1 20x2", 0)]
    public void Gambling_gives_only_items_of_the_character_class(eCharacterClassType type, bool isCheat, string expected, double chance)
    {
        // Rows of class None fit every class. AwakenMelee also fits the AllMelee row, so its
        // weights are 0 and 200 and the chance is 200 / 200 = 1. A cheat returns all fitting rows
        // without a draw, with chance 0.
        Assert.True(Table().GetRandomGambleItem(1, type, out var items, out var prob, isCheat));
        Assert.Equal((expected, chance), (string.Join(' ', items.Select(item => $"{item.itemId}x{item.count}")), prob));
        Assert.False(Table().GetRandomGambleItem(2, type, out items, out _, isCheat));
        Assert.Empty(items);
    }

    [Fact]
    public void Shop_gambling_gives_the_first_item_if_the_chances_exceed_100_percent()
    {
        var table = Table();
        // 700,000 + 500,000 is over the 1,000,000 that make 100 percent, so the result is fixed
        // and not random.
        Assert.True(table.GetRandomGambleShopItem(9, out var item));
        Assert.Equal(5, item);
        Assert.False(table.GetRandomGambleShopItem(10, out item));
        Assert.Equal(0, item);
        Assert.Equal(1, table.GetRandomGambleGroup());
        table.Check();
        Assert.Equal(["GambleData.json: gambleGroup 10: gambleGroup is over than 9"], DataManager.Instance.ErrorTracker.Lines);
    }

    [Fact]
    public void Tables_missing_in_older_files_count_as_empty()
    {
        Assert.Empty(DataManager.Instance.GetGambleData(1, eCharacterClassType.None));
        LoaderItemGamble gambles = new();
        LoaderItemGetInfo infos = new();
        LoaderDropItem drops = new();
        LoaderCraftRecipe recipes = new();
        LoaderWishData wishes = new();
        BaseLoader[] loaders = [gambles, infos, drops, recipes, wishes, new LoaderGamble(), new LoaderSalvage(), new LoaderProvideItem(), new LoaderEnchantRate()];
        foreach (var loader in loaders)
        {
            // The dictionaries were never filled, and none of these steps may throw because of
            // that.
            loader.OnMultiMapDeserialize();
            loader.ConnectCommon();
            loader.ConnectServer();
            loader.OnConnectComplete();
            loader.Check();
        }
        // The loader yields a list with one null here, whereas DataManager yields an empty one, so
        // callers of the loader must expect a null entry.
        Assert.Null(Assert.Single(gambles.GetGambleData(1, eCharacterClassType.None)));
        Assert.Null(Assert.Single(infos.GetInfo(0)));
        Assert.Empty(drops.GetDropItemIds(1));
        Assert.Empty(recipes.GetCraftRecipe(1, 1));
        Assert.Empty(wishes.GetWishDataList()!);
    }
}
