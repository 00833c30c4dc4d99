/*
 * Runs the changes to the auction market: Sell lists an item, Buy hands it to another player,
 * Withdraw returns it, and Collect pays the seller. An item leaves the backpack when it is listed
 * and stays with the listing until it is bought or withdrawn. A sale does not pay at once: the
 * listing stays in the market, marked as sold, until its seller collects. The handlers make their
 * checks before they change the market, so a refused request leaves the listings as they were.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Sells, buys and withdraws items, and pays sellers. Uses only the id of a listing in a client's request.</summary>
static partial class AuctionHouse
{
    /// <summary>
    /// The auctionIdx with which a client asks to collect for all its sold listings at once.
    /// </summary>
    const long AllListings = -1;

    public static void Register(GameServer server)
    {
        RegisterSearches(server);
        server.InZone<CS_AuctionItemSell, SC_AuctionItemSell>(Sell);
        server.InZone<CS_AuctionItemBuy, SC_AuctionItemBuy>(Buy);
        server.InZone<CS_AuctionItemSellCancel, SC_AuctionItemSellCancel>(Withdraw);
        server.InZone<CS_AuctionItemSellCalculate, SC_AuctionItemSellCalculate>(Collect);
        // Any remaining listing blocks a transfer, including expired ones and sold ones that are
        // not collected yet.
        server.TransferObstacles[eMigrationCondition.Auction] = player => server.Market.Of(player.Id).Count > 0;
        // Counts the sales that still wait for collection, since collecting removes the listing.
        server.World.Spawned += player => player.Announce(eZoneContentsNotifyType.Auction, server.Market.Of(player.Id).Count(listing => listing.Sold is not null));
        server.Schedule.DayTurned += _ => server.Market.ForgetOldSales();
        AuctionBots.Register(server);
    }

    static bool IsTooLow(Player player) => player.Character.Info.level < Market.Rules.auctionLimitLevel;

    static SC_AuctionItemSell Sell(Player player, CS_AuctionItemSell request)
    {
        var stack = player.Backpack.Find(request.item_mId);
        var period = ServerTables.All.loaderAuction.GetAuctionSellPeriod(request.day);
        // Success also means that stack and period are not null; the code below relies on that.
        var result = CheckSale(player, request, stack, period);
        if (result != eCommonResult.Success)
            return new() { result = result };
        // period.cost is the fee in gold for each gem of the price.
        var feeInGold = (long)request.price * period!.cost;
        // The fee is multiplied as a long, because a price of 1,000,000 at 3,000 gold each would
        // overflow an int. It is paid before the item is taken, so a player who lacks the gold
        // keeps the stack. Withdraw does not pay it back.
        if (Goods.Pay(player, eCurrencyType.Gold, feeInGold) != eCommonResult.Success)
            return new() { result = eCommonResult.NotEnoughAuctionSellFee };
        var now = player.Server.Clock.LocalNow;
        // Expires counts from now, not from Opens, so the waiting time uses up part of the period.
        // With a wait of 60 seconds and a period of one day, 23 hours and 59 minutes remain for
        // buyers.
        var listing = player.Server.Market.Add(new Listing
        {
            ServerGroupId = player.ServerGroupId,
            SellerId = player.Id,
            ItemForSale = Goods.TakeFrom(player, stack!, request.count),
            Price = request.price,
            Opens = now.AddSeconds(Market.Rules.sellWaitingTime),
            Expires = now.AddDays(period.day),
        });
        return new() { item_mId = request.item_mId, itemInfo = Describe(listing, now) };
    }

    /// <summary>
    /// Returns the first rule that the sale breaks, so the order decides which error the player
    /// sees. The stack must be checked for null before the quick slot and count checks use it.
    /// </summary>
    static eCommonResult CheckSale(Player player, CS_AuctionItemSell request, Item? stack, AuctionSellPeriod? period)
    {
        if (IsTooLow(player))
            return eCommonResult.NotEnoughAuctionUseLevel;
        // The item id must match the stack as well, so a request made for a different item in that
        // place is refused. Items without an auction table row cannot be listed.
        if (stack is null || stack.itemId != request.itemId || Market.RowOf(stack.Row) is null)
            return eCommonResult.InvalidAuctionItemId;
        if (player.Character.IsInQuickSlot(stack))
            return eCommonResult.CannotSellAuctionQuickSlotItem;
        if (request.count < 1 || request.count > stack.count)
            return eCommonResult.NotEnoughtAuctionItemCount;
        if (period is null)
            return eCommonResult.InvalidAuctionSellPeriod;
        if (request.price < Market.Rules.sellMinCash)
            return eCommonResult.LowRegisterAuctionItemPrice;
        if (request.price > Market.Rules.sellMaxCash)
            return eCommonResult.OverRegisterAuctionItemPrice;
        // Sold and expired listings count towards the limit until they are collected or withdrawn.
        if (player.Server.Market.Of(player.Id).Count >= Market.Rules.sellRegisterMaxCount)
            return eCommonResult.MaxRegisterAuctionItem;
        return Trading.CheckStack(player, stack, request.count);
    }

    static SC_AuctionItemBuy Buy(Player player, CS_AuctionItemBuy request)
    {
        var listing = player.Server.Market.Find(request.itemInfo.idx);
        var now = player.Server.Clock.LocalNow;
        // Covers ownership, state, money and space before anything is paid, so a full backpack
        // costs the buyer nothing.
        var result = CheckPurchase(player, listing, now);
        if (result != eCommonResult.Success)
            return new() { result = result };
        var lack = Goods.Pay(player, eCurrencyType.Cash, listing!.Price);
        if (lack != eCommonResult.Success)
            return new() { result = lack };
        // Marks the listing as sold instead of removing it, because the seller's proceeds are
        // still to be collected from it.
        player.Server.Market.MarkSold(listing, player.Id);
        Goods.Give(player, SC_ItemObtain.eObtainType.AuctionBuy, [listing.ItemForSale]);
        return new() { itemInfo = Describe(listing, now) };
    }

    static eCommonResult CheckPurchase(Player player, Listing? listing, DateTime now)
    {
        if (IsTooLow(player))
            return eCommonResult.NotEnoughAuctionUseLevel;
        // A missing listing, one of another server group and one that is not open for sale at this
        // moment all get the same answer.
        if (listing is null || listing.ServerGroupId != player.ServerGroupId || listing.StateAt(now) != eAuctionState.Selling)
            return eCommonResult.InvalidAuctionIdx;
        if (player.FindCharacter(listing.SellerId) is not null)
            return eCommonResult.CannotBuySelfAuctionItem;
        if (player.Account.Info.GetCash() < listing.Price)
            return eCommonResult.NotEnoughAuctionBuyPrice;
        return Goods.Fits(player, [listing.ItemForSale]) ? eCommonResult.Success : eCommonResult.NotEnoughSpaceBackpack;
    }

    static SC_AuctionItemSellCancel Withdraw(Player player, CS_AuctionItemSellCancel request)
    {
        if (player.Server.Market.Find(request.itemInfo.idx) is not { } listing || listing.SellerId != player.Id)
            return new() { result = eCommonResult.InvalidAuctionIdx };
        if (listing.Sold is not null)
        {
            // Updates the client's list, which still shows the listing as unsold.
            player.Server.AfterReply(() => player.Send(OwnListings(player)));
            return new() { result = eCommonResult.CannotAuctionSellCancel };
        }
        // Space is checked before the listing is removed, because the listing is what holds the
        // item. With a full backpack it stays in the market and can be withdrawn later.
        if (!Goods.Fits(player, [listing.ItemForSale]))
            return new() { result = eCommonResult.NotEnoughSpaceBackpack };
        player.Server.Market.Remove(listing);
        Goods.Give(player, SC_ItemObtain.eObtainType.AuctionCancel, [listing.ItemForSale]);
        var now = player.Server.Clock.LocalNow;
        var withdrawn = Describe(listing, now);
        // Replaces the plain state with the matching cancelled one, so the client learns what the
        // listing was when it was withdrawn: expired, still waiting to open, or otherwise on sale.
        withdrawn.auctionState = (byte)(listing.StateAt(now) switch
        {
            eAuctionState.Expired => eAuctionState.CancelWait_Expired,
            eAuctionState.Register => eAuctionState.CancelWait_Register,
            _ => eAuctionState.CancelWait_Selling,
        });
        return new() { itemInfo = withdrawn };
    }

    static SC_AuctionItemSellCalculate Collect(Player player, CS_AuctionItemSellCalculate request)
    {
        // Searches only the player's own sold listings, so another seller's id finds nothing.
        // FindAll makes a new list, which lets the market remove entries while this one is walked
        // through.
        var sold = player.Server.Market.SoldBy(player.Id).FindAll(listing => request.auctionIdx == AllListings || request.auctionIdx == listing.Id);
        if (sold.Count == 0)
            return new() { result = eCommonResult.InvalidAuctionIdx };
        // Removing the listings keeps a repeated request from being paid twice, and frees their
        // places under the listing limit.
        sold.ForEach(player.Server.Market.Remove);
        // Commission comes off each listing: prices of 1,000 and 500 with commissions of 50 and 25
        // pay 1,425. The sum is a long, so many high prices do not overflow.
        var proceeds = sold.Sum(listing => (long)listing.Price - listing.Commission);
        Goods.Give(player, SC_ItemObtain.eObtainType.AuctionCalculate, ServerTables.Constants.cashItemId, proceeds);
        return new() { addCashAmount = proceeds };
    }
}
