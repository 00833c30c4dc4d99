/*
 * Plays the traders with id 0, who sell to players and buy from them. Restock clears their expired
 * listings and refills the categories in which they have nothing left in a server group; Supply,
 * LevelOf and MakePiece choose the goods, and PriceOf sets their worth. Buy runs on the server's
 * schedule and settles players' listings that are cheap enough. Both sides do nothing unless the
 * server has residents.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>The crowd of the auction house, where there are residents: it keeps every category stocked and buys what is fairly priced.</summary>
public static class Dealers
{
    const int GoldPerGem = 100, GemsPerRank = 60, KindsPerCategory = 5, HighestEnchant = 6, HighestRank = 4;

    /// <summary>The axe that everybody deals in, so that one list has several pages and reforged pieces.</summary>
    const int Staple = 2111305, StapleListings = 24;

    static readonly TimeSpan Hesitation = TimeSpan.FromMinutes(1);

    /// <summary>What a piece is worth in gems, going by what merchants pay for it.</summary>
    public static long PriceOf(Item piece)
    {
        // Without a merchant price the rank decides. For example, a defaultPrice of 5000 gives 50
        // gems each; two pieces with reforge rank 1 and reforgeEnchant 2 are worth 50 * 2 * (1 +
        // 0.2 * 3) = 160.
        var each = piece.Row.defaultPrice > 0 ? (double)piece.Row.defaultPrice / GoldPerGem : piece.Row.itemRank * GemsPerRank;
        return Math.Max(1, (long)(each * piece.count * (1 + 0.2 * (piece.GetReforgeRank() + piece.reforgeEnchant))));
    }

    internal static void Register(GameServer server) => server.Schedule.Every(5, () => Buy(server));

    internal static void Restock(GameServer server, int serverGroupId)
    {
        if (!server.Servers.Options.HasResidents) return;
        var (table, market) = (ServerTables.All.loaderAuction, server.Market);
        // Must come before the stock is read, or expired goods would still count as stock. FindAll
        // makes a list of its own, so removing from the market does not disturb the loop.
        market.Of(0).FindAll(listing => listing.Expires <= server.Clock.LocalNow).ForEach(market.Remove);
        // Counts the dealers' own listings only, so a category that holds nothing but players'
        // goods is still supplied.
        var stock = market.OnSale(serverGroupId).Where(listing => listing.SellerId == 0).Select(listing => listing.Piece.Row).ToList();
        // One remaining listing is enough for a category to be skipped; it is not topped up.
        foreach (var category in table._auctionCategorySubTypeDict!.Keys.Except(stock.Select(row => Market.RowOf(row)?.subType ?? 0)))
        {
            var kinds = (table.GetAuctionDataBySubType(category) ?? []).Where(kind => Stacks.Of(kind.itemId).Row.itemRank <= HighestRank);
            // Sorting by random keys shuffles the kinds, so up to five different ones are taken,
            // each with one to four listings.
            foreach (var kind in kinds.OrderBy(_ => server.Random.Next()).Take(KindsPerCategory))
                Supply(server, serverGroupId, LevelOf(server, kind), server.Random.Next(1, 5));
        }
        if (!stock.Exists(row => row.itemId == Staple)) Supply(server, serverGroupId, Staple, StapleListings);
    }

    static int LevelOf(GameServer server, AuctionTable kind)
    {
        // Picks among the enchant levels of the same group up to HighestEnchant. A kind without a
        // group, or without such a level, is sold as it is.
        var levels = ServerTables.All.loaderItem.GetItemData_ByEnchantGroup(kind.enchantGroup)?.FindAll(row => row.enchantNum <= HighestEnchant);
        return kind.enchantGroup == 0 || levels is not { Count: > 0 } ? kind.itemId : levels[server.Random.Next(levels.Count)].itemId;
    }

    /// <summary>They have dealt in it among themselves, so that it has a market price.</summary>
    static void Supply(GameServer server, int serverGroupId, int itemId, int listings)
    {
        // These two are sold at once to the dealers, 10% below and 10% above their worth. The
        // listings that stay ask 5% to 55% more than their worth.
        server.Market.Settle(Offer(0.9), 0);
        server.Market.Settle(Offer(1.1), 0);
        for (var i = 0; i < listings; i++) Offer(1.05 + server.Random.NextDouble() * 0.5);

        Listing Offer(double markUp)
        {
            var (piece, now) = (MakePiece(server.Random, itemId), server.Clock.LocalNow);
            // Clamped while still a long, so that the price obeys the market's limits before it is
            // narrowed to int.
            var price = Math.Clamp((long)(PriceOf(piece) * markUp), Market.Rules.sellMinCash, Market.Rules.sellMaxCash);
            return server.Market.Add(new Listing { ServerGroupId = serverGroupId, Piece = piece, Price = (int)price, Opens = now,
                Expires = now.AddMinutes(server.Random.Next(360, 7200)) });
        }
    }

    static Item MakePiece(Random chance, int itemId)
    {
        var piece = Stacks.Of(itemId);
        // Pieces worth less than the lowest allowed price are sold in lots of 50 to 250 instead of
        // 1 to 5, as far as the stack allows.
        piece.count = Math.Min(piece.Row.MostInStack, chance.Next(1, 6) * (PriceOf(piece) < Market.Rules.sellMinCash ? 50 : 1));
        // One in four of the pieces that can be reforged stays plain; the others get rank 1 to 3.
        // With rank 2, places 1 and 2 are drawn and place 3 stays 0.
        if (!piece.Row.isReforge || piece.Row.enchantNum < Market.Rules.fillterEnableEnchantNum || chance.Next(4) is not (> 0 and var rank)) return piece;
        (piece.reforgeEnchant, piece.reforgeId1, piece.reforgeId2, piece.reforgeId3) = (chance.Next(3), Draw(1), Draw(2), Draw(3));
        return piece;

        int Draw(int place) => place <= rank ? ServerTables.All.loaderReforgeGroup.GetRandomReforgeData(piece.Row.reforgeGroupId, rank)?.Id ?? 0 : 0;
    }

    static void Buy(GameServer server)
    {
        if (!server.Servers.Options.HasResidents || server.Players.Count == 0) return;
        var now = server.Clock.LocalNow;
        // Loops over a copy, because Settle may change the market's listings.
        foreach (var listing in server.Market.Listings.Where(listing => listing.SellerId != 0 && listing.StateAt(now) == eAuctionState.Selling).ToList())
        {
            var prices = server.Market.Prices(listing.ServerGroupId, listing.Piece.itemId);
            // With known sales the price of one piece is compared with the average; without them
            // the whole price is compared with the worth of the whole piece.
            var isFair = prices.count > 0 ? listing.UnitPrice <= prices.avgPrice : listing.Price <= PriceOf(listing.Piece);
            if (isFair && now - listing.Opens >= Hesitation) server.Market.Settle(listing, 0);
        }
    }
}
