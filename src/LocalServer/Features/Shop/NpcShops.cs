/*
 * Answers the two requests of a merchant's shop: one lists a shop group's offers, the other buys
 * several of them at once. Both read the offer table through Offers and the character's earlier
 * purchases through Bought. Buy lets Check test the whole request, then tests the backpack, takes
 * price and tax in one payment, passes the tax to the server's Taxes, gives the goods and counts
 * the purchases. That order matters, since no step after the payment can refuse or give money
 * back.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Sells the merchants' goods. The purchase limits start again each day.</summary>
static class NpcShops
{
    public static void Register(GameServer server)
    {
        server.InZone<CS_ShopItemList, SC_ShopItemList>((player, request) => Offers(request.shopGroup) is null
            ? new() { result = eCommonResult.InvalidShopGroup }
            : new() { shopGroup = request.shopGroup, nextRefreshTime = NextReset(player), items = List(player, request.shopGroup) });
        server.InZone<CS_ShopBuy, SC_ShopBuy>(Buy);
    }

    static Dictionary<int, ShopItemData>? Offers(short shop) => ServerTables.All.loaderShopItem.GetShopItemDict(shop);
    static DateTime NextReset(Player player) => ServerTables.All.loaderEvent.GetNextServerEventTime(eEventType.ShopReset, player.Server.Clock.LocalNow);
    static string Key(ShopItemData offer) => $"{offer.shopGroup}/{offer.id}";

    /// <summary>
    /// Stored counts are not cleared at a reset. Within ignores a count whose last purchase is
    /// older than the latest ShopReset event, so 3 pieces bought before it count as 0 afterwards.
    /// </summary>
    static int Bought(Player player, ShopItemData offer) => player.Character.BoughtOffers.GetValueOrDefault(Key(offer), Purchases.None)
        .Within(ServerTables.All.loaderEvent.GetLastServerEventTime(eEventType.ShopReset, player.Server.Clock.LocalNow), NextReset(player));

    static List<ShopItem> List(Player player, short shop) =>
        [.. Offers(shop)!.Values.Select(offer => new ShopItem { shopGroup = shop, shopId = offer.id, itemId = offer.itemID, buyCount = Bought(player, offer) })];

    static SC_ShopBuy Buy(Player player, CS_ShopBuy request)
    {
        var refusal = Check(player, request);
        if (refusal != eCommonResult.Success)
            return new() { result = refusal };
        // The lookups rely on Check, which has already found the shop group and each offer id.
        var lines = request.buyItems.Select(line => (Offer: Offers(request.shopGroup)![line.Key], Count: line.Value.count)).ToList();
        var wares = lines.ToDictionary(line => line.Offer.id, line => new ItemIdCountPair(line.Offer.itemID, line.Count));
        var currency = (eCurrencyType)lines[0].Offer.buyType;
        var rate = player.Server.Taxes.RateOn(player.ServerGroupId);
        // The tax is worked out for one piece and then multiplied, so a tax of 3 per piece makes
        // 12 for 4 pieces. It comes on top of the price.
        var tax = lines.Sum(line => line.Offer.GetTaxPrice(rate) * line.Count);
        if (!Goods.Fits(player, wares.Values))
            return new() { result = eCommonResult.NotEnoughSpaceBackpack };
        var lack = Goods.Pay(player, currency, lines.Sum(line => line.Offer.buyPrice * line.Count) + tax);
        if (lack != eCommonResult.Success)
            return new() { result = lack };
        player.Server.Taxes.Collect(player.ServerGroupId, currency, tax);
        Goods.Give(player, SC_ItemObtain.eObtainType.Shop, wares.Values);
        // Counts the purchases without a Save, because Goods.Give has already requested one.
        foreach (var (offer, count) in lines)
        {
            // A negative dailyCount means no limit, so nothing is stored. The new count builds on
            // Bought and not on the stored number: 5 from before the reset and 2 now give 2, not
            // 7.
            if (offer.dailyCount >= 0)
                player.Character.BoughtOffers[Key(offer)] = new(Bought(player, offer) + (int)count, player.Server.Clock.LocalNow);
            player.Server.PlayerEvents.Report(player, PlayerEventKind.Bought, offer.itemID, count, player.Zone.Find(request.npczId));
        }
        return new() { shopGroup = request.shopGroup, buyItems = wares, nextRefreshTime = NextReset(player), items = List(player, request.shopGroup) };
    }

    static eCommonResult Check(Player player, CS_ShopBuy request)
    {
        if (Offers(request.shopGroup) is not { } offers)
            return eCommonResult.InvalidShopGroup;
        var refusal = Inventory.CheckNpc(player, request.npczId, eNPCType.Shop);
        if (refusal != eCommonResult.Success)
            return refusal;
        // Ties the shop group to the merchant the player talks to, so that one merchant cannot
        // sell another's goods. An npc that is not found gives null, which is refused too.
        if (player.Zone.Find(request.npczId)?.Ai.GetNpcTypeValue() != request.shopGroup)
            return eCommonResult.InvalidNpc;
        if (request.buyItems.Count == 0)
            return eCommonResult.InvalidShopBuyItems;
        foreach (var (id, line) in request.buyItems)
        {
            if (!offers.TryGetValue(id, out var offer) || line is not { count: > 0 and <= int.MaxValue })
                return eCommonResult.InvalidShopBuyItems;
            // The limit itself may be reached: with a limit of 5 and 3 bought, 2 more pass and 3
            // are refused. A limit of 0 blocks the offer.
            if (offer.dailyCount >= 0 && Bought(player, offer) + line.count > offer.dailyCount)
                return eCommonResult.ShopDailyBuyCountOver;
        }
        return eCommonResult.Success;
    }
}
