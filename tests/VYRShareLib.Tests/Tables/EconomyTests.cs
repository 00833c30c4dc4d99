/*
 * Checks the tables that deal with prices, rewards, shop products, auctions, fountains, pets and
 * costumes. The constructor installs a fresh DataManager with four items and the config constants,
 * and Dispose removes it, so tests can change these shared objects without affecting each other.
 * Most tests then fill a loader in memory, run its ConnectCommon and Check steps where it has
 * them, and compare lookups with worked numbers. Problems that the checks find are collected in
 * the ErrorTracker of the same DataManager.
 */
using System.Globalization;
using VYRShareLib;

namespace VYRShareLibTests.Tables;

[Collection(nameof(DataManager))]
public sealed class EconomyTests : IDisposable
{
    /// <summary>
    /// Gold is the configured currency item, Potion stacks up to 100, and Sword has no stack type
    /// set; the bag slot and reward tests rely on these differences.
    /// </summary>
    const int Gold = 801, Potion = 1, Sword = 2;

    readonly ItemData potion = new() { itemId = Potion, stackType = eItemStackType.Stackable, maxStack = 100 };

    public EconomyTests()
    {
        DataManager.Reinstall();
        // Item 3 has the gold type but not the configured gold id, which the currency test needs
        // as a counterexample.
        var items = new[] { potion, new ItemData { itemId = Sword }, new ItemData { itemId = Gold, itemType = eItemType.gold },
            new ItemData { itemId = 3, itemType = eItemType.gold } };
        Tables.AddLoader(new LoaderItem { _itemDataDict = items.ToDictionary(item => item.itemId) }, 0);
        Tables.AddLoader(new LoaderConfigConstant { configConstant = new ConfigConstant { goldItemId = Gold, cashRestore = 500 } }, 0);
        Tables.InitLoaderInstance();
    }

    public void Dispose() => DataManager.Uninstall();

    /// <summary>
    /// Looks up the instance on each use, so it follows the manager that Reinstall has just put in
    /// place.
    /// </summary>
    static DataManager Tables => DataManager.Instance;

    /// <summary>
    /// The tax is a percentage of the price, rounded down but at least 1 once the rate is positive:
    /// 5% of 10 is 0.5 and costs 1, while 3% of 999 is 29.97 and costs 29. The 28 for 29% of 100 is
    /// intended: exact integer arithmetic would give 29 and differ from the server.
    /// </summary>
    [Theory]
    [InlineData(0, 1000, 0)]
    [InlineData(-5, 1000, 0)]
    [InlineData(5, 10, 1)]
    [InlineData(10, 1000, 100)]
    [InlineData(3, 999, 29)]
    [InlineData(29, 100, 28)]
    public void Shop_taxes_are_computed_like_on_the_server(int tax, int price, int expected) =>
        Assert.Equal(expected, new ShopItemData { buyPrice = price }.GetTaxPrice(tax));

    /// <summary>
    /// The base price is 500 times 3 = 1500. For experience, expRestoreCost is a share of 10,000,
    /// so 5000 halves it to 750; 0 leaves it whole, and a share of 1 still costs 1. In cash the
    /// price is divided by cashRestore and 1 is added: 1500 / 500 + 1 = 4. A cashRestore of 0
    /// divides by 1 instead, giving 1501.
    /// </summary>
    [Theory]
    [InlineData(500, false, false, 0, 1500)]
    [InlineData(500, true, false, 0, 1500)]
    [InlineData(500, true, false, 5000, 750)]
    [InlineData(500, true, false, 1, 1)]
    [InlineData(500, false, true, 5000, 4)]
    [InlineData(500, true, true, 5000, 2)]
    [InlineData(0, false, true, 0, 1501)]
    public void Restore_price_depends_on_the_currency_and_on_whether_experience_is_restored(int cashRestore, bool isExp, bool isCash, int expRestoreCost, long expected)
    {
        // This is the object that GetLostRestorePrice reads, so changing its fields is enough to
        // set up the case.
        var constants = Tables.GetConfigConstatant();
        constants.cashRestore = cashRestore;
        constants.expRestoreCost = expRestoreCost;
        Assert.Equal(expected, Tables.GetLostRestorePrice(new ItemData { restorePrice = 500 }, 3, isExp, isCash));
    }

    [Fact]
    public void Customized_constants_override_the_defaults_and_can_be_reset()
    {
        var loader = new LoaderConfigConstant
        {
            configConstant = new ConfigConstant { maxLevel = 99, expRestoreCount = 3 },
            customizedConfigConstant = new CustomizedConfigConstant { expRestoreCount = 7 },
        };
        // No defaults have been stored yet, so this call must leave the constants as they are.
        loader.OverrideDefaultConfig();
        Assert.Equal(3, loader.configConstant.expRestoreCount);
        // The copy has to be taken before the customized values are applied; otherwise the later
        // reset would bring back 7 instead of 3.
        loader.defaultConfigConstant = loader.configConstant.CreateDefaultConfigConstant();
        loader.OverrideCustomizedConfig();
        // Only the customized field changes: maxLevel is not set in the customized constants and
        // keeps its 99.
        Assert.Equal((7, 99), (loader.configConstant.expRestoreCount, loader.configConstant.maxLevel));
        loader.OverrideDefaultConfig();
        Assert.Equal(3, loader.configConstant.expRestoreCount);
    }

    [Fact]
    public void Currencies_without_a_matching_item_are_reported()
    {
        Tables.loaderConstatant.CheckCurrencyItem();
        // Six currencies lack an item; gold has a valid one.
        Assert.Equal(6, Tables.ErrorTracker.Lines.Count());
        Tables.GetConfigConstatant().cashItemId = Gold;
        // Error lines add up over several checks, so the first six must go before the second check
        // is counted.
        Tables.ErrorTracker.ClearErrorList();
        Tables.loaderConstatant.CheckCurrencyItem();
        Assert.Equal(5, Tables.ErrorTracker.Lines.Count());
        // Having the gold type is not enough: id 3 differs from the configured goldItemId 801.
        Assert.False(Tables.loaderConstatant.CheckCurrencyItemType(Tables.GetItemData(3)!));
    }

    static LoaderReward Rewards(params RewardData[] rows)
    {
        // Builds the grouped form that is stored in table files. OnMultiMapDeserialize turns it
        // into the lookup form and then drops the grouped one, as the assertion below checks.
        var loader = new LoaderReward { rewardSerialized = rows.GroupBy(row => row.rewardGroupId).ToDictionary(group => group.Key, group => group.ToList()) };
        loader.OnMultiMapDeserialize();
        Assert.Null(loader.rewardSerialized);
        return loader;
    }

    /// <summary>
    /// Mark 0 suits all five classes tested. Mark 101 suits Melee, AwakenMelee and AllMelee,
    /// whereas mark 1 suits Melee but neither of the other two.
    /// </summary>
    [Theory]
    [InlineData(eCharacterClassType.Melee, "0 1 101")]
    [InlineData(eCharacterClassType.AwakenMelee, "0 101")]
    [InlineData(eCharacterClassType.Magic, "0 4")]
    [InlineData(eCharacterClassType.None, "0")]
    [InlineData(eCharacterClassType.AllMelee, "0 101")]
    public void Rewards_are_filtered_by_character_class(eCharacterClassType characterClass, string expected)
    {
        var loader = Rewards([.. new[] { 0, 1, 101, 4 }.Select(mark => new RewardData { rewardGroupId = 5, rewardClass = (eCharacterClassType)mark })]);
        Assert.Equal(expected, string.Join(' ', loader.GetRewardArray(5, characterClass).Select(row => (int)row.rewardClass)));
        // The two lookups differ for an unknown group: GetReward yields a single null that callers
        // must expect, GetRewardArray yields nothing.
        Assert.Null(Assert.Single(loader.GetReward(6, characterClass)));
        Assert.Empty(loader.GetRewardArray(6, characterClass));
    }

    [Fact]
    public void Rewards_are_summed_by_type()
    {
        RewardData Row(eRewardType type, int id, int count) => new() { rewardGroupId = 1, rewardType = type, rewardId = id, rewardCount = count };
        var loader = Rewards(Row(eRewardType.Skill, Sword, 1), Row(eRewardType.Item, Gold, 500), Row(eRewardType.Item, Gold, 300), Row(eRewardType.Item, Potion, 20),
            Row(eRewardType.Item, Potion, 5), Row(eRewardType.Item, Sword, 3));
        long gold = 0;
        List<ItemIdCountPair> items = [];
        loader.GetReward(1, eCharacterClassType.Melee, ref gold, ref items);
        // Gold rows are added to the ref total, 500 + 300 = 800, and stay out of the item list.
        // GetGold does not add them up and gives 500.
        Assert.Equal((800, 3, 500), (gold, items.Count, loader.GetGold(1, eCharacterClassType.Melee)));
        Assert.Null(loader.GetRewardItem(1, eCharacterClassType.Melee));

        // Three rewards are items. The skill reward has the sword's id, but does not count as an item.
        Assert.Equal(3, loader.GetRewardGroupItemCount(1, eCharacterClassType.Melee, currencyItem: false));
        // Counts stay separate per row, so the two potion rows give 20 and 5 rather than 25.
        Assert.Equal([20, 5, 3], Counts(baseItem: false));
        Assert.Equal([500, 300], Counts(baseItem: true));

        // With baseItem true the result holds item rows whose type falls under __Money__, here the
        // gold rows; with false it holds the other item rows.
        int[] Counts(bool baseItem)
        {
            loader.GetRewardItemArraybyType(1, out var counts, eCharacterClassType.Melee, eItemType.__Money__, baseItem);
            return counts;
        }
    }

    /// <summary>
    /// Stackable items need count * times / maxStack + 1 slots, so 200 potions take 3 although they
    /// fill exactly two stacks, and 100 potions five times take 6. Unstackable items take one slot
    /// each, 3 * 2 = 6. Gold takes none when currency items are left out. The row has no
    /// rewardGroupId, hence the lookup of group 0.
    /// </summary>
    [Theory]
    [InlineData(Potion, 250, 1, 3)]
    [InlineData(Potion, 200, 1, 3)]
    [InlineData(Potion, 1, 1, 1)]
    [InlineData(Potion, 100, 5, 6)]
    [InlineData(Sword, 3, 2, 6)]
    [InlineData(Gold, 3, 2, 0)]
    public void Required_bag_slots_of_rewards_depend_on_stack_size(int item, int count, long times, long slots) =>
        Assert.Equal(slots, Rewards(new RewardData { rewardId = item, rewardType = eRewardType.Item, rewardCount = count })
            .GetRewardGroupItemRequiredSpace(0, eCharacterClassType.Melee, times, currencyItem: false));

    /// <summary>
    /// Thai and Saudi Arabian cultures use other calendars by default, so parsing with the current
    /// culture would put the year 2019 in a different place.
    /// </summary>
    [Theory]
    [InlineData("ko-KR")]
    [InlineData("th-TH")]
    [InlineData("ar-SA")]
    public void Sale_dates_of_products_are_the_same_in_every_culture(string culture)
    {
        // Restored in the finally block even if an assertion fails, so the changed culture does
        // not leak into later code.
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo(culture);
        try
        {
            var row = new BMData { startDate = "2019-05-01 10:00:00", endDate = "2019-06-01" };
            row.SetDateTime();
            Assert.Equal(new DateTime(2019, 5, 1, 10, 0, 0), row.startDateTime);
            // The sale period includes its start and excludes its end.
            Assert.True(row.IsNowOpen(row.startDateTime));
            Assert.False(row.IsNowOpen(row.endDateTime));
            // One unreadable date clears both: startDate is still valid, yet startDateTime falls
            // back to its default.
            row.endDate = "soon";
            row.SetDateTime();
            Assert.Equal(default, row.startDateTime);
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    /// <summary>
    /// NewbieComeback covers two user states at once, and the undefined value 9 matches no state
    /// instead of throwing.
    /// </summary>
    [Theory]
    [InlineData(eBMTargetUser.All, "Normal Newbie Comeback")]
    [InlineData(eBMTargetUser.Normal, "Normal")]
    [InlineData(eBMTargetUser.NewbieComeback, "Newbie Comeback")]
    [InlineData((eBMTargetUser)9, "")]
    public void Products_are_offered_only_to_their_target_users(eBMTargetUser target, string expected) =>
        Assert.Equal(expected, string.Join(' ', Enum.GetValues<eUserAttendanceState>().Where(new BMData { targetUser = target }.CheckTargetUser)));

    /// <summary>
    /// A null list and a list of just 0 both mean no restriction. Next to another group, 0 is an
    /// ordinary group: "0 5" leaves out 3. An empty list offers the product nowhere.
    /// </summary>
    [Theory]
    [InlineData(null, "0 3 5")]
    [InlineData("0", "0 3 5")]
    [InlineData("0 5", "0 5")]
    [InlineData("", "")]
    public void Products_are_offered_only_on_their_server_groups(string? groups, string expected)
    {
        // Null text stays a null array, while empty text becomes an empty one. Without
        // RemoveEmptyEntries the empty text would yield one empty part, on which int.Parse throws.
        var row = new BMData { serverGroupId = groups?.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse).ToArray() };
        Assert.Equal(expected, string.Join(' ', new[] { 0, 3, 5 }.Where(row.CheckTargetServerGroupId)));
    }

    [Fact]
    public void Errors_in_product_and_shop_tables_are_reported()
    {
        // Product 8 combines an item that does not exist, a currency that is not accepted and an
        // unreadable date, to show that one row can report several errors.
        DataManager.Loader = new SourceTexts
        {
            ["bmData.json"] = """
                { "bmData": [
                    { "id": 7, "type": 1, "itemId": 1, "currencyType": "Gold", "groupId": 2, "buyOrder": 3, "startDate": "2020-01-01", "endDate": "2030-01-01" },
                    { "id": 8, "type": 1, "itemId": 99, "currencyType": "SP", "groupId": 2, "buyOrder": 1, "startDate": "2020-01-01", "endDate": "never" },
                    { "id": 7, "type": 1 } ],
                  "bmTypeData": [ { "type": 1 }, { "type": 2 } ] }
                """,
            ["ShopItemData.json"] = """
                { "ShopItemData": [ { "id": 1, "shopGroup": 1, "itemID": 1 }, { "id": 2, "shopGroup": 1, "itemID": 1, "buyType": 1 }, { "id": 3, "shopGroup": 1, "itemID": 1, "buyType": 2 } ],
                  "ShopGroupData": [ { "shopGroup": 1 } ] }
                """,
        };
        var products = new LoaderBMData();
        var shops = new LoaderShopItem();
        products.Read("");
        products.ConnectCommon();
        products.Check();
        shops.Read("");
        shops.Check();

        // Type 2 is declared in bmTypeData without any products, so its lookup gives an empty
        // dictionary and not null.
        Assert.Empty(products.GetBMItemDict(2)!);
        // Products of a group are sorted by buyOrder: 8 has 1 and 7 has 3.
        Assert.Equal([8, 7], products.GetBMGroupList(2)!.Select(row => row.id));
        // Shop row 1 has no buyType and does not set the type of its group. Row 2 sets it to 1, so
        // row 3 with 2 is the mismatch. Line endings are normalized because the raw string takes
        // those of the source file.
        Assert.Equal("""
            bmData.json: id (7)    : duplicated id!
            bmData.json: id (8)    : itemID is invalid
            bmData.json: id (8)    : currencyType is not (gold || cash || mileage)
            bmData.json: id (8)    : startDate or endDate is invalid
            ShopItemData.json: id (1)    : buyType is not (gold || cash || mileage)
            ShopItemData.json: id (3)    : buyType is invalid (same shopGroup must same buyType)
            """.ReplaceLineEndings("\n"), string.Join('\n', Tables.ErrorTracker.Lines));
    }

    [Fact]
    public void Auction_tables_keep_the_first_of_two_rows_with_the_same_id()
    {
        var loader = new LoaderAuction
        {
            _auctionTableDict = new()
            {
                [Potion] = new() { auctionId = 5, itemId = Potion, subType = 1, enchantGroup = 4 },
                [99] = new() { auctionId = 5, itemId = 99, subType = 1, enchantGroup = 4 }
            },
        };
        loader.ConnectCommon();
        Assert.Equal(Potion, loader.GetAuctionDataByAuctionId(5)!.itemId);
        // The list by subtype keeps both rows, unlike the lookup by auction id, where the first
        // row wins.
        Assert.Equal(2, loader.GetAuctionDataBySubType(1)!.Count);
        // Item 99 is not in the item table, so Check removes its row; this is why the count of 2
        // is tested before it.
        loader.Check();
        Assert.Null(loader.GetAuctionDataByItemId(99));
        Assert.Equal(Potion, loader.GetAuctionDataByEnchantGroup(4)!.itemId);
        Assert.Null(loader.GetAuctionDataByEnchantGroup(0));
    }

    /// <summary>
    /// Each accumulateCurrency is the inclusive upper limit of its grade: 1000 is still grade 1,
    /// 1001 is grade 2. Past the last limit the grade becomes 0, but GetFountainData still returns
    /// the last row.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(1000, 1, 1)]
    [InlineData(1001, 2, 2)]
    [InlineData(10000, 3, 3)]
    [InlineData(10001, 0, 3)]
    public void Fountain_grade_depends_on_the_accumulated_amount(long amount, int grade, int row)
    {
        var loader = new LoaderFountain
        {
            _fountainDic = new() { [eFountainType.Gold] = [new() { grade = 1, accumulateCurrency = 1000 }, new() { grade = 2, accumulateCurrency = 5000 }, new() { grade = 3, accumulateCurrency = 10000 }] },
        };
        Assert.Equal(grade, loader.GetFountainGrade(eFountainType.Gold, amount));
        Assert.Equal(row, loader.GetFountainData(eFountainType.Gold, amount)!.grade);
        Assert.Equal(10000, loader.GetFountainMaxAccumulatedCurrency(eFountainType.Gold));
        Assert.Null(loader.GetFountainData(eFountainType.Cash, amount));
    }

    [Fact]
    public void Fountain_rewards_are_drawn_by_weight_and_item_grade()
    {
        // Making the potion the one Rare reward removes chance from the test: a draw for Rare can
        // only give the potion, although the sword has the higher weight.
        potion.itemRank = (short)eItemGrade.Rare;
        var loader = new LoaderFountain
        {
            _fountainItemRewardDic = new() { [1] = [new() { itemId = Sword, prob = 5 }, new() { itemId = Potion, prob = 1, count = 2 }, new() { itemId = 99, prob = 0 }] },
        };
        loader.ConnectCommon();
        ItemIdCountPair? drawn = null;
        // Neither a grade without rewards nor an unknown group assigns the ref argument.
        loader.GetFountainRewardItem(1, eItemGrade.Myth, ref drawn);
        loader.GetFountainRewardItem(2, eItemGrade.None, ref drawn);
        Assert.Null(drawn);
        loader.GetFountainRewardItem(1, eItemGrade.Rare, ref drawn);
        Assert.Equal((Potion, 2), (drawn!.itemId, drawn.count));
    }

    /// <summary>
    /// Zero counts as a price, so five zeros allow five remixes, while a -1 in third place stops at
    /// 2 whatever follows. GetCost also answers -1 for an index outside 0 to 4.
    /// </summary>
    [Theory]
    [InlineData(new[] { 100, 200, -1, 400, 500 }, 2)]
    [InlineData(new[] { 0, 0, 0, 0, 0 }, 5)]
    [InlineData(new[] { -1, 0, 0, 0, 0 }, 0)]
    public void A_pet_can_be_remixed_until_the_first_negative_price(int[] prices, int expected)
    {
        var row = new PetRemixData { reMixReqDia1 = prices[0], reMixReqDia2 = prices[1], reMixReqDia3 = prices[2], reMixReqDia4 = prices[3], reMixReqDia5 = prices[4] };
        Assert.Equal(expected, row.GetMaxRemixCount());
        Assert.Equal((-1, prices[0], -1), (row.GetCost(-1), row.GetCost(0), row.GetCost(5)));
    }

    [Fact]
    public void Pets_are_listed_by_grade_and_invalid_remix_rows_are_removed()
    {
        PetRemixData Remix(int standard, int min, int max) => new() { standardRank = standard, minRank = min, maxRank = max };
        var loader = new LoaderPet
        {
            _petTableDict = new()
            {
                [1] = new() { id = 1, petRank = eItemGrade.Rare }, [2] = new() { id = 2, petRank = eItemGrade.Rare, petMixFlag = true },
                [3] = new() { id = 3, petRank = eItemGrade.Unique }
            },
            _petRemixTableDict = new()
            {
                [eItemGrade.Normal] = Remix(1, 1, 2), [eItemGrade.Rare] = Remix(2, 2, 4), [eItemGrade.Epic] = Remix(3, 2, 3),
                [eItemGrade.Hero] = Remix(4, 5, 5)
            },
        };
        loader.ConnectCommon();
        loader.Check();
        // A grade without pets can give an empty list, as Myth does. Unique gives null on the next
        // line even though pet 3 has that grade, so callers need to handle both.
        Assert.Equal((2, 1, 0),
            (loader.GetPetRankData(eItemGrade.Rare)!.Count, loader.GetPetMixRankData(eItemGrade.Rare)!.Count, loader.GetPetRankData(eItemGrade.Myth)!.Count));
        Assert.Null(loader.GetPetRankData(eItemGrade.Unique));
        // The rows that stay start no lower than standardRank and end at most one above it: 1 with
        // 1 to 2, and 4 with 5 to 5. Rare (2 with 2 to 4) reaches too far, and Epic (3 with 2 to
        // 3) starts too low.
        Assert.Equal([eItemGrade.Normal, eItemGrade.Hero], loader._petRemixTableDict.Keys);
        var mix = new PetMixData { rank1 = 10, rank2 = 20, rank3 = 30, rank6 = 40 };
        // The probabilities are running sums: 10 + 20 + 30 = 60 for rank 3, still 60 for the unset
        // rank 4, and 100 with the 40 of rank 6.
        Assert.Equal((60, 60, 100), (mix.rank3Probability, mix.rank4Probability, mix.totalProbability));
    }

    /// <summary>
    /// One percent is stored as 10,000, so 155,000 becomes 15 and 9,999 becomes 0.
    /// </summary>
    [Theory]
    [InlineData(9999, 0)]
    [InlineData(10000, 1)]
    [InlineData(155000, 15)]
    [InlineData(1000000, 100)]
    public void Costume_chances_are_rounded_down_to_whole_percent(int stored, int percent)
    {
        var enchant = new LoaderCostumeEnchantData { _costumeEnchantDataDic = new() { [2] = new() { rank5 = stored } } };
        var mix = new LoaderCostumeMixData { _costumeMixDataDic = new() { [2] = new() { probability = stored } } };
        Assert.Equal((percent, 0, 0), (enchant.GetProbability(2, 5), enchant.GetProbability(2, 6), enchant.GetProbability(3, 5)));
        // Whether a mix is possible does not depend on the rounded percent: it is true even for
        // 9,999. An id without a row gives false.
        Assert.Equal((percent, true, false), (mix.GetMixProbability(2), mix.CanCostumeMixAboutProbability(2), mix.CanCostumeMixAboutProbability(3)));
    }
}
