using VYRShareLib;

namespace LocalServer;

/// <summary>Moves items between the backpack and the account's warehouse. A deposit costs a fee for each stack.</summary>
static class Warehouse
{
    /// <summary>Number of slots. No request can extend the warehouse.</summary>
    const int Size = 200;

    public static void Register(GameServer server)
    {
        server.InZone<CS_ItemWareHouse_List>((player, _) =>
        {
            player.Send(new SC_ItemWareHouse_List { items = player.Account.Warehouse });
            ItemExpiry.SendRemainingTimes(player);
        });
        server.InZone<CS_ItemMoveSlot>((player, request) =>
        {
            player.Send(Move(player, request));
            ItemExpiry.SendRemainingTimes(player);
        });
        server.Selecting += (player, _) => player.Account.Info.wareHouseSize = Math.Max(player.Account.Info.wareHouseSize, Size);
    }

    /// <summary>Moves the requested stacks, except those that do not fit.</summary>
    static SC_ItemMoveSlot Move(Player player, CS_ItemMoveSlot request)
    {
        var isDeposit = request.slotTo == eInventoryType.Warehouse;
        var from = isDeposit ? player.Backpack : player.Warehouse;
        var to = isDeposit ? player.Warehouse : player.Backpack;
        var noRoom = isDeposit ? eCommonResult.NotEnoughSpaceWarehouse : eCommonResult.NotEnoughSpaceBackpack;
        var fee = isDeposit ? ServerTables.Constants.warehousingGold : 0L;
        var refusal = Check(player, request, from, fee);
        if (refusal != eCommonResult.Success)
            return new() { result = refusal };
        var reply = new SC_ItemMoveSlot { slotType = to.Type, items = request.itemList };
        var gains = new OrderedDictionary<Item, long>();
        // Remembers the last item id before the move, because stacks with higher ids are new.
        var lastOldId = player.Account.LastItemId;
        foreach (var entry in request.itemList)
        {
            var stack = from.Find(entry.item_mId)!;
            var piece = stack.Piece(entry.count);
            entry.result = to.Fits(piece) ? eCommonResult.Success : noRoom;
            if (entry.result != eCommonResult.Success)
                continue;
            from.Remove(stack, entry.count);
            to.Put(piece, gains);
            reply.updateItems.Add(new TargetItem(stack));
        }
        var movedCount = reply.updateItems.Count;
        Goods.Pay(player, eCurrencyType.Gold, fee * movedCount).MustSucceed();
        reply.newItems.AddRange(gains.Keys.Where(stack => stack.mId > lastOldId));
        // Counts withdrawn items for the collection book, but only those that form a new stack, as clients do.
        if (!isDeposit)
        {
            // Gives no rewards to characters that can be deleted at once. Otherwise, an account could claim them again with each new character.
            var isRewarded = player.Character.Info.level >= player.Servers.Options.DeleteWaitLevel;
            foreach (var stack in reply.newItems)
                player.Server.AfterReply(() => CollectionBook.Count(player, eCollectionCompleteType.GetItem, stack.itemId, stack.count, isRewarded));
        }
        reply.updateItems.AddRange(gains.Keys.Where(stack => stack.mId <= lastOldId).Select(stack => new TargetItem(stack)));
        player.Save();
        return reply;
    }

    static eCommonResult Check(Player player, CS_ItemMoveSlot request, Bag from, long fee)
    {
        var entries = request.itemList;
        if (request.slotTo is not (eInventoryType.Warehouse or eInventoryType.Backpack) || entries.DistinctBy(entry => entry.item_mId).Count() != entries.Count)
            return eCommonResult.InvalidItem;
        var refusal = Inventory.CheckNpc(player, request.npczId, eNPCType.Storage);
        if (refusal != eCommonResult.Success)
            return refusal;
        foreach (var entry in entries)
        {
            if (from.Find(entry.item_mId) is not { } stack)
                return eCommonResult.InvalidItem;
            if (entry.count < 1 || entry.count > stack.count)
                return eCommonResult.NotEnoughItemCount;
            if (from.Type == eInventoryType.Backpack && !MayBeStored(player, stack))
                return eCommonResult.InvalidItemType;
        }
        return Goods.Check(player, [new(ServerTables.Constants.goldItemId, fee * entries.Count)]);
    }

    static bool MayBeStored(Player player, Item stack) =>
        stack.Row is { isAccount: true, isPeriod: false } && !stack.IsWaiting(player.Server) && !player.Character.IsInQuickSlot(stack);
}
