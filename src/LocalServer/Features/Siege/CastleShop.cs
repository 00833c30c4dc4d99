/*
 * Answers three requests about a castle's shop: the goods, the history of purchases, and a
 * purchase. Each begins with FindHeld, which yields the castle only to members of the guild that
 * holds it. Counts for the limits are kept with the character, while receipts are kept with the
 * castle and so are common to the guild. Buy makes all its tests first, then takes the price,
 * stores the count, gives the goods and saves the castle with the new receipt.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Sells a castle's goods to members of the guild that owns it.</summary>
static class CastleShop
{
    const int PageSize = 10, KeptReceipts = 200, MostAtOnce = 999;

    public static void Register(GameServer server)
    {
        server.InZone<CS_SiegeRewardShopInfo, SC_SiegeRewardShopInfo>(Show);
        server.InZone<CS_SiegeRewardShopHistory, SC_SiegeRewardShopHistory>(History);
        server.InZone<CS_SiegeRewardShopBuy, SC_SiegeRewardShopBuy>(Buy);
    }

    static LoaderSiegeRewardShopTable Table => ServerTables.All.loaderSiegeRewardShop;

    /// <summary>
    /// Null covers an unknown castle, a player without a guild and a castle held by another guild,
    /// so callers give the same answer to all three.
    /// </summary>
    static SavedCastle? FindHeld(Player player, int castleId)
    {
        var castle = player.Server.Castles.Find(player.ServerGroupId, castleId);
        var guild = player.Server.Guilds.Of(player);
        return guild is not null && castle?.Record.guildId == guild.Id ? castle : null;
    }

    static string Key(SiegeRewardShopTable good) => $"{good.castleId}/{good.id}";

    /// <summary>
    /// The good's own reset type selects the period. No offer start is passed, so StartDateReset
    /// counts from the earliest possible date and thus includes all purchases.
    /// </summary>
    static int BoughtCount(Player player, SiegeRewardShopTable good)
    {
        var schedule = player.Server.Schedule;
        return player.Character.BoughtCastleGoods.GetValueOrDefault(Key(good), Purchases.None).Within(good.buyLimitReset, schedule.Today, schedule.ThisWeek);
    }

    static List<SiegeRewardShopItem> List(Player player, SavedCastle castle)
    {
        var goods = Table.GetSiegeRewardShopTable(castle.Id) ?? [];
        return [.. goods.Values.Select(good => new SiegeRewardShopItem { siegeRewardShopId = good.id, itemId = good.itemId, buyCount = BoughtCount(player, good) })];
    }

    static SC_SiegeRewardShopInfo Show(Player player, CS_SiegeRewardShopInfo request)
    {
        if (FindHeld(player, request.castleId) is not { } castle)
            return new() { result = eCommonResult.InvaildCastleId };
        return new() { castleId = castle.Id, items = List(player, castle) };
    }

    static SC_SiegeRewardShopHistory History(Player player, CS_SiegeRewardShopHistory request)
    {
        if (FindHeld(player, request.castleId) is not { } castle)
            return new() { result = eCommonResult.InvaildCastleId };
        // Rounds up: 25 receipts make (25 + 9) / 10 = 3 pages. An empty history still has one
        // page, which also keeps the lower bound of Clamp from exceeding the upper one.
        var pages = Math.Max(1, (castle.Receipts.Count + PageSize - 1) / PageSize);
        var page = Math.Clamp(request.pageNum, 1, pages);
        return new() { castleId = castle.Id, pageNum = page, totalPageNum = pages, historyList = [.. castle.Receipts.Skip((page - 1) * PageSize).Take(PageSize)] };
    }

    static SC_SiegeRewardShopBuy Buy(Player player, CS_SiegeRewardShopBuy request)
    {
        if (FindHeld(player, request.castleId) is not { } castle)
            return new() { result = eCommonResult.InvaildCastleId };
        var count = request.count;
        // The shop is closed while a battle for the castle is on. The range also rejects zero and
        // negative counts, which would otherwise turn price and goods around.
        if (castle.Battle is not null || count is < 1 or > MostAtOnce)
            return new() { result = eCommonResult.InvalidSiegeRewardShopId };
        if (Table.GetSiegeRewardShopTable(castle.Id, request.siegeRewardShopId) is not { } good)
            return new() { result = eCommonResult.InvalidSiegeRewardShopId };
        // Includes this purchase, so the same number is tested against the limit and stored later.
        // With a limit of 5 and 3 bought, 2 more give 5 and pass.
        var bought = BoughtCount(player, good) + count;
        // FindHeld has already shown that the player is in a guild.
        var rank = player.Server.Guilds.Of(player)!.Member(player.Id)!.memberRank;
        var now = player.Server.Clock.LocalNow;
        var wares = new ItemIdCountPair(good.itemId, (long)good.itemCount * count);
        // Rejects members below the required guild rank. Higher ranks have lower numbers.
        if (rank > good.buyLimitRank)
            return new() { result = eCommonResult.SiegeRewardShopLowLimitRank };
        // A limit of 0 means unlimited here, whereas in the merchants' shops a dailyCount of 0
        // blocks the offer.
        if (good.buyLimitCount > 0 && bought > good.buyLimitCount)
            return new() { result = eCommonResult.SiegeRewardShopBuyCountOver };
        if (!Goods.Fits(player, [wares]))
            return new() { result = eCommonResult.NotEnoughSpaceBackpack };
        if (Goods.Pay(player, good.currencyType, (long)good.currencyAmount * count) != eCommonResult.Success)
            return new() { result = eCommonResult.NotEnoughSiegeRewardShopBuyPrice };

        // Stored for goods without a limit too, because the list shows the count for each good.
        player.Character.BoughtCastleGoods[Key(good)] = new(bought, now);
        // Mileage is a bonus on top of the goods, given as the item that stands for this currency.
        // The answer below names only the goods.
        Goods.Give(player, SC_ItemObtain.eObtainType.SiegeRewardShop, [wares, new(CurrencyBalances.ItemOf(eCurrencyType.Mileage), (long)good.mileage * count)]);
        var receipt = new SiegeRewardShopHistory
        {
            siegeRewardShopId = good.id, itemId = good.itemId, buyCount = count, charName = player.Name, rank = rank, buyDate = now,
        };
        // Puts the newest receipt first, which is the order the history pages show. Keeping 199
        // old ones makes 200 in all, and the oldest drops out.
        castle.Receipts = [receipt, .. castle.Receipts.Take(KeptReceipts - 1)];
        player.Server.Castles.Save(castle);
        return new() { castleId = castle.Id, siegeRewardShopId = good.id, buyItem = wares, items = List(player, castle) };
    }
}
