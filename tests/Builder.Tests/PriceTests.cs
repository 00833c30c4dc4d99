/*
 * Checks the stored tables for ways to gain gold or useless rewards. The constructor loads the
 * items, each test reads one more table, and Worth gives the price that the sums are based on.
 */
using Builder.Tables;
using VYRShareLib;

namespace Builder.Tests;

/// <summary>Merchants and crafts never let players make gold from nothing.</summary>
[Collection(nameof(DataManager))]
public sealed class PriceTests : IDisposable
{
    readonly LoaderItem items = new();

    public PriceTests()
    {
        // The manager is renewed before it gets its loader, and Dispose sets the usual loader
        // back, because this state is shared by all tests of the collection.
        DataManager.Reinstall();
        DataManager.Loader = new SourceFiles(Sources);
        items.Read(Sources);
    }

    static string Sources => Path.Combine(Repository.FindRoot(), "content", "tables");

    public void Dispose()
    {
        DataManager.Loader = new DataLoader();
        DataManager.Uninstall();
    }

    /// <summary>
    /// The gold a merchant pays for one item. It is 0 for an unknown item or one that cannot be
    /// sold.
    /// </summary>
    long Worth(int itemId) => items.GetItemData(itemId) is { notSell: 0 } item ? item.defaultPrice : 0;

    [Fact]
    public void Shops_sell_for_more_than_they_pay()
    {
        var shops = new LoaderShopItem();
        shops.Read(Sources);
        // A price equal to the worth fails too.
        Assert.Empty(shops._shopItemDic!.Values.SelectMany(rows => rows.Values)
            .Where(row => row.buyType == (int)eCurrencyType.Gold && row.buyPrice <= Worth(row.itemID)).Select(row => row.itemID));
    }

    /// <summary>Daily quest points buy nothing, and would hide another reward: a daily quest shows only its first reward.</summary>
    [Fact]
    public void No_reward_gives_daily_quest_points()
    {
        var rewards = new LoaderReward();
        rewards.Read(Sources);
        rewards.OnMultiMapSerialize();
        Assert.Empty(rewards.rewardSerialized!.Values.SelectMany(static group => group)
            .Where(row => items.GetItemData(row.rewardId)?.itemType == eItemType.dailyQuestPoint).Select(row => row.rewardGroupId));
    }

    [Fact]
    public void Crafting_costs_more_than_the_crafted_item_sells_for()
    {
        var crafts = new LoaderCraftRecipe();
        crafts.Read(Sources);
        // The success rate counts in millionths, so the cost is scaled to the average per success:
        // 100 gold at a rate of 500,000 becomes 200. This must reach the worth of all pieces
        // crafted.
        Assert.Empty(crafts.GetAllCraftRecipe().Values.Where(row => Cost(row) * 1_000_000 / row.successRate < Worth(row.craftItem) * row.craftItemValue)
            .Select(row => row.craftId));

        long Cost(CraftRecipeTable row)
        {
            // Has to come before the lists of materials are read below.
            row.InitRecipe();
            return row.moneyValue + row.listRecipe!.Zip(row.listRecipeReplaceGroup!, LowestWorth).Sum();
        }

        // Players may use the cheapest choice, so that one counts. Without a replacement group
        // only the material itself remains, and Min never meets an empty list.
        long LowestWorth(ItemIdCountPair material, int replaceGroup)
        {
            var replacements = crafts.GetCraftRecipeReplaceGroup(replaceGroup)?.Values.Select(other => Worth(other.itemId) * other.itemCount) ?? [];
            return replacements.Append(Worth(material.itemId) * material.count).Min();
        }
    }
}
