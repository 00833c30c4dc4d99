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
            Servers.Game.Market.MarkSold(Offer(ItemStacks.Of(Oil), 1000), alice.Player.Id);
            dear = Offer(ItemStacks.Of(Oil), 1000);
            fair = Offer(ItemStacks.Of(Scroll, 10), 250);
        });
        Pass(70);
        Assert.Null(dear.Sold);
        Assert.NotNull(fair.Sold);

        var reforged = ItemStacks.Of(Axe);
        reforged.reforgeEnchant = 7;
        Assert.Equal(AuctionBots.PriceOf(ItemStacks.Of(Axe)), AuctionBots.PriceOf(reforged));

        Listing Offer(Item piece, int price) => Servers.Game.Market.Add(new Listing
        {
            ServerGroupId = 1, SellerId = alice.Player.Id, ItemForSale = piece, Price = price, Opens = Servers.Clock.LocalNow, Expires = Servers.Clock.LocalNow.AddDays(1),
        });
    }
}
