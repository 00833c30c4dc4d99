/*
 * Checks which listings the dealer bots of the local auction server buy. Each test lists goods for
 * a player inside Servers.Run, lets time pass so that the bots can act, and then reads
 * Listing.Sold, which stays null while nobody has bought.
 */
using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Prices that dealer bots pay in the auction house depend only on the item's value.</summary>
public sealed class AuctionBotsTests : ServerTest
{
    const int Oil = 1141, Scroll = 1201, Axe = 2111500;

    [Fact]
    public void Dealer_bots_do_not_pay_more_after_earlier_sales_or_for_reforged_items()
    {
        var alice = EnterZone("Alice");
        Servers.Options.HasBots = true;
        Listing dear = null!, fair = null!;
        Servers.Run(() =>
        {
            // Leaves a past sale of the same item at 1000. A bot that took its idea of value from
            // the sales history would then accept the next listing at that price.
            Servers.Game.Market.MarkSold(AddListing(alice, ItemStacks.Of(Oil), 1000), alice.Player.Id);
            dear = AddListing(alice, ItemStacks.Of(Oil), 1000);
            // Serves as the control: its sale proves that bots were buying during the wait, so the
            // unsold listing was really refused.
            fair = AddListing(alice, ItemStacks.Of(Scroll, 10), 250);
        });
        Pass(70);
        Assert.Null(dear.Sold);
        Assert.NotNull(fair.Sold);

        var reforged = ItemStacks.Of(Axe);
        reforged.reforgeEnchant = 7;
        Assert.Equal(AuctionBots.PriceOf(ItemStacks.Of(Axe)), AuctionBots.PriceOf(reforged));
    }

    [Fact]
    public void Dealer_bots_buy_a_plain_item_at_the_lowest_market_price_even_if_dealers_trade_reforged_ones()
    {
        var alice = EnterZone("Alice");
        Servers.Options.HasBots = true;
        List<Listing> offers = [];
        Servers.Run(() =>
        {
            var market = Servers.Game.Market;
            // Fills the sales history from which the reforged items are picked below.
            AuctionBots.Restock(Servers.Game, serverGroupId: 1);
            var reforged = market.Sales.Select(static sale => sale.Listing.ItemForSale).Where(static piece => piece.GetReforgeRank() > 0);
            // Dealers never buy items whose value is below the lowest price of a listing.
            var worthListing = reforged.Where(static piece => AuctionBots.PriceOf(piece) >= Market.Rules.sellMinCash);
            // Offers one plain piece of each item at the lowest price that the market reports for
            // it.
            foreach (var itemId in worthListing.Select(static piece => piece.itemId).Distinct())
                offers.Add(AddListing(alice, ItemStacks.Of(itemId), (int)market.Prices(serverGroupId: 1, itemId).minPrice));
        });
        Pass(70);
        // Assert.All passes on an empty list, so this makes sure that there was something to buy.
        Assert.NotEmpty(offers);
        Assert.All(offers, static offer => Assert.NotNull(offer.Sold));
    }

    /// <summary>
    /// Must be called inside Servers.Run, as both tests do. The listing opens at once and lasts a
    /// day, so it cannot expire during the wait.
    /// </summary>
    Listing AddListing(ScriptedClient seller, Item piece, int price) => Servers.Game.Market.Add(new Listing
    {
        ServerGroupId = 1, SellerId = seller.Player.Id, ItemForSale = piece, Price = price, Opens = Servers.Clock.LocalNow, Expires = Servers.Clock.LocalNow.AddDays(1),
    });
}
