using VYRShareLib;

namespace LocalServer;

/// <summary>Stores items and experience lost at death, which players can buy back.</summary>
public static class LostItems
{
    const int TenThousand = 10_000;

    public static readonly TimeSpan TimeToBuyBack = TimeSpan.FromDays(3);

    /// <summary>Moves whole stacks to the dead player's lost items, and notifies the client of his death.</summary>
    /// <param name="stacks">a copied list, because each removal changes the bag that contains the stacks</param>
    public static void Lose(Player player, string killer, params IEnumerable<Item> stacks)
    {
        var notice = new SC_ItemDrop { result = eCommonResult.CharacterDiedAndItemDrop, attackerName = killer };
        foreach (var stack in stacks)
        {
            var lost = Goods.TakeFrom(player, stack, stack.count, notify: false);
            lost.slotType = (byte)eInventoryType.PKDropBag;
            lost.expireDate = player.Server.Clock.LocalNow + TimeToBuyBack;
            lost.state = (byte)eItemState.pvpDrop;
            player.Character.LostItems.Add(lost);
            notice.dropItemList.Add(lost);
        }
        NotifyDeath(player, notice);
    }

    /// <summary>Creates a lost item, such as lost experience, and sends the client the whole list.</summary>
    public static void Add(Player player, int itemId, long count)
    {
        player.Character.LostItems.Add(new Item
        {
            mId = player.Account.NewItemId(),
            itemId = itemId,
            count = count,
            slotType = (byte)eInventoryType.PKDropBag,
            state = (byte)eItemState.pvpDrop,
            expireDate = player.Server.Clock.LocalNow + TimeToBuyBack,
        });
        // Sends the whole list, because SC_ItemDrop reports a death, and only moves items that the client already has.
        player.SendInventoryUpdate(new SC_ItemRestore_List { pkDropItemList = player.Character.LostItems });
    }

    internal static void Register(GameServer server)
    {
        server.InZone<CS_ItemRestore_List, SC_ItemRestore_List>((player, _) => new() { pkDropItemList = player.Character.LostItems });
        server.InZone<CS_ItemRestore>((player, request) =>
        {
            player.Send(BuyBack(player, request));
            ItemExpiry.SendRemainingTimes(player);
        });
        server.Selecting += (player, reply) => reply.pkDropItemList = player.Character.LostItems;
        server.PlayerEvents.On(PlayerEventKind.Died, OnDeath);
        server.World.Spawned += player =>
        {
            if (player.Actor.IsDead && player.Session!.LastDeath is { } notice)
                player.Send(notice);
        };
    }

    internal static void Expire(Player player)
    {
        var lost = player.Character.LostItems;
        for (var i = lost.Count - 1; i >= 0; i--)
        {
            if (lost[i].IsWaiting(player.Server))
                continue;
            player.Send(new SC_ItemExpire { targetItem = new TargetItem(lost[i]) });
            lost.RemoveAt(i);
            player.Save();
        }
    }

    /// <summary>Notifies the dead player, who may lose an item if another player killed him.</summary>
    static void OnDeath(PlayerEvent death)
    {
        var player = death.Player;
        var killer = death.Target?.Player;
        var random = player.Server.Random;
        List<Item> atRisk = [.. player.Character.Equipment.Concat(player.Character.Backpack).Where(item => item.Row.itemPkDrop)];
        var mayDrop = killer is not null && killer != player && !player.Zone.IsBattlefield && atRisk.Count > 0;
        if (mayDrop)
        {
            var roll = random.Next(TenThousand);
            if (roll < ServerTables.Constants.pkDropRate)
            {
                Lose(player, killer!.Name, atRisk[random.Next(atRisk.Count)]);
                return;
            }
        }
        var killerCharacterId = death.Id;
        NotifyDeath(player, new SC_ItemDrop { result = eCommonResult.CharacterDie, attackerName = killer?.Name, attackerCharId = killerCharacterId });
    }

    static void NotifyDeath(Player player, SC_ItemDrop notice)
    {
        player.Session!.LastDeath = notice;
        player.Send(notice);
    }

    /// <summary>Sells lost items and lost experience back to the player.</summary>
    static SC_ItemRestore BuyBack(Player player, CS_ItemRestore request)
    {
        var ids = request.itemList.Select(entry => entry.item_mId).ToHashSet();
        // Selects the requested items that can still be bought back.
        var items = player.Character.LostItems.FindAll(item => ids.Contains(item.mId) && item.IsWaiting(player.Server));
        var result = CheckBuyBack(player, request, items);
        if (result != eCommonResult.Success)
            return new() { result = result };
        // Selects the lost experience that is restored for free. expRestoreCount is the number of free restores left today.
        var free = items.Where(item => item.Row.IsExp()).Take(player.Character.Tickets.expRestoreCount).ToList();
        var isCash = request.currencyType == eCurrencyType.Cash;
        var price = items.Except(free).Sum(item => ServerTables.All.GetLostRestorePrice(item.Row, item.count, item.Row.IsExp(), isCash));
        var lack = Goods.Pay(player, request.currencyType, price);
        if (lack != eCommonResult.Success)
            return new() { result = lack };
        var reply = new SC_ItemRestore();
        foreach (var item in items)
        {
            player.Character.LostItems.Remove(item);
            reply.dropItems.Add(new TargetItem(item));
            item.expireDate = default;
            // Unlocks the item, because SC_ItemRestore cannot tell the client that an item is locked.
            item.itemLock = 0;
            item.state = (byte)eItemState.none;
            if (item.Row.IsExp())
                Goods.Give(player, SC_ItemObtain.eObtainType.ExpItem, item.itemId, item.count);
            else
                reply.invenItems.Add(new TargetItem(player.Backpack.AddStack(item, item.count)));
        }
        if (free.Count > 0)
            Tickets.Change(player, own => own.expRestoreCount -= (short)free.Count);
        player.Save();
        return reply;
    }

    static eCommonResult CheckBuyBack(Player player, CS_ItemRestore request, List<Item> items)
    {
        var refusal = Inventory.CheckNpc(player, request.npczId, eNPCType.PkItemResotre);
        if (refusal != eCommonResult.Success)
            return refusal;
        if (items.Count == 0 || items.Count != request.itemList.Count || request.currencyType is not (eCurrencyType.Cash or eCurrencyType.Gold))
            return eCommonResult.InvalidRestoreItem;
        var neededPlaces = items.Count(item => !item.Row.IsExp());
        return player.Backpack.FreePlaces < neededPlaces ? eCommonResult.NotEnoughSpaceBackpack : eCommonResult.Success;
    }
}
