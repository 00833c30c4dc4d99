using VYRShareLib;

namespace LocalServer;

/// <summary>Enchants equipment and shards. Each enchant level has its own item id.</summary>
static class Enchanting
{
    const int Million = 1_000_000, BlessingOneIn = 4;

    public static void Register(GameServer server)
    {
        server.InZone<CS_ItemEnchant, SC_ItemEnchant>(EnchantItem);
        server.InZone<CS_Shard_Enchant, SC_Shard_Enchant>(EnchantShard);
    }

    static SC_ItemEnchant EnchantItem(Player player, CS_ItemEnchant request)
    {
        var item = player.FindItem(request.enchantedItem_mId);
        var scroll = player.Backpack.Find(request.scrollItem_mId);
        if (item is null || item.Row.IsShard())
            return new() { result = eCommonResult.InvalidItem };
        var refusal = Check(item, scroll, eCommonResult.InvalidEnchantScrollItem);
        if (refusal != eCommonResult.Success)
            return new() { result = refusal };
        var result = Attempt(player, item, scroll!);
        return new()
        {
            result = result, enchantedItem_mId = item.mId, enchantedItemId = result == eCommonResult.EnchantFail ? 0 : item.itemId,
            scrollItem_mId = scroll!.mId, scrollItem_Count = scroll.count,
        };
    }

    static SC_Shard_Enchant EnchantShard(Player player, CS_Shard_Enchant request)
    {
        var shard = player.FindItem(request.targetShard_mId);
        var scroll = player.Backpack.Find(request.scrollItem_mId);
        if (shard is null || !shard.Row.IsShard())
            return new() { result = eCommonResult.InvalidShardItem };
        var refusal = Check(shard, scroll, eCommonResult.NoShardEnchantScrollFound);
        if (refusal != eCommonResult.Success)
            return new() { result = refusal };
        var result = Attempt(player, shard, scroll!);
        return new() { result = result, targetShard_mId = shard.mId, scrollItem_mId = scroll!.mId, enchantShardItem = result == eCommonResult.Success ? shard : new() };
    }

    static eCommonResult Check(Item item, Item? scroll, eCommonResult wrongScroll)
    {
        if (item.Row is not { isEnchantable: true } row)
            return eCommonResult.NotEnchantableItem;
        if (scroll is null || scroll.Row.itemType != row.EnchantScrollType)
            return wrongScroll;
        if (!ServerTables.All.loaderEnchantRate.IsEnableEnchant(scroll.itemId, row.itemRank))
            return wrongScroll;
        if (item.IsLock() || scroll.IsLock())
            return eCommonResult.LockedItem;
        // Rejects a cursed scroll for an item at level 0, because the scroll lowers the enchant level.
        if (scroll.Row.IsCursedEnchantScroll() && row.enchantNum == 0)
            return wrongScroll;
        // At the top level, rejects even cursed scrolls, which lower the level.
        var isAtTop = row.enchantNum >= row.TopEnchant || NextRate(row) is null;
        return isAtTop ? eCommonResult.MaxEnchantLevel : eCommonResult.Success;
    }

    static EnchantRateData? NextRate(ItemData row) => ServerTables.All.loaderEnchantRate.GetEnchantRateData(row.enchantRateGroup, row.enchantNum + 1);

    /// <summary>Uses up the scroll and tries to enchant an item. <c>EnchantFail</c> means that the item is destroyed.</summary>
    static eCommonResult Attempt(Player player, Item item, Item scroll)
    {
        var row = item.Row;
        var kind = scroll.Row;
        var random = player.Server.Random;
        var rate = NextRate(row)!;
        var roll = random.Next(Million);
        Goods.TakeFrom(player, scroll, count: 1, notify: false);
        // A cursed scroll always works, but lowers the level.
        if (kind.IsCursedEnchantScroll() || roll < rate.enchantRate)
        {
            var levels = DrawLevels(kind, random);
            // Changes the level through the item id, because the levels have consecutive ids.
            Gear.Alter(player, () => item.itemId += Math.Min(levels, row.TopEnchant - row.enchantNum));
            player.Server.PlayerEvents.Report(player, PlayerEventKind.Enchanted, item.itemId);
            return eCommonResult.Success;
        }
        // A failure always destroys shards, but other items may survive.
        if (!row.IsShard() && (kind.IsProtectedEnchantScroll() || roll < rate.enchantRate + rate.enchantProtectRate))
            return eCommonResult.EnchantFailButProtected;
        player.Server.PlayerEvents.Report(player, PlayerEventKind.FailedToEnchant, item.itemId);
        BrokenItems.Remember(player, Goods.TakeFrom(player, item, count: 1, notify: false));
        return eCommonResult.EnchantFail;
    }

    /// <summary>Returns by how many levels a successful scroll changes the item.</summary>
    static int DrawLevels(ItemData scroll, Random random)
    {
        if (scroll.IsCursedEnchantScroll())
            return -1;
        if (!scroll.IsBlessedEnchantScroll())
            return 1;
        return random.Next(BlessingOneIn) == 0 ? 2 : 1;
    }
}
