using VYRShareLib;

namespace LocalServer;

/// <summary>Simulated dealers that sell items in the auction house and buy fairly priced ones.</summary>
public static class AuctionBots
{
    const int KindsPerCategory = 5, HighestEnchant = 6, HighestRank = 4;

    /// <summary>Item id of an axe, and its number of listings, which fill more than one page of search results.</summary>
    const int Staple = 2111305, StapleListings = 24;

    static readonly TimeSpan Hesitation = TimeSpan.FromMinutes(1);

    /// <summary>Dealers' highest buying and lowest selling price, relative to an item's value. Players profit if the first is higher.</summary>
    const double Generosity = 1.04, CheapestOffer = 1.05;

    /// <summary>Returns a stack's value in gems. Ignores reforging, or players could sell reforged items to dealers at a profit.</summary>
    public static long PriceOf(Item piece) => Math.Max(1, (long)(GemPrice.Of(piece.Row) * piece.count));

    static double AskingPrice(Item piece) => PriceOf(piece) * (1 + 0.2 * (piece.GetReforgeRank() + piece.reforgeEnchant));

    internal static void Register(GameServer server) => server.Schedule.Every(seconds: 5, () => Buy(server));

    internal static void Restock(GameServer server, int serverGroupId)
    {
        if (!server.Servers.Options.HasBots)
            return;
        var table = ServerTables.All.loaderAuction;
        var market = server.Market;
        // Removes expired listings of dealers, which have seller id 0.
        market.Of(sellerId: 0).FindAll(listing => listing.Expires <= server.Clock.LocalNow).ForEach(market.Remove);
        var stock = market.OnSale(serverGroupId).Where(listing => listing.SellerId == 0).Select(listing => listing.ItemForSale.Row).ToList();
        var stockedCategories = stock.Select(row => Market.RowOf(row)?.subType ?? 0);
        foreach (var category in table._auctionCategorySubTypeDict!.Keys.Except(stockedCategories))
        {
            var kinds = (table.GetAuctionDataBySubType(category) ?? []).Where(kind => ItemStacks.Of(kind.itemId).Row.itemRank <= HighestRank);
            foreach (var kind in kinds.OrderBy(_ => server.Random.Next()).Take(KindsPerCategory))
                AddListings(server, serverGroupId, DrawItemId(server, kind), count: server.Random.Next(1, 5));
        }
        if (!stock.Exists(row => row.itemId == Staple))
            AddListings(server, serverGroupId, Staple, StapleListings);
    }

    /// <summary>Returns the item id for a random enchant level of <paramref name="kind"/>.</summary>
    static int DrawItemId(GameServer server, AuctionTable kind)
    {
        if (kind.enchantGroup == 0)
            return kind.itemId;
        var levels = ServerTables.All.loaderItem.GetItemData_ByEnchantGroup(kind.enchantGroup)?.FindAll(row => row.enchantNum <= HighestEnchant);
        return levels is { Count: > 0 } ? levels[server.Random.Next(levels.Count)].itemId : kind.itemId;
    }

    static void AddListings(GameServer server, int serverGroupId, int itemId, int count)
    {
        // Records two sales between dealers, to give the item a market price. Their prices ignore reforging, as Buy does.
        server.Market.MarkSold(Offer(static piece => PriceOf(piece) * 0.9), buyerId: 0);
        server.Market.MarkSold(Offer(static piece => PriceOf(piece) * 1.1), buyerId: 0);
        for (var i = 0; i < count; i++)
        {
            var markUp = CheapestOffer + server.Random.NextDouble() * 0.5;
            Offer(piece => AskingPrice(piece) * markUp);
        }

        Listing Offer(Func<Item, double> priceOf)
        {
            var piece = MakePiece(server.Random, itemId);
            var now = server.Clock.LocalNow;
            var price = Math.Clamp((long)priceOf(piece), Market.Rules.sellMinCash, Market.Rules.sellMaxCash);
            return server.Market.Add(new Listing
            {
                ServerGroupId = serverGroupId, ItemForSale = piece, Price = (int)price, Opens = now,
                Expires = now.AddMinutes(server.Random.Next(360, 7200))
            });
        }
    }

    static Item MakePiece(Random random, int itemId)
    {
        var piece = ItemStacks.Of(itemId);
        // Calculates the smallest stack that reaches the auction house's minimum price.
        var countForMinPrice = (int)Math.Max(1, Math.Ceiling(Market.Rules.sellMinCash / GemPrice.Of(piece.Row)));
        piece.count = Math.Min(piece.Row.MostInStack, random.Next(1, 6) * countForMinPrice);
        // Reforges only reforgeable items whose enchant level is high enough for the search filters for reforging.
        if (!piece.Row.isReforge || piece.Row.enchantNum < Market.Rules.fillterEnableEnchantNum)
            return piece;
        var reforgeRank = random.Next(4);
        if (reforgeRank == 0)
            return piece;
        piece.reforgeEnchant = random.Next(3);
        piece.reforgeId1 = DrawOption(1);
        piece.reforgeId2 = DrawOption(2);
        piece.reforgeId3 = DrawOption(3);
        return piece;

        int DrawOption(int slot)
        {
            if (slot > reforgeRank)
                return 0;
            // Draws from ThreadSafeRandom.Instance, which is the server's Random on this thread.
            return ServerTables.All.loaderReforgeGroup.GetRandomReforgeData(piece.Row.reforgeGroupId, reforgeRank)?.Id ?? 0;
        }
    }

    static void Buy(GameServer server)
    {
        if (!server.Servers.Options.HasBots || server.Players.Count == 0)
            return;
        var now = server.Clock.LocalNow;
        foreach (var listing in server.Market.Listings.Where(listing => listing.SellerId != 0 && listing.StateAt(now) == eAuctionState.Selling).ToList())
        {
            var prices = server.Market.Prices(listing.ServerGroupId, listing.ItemForSale.itemId);
            // Checks PriceOf too, because players could raise the average price by trading with each other.
            var isFair = listing.Price <= PriceOf(listing.ItemForSale) * Generosity && (prices.count == 0 || listing.UnitPrice <= prices.avgPrice);
            if (isFair && now - listing.Opens >= Hesitation)
                server.Market.MarkSold(listing, buyerId: 0);
        }
    }
}
