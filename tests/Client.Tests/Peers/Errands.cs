using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Valid requests about goods, as an honest client sends them. Random values hardly ever get so many fields right at once.</summary>
sealed class Errands(MessageFuzzer fuzzer, Player player, Player partner)
{
    /// <summary>Returns one random request, or all requests of a trade in order, each with the player who sends it.</summary>
    public IEnumerable<(Player Asker, IPacket Request)> Any() => fuzzer.Random.Next(8) == 0 ? Trade() : [(player, fuzzer.Any<Func<IPacket>>(
    [
        Buy, Bid,
        () => new CS_ItemSell { npczId = Npc(eNPCType.Shop), itemList = [Entry(Stack()), Entry(Stack())] },
        () => new CS_ItemMoveSlot { npczId = Npc(eNPCType.Storage), slotTo = eInventoryType.Warehouse, itemList = [Entry(Stack(row => row.isAccount))] },
        () => new CS_ItemMoveSlot { npczId = Npc(eNPCType.Storage), slotTo = eInventoryType.Backpack, itemList = player.Account.Warehouse.ConvertAll(Entry) },
        () => new CS_ItemRestore { npczId = Npc(eNPCType.PkItemResotre), currencyType = eCurrencyType.Gold, itemList = player.Character.LostItems.ConvertAll(Entry) },
        () => new CS_ItemSalvage { itemmIdList = [Stack(row => row.salvageGroup != 0).mId] },
        () => new CS_ItemUse { useItem_mId = Stack().mId, useItemCount = 1 },
        () => Stack(row => row.equipSlot != 0) is var gear ? new CS_ItemEquip { item_mId = gear.mId, equipType = gear.Row.equipSlot } : null,
        () => Stack(row => row.isEnchantable) is var gear
            ? new CS_ItemEnchant { enchantedItem_mId = gear.mId, scrollItem_mId = Stack(row => row.itemType == gear.Row.EnchantScrollType).mId } : null,
        () => new CS_Item_Reforge { reforgeTargetItem_mId = Stack(row => row.isReforge).mId, stoneItem_mId = Stack(row => row.itemType == eItemType.reforgeStone).mId },
        () => new CS_CostumeMix { mixItem_mId = Costume(), materialItem_mId = Costume() },
        () => new CS_CostumeEnchant { enchantItem_mId = Costume(), materialItem_mId = Costume() },
        () => new CS_PetMix { mixPetDic = { [fuzzer.Any(player.Character.Pets).petId] = 4 } },
        () => new CS_MailRecvItems { idList = player.Character.Letters.ConvertAll(letter => (long)letter.Id) },
        () => Stack(row => Market.RowOf(row) is not null) is var ware
            ? new CS_AuctionItemSell { item_mId = ware.mId, itemId = ware.itemId, count = 1, day = 1, price = 100 } : null,
    ])())];

    CS_ShopBuy Buy()
    {
        var merchant = Npc(eNPCType.Shop);
        var shop = (short)(player.Zone.Find(merchant)?.Ai.GetNpcTypeValue() ?? 0);
        if (ServerTables.All.loaderShopItem.GetShopItemDict(shop) is not { } offers)
            return new();
        var offer = fuzzer.Any([.. offers.Values]);
        return new() { npczId = merchant, shopGroup = shop, buyItems = { [offer.id] = new ItemIdCountPair(offer.itemID, 1) } };
    }

    IPacket Bid()
    {
        var listing = fuzzer.Any([.. player.Server.Market.Listings]);
        var named = new AuctionItem { idx = listing.Id, itemId = listing.ItemForSale.itemId, count = (int)listing.ItemForSale.count, price = listing.Price };
        return fuzzer.Any<IPacket>(
            [new CS_AuctionItemBuy { itemInfo = named }, new CS_AuctionItemSellCancel { itemInfo = named },
                new CS_AuctionItemSellCalculate { auctionIdx = listing.Id, itemInfo = named }]);
    }

    /// <summary>A whole trade, in which the seller also tries to sell the goods to a merchant before the exchange.</summary>
    List<(Player, IPacket)> Trade() => Stack(row => row.isTrade) is var ware ?
    [
        (player, new CS_ItemTrade_Req { charGuId = partner.Id }),
        (partner, new CS_ItemTrade_Ack { bAck = true }),
        (player, new CS_ItemTrade_Over { tradeType = eItemTradeType.Seller, tradeItem = new TradeItem { item_mId = ware.mId, count = ware.count } }),
        (partner, new CS_ItemTrade_Over { tradeType = eItemTradeType.Buyer, tradeCash = 500 }),
        (player, new CS_ItemTrade_Lock { isLock = true }),
        (partner, new CS_ItemTrade_Lock { isLock = true }),
        (player, new CS_ItemTrade_Apply()),
        (player, new CS_ItemSell { npczId = fuzzer.Any([0, Npc(eNPCType.Shop)]), itemList = [Entry(ware)] }),
        (partner, new CS_ItemTrade_Apply()),
        (player, new CS_ItemTrade_Cancel()),
    ] : [];

    int Costume() => Stack(row => row.itemType == eItemType.costume).mId;

    int Npc(eNPCType type) => player.Zone.Actors.FindAll(actor => actor.Ai.GetNpcType() == type) is { Count: > 0 } found ? fuzzer.Any(found).Id : 0;

    Item Stack(Func<ItemData, bool>? fits = null) =>
        fuzzer.Any(player.Character.Backpack.FindAll(stack => fits?.Invoke(stack.Row) ?? true) is { Count: > 0 } found ? found : player.Character.Backpack);

    static TargetItem Entry(Item stack) => new(stack.mId, stack.itemId, stack.count, eInventoryType.Backpack);
}
