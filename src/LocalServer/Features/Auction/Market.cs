using VYRShareLib;

namespace LocalServer;

/// <summary>The listings and past sales of all server groups.</summary>
public sealed class Market(GameServer server)
{
    readonly Documents<Listing> _listings = server.Servers.Store.Open("listing", AuctionJson.Default.Listing, listing => $"{listing.Id}");
    readonly Documents<Sale> _sales = server.Servers.Store.Open("sale", AuctionJson.Default.Sale, sale => $"{sale.Listing.Id}");

    public static AuctionConfigConstant Rules => ServerTables.All.loaderAuction.configConstant!;

    /// <summary>All listings except those of items without a row in the item table, which stay hidden until the table has it again.</summary>
    public IEnumerable<Listing> Listings => _listings.All.Where(listing => listing.ItemForSale.HasRow);

    /// <summary>All sales except those of items without a row in the item table.</summary>
    public IEnumerable<Sale> Sales => _sales.All.Where(sale => sale.Listing.ItemForSale.HasRow);

    DateTime Now => server.Clock.LocalNow;

    /// <summary>Returns an item's auction table row. Null if the item cannot be auctioned.</summary>
    public static AuctionTable? RowOf(ItemData item) => ServerTables.All.loaderAuction.GetAuctionDataOf(item);

    public Listing? Find(long id) => Listings.FirstOrDefault(listing => listing.Id == id);
    public List<Listing> Of(long sellerId) => [.. Listings.Where(listing => listing.SellerId == sellerId).OrderByDescending(listing => listing.Id)];
    public IEnumerable<Listing> OnSale(int serverGroupId) =>
        Listings.Where(listing => listing.ServerGroupId == serverGroupId && listing.StateAt(Now) == eAuctionState.Selling);

    /// <summary>The seller's sold listings, hidden ones included. Their proceeds are still to be collected.</summary>
    public List<Listing> SoldBy(long sellerId) => [.. _listings.All.Where(listing => listing.SellerId == sellerId && listing.Sold is not null)];

    public void Remove(Listing listing) => _listings.Remove(listing);

    public Listing Add(Listing listing)
    {
        listing.Id = server.Servers.Store.NextId("listing");
        _listings.Save(listing);
        return listing;
    }

    /// <summary>Summarises an item's recent sales. Prices are for one piece.</summary>
    public AuctionPriceInfo Prices(int serverGroupId, int itemId)
    {
        var since = Now.AddDays(-Rules.priceInfoCalcuatePeriod);
        var sold = Sales.Select(sale => sale.Listing).Where(listing =>
            listing.ServerGroupId == serverGroupId && listing.ItemForSale.itemId == itemId && listing.Sold > since).ToList();
        if (sold.Count == 0)
            return new() { itemId = itemId };
        return new()
        {
            itemId = itemId,
            dateIdx = Now.Year * 10_000 + Now.Month * 100 + Now.Day,
            count = sold.Count,
            minPrice = sold.Min(listing => listing.UnitPrice),
            maxPrice = sold.Max(listing => listing.UnitPrice),
            avgPrice = sold.Sum(listing => (double)listing.Price) / sold.Sum(listing => listing.ItemForSale.count),
        };
    }

    /// <summary>Records a sale and its tax. Does not charge the buyer, deliver the item or pay the seller.</summary>
    public void MarkSold(Listing listing, long buyerId)
    {
        var taxRate = server.Taxes.RateOn(listing.ServerGroupId);
        listing.Sold = Now;
        listing.Commission = (int)((long)listing.Price * (Rules.sellCommissionRate + taxRate) / 100);
        var sale = new Sale { Listing = listing, BuyerId = buyerId };
        // Writes the sale at the end of the server tick, with the Average that is set below.
        _sales.Save(sale);
        // Sets Average after Save, so that Prices includes this sale.
        sale.Average = Prices(listing.ServerGroupId, listing.ItemForSale.itemId).avgPrice;
        // Removes listings of dealers (seller id 0) at once, because dealers collect no gems.
        if (listing.SellerId == 0)
        {
            Remove(listing);
            return;
        }
        _listings.Save(listing);
        server.Taxes.Collect(listing.ServerGroupId, eCurrencyType.Cash, (long)listing.Price * taxRate / 100);
        server.FindPlayer(listing.SellerId)?.Announce(eZoneContentsNotifyType.Auction, count: 1);
    }

    public void ForgetOldSales()
    {
        var since = Now.AddDays(-Math.Max(Rules.sellHistoryStorageDate, Rules.buyHistoryStorageDate));
        foreach (var sale in _sales.All.Where(sale => sale.Listing.Sold < since).ToList())
            _sales.Remove(sale);
    }
}
