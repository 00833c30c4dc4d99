/*
 * Answers the auction house's read-only requests: summaries, result pages, price checks, a
 * player's own listings and sales histories. Summarise and Page go through OnSale, which lets the
 * dealers restock before it reads the market, so a search can itself add listings. Describe turns
 * a listing into the client's form, and the selling and buying handlers of this class use it too.
 * Listing states depend on the time, so one reading of the clock serves a whole reply.
 */
using VYRShareLib;

namespace LocalServer;

// Searches for listings, price checks, and the histories of sales.
static partial class AuctionHouse
{
    /// <summary>The highest option of each search filter, which also matches all higher values.</summary>
    const int TopRankFilter = 3, TopEnchantFilter = 5;

    static void RegisterSearches(GameServer server)
    {
        server.InZone<CS_AuctionSummaryList, SC_AuctionSummaryList>(Summarise);
        server.InZone<CS_AuctionDetailList, SC_AuctionDetailList>(Page);
        server.InZone<CS_AuctionItemPriceCheck, SC_AuctionItemPriceCheck>((player, request) =>
        {
            // Restocking comes first because it also records sales between dealers, which give
            // newly stocked items a market price.
            AuctionBots.Restock(server, player.ServerGroupId);
            return new() { info = server.Market.Prices(player.ServerGroupId, request.itemId) };
        });
        server.InZone<CS_AuctionItemSellList, SC_AuctionItemSellList>(static (player, _) => OwnListings(player));
        server.InZone<CS_AuctionItemSellHistory, SC_AuctionItemSellHistory>((player, _) =>
            new() { auctionHistoryList = History(server, sale => sale.Listing.SellerId == player.Id, Market.Rules.sellHistoryMaxCount) });
        server.InZone<CS_AuctionItemBuyHistory, SC_AuctionItemBuyHistory>((player, _) =>
            new() { auctionHistoryList = History(server, sale => sale.BuyerId == player.Id, Market.Rules.buyHistoryMaxCount) });
    }

    /// <summary>
    /// Includes sold listings whose proceeds are not collected yet, as well as unsold ones.
    /// </summary>
    static SC_AuctionItemSellList OwnListings(Player player)
    {
        var now = player.Server.Clock.LocalNow;
        return new() { auctionItemList = player.Server.Market.Of(player.Id).ConvertAll(listing => Describe(listing, now)), serverNow = now };
    }

    /// <summary>
    /// Restock runs before the market is read, so the listings it adds are part of the same search.
    /// </summary>
    static IEnumerable<Listing> OnSale(Player player)
    {
        AuctionBots.Restock(player.Server, player.ServerGroupId);
        return player.Server.Market.OnSale(player.ServerGroupId);
    }

    /// <summary>Counts listings by kind of item, or by enchant level.</summary>
    static SC_AuctionSummaryList Summarise(Player player, CS_AuctionSummaryList request)
    {
        // Without detail, all enchant levels of a kind share one row under the kind's id. With
        // detail, each item id of the chosen kind gets its own row. Listings without an auction
        // table row never equal the requested value and drop out, so the grouping can use kind
        // without a null check.
        var isDetail = request.summaryType == eAuctionSummaryType.detail;
        // request.value is a category, or the auction table's item id if isDetail is true.
        var rows = from listing in OnSale(player)
                   let kind = Market.RowOf(listing.ItemForSale.Row)
                   where (isDetail ? kind?.itemId : kind?.subType) == request.value
                   group listing by (Id: isDetail ? listing.ItemForSale.itemId : kind.itemId, kind.enchantGroup) into same
                   select new AuctionSummaryInfo
                   {
                       itemId = same.Key.Id, enchantGroup = same.Key.enchantGroup, count = same.Count(),
                       minPrice = same.Min(one => one.UnitPrice)
                   };
        return new() { summaryType = request.summaryType, summaryList = [.. rows] };
    }

    static SC_AuctionDetailList Page(Player player, CS_AuctionDetailList request)
    {
        // Page numbers start at 1. With 10 results to a page, page 2 holds the 11th to 20th
        // listing. A page number below 1 or past the end gives an empty list, not an error.
        var size = Market.Rules.searchCountPerPage;
        var now = player.Server.Clock.LocalNow;
        // Values above the top filter option are lowered to it before the comparison. A reforge
        // enchant of 7 becomes 5 and so matches the option for 5, which would otherwise miss it.
        var found = OnSale(player).Where(listing => listing.ItemForSale.itemId == request.itemId
            && Passes(request.reforgeRankList, Math.Min(listing.ItemForSale.GetReforgeRank(), TopRankFilter))
            && Passes(request.reforgeEnchantList, Math.Min(listing.ItemForSale.reforgeEnchant, TopEnchantFilter)));
        // Unknown sort types fall back to the lowest total price first. The id breaks ties, so
        // listings with equal prices keep their order between requests and do not jump from one
        // page to another.
        var sorted = found.OrderBy(listing => request.sortType switch
        {
            eAuctionSortType.Decrease => -listing.Price,
            eAuctionSortType.Increase_one => listing.UnitPrice,
            eAuctionSortType.Decrease_one => -listing.UnitPrice,
            _ => listing.Price,
        }).ThenBy(listing => listing.Id);
        return new()
        {
            detailList = [.. (sorted.Chunk(size).ElementAtOrDefault(request.pageNum - 1) ?? []).Select(listing => Describe(listing, now))],
            serverNow = now
        };

        // An empty filter lets every value through.
        static bool Passes(List<int> filter, int value) => filter.Count == 0 || filter.Contains(value);
    }

    /// <summary>
    /// Joins the ids above 0 with colons: 12, 0 and 7 become "12:7". An item that is not reforged
    /// gives an empty string.
    /// </summary>
    static string ReforgeIds(Item piece) => string.Join(':', piece.GetReforgeList().Where(id => id > 0));

    /// <summary>
    /// The state is worked out for the given time, so callers pass the same time that they use for
    /// the rest of the reply. An unsold listing gets the default date as its time of sale.
    /// </summary>
    static AuctionItem Describe(Listing listing, DateTime now) => new()
    {
        idx = listing.Id,
        itemId = listing.ItemForSale.itemId,
        count = (int)listing.ItemForSale.count,
        price = listing.Price,
        expireTime = listing.Expires,
        selledTime = listing.Sold ?? default,
        auctionState = (byte)listing.StateAt(now),
        reforgeEnchant = listing.ItemForSale.reforgeEnchant,
        reforgeIdListStr = ReforgeIds(listing.ItemForSale),
        mythOpt = listing.ItemForSale.mythOpt,
    };

    /// <summary>
    /// Sorts before it cuts, so the newest sales remain when there are more than maxCount. Each
    /// recorded sale must have its time of sale set, or reading it throws.
    /// </summary>
    static List<AuctionHistory> History(GameServer server, Func<Sale, bool> isMine, int maxCount) =>
    [
        .. server.Market.Sales.Where(isMine).OrderByDescending(sale => sale.Listing.Sold).Take(maxCount).Select(sale => new AuctionHistory
        {
            itemId = sale.Listing.ItemForSale.itemId,
            count = (int)sale.Listing.ItemForSale.count,
            price = sale.Listing.Price,
            commissionPrice = sale.Listing.Commission,
            avgPrice = sale.Average,
            regDate = sale.Listing.Sold!.Value,
            reforgeEnchant = sale.Listing.ItemForSale.reforgeEnchant,
            reforgeIdListStr = ReforgeIds(sale.Listing.ItemForSale),
            mythOptSkillId1 = sale.Listing.ItemForSale.mythOpt?.skillId1 ?? 0,
            mythOptSkillValue1 = sale.Listing.ItemForSale.mythOpt?.skillValue1 ?? 0,
        }),
    ];
}
