/*
 * Fills a server-side player with rows picked from the loaded tables through the fuzzer, so the
 * contents depend on its choices. Later steps build on earlier ones: the lost item comes from the
 * backpack filled at the start, and the pet offer names the first pet on the character's list. The
 * listing goes straight into the server's market, and the player is saved once, after all the
 * changes.
 */
using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>
/// Gives a player items of each type, pets, letters, a lost item, a market listing and completed quests, so that forged messages can refer to them.
/// </summary>
static class SampleInventory
{
    public static void Give(Player player, MessageFuzzer fuzzer)
    {
        var tables = ServerTables.All;
        var constants = ServerTables.Constants;
        var server = player.Server;
        var kinds = tables.loaderItem._itemDataDict!.Values.Where(row => !row.IsCurrency).GroupBy(row => row.itemType).Select(kind => kind.ToList()).ToList();
        var gear = kinds.FindAll(kind => kind[0].equipSlot != 0);
        // A type counts as gear if its first row has an equip slot. Gear types are drawn from
        // twice below, so the player gets two independent picks of them, which may be the same
        // row.
        Goods.Give(player, SC_ItemObtain.eObtainType.Cheat,
        [
            new ItemIdCountPair(constants.expItemId, tables.loaderExpHp.GetExpAcc(45)), new(constants.goldItemId, 50_000_000), new(constants.cashItemId, 50_000),
            .. kinds.Select(Piece), .. gear.Select(Piece),
        ]);
        for (var i = 0; i < 4; i++)
        {
            MailSender.Send(server, player.Character, eMailSubType.Default, ItemStacks.Of([Piece(fuzzer.Any(kinds))]));
            Pets.Give(player, fuzzer.Any([.. tables.loaderPet._petTableDict!.Keys]), 5);
        }
        PetOffers.Offer(player, player.Character.Pets[0].petId);
        LostItems.Lose(player, "Rogue", player.Character.Backpack.Where(stack => stack.Row.itemPkDrop).Take(1).ToList());
        player.Character.Quests.ForEach(quest => quest.ForceCompleted());
        // The choice is limited to rows that the market knows.
        var offered = fuzzer.Any(kinds.SelectMany(kind => kind).Where(row => Market.RowOf(row) is not null).ToList());
        server.Market.Add(new Listing
        {
            ServerGroupId = player.ServerGroupId, SellerId = player.Id, ItemForSale = ItemStacks.Of(offered.itemId), Price = 100,
            Opens = server.Clock.LocalNow, Expires = server.Clock.LocalNow.AddDays(1),
        });
        player.Save();

        ItemIdCountPair Piece(List<ItemData> kind)
        {
            var row = fuzzer.Any(kind);
            return new(row.itemId, row.stackType == eItemStackType.Stackable ? 20 : 1);
        }
    }
}
