/*
 * Plants items whose id the table lacks in bags, equipment, mail, warehouse and market, then
 * restarts the servers so that they load them from the saved state. The first test checks that the
 * owner can still play while the items stay hidden, then gives them a known id and expects them
 * back. The second does the same for market listings, which stay hidden while the money from a
 * sale can still be collected. Changes to server state go through Servers.Run, and a character's
 * changes must be saved before Restart.
 */
using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Checks that accounts keep saved items whose row is missing in the item table: an update has removed it, or an older version of the game is played.</summary>
public sealed class UnknownItemTests : ServerTest
{
    const int Unknown = 999_999, Sword = 2111300;

    static readonly BotProfile Wilma = new("Wilma", CharacterId: 1, Level: 10, ZoneId: 1, SpawnerId: 1);

    [Fact]
    public void Unknown_items_do_not_block_their_owner_and_are_returned_once_the_table_has_them()
    {
        var alice = EnterZone("Alice");
        var own = alice.Player.Character;
        var account = alice.Player.Account;
        Servers.Run(() =>
        {
            // Five separate stacks are planted here, and the letter below holds a sixth.
            foreach (var items in (List<Item>[])[own.Backpack, own.Equipment, own.LostItems, own.BrokenItems, account.Warehouse])
                items.Add(NewUnknown());
            MailSender.Deliver(Servers.Game, own, new Letter { Expires = Servers.Clock.LocalNow.AddDays(1), Attachments = [NewUnknown()] });
            alice.Player.Save();
            AddBot().Equipment.Add(NewUnknown());
        });
        Restart();

        Assert.Empty(EnterLobby(AccountOf("Alice")).Ask<SC_LobbyDisplayInfo>(new CS_LobbyDisplayInfo()).equipItems);
        alice = EnterZone("Alice");
        // The bot is added again from the same profile and must come without its unknown item.
        Servers.Run(() => Assert.Empty(AddBot().Equipment));
        Pass(1);
        Assert.DoesNotContain(alice.Ask<SC_MailList>(new CS_MailList()).mailHeaderList, static letter => letter.attachedItemId == Unknown);
        // The refusal leaves the attachment in its letter, where the later steps find it again.
        Assert.Equal(eCommonResult.InvalidItem, alice.Ask<SC_MailRecvItems>(new CS_MailRecvItems { idList = [own.LastLetterId] }).result);
        Assert.Empty(alice.Ask<SC_ItemWareHouse_List>(new CS_ItemWareHouse_List()).items);

        // Gives the unknown items the id of an existing row, because a test cannot add their row to the item table.
        own = alice.Player.Character;
        // The restart loaded new objects, so both references are fetched again; a change to the
        // old ones would not reach the save.
        account = alice.Player.Account;
        foreach (var item in own.UnknownItems.Concat(account.UnknownItems).Concat(own.Letters[^1].Attachments))
            item.itemId = Sword;
        alice.Player.Save();
        Restart();

        // The first visit brings the items back, and the second proves that they are neither
        // handed out twice nor lost again.
        for (var visit = 0; visit < 2; visit++)
        {
            alice = EnterZone("Alice");
            // Of the five stacks, those in the warehouse and among the broken items are checked
            // separately below, which leaves three.
            Assert.Equal(3, Goods.Count(alice.Player, Sword));
            Assert.Equal(Sword, alice.Ask<SC_ItemWareHouse_List>(new CS_ItemWareHouse_List()).items.Single().itemId);
            Assert.Contains(alice.Ask<SC_MailList>(new CS_MailList()).mailHeaderList, static letter => letter.attachedItemId == Sword);
            Assert.Single(alice.Player.Character.BrokenItems);
        }
    }

    [Fact]
    public void Listings_of_unknown_items_are_hidden_but_their_proceeds_can_be_collected()
    {
        const int Price = 500;
        var alice = EnterZone("Alice");
        Servers.Run(() =>
        {
            // One listing belongs to another seller, one is Alice's and still open, and one is
            // hers and sold, so the search, her own listings and her history each have something
            // to hide.
            Add(sellerId: 0);
            Add(alice.CharacterId);
            Servers.Game.Market.MarkSold(Add(alice.CharacterId), buyerId: 0);
        });
        Restart();

        alice = EnterZone("Alice");
        Assert.Empty(alice.Ask<SC_AuctionSummaryList>(new CS_AuctionSummaryList { summaryType = eAuctionSummaryType.detail, value = Unknown }).summaryList);
        Assert.Empty(alice.Ask<SC_AuctionItemSellList>(new CS_AuctionItemSellList()).auctionItemList);
        Assert.Empty(alice.Ask<SC_AuctionItemSellHistory>(new CS_AuctionItemSellHistory()).auctionHistoryList);
        // Only the sold listing brings money. The range from 250 to 500 leaves room for a
        // deduction from the price.
        Assert.InRange(alice.Ask<SC_AuctionItemSellCalculate>(new CS_AuctionItemSellCalculate { auctionIdx = -1 }).addCashAmount, Price / 2, Price);

        Listing Add(long sellerId) => Servers.Game.Market.Add(new Listing
        {
            ServerGroupId = 1, SellerId = sellerId, ItemForSale = NewUnknown(), Price = Price, Expires = Servers.Clock.LocalNow.AddDays(1),
        });
    }

    /// <summary>
    /// Each copy has the same mId, so loading must cope with several unknown stacks that share one
    /// id.
    /// </summary>
    static Item NewUnknown() => new() { itemId = Unknown, count = 1, mId = 77_777 };

    SavedCharacter AddBot() => Servers.Game.BotPlayers.Add(Servers.Options.Groups[0], Wilma)!.Player.Character;
}
