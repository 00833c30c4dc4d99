/*
 * Sells each stack independently, so a request can succeed in part. Sell checks the merchant once,
 * then writes a result into each offer, takes the accepted pieces and adds up their prices. The
 * request's own list goes back as the reply, before the total is paid out.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Sells items of the backpack to merchants. The reply contains a result for each stack.</summary>
static class Selling
{
    public static void Register(GameServer server) => server.InZone<CS_ItemSell>(Sell);

    static void Sell(Player player, CS_ItemSell request)
    {
        var refusal = Inventory.CheckNpc(player, request.npczId, eNPCType.Shop);
        long gold = 0, cash = 0;
        foreach (var offer in request.itemList)
        {
            // Looks the stack up anew for each offer, so that a repeated id meets what is left:
            // after 6 of 10 are sold, a second offer of 6 fails.
            var stack = player.Backpack.Find(offer.item_mId);
            offer.result = refusal != eCommonResult.Success ? refusal : Check(player, stack, offer.count);
            if (offer.result != eCommonResult.Success)
                continue;
            var row = Goods.TakeFrom(player, stack!, offer.count, notify: false).Row;
            gold += row.GetSellPrice(offer.count);
            cash += row.cashPrice * offer.count;
        }
        player.Send(new SC_ItemSell { itemList = request.itemList });
        var constants = ServerTables.Constants;
        // Gives gold and cash in one call, unless both are 0. Give skips a single amount of 0.
        if (gold + cash > 0)
            Goods.Give(player, SC_ItemObtain.eObtainType.Sell, [ItemStacks.Of(constants.goldItemId, gold), ItemStacks.Of(constants.cashItemId, cash)]);
    }

    static eCommonResult Check(Player player, Item? stack, long count)
    {
        if (stack is null)
            return eCommonResult.InvalidItem;
        // Counts below 1 must stop here, because a negative count would reduce the cash total.
        if (count < 1 || count > stack.count)
            return eCommonResult.NotEnoughItemCount;
        if (stack.Row.notSell == 1)
            return eCommonResult.NotAllowedSell;
        if (stack.IsLock())
            return eCommonResult.LockedItem;
        return player.Character.IsInQuickSlot(stack) ? eCommonResult.CannotSellQuickSlotItem : eCommonResult.Success;
    }
}
