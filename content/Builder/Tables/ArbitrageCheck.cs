using VYRShareLib;

namespace Builder.Tables;

/// <summary>Finds ways for players to make money out of nothing, such as recipes with too cheap materials.</summary>
sealed class ArbitrageCheck
{
    const int Million = 1_000_000;

    /// <summary>Maximum worth of salvaged materials, as a multiple of the item's price.</summary>
    const int SalvageGain = 2;

    /// <param name="Mileage">mileage points that the buyer gets</param>
    sealed record Sale(int Item, int Count, eCurrencyType Currency, long Price, string Place, int Mileage = 0, int BonusItem = 0, int BonusCount = 0);

    readonly Dictionary<int, ItemData> _items = [];
    readonly Dictionary<int, List<RewardData>> _rewards = [];
    readonly List<Sale> _sold = [];
    readonly List<(WishData Wish, string Place)> _wishes = [];
    readonly List<(CraftRecipeTable Craft, string Place)> _crafts = [];
    readonly List<CraftGreatRewardTable> _greatRewards = [];
    readonly List<CraftRecipeReplaceTable> _substitutes = [];
    readonly List<SalvageData> _salvage = [];

    /// <summary>Gold value of one mileage point. Read it only after all tables are added.</summary>
    readonly Lazy<double> _mileage;

    public ArbitrageCheck() =>
        _mileage = new(() => _sold.Where(sale => sale.Currency == eCurrencyType.Mileage).Select(sale => Worth(sale) / sale.Price).DefaultIfEmpty().Max());

    public void Add(TableRows table)
    {
        for (var i = 0; i < table.Rows.Length; i++)
        {
            var place = table.PlaceOf(i);
            switch (table.Rows.GetValue(i)!)
            {
                case ItemData item: _items.TryAdd(item.itemId, item); break;
                case RewardData { rewardType: eRewardType.Item } reward:
                    _rewards.TryAdd(reward.rewardGroupId, []);
                    _rewards[reward.rewardGroupId].Add(reward);
                    break;
                case ShopItemData row: _sold.Add(new(row.itemID, Count: 1, (eCurrencyType)row.buyType, row.buyPrice, place)); break;
                // Leaves out free products: each player can get only a limited number of them.
                case BMData { itemId: > 0, currencyAmount: > 0 } row:
                    _sold.Add(new(row.itemId, row.itemCount, row.currencyType, row.currencyAmount, place, row.mileage, row.bonusItemId, row.bonusItemCount));
                    break;
                case SiegeRewardShopTable row: _sold.Add(new(row.itemId, row.itemCount, row.currencyType, row.currencyAmount, place, row.mileage)); break;
                case WishData wish: _wishes.Add((wish, place)); break;
                case CraftRecipeTable craft: _crafts.Add((craft, place)); break;
                case CraftGreatRewardTable reward: _greatRewards.Add(reward); break;
                case CraftRecipeReplaceTable substitute: _substitutes.Add(substitute); break;
                case SalvageData material: _salvage.Add(material); break;
            }
        }
    }

    public IEnumerable<string> FindMistakes() =>
    [
        .. _sold.Where(IsBargain)
            .Select(sale => $"{sale.Place}: {Name(sale.Item)} is sold for less than others pay for it"),
        .. _wishes.Where(entry => Reward(entry.Wish) > Cost(entry.Wish))
            .Select(entry => $"{entry.Place}: a wish for {Name(entry.Wish.successItemId)} gives {Reward(entry.Wish):N0} gold for {Cost(entry.Wish):N0}"),
        .. _crafts.Where(entry => entry.Craft.moneyType == (int)eCurrencyType.Gold && Gain(entry.Craft) > 0)
            .Select(entry => $"{entry.Place}: crafting {Name(entry.Craft.craftItem)} gains {Gain(entry.Craft):N0} gold"),
        // Items with the same salvage group and prices give the same result.
        .. _items.Values.Where(item => item is { salvageGroup: > 0, enchantNum: 0 }).DistinctBy(item => (item.salvageGroup, item.defaultPrice, item.salvagePrice))
            .Where(item => Salvaged(item) <= item.salvagePrice || Salvaged(item) > SalvageGain * item.defaultPrice)
            .Select(item => $"itemdata.json: {Name(item.itemId)} is worth {item.defaultPrice:N0} gold, and {Salvaged(item):N0} after salvaging it for {item.salvagePrice:N0}"),
    ];

    string Name(int item) => $"{item} ({_items.GetValueOrDefault(item)?.itemName})";

    /// <summary>Whether a product's buyer could sell it again without a loss.</summary>
    bool IsBargain(Sale sale) => sale.Currency switch
    {
        eCurrencyType.Gold => sale.Price <= Worth(sale),
        eCurrencyType.Cash => sale.Price * GemPrice.GoldPerGem <= Worth(sale) + sale.Mileage * _mileage.Value,
        _ => false,
    };

    double Worth(Sale sale) => Worth(sale.Item) * sale.Count + Worth(sale.BonusItem) * sale.BonusCount;

    /// <summary>Returns an item's worth in gold. A package is worth its contents.</summary>
    double Worth(ItemData item)
    {
        if (item.IsPackage())
            return InBox(group: (int)item.etcValue);
        if (item.itemType == eItemType.gold)
            return 1;
        var sellPrice = item.notSell == 0 ? item.GetSellPrice() : 0;
        return item.isTrade ? Math.Max(sellPrice, GemPrice.Of(item) * GemPrice.GoldPerGem) : sellPrice;
    }

    /// <summary>Returns a reward group's worth in gold for the class that gets most.</summary>
    double InBox(int group)
    {
        var rewards = _rewards.GetValueOrDefault(group) ?? [];
        var worthOfClass = rewards.Where(reward => !IsBox(reward.rewardId)).ToLookup(reward => reward.rewardClass, reward => Worth(reward.rewardId) * reward.rewardCount);
        var best = worthOfClass.Where(gifts => gifts.Key != eCharacterClassType.None).Select(gifts => gifts.Sum()).DefaultIfEmpty().Max();
        return worthOfClass[eCharacterClassType.None].Sum() + best;
    }

    double Worth(int itemId) => _items.TryGetValue(itemId, out var item) ? Worth(item) : 0;
    bool IsBox(int itemId) => _items.GetValueOrDefault(itemId)?.IsPackage() == true;

    /// <summary>Returns the worth in gold of the items that one attempt at a wish costs.</summary>
    double Cost(WishData wish) => (wish.recipeId ?? []).Zip(wish.recipeValue ?? [], (item, count) => Worth(item) * count).Sum();

    /// <summary>Returns the average worth in gold of the items that one attempt at a wish gives.</summary>
    double Reward(WishData wish)
    {
        // Assumes that a one-time reward comes at the first attempt.
        if (wish.rewardCount == 1)
            return Worth(wish.successItemId) * wish.successItemValue;
        var failing = 1 - (double)wish.successRate / Million;
        // Sum of the chances that each try is needed: 1 + failing + failing² + ..., with at most wishCount terms.
        var averageTriesToWin = failing >= 1 ? wish.wishCount : (1 - Math.Pow(failing, wish.wishCount)) / (1 - failing);
        // Failed attempts give the fail item, even the last one before the guaranteed reward.
        return Worth(wish.successItemId) * wish.successItemValue / averageTriesToWin + failing * Worth(wish.failItemId) * wish.failItemValue;
    }

    /// <summary>Returns the average profit of a recipe; negative for a loss.</summary>
    double Gain(CraftRecipeTable craft)
    {
        var greatReward = _greatRewards.Where(row => row.groupId == craft.greatRewardGroup)
            .Sum(row => Worth(row.itemId) * row.itemCount * row.rewardRate / Million) * craft.greatRewardRate / Million;
        var made = (Worth(craft.craftItem) * craft.craftItemValue + greatReward) * craft.successRate / Million;
        var materials = Cheapest(craft.recipeId1, craft.recipeValue1, craft.recipeReplaceGroup1)
            + Cheapest(craft.recipeId2, craft.recipeValue2, craft.recipeReplaceGroup2)
            + Cheapest(craft.recipeId3, craft.recipeValue3, craft.recipeReplaceGroup3)
            + Cheapest(craft.recipeId4, craft.recipeValue4, craft.recipeReplaceGroup4)
            + Cheapest(craft.recipeId5, craft.recipeValue5, craft.recipeReplaceGroup5)
            + Cheapest(craft.recipeId6, craft.recipeValue6, craft.recipeReplaceGroup6);
        return made - craft.moneyValue - materials;
    }

    /// <summary>Returns the lowest worth in gold among a material and its substitutes.</summary>
    /// <param name="substitutes">id of the group of substitutes</param>
    double Cheapest(int item, int count, int substitutes) =>
        _substitutes.Where(row => row.groupId == substitutes).Select(row => Worth(row.itemId) * row.itemCount).Append(Worth(item) * count).Min();

    /// <summary>Returns the average worth of the materials from salvaging an item.</summary>
    double Salvaged(ItemData piece) =>
        _salvage.Where(row => row.salvageGroup == piece.salvageGroup).Sum(row => Worth(row.getItemId) * row.getItemCount * row.getRate / Million);
}
