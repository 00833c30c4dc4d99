/*
 * Compares what the tables give to players with what they ask for. Add splits each row into items
 * given, items asked and reward groups named, and notes which items are useful, sellable or
 * packages. FindMistakes joins these collections after all tables are added, because a source and
 * its use can be in different tables and arrive in any order. Each finding carries the place of
 * the row that caused it.
 */
using VYRShareLib;

namespace Builder.Tables;

/// <summary>Finds needed items that players cannot get, useless items that they can get, and unobtainable rewards.</summary>
sealed class ObtainCheck
{
    /// <summary>Usable item types: servers handle them, or the client opens a window.</summary>
    internal static readonly HashSet<eItemType> Usable =
    [
        eItemType.HealingPotion, eItemType.food, eItemType.buff, eItemType.moveSpeed, eItemType.attackSpeed,
        eItemType.package, eItemType.gamble, eItemType.bonusPackage, eItemType.backpackExtend,
        eItemType.retreatStone, eItemType.zoneMoveScroll, eItemType.teleportScroll, eItemType.teleportSlotExtend, eItemType.zoneQuestTeleportScroll,
        eItemType.Indulgence, eItemType.clearPKPenalty, eItemType.skillBook, eItemType.skillInit, eItemType.AncientTabletStudyStone,
        eItemType.petSummonBead, eItemType.petSummonStone, eItemType.petAwakenStone,
        eItemType.weaponEnchantScroll, eItemType.armourEnchantScroll, eItemType.accessoryEnchantScroll, eItemType.shardEnchantScroll,
        eItemType.reforgeStone, eItemType.reforgeEnchant, eItemType.normalItem,
    ];

    /// <summary>
    /// Filtered once, because Add tries these references on each row.
    /// </summary>
    static readonly TableReference[] RewardReferences = [.. TableReference.All.Where(reference => reference.TargetType == typeof(RewardData))];

    /// <summary>
    /// Items that do something by themselves, and items that a player can at least sell for gold.
    /// Being asked for by another row is a separate kind of use, which FindMistakes adds.
    /// </summary>
    readonly HashSet<int> _useful = [], _worthGold = [];

    /// <summary>
    /// <c>_asked</c>: items that players need, for example to craft. <c>_sold</c>: products of normal shops and the cash shop.
    /// <c>_given</c>: items from all other sources. <c>Place</c>: the table row, for error messages.
    /// </summary>
    readonly List<(int Item, string Place)> _asked = [], _sold = [], _given = [];

    /// <summary>Ids of the reward groups that other rows refer to.</summary>
    readonly HashSet<long> _namedRewards = [];
    /// <summary>
    /// Holds one entry per reward row, so a group with three rows that nothing gives is reported
    /// three times, each with its own place.
    /// </summary>
    readonly List<(int Group, string Place)> _rewards = [];
    /// <summary>
    /// Packages, whose etcValue is the id of the reward group that they open.
    /// </summary>
    readonly List<ItemData> _boxes = [];

    /// <summary>
    /// One row can feed several collections: a wish both asks for materials and gives its success
    /// and fail items.
    /// </summary>
    public void Add(TableRows table)
    {
        for (var i = 0; i < table.Rows.Length; i++)
        {
            var row = table.Rows.GetValue(i)!;
            var place = table.PlaceOf(i);
            // The siege reward shop counts as given, not sold. Its products may therefore be
            // useless as long as they can be sold for gold, which does not excuse the products of
            // the other two shops.
            var given = row is ShopItemData or BMData ? _sold : _given;
            // Ids of 0 and below stand for unfilled columns, such as a recipe with fewer than six
            // materials.
            given.AddRange(GivenBy(row).Where(item => item > 0).Select(item => (item, place)));
            _asked.AddRange(AskedBy(row).Where(item => item > 0).Select(item => (item, place)));
            // The type test also accepts rows of derived classes, and a row may match several
            // references, whose ids all end up in the same set.
            _namedRewards.UnionWith(RewardReferences.Where(reference => reference.RowType.IsInstanceOfType(row)).SelectMany(reference => reference.GetIds(row)));
            if (row is RewardData reward)
                _rewards.Add((reward.rewardGroupId, place));
            if (row is ItemData item)
                Add(item);
        }
    }

    void Add(ItemData item)
    {
        // The Usable list matters only for items that are meant to be used; equipment, race damage
        // bullets and money are useful whatever their type.
        if (item.IsEquip() || item.IsRaceDmgBullet() || item.IsMoney() || (item.IsUseItem() && Usable.Contains(item.itemType)))
            _useful.Add(item.itemId);
        if (item.notSell == 0 && item.defaultPrice > 0)
            _worthGold.Add(item.itemId);
        if (item.IsPackage())
            _boxes.Add(item);
    }

    /// <summary>
    /// Rows of other types give nothing, and so do rewards that are not items. A new table that
    /// hands out items needs a case here, or its items may be reported as not obtainable.
    /// </summary>
    static IEnumerable<int> GivenBy(object row) => row switch
    {
        DropItemGroup drop => [drop.itemId],
        ShopItemData product => [product.itemID],
        SiegeRewardShopTable product => [product.itemId],
        BMData product => [product.itemId, product.bonusItemId],
        RewardData { rewardType: eRewardType.Item } reward => [reward.rewardId],
        CraftRecipeTable craft => [craft.craftItem],
        CraftGreatRewardTable surprise => [surprise.itemId],
        SalvageData material => [material.getItemId],
        GambleData prize => [prize.getItemId],
        ItemGambleData prize => [prize.itemId],
        FountainItemRewardData prize => [prize.itemId],
        WishData wish => [wish.successItemId, wish.failItemId],
        CostumeMixRewardGroupData costume => [costume.itemId],
        ProvideBackpackItem gift => [gift.itemId],
        // Despite their names, addWithdraw and dropId are item ids.
        ProvideItem gifts => [gifts.addWithdraw],
        QuestData quest => [quest.dropId],
        RankingRewardData rank => [rank.rewardItemId],
        FountainConfigConstant fountain => [fountain.fountainCoinThrowCashRewardItemId],
        ConfigConstant game => [game.limitItemDropAEventGiveItemId, game.limitItemDropBEventGiveItemId],
        GuildDailyAttendData day => [day.rewardItemId1, day.rewardItemId2],
        _ => [],
    };

    /// <summary>
    /// A collection that asks for an enchanted item is satisfied by a source of the plain one:
    /// 120307 becomes 120300, while ids below 10000 stay as they are. Quests count only if their
    /// type makes completeId an item id.
    /// </summary>
    static IEnumerable<int> AskedBy(object row) => row switch
    {
        CraftRecipeTable craft => [craft.recipeId1, craft.recipeId2, craft.recipeId3, craft.recipeId4, craft.recipeId5, craft.recipeId6],
        StatRuneData rune => [rune.useItemId],
        GuildRaidData raid => [raid.materialItemID],
        ManorData manor => [manor.itemId],
        AddEnterDungeonData entry => [entry.enterCountNeedItemId],
        EnchantOptionData scroll => [scroll.itemId],
        MorphData form => [form.morphStoneId],
        WishData wish => wish.recipeId ?? [],
        WebEventData exchange => [exchange.exchangeItemID],
        CollectionData { collectionType: eCollectionType.Item } collection => (collection.collectionId ?? []).Select(Unenchanted),
        QuestData { questType: eQuestType.GetItemId or eQuestType.GetQuestItem or eQuestType.Collection or eQuestType.UseItem } quest => [quest.completeId],
        _ => [],
    };

    /// <summary>Returns the id at enchant level 0. Equipment ids end with the level.</summary>
    static int Unenchanted(int item) => item < 10000 ? item : item - item % 100;

    public IEnumerable<string> FindMistakes()
    {
        var asked = _asked.Select(ask => ask.Item).ToHashSet();
        // Contents of reward groups count as obtained here, whether or not something gives the
        // group; the last check reports such groups separately.
        var obtained = _sold.Concat(_given).Select(gift => gift.Item).ToHashSet();
        // A package passes on its reward group only if players can obtain the package itself. The
        // cast matches the long ids in _namedRewards.
        var opened = _boxes.Where(box => obtained.Contains(box.itemId)).Select(box => (long)box.etcValue);
        HashSet<long> givenRewards = [.. _namedRewards, .. opened];
        return
        [
            .. _asked.Where(ask => ask.Item != TargetCheck.Any && !obtained.Contains(ask.Item)).Select(ask => $"{ask.Place}: nothing gives the item {ask.Item}"),
            .. _sold.Where(sale => !HasUse(sale.Item)).Select(sale => $"{sale.Place}: the item {sale.Item} is sold and does nothing"),
            .. _given.Where(gift => !HasUse(gift.Item) && !_worthGold.Contains(gift.Item))
                .Select(gift => $"{gift.Place}: the item {gift.Item} does nothing and can't be sold"),
            .. _rewards.Where(reward => !givenRewards.Contains(reward.Group)).Select(reward => $"{reward.Place}: nothing gives the reward {reward.Group}"),
        ];

        // An item that does nothing by itself is still useful if some row asks for it, such as a
        // crafting material.
        bool HasUse(int item) => _useful.Contains(item) || asked.Contains(item);
    }
}
