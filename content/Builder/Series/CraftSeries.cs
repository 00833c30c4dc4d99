using System.Text.Json;
using VYRShareLib;
using static Builder.Series.SeriesSection;

namespace Builder.Series;

/// <summary>Writes the recipes for equipment, and the materials that players get by salvaging equipment.</summary>
static class CraftSeries
{
    /// <summary>The character id of the NPC who crafts equipment.</summary>
    const int Craftsman = 2007;

    /// <summary>Chances are given in millionths.</summary>
    const int Certain = 1_000_000, GreatRewardRate = 50_000;

    /// <summary>Ids of the currency gold, of the group of great rewards, and of the item stardust.</summary>
    const int Gold = 1, GreatRewards = 1, Stardust = 1323;

    /// <summary>Number of pieces of the main material that a recipe needs, by tier. Lower at tiers 3 and 5, where the material may change.</summary>
    static readonly int[] materialCounts = [4, 12, 6, 15, 10, 20, 35];

    /// <summary>Chance that crafting succeeds, by tier, in millionths.</summary>
    static readonly int[] successRates = [Certain, Certain, Certain, Certain, 900_000, 800_000, 700_000];

    /// <summary>Rare material of each recipe, by tier. Tier 1 needs none.</summary>
    static readonly (int Item, int Count)[] rarities = [(0, 0), (1320, 5), (1322, 12), (1321, 6), (1324, 5), (1325, 5), (1326, 3)];

    public static void Write(string tables)
    {
        SeriesSection.Write(Path.Combine(tables, "CraftRecipeTable.json"), "Equipment", GetRecipes());
        SeriesSection.Write(Path.Combine(tables, "SalvageData.json"), "Equipment", GetRemains(ReadPrices(Path.Combine(tables, "itemdata.json"))));
    }

    static IEnumerable<string> GetRecipes()
    {
        // The number of recipes so far in each list of the crafting window.
        var counted = new Dictionary<int, int>();
        foreach (var line in EquipmentLines.All)
        {
            for (var tier = 1; tier <= line.Tiers; tier++)
            {
                var listNumber = counted.GetValueOrDefault(line.AuctionSubType) + 1;
                counted[line.AuctionSubType] = listNumber;
                var (rarity, rarityCount) = rarities[tier - 1];
                // Recipes of tier 7 can be used only once a week.
                var isLimited = tier == 7;
                yield return Row(("craftId", line.GroupOf(tier)), ("craftItem", line.ItemOf(tier)), ("craftItemValue", 1),
                    ("recipeId1", GetMaterial(line.Stuff, tier)), ("recipeValue1", materialCounts[tier - 1]), ("recipeId2", rarity), ("recipeValue2", rarityCount),
                    ("recipeId3", tier > 1 ? line.ItemOf(tier - 1) : 0), ("recipeValue3", tier > 1 ? 1 : 0),
                    ("moneyType", Gold), ("moneyValue", line.PriceOf(tier) * 18 / 5), ("successRate", successRates[tier - 1]),
                    ("type", line.AuctionSubType / 100), ("subType", line.AuctionSubType), ("listNumber", listNumber), ("npcId", new[] { Craftsman }),
                    ("greatRewardRate", GreatRewardRate), ("greatRewardGroup", GreatRewards), ("craftType", isLimited ? eCraftType.Limit : eCraftType.Normal),
                    ("craftLimitCount", isLimited ? 1 : 0), ("craftLimitReset", isLimited ? eResetType.WeeklyReset : null), ("craftLimitResetDayOfWeek", isLimited ? DayOfWeek.Monday : null));
            }
        }
    }

    /// <summary>Returns the item id of the main material for equipment of this tier.</summary>
    static int GetMaterial(Stuff stuff, int tier)
    {
        int[] materials = stuff switch
        {
            Stuff.Metal => [1306, 1307, 1309],
            Stuff.Wood => [1316, 1317, 1317],
            Stuff.Leather => [1314, 1315, 1315],
            Stuff.Cloth => [1318, 1319, 1319],
            Stuff.Jewel => [1303, 1308, 1309],
            _ => [Stardust, Stardust, Stardust],
        };
        return materials[Math.Min(2, (tier - 1) / 2)];
    }

    static Dictionary<int, int> ReadPrices(string path)
    {
        using var document = TableJson.Parse(File.ReadAllText(path));
        return document.RootElement.GetProperty("ItemData").EnumerateArray().ToDictionary(row => row.GetProperty("itemId").GetInt32(), PriceOf);

        static int PriceOf(JsonElement row) => row.TryGetProperty("defaultPrice", out var price) ? price.GetInt32() : 0;
    }

    /// <summary>Returns the table rows for salvaging equipment.</summary>
    static IEnumerable<string> GetRemains(Dictionary<int, int> prices)
    {
        foreach (var kind in Enum.GetValues<EquipmentKind>())
        {
            var stuff = kind switch
            {
                EquipmentKind.Weapon => Stuff.Metal,
                EquipmentKind.Armour => Stuff.Leather,
                EquipmentKind.Accessory => Stuff.Jewel,
                _ => Stuff.Element,
            };
            var tiers = kind == EquipmentKind.Shard ? 5 : 7;
            for (var tier = 1; tier <= tiers; tier++)
            {
                var group = EquipmentLine.SalvageGroupOf(kind, tier);
                var material = GetMaterial(stuff, tier);
                // Materials worth half of the item's price, but at least a fifth of those in its recipe.
                var count = Math.Max(1 + materialCounts[tier - 1] / 5, EquipmentLine.PriceOf(kind, tier) / 2 / prices[material]);
                yield return Row(("salvageGroup", group), ("getRate", Certain), ("getItemId", material), ("getItemCount", count));
                if (kind != EquipmentKind.Shard)
                    yield return Row(("salvageGroup", group), ("getRate", Certain / 10 * tier), ("getItemId", Stardust), ("getItemCount", tier));
            }
        }
    }
}
