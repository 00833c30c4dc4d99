using VYRShareLib;

namespace Builder.Tables;

/// <summary>Nothing may ask for an item that nobody can get, and no shop may sell what does nothing.</summary>
sealed class ObtainCheck
{
    readonly HashSet<int> _given = [], _useful = [];
    readonly List<(int Item, string Place)> _asked = [], _sold = [];

    public void Add(TableRows table)
    {
        for (int i = 0; i < table.Rows.Length; i++)
        {
            object row = table.Rows.GetValue(i)!;
            string place = $"{table.File} {table.Table}[{i}]";
            _given.UnionWith(GivenBy(row));
            _asked.AddRange(AskedBy(row).Select(item => (item, place)));
            if (row is ShopItemData or BMData)
                _sold.AddRange(GivenBy(row).Select(item => (item, place)));
            if (row is ItemData good && (good.IsUseItem() || good.IsEquip() || good.IsRaceDmgBullet()))
                _useful.Add(good.itemId);
        }
    }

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
        ProvideItem gifts => [gifts.addWithdraw],
        QuestData quest => [quest.dropId],
        _ => [],
    };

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
        CollectionData { collectionType: eCollectionType.Item } collection => (collection.collectionId ?? []).Select(Unenchanted),
        QuestData { questType: eQuestType.GetItemId or eQuestType.GetQuestItem or eQuestType.Collection or eQuestType.UseItem } quest => [quest.completeId],
        _ => [],
    };

    /// <summary>The last two digits of equipment and costumes are an enchant level, which the player brings about.</summary>
    static int Unenchanted(int item) => item < 10000 ? item : item - item % 100;

    public IEnumerable<string> FindMistakes() =>
    [
        .. _asked.Where(ask => ask.Item > 0 && ask.Item != TargetCheck.Any && !_given.Contains(ask.Item)).Select(ask => $"{ask.Place}: nothing gives the item {ask.Item}"),
        .. _sold.Where(sale => sale.Item > 0 && !_useful.Contains(sale.Item) && !_asked.Exists(ask => ask.Item == sale.Item))
            .Select(sale => $"{sale.Place}: the item {sale.Item} is sold and does nothing"),
    ];
}
