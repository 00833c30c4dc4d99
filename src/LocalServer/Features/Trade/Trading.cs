/*
 * Runs the exchange of one item stack for gems between two players. Both point to one shared Deal:
 * Request creates it, Acknowledge opens or ends it, PutIn and TakeOut change its terms, Lock fixes
 * them, and Confirm calls Swap at the second confirmation. Handlers return a result code: Answer
 * turns errors into a reply to the sender, while on success the handlers have already sent their
 * own messages. Nothing is reserved meanwhile, so Confirm repeats the checks made earlier. Cancel
 * can end the deal at any stage.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Handles trades between two players. Items and gems stay with their owners until both have confirmed.</summary>
static class Trading
{
    /// <summary>Maximum metres between the players. Clients allow 5, but positions arrive late.</summary>
    const float Reach = 7.5f;

    public static void Register(GameServer server)
    {
        Answer<CS_ItemTrade_Req, SC_ItemTrade_Req>(server, Request);
        Answer<CS_ItemTrade_Ack, SC_ItemTrade_Ack>(server, Acknowledge);
        Answer<CS_ItemTrade_Over, SC_ItemTrade_Over>(server, PutIn);
        Answer<CS_ItemTrade_Sub, SC_ItemTrade_Sub>(server, TakeOut);
        Answer<CS_ItemTrade_Lock, SC_ItemTrade_Lock>(server, Lock);
        Answer<CS_ItemTrade_Apply, SC_ItemTrade_Apply>(server, Confirm);
        server.On<CS_ItemTrade_Cancel>((player, request) =>
        {
            // Passes on only the age limit as an error. Other cancel types reach both players as
            // Success.
            var result = request.cancleType == eItemTradeCancleType.AgeLimit ? eCommonResult.CanNotAgeLimit : eCommonResult.Success;
            // Replies here if there is no trade, because the method Cancel then sends nothing.
            if (player.Deal is null)
                player.Send(new SC_ItemTrade_Cancel { result = result });
            Cancel(player, result);
        });
        // Ends the deal on leaving, disconnecting or dying. Otherwise the partner would keep a
        // Deal and be refused new trades with AlreadyTradeState.
        server.World.Leaving += player => Cancel(player);
        server.WentOffline += player => Cancel(player);
        server.PlayerEvents.On(PlayerEventKind.Died, playerEvent => Cancel(playerEvent.Player));
        TradeBots.Register(server);
    }

    /// <summary>Returns an error if the player cannot trade the given number of items from a stack.</summary>
    public static eCommonResult CheckStack(Player player, Item stack, long count)
    {
        // The count comes from the client, so it must lie between 1 and the stack's size: for a
        // stack of 10, both 0 and 11 are refused.
        if (count < 1 || count > stack.count)
            return eCommonResult.NotEnoughItemCount;
        if (!stack.Row.isTrade || stack.IsRestoration() || player.Character.IsInQuickSlot(stack))
            return eCommonResult.CanNotTradeItem;
        if (stack.IsLock())
            return eCommonResult.LockedItem;
        return stack.IsWaiting(player.Server) ? eCommonResult.CanNotReUseDelayItem : eCommonResult.Success;
    }

    /// <summary>Registers a handler. Sends a reply only if the handler returns an error.</summary>
    static void Answer<TRequest, TReply>(GameServer server, Func<Player, TRequest, eCommonResult> handle) where TRequest : IPacket, new()
        where TReply : IPacket, IReply, new() =>
        server.InZone<TRequest>((player, request) =>
        {
            // Success sends nothing here, because the handlers have by then sent messages to both
            // players.
            var refusal = handle(player, request);
            if (refusal != eCommonResult.Success)
                player.Send(new TReply { Result = refusal });
        });

    /// <summary>
    /// Tells both players why the trade stops, then ends the deal. Does nothing for a player
    /// without a deal, so the events can call it for anyone.
    /// </summary>
    static void Cancel(Player player, eCommonResult why = eCommonResult.Success)
    {
        if (player.Deal is not { } deal)
            return;
        // Skips a side that is no longer in the world, as can happen when the cancel comes from a
        // disconnect.
        foreach (var side in new[] { player, deal.Other(player) }.Where(static side => side.IsInWorld))
            side.Send(new SC_ItemTrade_Cancel { result = why });
        deal.End();
    }

    /// <summary>
    /// Runs at the request, at the acceptance and at each confirmation, because the players can
    /// move or die in between. The lower level counts: if trading unlocked at 20, levels 12 and 30
    /// would be refused.
    /// </summary>
    static eCommonResult CheckMeeting(Player one, Player other)
    {
        if (Math.Min(one.Character.Info.level, other.Character.Info.level) < ServerTables.Constants.Tradeunlocklevel)
            return eCommonResult.NotEnoughCharLevel;
        // Compares zones first, because a distance between positions in different zones means
        // nothing.
        if (one.Zone != other.Zone || one.Actor.DistanceTo(other.Actor) > Reach)
            return eCommonResult.DistanceFarAway;
        return one.Actor.IsDead || other.Actor.IsDead ? eCommonResult.CannotTradeDuringDead : eCommonResult.Success;
    }

    /// <summary>
    /// Creates a deal that is not yet open. Until the other player accepts, offers, locks and
    /// confirmations are refused with NotTradeState.
    /// </summary>
    static eCommonResult Request(Player player, CS_ItemTrade_Req request)
    {
        // Also refuses the player's own id, because a deal needs two different sides.
        if (player.Server.FindPlayer(request.charGuId) is not { IsInWorld: true } other || other == player)
            return eCommonResult.InvalidCharacter;
        if (other.Character.Blocked.Contains(player.Id))
            return eCommonResult.InvalidTradeTargetUser;
        if (player.Deal is not null)
            return eCommonResult.AlreadyTradeState;
        var refusal = CheckMeeting(player, other);
        if (refusal != eCommonResult.Success)
            return refusal;
        if (other.Deal is not null)
            return eCommonResult.AlreadyTradeState;
        // Both players must hold the same Deal, because later handlers find it through
        // player.Deal. The checks above make sure that neither loses a deal already under way.
        var deal = new Deal(player, other);
        player.Deal = deal;
        other.Deal = deal;
        player.Send(new SC_ItemTrade_Req { reqName = other.Name, charGuId = other.Id, isRequester = true });
        other.Send(new SC_ItemTrade_Req { reqName = player.Name, charGuId = player.Id });
        return eCommonResult.Success;
    }

    /// <summary>
    /// Opens the deal if the asked player accepts and the two may still meet. Otherwise ends it,
    /// which covers both a refusal and a failed check.
    /// </summary>
    static eCommonResult Acknowledge(Player player, CS_ItemTrade_Ack request)
    {
        var deal = player.Deal;
        // Only the asked player may answer, and only while the deal is not open, so requesters
        // cannot accept their own request.
        if (deal is null || deal.IsOpen || deal.Asked != player)
            return eCommonResult.NotTradeState;
        var other = deal.Other(player);
        // A refusal needs no meeting check and keeps Success. Clients can thus tell a refusal
        // (Success, bAck false) from a failed check (an error, bAck false).
        var result = request.bAck ? CheckMeeting(player, other) : eCommonResult.Success;
        deal.IsOpen = request.bAck && result == eCommonResult.Success;
        if (!deal.IsOpen)
            deal.End();
        player.Send(new SC_ItemTrade_Ack { result = result, reqName = other.Name, charGuId = other.Id, bAck = deal.IsOpen });
        other.Send(new SC_ItemTrade_Ack { result = result, reqName = player.Name, charGuId = player.Id, bAck = deal.IsOpen });
        // Returns Success to send no further reply, because both players already have the result.
        return eCommonResult.Success;
    }

    /// <summary>Returns an error if the player may not change the given side's items or gems now.</summary>
    static eCommonResult CheckSide(Player player, eItemTradeType side)
    {
        if (player.Deal is not { IsOpen: true } deal)
            return eCommonResult.NotTradeState;
        // Lets only the two real roles through, because PutIn and TakeOut treat whatever is not
        // Seller as the buyer's side.
        if (side is not (eItemTradeType.Seller or eItemTradeType.Buyer))
            return eCommonResult.InvalidItemTradeType;
        // Rejects a change to the other player's side. The first offer decides who is the seller.
        if (deal.Seller is not null && deal.RoleOf(player) != side)
            return eCommonResult.InvalidItemTradeType;
        // Players who have locked must unlock before changing their side. The partner can still
        // change the other side, which removes both locks.
        return deal.Locked.Contains(player) ? eCommonResult.CannotTradeItemLock : eCommonResult.Success;
    }

    /// <summary>
    /// Records the seller's stack or the buyer's gems. The deal has one Offer and one Gems value,
    /// so a new entry replaces the previous one. The goods are only checked here, not taken.
    /// </summary>
    static eCommonResult PutIn(Player player, CS_ItemTrade_Over request)
    {
        var refusal = CheckSide(player, request.tradeType);
        if (refusal != eCommonResult.Success)
            return refusal;
        var deal = player.Deal!;
        var news = new SC_ItemTrade_Over { reqName = player.Name, charGuId = player.Id, tradeType = request.tradeType };
        if (request.tradeType == eItemTradeType.Seller)
        {
            // A request without tradeItem is looked up as id 0 with count 0, and CheckStack
            // refuses a count of 0.
            if (player.Backpack.Find(request.tradeItem?.item_mId ?? 0) is not { } stack)
                return eCommonResult.InvalidItem;
            var count = request.tradeItem?.count ?? 0;
            var fault = CheckStack(player, stack, count);
            if (fault != eCommonResult.Success)
                return fault;
            deal.Seller = player;
            // Keeps the piece that the buyer is shown. Confirm compares the real stack with it
            // before the swap.
            deal.Offer = stack.Piece(count);
            news.tradeItem = Describe(deal.Offer);
        }
        else
        {
            if (request.tradeCash < 1)
                return eCommonResult.InvalidTradeCash;
            // The gems stay spendable after this check, so CheckBuyer looks at the balance again
            // on each confirmation.
            if (request.tradeCash > player.Account.Info.GetCash())
                return eCommonResult.NotEnoughCash;
            // A buyer who offers first makes the partner the seller. Later offers write the same
            // value again, because CheckSide has verified the role.
            deal.Seller = deal.Other(player);
            deal.Gems = request.tradeCash;
            news.tradeCash = request.tradeCash;
        }
        // New terms need new locks from both, because Confirm requires two.
        deal.UnlockBoth();
        deal.SendToBoth(news);
        return eCommonResult.Success;
    }

    /// <summary>
    /// Clears the stack, the gems and the roles together, whichever side asks. Afterwards either
    /// player can become the seller with the next offer.
    /// </summary>
    static eCommonResult TakeOut(Player player, CS_ItemTrade_Sub request)
    {
        var refusal = CheckSide(player, request.tradeType);
        if (refusal != eCommonResult.Success)
            return refusal;
        var deal = player.Deal!;
        // Describes the stack before Offer is cleared below. If only gems were offered, describes
        // an empty item instead.
        var taken = request.tradeType == eItemTradeType.Seller ? Describe(deal.Offer ?? new Item()) : null;
        deal.Seller = null;
        deal.Offer = null;
        deal.Gems = 0;
        deal.UnlockBoth();
        deal.SendToBoth(new SC_ItemTrade_Sub { reqName = player.Name, charGuId = player.Id, tradeType = request.tradeType, tradeItem = taken });
        return eCommonResult.Success;
    }

    /// <summary>
    /// Locks one player's agreement to the current terms, or removes both locks.
    /// </summary>
    static eCommonResult Lock(Player player, CS_ItemTrade_Lock request)
    {
        if (player.Deal is not { IsOpen: true } deal)
            return eCommonResult.NotTradeState;
        // PutIn sets Seller along with Offer, and TakeOut clears both, so an existing offer also
        // means that the roles are known.
        if (deal.Offer is null)
            return eCommonResult.NoItemsToTrade;
        if (request.isLock && !deal.IsEnoughFor(player))
            return eCommonResult.LessThanTheMinimumAmount;
        // Locking adds only this player, but unlocking also drops the partner's lock.
        if (request.isLock)
            deal.Locked.Add(player);
        else
            deal.UnlockBoth();
        deal.SendToBoth(new SC_ItemTrade_Lock { reqName = player.Name, charGuId = player.Id, tradeType = deal.RoleOf(player), isLock = request.isLock });
        return eCommonResult.Success;
    }

    /// <summary>
    /// Records one player's confirmation after checking the whole trade again, and swaps the goods
    /// at the second. A failed check leaves the deal open and the confirmation unrecorded.
    /// </summary>
    static eCommonResult Confirm(Player player, CS_ItemTrade_Apply request)
    {
        if (player.Deal is not { IsOpen: true } deal)
            return eCommonResult.NotTradeState;
        if (deal.Locked.Count < 2)
            return eCommonResult.CanTradeItemToLock;
        // Refuses a repeated confirmation, so that a count of two means both players.
        if (deal.Confirmed.Contains(player))
            return eCommonResult.AlreadyTradeApplyState;
        // Seller and Offer cannot be null here: Lock requires an offer, and TakeOut removes the
        // locks when it clears them.
        var seller = deal.Seller!;
        var buyer = deal.Other(seller);
        var offer = deal.Offer!;
        var refusal = CheckMeeting(seller, buyer);
        if (refusal != eCommonResult.Success)
            return refusal;
        // Looks the stack up again, because the seller may have used or moved it since the offer.
        if (seller.Backpack.Find(offer.mId) is not { } stack)
            return eCommonResult.InvalidItem;
        var fault = CheckStack(seller, stack, offer.count);
        if (fault != eCommonResult.Success)
            return fault;
        // Compares pieces of equal count, so only the item's own properties can differ.
        if (!IsAsShown(stack.Piece(offer.count), offer))
            return eCommonResult.InvalidItem;
        // The buyer gets the exact reason. If the seller is confirming, the seller gets only
        // InvalidTradeApply.
        var lack = CheckBuyer(buyer, deal);
        if (lack != eCommonResult.Success)
        {
            if (player == buyer)
                return lack;
            buyer.Send(new SC_ItemTrade_Apply { result = lack });
            return eCommonResult.InvalidTradeApply;
        }
        deal.Confirmed.Add(player);
        if (deal.Confirmed.Count == 2)
            Swap(deal, seller, buyer, stack);
        deal.SendToBoth(new SC_ItemTrade_Apply { tradeType = deal.RoleOf(player) });
        return eCommonResult.Success;
    }

    /// <summary>
    /// Relies on Confirm having just checked the stack, the gems and the backpack space, so the
    /// payment must succeed.
    /// </summary>
    static void Swap(Deal deal, Player seller, Player buyer, Item stack)
    {
        // Offer and Gems are still read below, so End must leave them in place.
        deal.End();
        Goods.Pay(buyer, eCurrencyType.Cash, deal.Gems).MustSucceed();
        Goods.Give(buyer, SC_ItemObtain.eObtainType.ItemTrade, [Goods.TakeFrom(seller, stack, deal.Offer!.count)]);
        // Multiplies before dividing, and rounds down. At a rate of 5, a price of 101 gives 101 *
        // 95 / 100 = 95, and the other 6 gems go to nobody.
        var proceeds = deal.Gems * (100 - ServerTables.Constants.tradeCommissionRate) / 100;
        Goods.Give(seller, SC_ItemObtain.eObtainType.ItemTrade, ServerTables.Constants.cashItemId, proceeds);
    }

    /// <summary>
    /// Checks the gems first, so a buyer who lacks both gems and space is told about the gems.
    /// </summary>
    static eCommonResult CheckBuyer(Player buyer, Deal deal) =>
        buyer.Account.Info.GetCash() < deal.Gems ? eCommonResult.NotEnoughCash
        : !Goods.Fits(buyer, [deal.Offer!]) ? eCommonResult.NotEnoughSpaceBackpack
        : eCommonResult.Success;

    /// <summary>Whether the stack is unchanged since it was offered.</summary>
    static bool IsAsShown(Item now, Item shown) => (now.itemId, now.reforgeEnchant, now.itemExp) == (shown.itemId, shown.reforgeEnchant, shown.itemExp)
        && now.GetReforgeList().SequenceEqual(shown.GetReforgeList()) && now.GetMythOpt().SequenceEqual(shown.GetMythOpt());

    /// <summary>
    /// Builds the form in which clients see an item. CopyReforge adds the reforge values.
    /// </summary>
    static TradeItem Describe(Item piece)
    {
        var shown = new TradeItem { item_mId = piece.mId, itemId = piece.itemId, count = piece.count, itemExp = piece.itemExp, mythOpt = piece.mythOpt };
        shown.CopyReforge(piece);
        return shown;
    }
}
