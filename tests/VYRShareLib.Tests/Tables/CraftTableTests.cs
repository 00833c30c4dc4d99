/*
 * Tests the crafting table: material lists with substitutes, reset times of craft limits, lookups,
 * and the check that removes invalid recipes. The constructor builds the same small world for each
 * test: three items, a currency configuration and three recipes read from JSON, connected through
 * the static DataManager. Recipe 1 is valid, while recipes 2 and 3 carry errors that stay
 * unnoticed until Check runs.
 */
using VYRShareLib;

namespace VYRShareLibTests.Tables;

[Collection(nameof(DataManager))]
public sealed class CraftTableTests : IDisposable
{
    /// <summary>
    /// Registered with the manager before it is read, so the tests can reach the same table both
    /// directly and through DataManager.
    /// </summary>
    readonly LoaderCraftRecipe table = new();

    public CraftTableTests()
    {
        DataManager.Reinstall();
        DataManager.Loader = new SourceTexts
        {
            ["CraftRecipeTable.json"] = """
                { "CraftRecipeTable": [
                    { "craftId": 1, "craftItem": 9, "recipeId1": 1, "recipeValue1": 2, "recipeReplaceGroup1": 5, "recipeId2": 2, "recipeValue2": 5, "moneyType": 1, "moneyValue": 2000000000, "type": 1, "subType": 1, "npcId": [7] },
                    { "craftId": 2, "craftItem": 9, "recipeId4": 1, "recipeValue4": 1, "type": 1, "subType": 1 },
                    { "craftId": 3, "craftItem": 8, "recipeId2": 77, "recipeId5": 78, "moneyValue": 1, "craftType": "Limit" } ],
                  "CraftRecipeReplaceTable": [ { "groupId": 5, "itemId": 2, "itemCount": 3 }, { "groupId": 5, "itemId": 3 } ],
                  "CraftCategoryType": [ { "type": 5, "sorting": 2 }, { "type": 9, "sorting": 1 }, { "type": 3, "sorting": 2 } ],
                  "CraftCategorySubType": [],
                  "CraftGreatRewardTable": [ { "greatRewardId": 1, "groupId": 4 }, { "greatRewardId": 2, "groupId": 4, "rewardRate": 500 }, { "greatRewardId": 3, "groupId": 5, "rewardRate": 1000001 } ] }
                """,
        };
        // Item 2 has an equipment slot, which is what makes recipe 1 count as containing
        // equipment. Materials 77 and 78 of recipe 3 are left out on purpose.
        var items = new[] { new ItemData { itemId = 1 }, new ItemData { itemId = 2, equipSlot = eEquipSlot.Ride }, new ItemData { itemId = 3 } };
        DataManager.Instance.AddLoader(new LoaderItem { _itemDataDict = items.ToDictionary(item => item.itemId) }, 0);
        DataManager.Instance.AddLoader(new LoaderConfigConstant { configConstant = new ConfigConstant { goldItemId = 1, cashItemId = 2 } }, 0);
        DataManager.Instance.AddLoader(table, 0);
        DataManager.Instance.InitLoaderInstance();
        table.Read("");
        // Resolves references between rows and to the items, so it has to follow both Read and the
        // registration of the other loaders.
        table.ConnectCommon();
    }

    public void Dispose()
    {
        // Loader is static and would otherwise keep serving this class's JSON to later users.
        DataManager.Loader = new DataLoader();
        DataManager.Uninstall();
    }

    /// <summary>
    /// Recipe 1 needs 2 of item 1 as material 0 and 5 of item 2 as material 1, each multiplied by
    /// the count. The choice "0:2" replaces material 0 by item 2, whose substitute row asks for 3,
    /// so a count of 2 gives 2x6; the entry is not merged with the 2x10 of material 1. A count of 0
    /// keeps the entries with amount 0.
    /// </summary>
    [Theory]
    [InlineData(3, null, "1x6 2x15")]
    [InlineData(0, null, "1x0 2x0")]
    [InlineData(2, "0:2", "2x6 2x10")]
    [InlineData(2, "0:3", "2x10")] // a substitute with an itemCount of 0 is left out
    [InlineData(2, "0:4", "")] // item 4 is no substitute for material 0, so the list is empty
    [InlineData(2, "1:4", "1x4 2x10")] // the choice is ignored for a material without substitutes
    public void Craft_materials_depend_on_the_count_and_the_chosen_substitutes(int count, string? choice, string expected)
    {
        // A null choice does not match the list pattern, so the recipe gets null instead of an
        // empty dictionary.
        var choices = choice?.Split(':') is [var place, var item] ? new Dictionary<int, int> { [int.Parse(place)] = int.Parse(item) } : null;
        Assert.Equal(expected, string.Join(' ', table.GetCraftRecipe(1)!.GetRecipeList(count, choices).Select(pair => $"{pair.itemId}x{pair.count}")));
    }

    /// <summary>
    /// The reset moment itself already belongs to the next period: at exactly 05:00 the next daily
    /// reset is a day later, and on a Monday at 05:00 the weekly one is a week later. Monthly
    /// resets fall on the first of the next month. StartDateReset has no computed time, so the
    /// method returns false with DateTime.MinValue.
    /// </summary>
    [Theory]
    [InlineData(eResetType.DailyReset, "2024-05-10 04:59:59", "2024-05-10 05:00:00")]
    [InlineData(eResetType.DailyReset, "2024-05-10 05:00:00", "2024-05-11 05:00:00")]
    [InlineData(eResetType.WeeklyReset, "2024-05-13 04:00:00", "2024-05-13 05:00:00")]
    [InlineData(eResetType.WeeklyReset, "2024-05-13 05:00:00", "2024-05-20 05:00:00")]
    [InlineData(eResetType.MonthlyReset, "2024-01-31 10:00:00", "2024-02-01 05:00:00")]
    [InlineData(eResetType.StartDateReset, "2024-01-31 10:00:00", null)]
    public void Craft_limits_reset_at_5_in_the_morning(eResetType reset, string now, string? next)
    {
        var recipe = new CraftRecipeTable { craftLimitReset = reset, craftLimitResetDayOfWeek = DayOfWeek.Monday };
        Assert.Equal(next != null, recipe.GetNextResetDateTime(DateTime.Parse(now), out var found));
        Assert.Equal(next == null ? DateTime.MinValue : DateTime.Parse(next), found);
    }

    [Fact]
    public void Craft_recipes_are_found_by_item_and_invalid_ones_are_removed()
    {
        // 3 * 2,000,000,000 exceeds the range of int, so the multiplication has to be done in
        // long.
        table.GetCraftRecipe(1)!.GetNeedMoney(3, out var currency, out var money);
        Assert.Equal((eCurrencyType.Gold, 6_000_000_000), (currency, money));
        Assert.True(table.GetCraftRecipe(1)!.isContainEquip);
        Assert.False(table.GetCraftRecipe(2)!.isContainEquip);
        // Recipes 1 and 2 both make item 9, and the first one wins. They also share type and
        // subType, but recipe 1 is bound to NPC 7, so a lookup with NPC 0 finds recipe 2.
        Assert.Equal((1, 2), (table.GetCraftRecipeByItemId(9)!.craftId, table.GetCraftRecipe(1, 1, 0)!.craftId));
        // Rows are ordered by sorting, and equal values keep their table order, so 5 stays ahead
        // of 3.
        Assert.Equal([9, 3, 5], DataManager.Instance.GetCraftType().Select(row => row.type));
        Assert.Equal(3, Assert.Single(table.GetCraftLimitRecipeTables()!).craftId);
        // Reward 1 has no rate and so cannot be drawn, which makes this random pick predictable.
        // The rate of 1000001 in group 5 yields no reward.
        Assert.Equal(2, table.GetRandomGreatRewardData(4)!.greatRewardId);
        Assert.Null(table.GetRandomGreatRewardData(5));

        // Check deletes the recipes it reports, so the lookups of recipes 2 and 3 have to come
        // before it. Recipe 3 gets one message, for 77, although 78 is missing too.
        table.Check();
        Assert.Equal([1], table.GetAllCraftRecipe().Keys);
        Assert.Equal(["CraftRecipeTable.json: craftRecipeTable Id (2)    : reward no exist ", "CraftRecipeTable.json: craftRecipeTable Id 3 : recipeId 77 is not exist in ItemData"], DataManager.Instance.ErrorTracker.Lines);
    }
}
