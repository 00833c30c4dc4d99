/*
 * Plays round trips between money and goods against a game server and asserts that the result
 * stays within set bounds, usually a loss. Enter has to run before anything reads the hero,
 * because it sets _hero and leaves a known amount of gold and gems. A test then buys, crafts, wins
 * or sells with request packets and compares Money or Wealth with what was paid or held before.
 * The lower bounds matter as well, since they fail a loop in which nothing was sold or won.
 * TakeMail and OpenBoxes bring rewards into the bag, where Wealth looks for them.
 */
using System.Numerics;
using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Turns money into goods and back with a client's requests. None of these exchanges may earn money.</summary>
public sealed class MoneyLoopTests : ServerTest
{
    const int Gold = 1, Gems = 2, Oil = 1141, OilSeller = 2002, Herbalist = 2001, KeeperOfWishes = 2029, GemFountain = 3015;

    /// <summary>Fractions of an item's value: the seller's income after the commission, and the lowest price that dealers ask in the auction house.</summary>
    const double Sold = 0.95, Bought = 1.05;

    /// <summary>
    /// Null until Enter assigns it. Two tests later put a second character here, and Hero, Money,
    /// Wealth and the helpers then follow that character.
    /// </summary>
    ScriptedClient _hero = null!;

    Player Hero => _hero.Player;

    /// <summary>The hero's gold and gems, in gold.</summary>
    long Money => Hero.Character.Info.gold + (long)Hero.Account.Info.GetCash() * GemPrice.GoldPerGem;

    /// <summary><see cref="Money"/> and the value of all items that can be sold, in gold.</summary>
    double Wealth => Money + Hero.Character.Backpack.Sum(ValueOf);

    /// <summary>
    /// The auction price takes precedence over the shop price. A tradable stack priced at 100 gems
    /// counts as 95 gems in gold, and one that can be neither traded nor sold counts as 0.
    /// </summary>
    static double ValueOf(Item stack)
    {
        if (stack.Row.isTrade)
            return AuctionBots.PriceOf(stack) * GemPrice.GoldPerGem * Sold;
        return stack.Row.notSell == 0 ? stack.Row.defaultPrice * stack.count : 0;
    }

    /// <summary>
    /// The hundreds of a product number are its type in the request, so 502 is sent as type 5.
    /// </summary>
    [Theory]
    [InlineData(103), InlineData(502), InlineData(503), InlineData(504), InlineData(303)]
    public void Bots_pay_less_for_cash_shop_goods_than_they_cost(int product)
    {
        Enter(gems: 1000);
        var before = Money;
        Expect(_hero.Ask<SC_BMBuy>(new CS_BMBuy { type = product / 100, bmId = product, count = 1 }).result);
        TakeMail();
        SellToBot();
        // The upper bound demands a loss of at least 1 gold, and the lower one fails if the bot
        // took little or nothing.
        Assert.InRange(Money, before / 2, before - 1);
        // The purchase leaves 1000 gems minus the price. A larger balance proves that the bot paid
        // in gems.
        Assert.True(Hero.Account.Info.GetCash() > 1000 - ServerTables.All.loaderBMData.GetBMData(product / 100, product)!.currencyAmount, "Nobody bought it");
    }

    /// <summary>The contents of a box are worth over 80 % of its price, so that nobody regrets the purchase.</summary>
    [Fact]
    public void The_contents_of_supply_boxes_are_worth_less_than_their_price()
    {
        Enter(gems: 10_000);
        foreach (var product in (int[])[101, 201, 202, 203, 204])
        {
            // Taken anew for each product, so the goods left from earlier boxes cancel out of the
            // loss.
            var before = Wealth;
            Expect(_hero.Ask<SC_BMBuy>(new CS_BMBuy { type = product / 100, bmId = product, count = 1 }).result);
            TakeMail();
            OpenBoxes();
            var price = ServerTables.All.loaderBMData.GetBMData(product / 100, product)!.currencyAmount * GemPrice.GoldPerGem;
            // A box that costs 100 gems must lose more than nothing and less than 20 gems in gold.
            var loss = before - Wealth;
            Assert.True(loss > 0 && loss < price / 5, $"{product}: lost {loss:N0} of {price:N0} gold");
        }
    }

    /// <summary>
    /// The friend buys one oil at a price twenty times the fair one, to fake a market price.
    /// Dealers must then ignore the 15 single offers at half of that price and still buy the large
    /// stack at the fair one.
    /// </summary>
    [Fact]
    public void Sales_between_friends_do_not_raise_the_price_that_dealers_pay()
    {
        const int dear = 1000, fair = 50;
        Enter(gold: 500_000);
        var friend = EnterZone("Bobby", prepare: character => character.Info.level = 40);
        Servers.Run(() => Goods.Give(friend.Player, SC_ItemObtain.eObtainType.Cheat, Gems, dear));
        Servers.Options.HasBots = true;
        // Taken before the oil is bought, so its cost counts as part of the loop.
        var before = BothMoney();
        Expect(_hero.Ask<SC_ShopBuy>(new CS_ShopBuy { shopGroup = 2, npczId = Summon(OilSeller), buyItems = { [8] = new(Oil, 4000) } }).result);
        Offer(1, dear);
        Pass(11);
        // The hero has a single listing at this moment, so index 0 is the dear one. Further offers
        // have to come later.
        Expect(friend.Ask<SC_AuctionItemBuy>(new CS_AuctionItemBuy { itemInfo = { idx = Servers.Game.Market.Of(Hero.Id)[0].Id } }).result);
        for (var i = 0; i < 15; i++)
            Offer(1, dear / 2);
        Offer(2500, fair);
        Pass(120);
        Expect(_hero.Ask<SC_AuctionItemSellCalculate>(new CS_AuctionItemSellCalculate { auctionIdx = -1 }).result);
        // Sorting makes the order of the sales irrelevant. An exact list of two prices proves that
        // no offer at 500 found a buyer.
        Assert.Equal([fair, dear], Servers.Game.Market.Sales.Where(sale => sale.Listing.SellerId == Hero.Id).Select(sale => sale.Listing.Price).Order());
        Assert.InRange(BothMoney(), before / 2, before - 1);

        // Gems that pass between the two friends cancel out here, so their own trade cannot look
        // like a profit.
        long BothMoney() => Money + friend.Player.Character.Info.gold + (long)friend.Player.Account.Info.GetCash() * GemPrice.GoldPerGem;

        void Offer(int count, int price)
        {
            var stack = Hero.Character.Backpack.First(item => item.itemId == Oil);
            Expect(_hero.Ask<SC_AuctionItemSell>(new CS_AuctionItemSell { item_mId = stack.mId, itemId = Oil, count = count, day = 1, price = price }).result);
        }
    }

    [Fact]
    public void Bots_pay_no_more_for_reforged_items()
    {
        const int axe = 2111500, stone = 1219, scroll = 1220, scrolls = 20;
        Enter();
        // Only the price of the bare axe is kept. What the stone and the scrolls cost is left out,
        // so the bot is held to the plain price.
        var plain = Buy([new(axe, 1)]);
        // Index 0 is the axe because Enter has emptied the bag. The reference is kept to read the
        // rank and the enchantment after each reforging.
        var piece = Hero.Character.Backpack[0];
        Buy([new(stone, 1), new(scroll, scrolls)]);
        Reforge(stone);
        // Ends at the highest step or after 20 scrolls, whichever comes first.
        for (var i = 0; i < scrolls && piece.reforgeEnchant < ServerTables.Constants.maxReforgeEnchatStep; i++)
            Reforge(scroll);
        Assert.True(piece.GetReforgeRank() == 4);
        Assert.True(piece.reforgeEnchant > 0);
        // Scrolls that are left over would be sold too and would raise Money above what the axe
        // brought.
        Servers.Run(() => Goods.Take(Hero, scroll, Goods.Count(Hero, scroll)));
        SellToBot();
        Assert.InRange(Money, plain / 2, plain);

        // An attempt may fail by chance, so EnchantFail is as acceptable as Success. Any other
        // result fails the test.
        void Reforge(int material) => Assert.Contains(_hero.Ask<SC_Item_Reforge>(new CS_Item_Reforge
        {
            reforgeTargetItem_mId = piece.mId, stoneItem_mId = Hero.Character.Backpack.First(item => item.itemId == material).mId,
        }).result, (eCommonResult[])[eCommonResult.Success, eCommonResult.EnchantFail]);
    }

    [Fact]
    public void Buying_oil_and_selling_it_to_bots_makes_no_profit()
    {
        Enter(gold: 60_000);
        Expect(_hero.Ask<SC_ShopBuy>(new CS_ShopBuy { shopGroup = 2, npczId = Summon(OilSeller), buyItems = { [8] = new(Oil, 9000) } }).result);
        SellToBot();
        // Even the upper bound is half of the 60,000 gold at the start, so the loop has to lose at
        // least that much.
        Assert.InRange(Money, 6001, 30_000);
    }

    [Fact]
    public void Wishes_give_no_more_than_their_materials_cost()
    {
        // Enter leaves neither money nor goods, so the final Wealth consists of rewards alone and
        // can be compared with the sum paid.
        Enter();
        Summon(KeeperOfWishes);
        var wish = ServerTables.All.GetWishData(1)!;
        var paid = 0.0;
        for (var tries = 0; tries < 400; tries++)
        {
            // A try either claims a reward or, when there is none to claim, pays for one craft.
            // Claims and crafts thus share the 400 tries.
            if (_hero.Ask<SC_WishEventReward>(new CS_WishEventReward { wishId = wish.id }).result == eCommonResult.Success)
                continue;
            paid += Buy(wish.recipeId!.Zip(wish.recipeValue!, (item, count) => new ItemIdCountPair(item, count)));
            Expect(_hero.Ask<SC_WishEventCraft>(new CS_WishEventCraft { wishId = wish.id, craftCount = 1 }).result);
        }
        Assert.InRange(Wealth, paid / 2, paid);
    }

    [Theory]
    [InlineData(1), InlineData(2), InlineData(3)]
    public void Crafted_potions_are_worth_no_more_than_their_materials(int recipe)
    {
        Enter();
        Summon(Herbalist);
        var row = ServerTables.All.GetCraftRecipe(recipe)!;
        // Materials and fees for 2000 crafts, which the loop below uses up in 20 requests of 100.
        // The fee is added as gold, which Buy counts at face value.
        var paid = Buy(row.GetRecipeList(2000, []).Append(new(Gold, row.moneyValue * 2000)));
        for (var i = 0; i < 20; i++)
            Expect(_hero.Ask<SC_ItemCraft>(new CS_ItemCraft { craftId = recipe, craftCount = 100 }).result);
        Assert.InRange(Wealth, paid / 2, paid);
    }

    [Fact]
    public void Prizes_of_the_gem_fountain_are_worth_less_than_the_gems_thrown_in()
    {
        // The hero enters with 2000 × 5 = 10,000 gems, enough for all the coins. Gems that were
        // not spent would still count in Wealth.
        const int coins = 2000, price = 5;
        Enter(gems: coins * price);
        Summon(GemFountain);
        for (var coin = 0; coin < coins; coin++)
            Expect(_hero.Ask<SC_FountainGetReward>(new CS_FountainGetReward { fountainType = eFountainType.Cash, requestType = eFountainRequestType.CoinThrow }).result);
        OpenBoxes();
        Assert.InRange(Wealth, coins * price * GemPrice.GoldPerGem / 4, coins * price * GemPrice.GoldPerGem);
    }

    /// <summary>Each account gets the daily gifts once, each character the gifts of its first day.</summary>
    [Fact]
    public void A_second_character_of_an_account_earns_little_on_its_first_day()
    {
        RestartAt(new DateTime(2030, 1, 7, 19, 0, 0));
        Servers.Options.HasLiveEvents = true;
        Servers.Options.HasBots = true;
        Servers.Options.WelcomeGems = 0;
        Enter();
        TakeFirstDay();
        Assert.Equal(eCommonResult.Success, Attend());
        _hero.Cut();

        var lobby = EnterLobby(AccountOf("Alice"));
        // The new id has to be set before the selection, which sends it, and the zone is loaded
        // last.
        lobby.CharacterId = Create(lobby, "Second").id;
        lobby.Ask<SC_Character_Select>(new CS_Character_Select { charGuId = lobby.CharacterId });
        lobby.LoadZone();
        _hero = lobby;
        // Gems belong to the account and carry over from the first character, so only the
        // difference tells what the second one earned.
        var before = Wealth;
        TakeFirstDay();
        Assert.Equal(eCommonResult.AlreadyGuildAttend, Attend());
        Assert.InRange(Wealth - before, 1, 4000);
        // TakeFirstDay opens no boxes, so a box for the whole account would still lie in the bag
        // if it had been given twice.
        Assert.DoesNotContain(Hero.Character.Backpack, stack => stack.Row.IsPackage() && stack.Row.isAccount);
    }

    [Fact]
    public void Gear_from_the_warehouse_earns_a_new_character_no_collection_rewards()
    {
        const int keeper = 2006, axe = 2111405;
        Enter();
        // Puts the axe straight into the shared warehouse, so the first character hands it over
        // without a trade.
        Servers.Run(() => Hero.Account.Warehouse.Add(new Item { mId = Hero.Account.NewItemId(), itemId = axe, count = 1, slotType = (byte)eInventoryType.Warehouse }));
        _hero.Cut();
        _hero = EnterZone("Second", new Place(1, new Vector3(100, 0, 70)), owner: "Alice");
        var before = Money;
        Expect(_hero.Ask<SC_ItemMoveSlot>(new CS_ItemMoveSlot
        {
            slotTo = eInventoryType.Backpack, npczId = Summon(keeper), itemList = [new TargetItem(Hero.Account.Warehouse[0])],
        }).result);
        var entry = Assert.Single(Hero.Character.Collections);
        // The collection has to be complete. Otherwise the claim below would pay nothing for an
        // unrelated reason.
        Assert.True(entry.IsComplete());
        _hero.Send(new CS_CollectionReward { collectionId = entry.collectionId });
        Assert.Equal(before, Money);
    }

    /// <summary>A strong hero kills a thousand slimes in an hour. The test runs on a Sunday, because dice do not drop every day.</summary>
    [Fact]
    public void Event_tickets_and_dice_from_the_weakest_monsters_are_worth_little_gold()
    {
        const int slime = 1001, hours = 20, killsAnHour = 1030, ticket = 1621, die = 1622, most = 20_000;
        RestartAt(new DateTime(2030, 1, 6, 14, 0, 0));
        Servers.Options.HasLiveEvents = true;
        Enter();
        // Kills 20 × 1030 = 20,600 slimes without letting time pass. The drops are divided by the
        // 20 hours later.
        Servers.Run(() =>
        {
            for (var i = 0; i < hours * killsAnHour; i++)
                Servers.Game.Fight.Slay(Hero.Zone.Spawn(slime, _hero.Actor.Position), _hero.Actor);
        });
        var tickets = Goods.Count(Hero, ticket);
        var dice = Goods.Count(Hero, die);
        Assert.True(tickets > 0);
        Assert.True(dice > 0);
        // WorthOfTicket and WorthOfDie count what is left of the amount they give, so drops still
        // in the bag would falsify the number spent.
        EmptyBag();
        // Values the tickets at the best of the five exchanges, as a clever player would use them.
        var gold = (tickets * Enumerable.Range(1, 5).Max(WorthOfTicket) + dice * WorthOfDie()) / hours;
        Assert.InRange(gold, most / 2, most * 1.1);

        double WorthOfTicket(int step)
        {
            const int given = 2000;
            var before = Wealth;
            Give([new(ticket, given)]);
            Expect(_hero.Ask<SC_WebEventCouponReward>(new CS_WebEventCouponReward { eventType = eEventType.CouponExchange, reqStep = step }).result);
            OpenBoxes();
            // If 1900 of the 2000 tickets remain, 100 were spent. The 1900 are then removed, so
            // that Wealth holds the reward alone, and the gain is divided by 100.
            var spent = given - Goods.Count(Hero, ticket);
            Servers.Run(() => Goods.Take(Hero, ticket, given - spent));
            return (Wealth - before) / spent;
        }

        // Returns the gold value of a die. Plays a whole bingo board and takes the rewards of all its lines.
        double WorthOfDie()
        {
            const int given = 1000;
            var before = Wealth;
            Give([new(die, given)]);
            _hero.Ask<SC_WebEventBingoInfo>(new CS_WebEventBingoInfo());
            // Ends only when the board is full, so the dice given have to last for all cells.
            while (!Hero.Character.Bingo.IsFull())
                Cast();
            for (var step = 1; step <= 11; step++)
                Expect(_hero.Ask<SC_WebEventBingoReward>(new CS_WebEventBingoReward { reqStep = step }).result);
            TakeMail();
            return (Wealth - before) / (given - Goods.Count(Hero, die));
        }

        void Cast()
        {
            var free = Enumerable.Range(0, BingoBoard.Cells).First(cell => !Hero.Character.Bingo.IsPicked(cell));
            // Below 2 points the throw is random. From 2 points on, the hero names the first free
            // cell instead.
            _hero.Send(new CS_WebEventBingoCastDice { isRandomDice = Hero.Character.Bingo.Points < 2, acquireIndex = free });
        }
    }

    /// <summary>
    /// The results are not checked, because the same requests also run for a second character,
    /// whose account has already had its daily gifts.
    /// </summary>
    void TakeFirstDay()
    {
        Pass(1);
        _hero.Send(new CS_WebEventInfo());
        _hero.Send(new CS_OnTimeEventReward());
        _hero.Send(new CS_WebEventAttenanceReward { reqEventType = eEventType.AttendanceAccumulateNewbieEvent, reqStep = 1 });
        _hero.Send(new CS_WebEventAttenance7daysReward { reqStep = 1 });
        TakeMail();
    }

    /// <summary>
    /// Joining the guild must succeed for both characters, while the result of the attendance goes
    /// to the caller, who expects a different one for each.
    /// </summary>
    eCommonResult Attend()
    {
        Expect(_hero.Ask<SC_GuildJoin>(new CS_GuildJoin { guildName = "Starfall" }).result);
        Pass(5);
        return _hero.Ask<SC_GuildCommand>(new CS_GuildCommand { command = eGuildCommand.Attend }).result;
    }

    static void Expect(eCommonResult result) => Assert.Equal(eCommonResult.Success, result);

    /// <summary>
    /// Welcome gems are switched off before the hero enters, and the bag is emptied before the
    /// goods are given. Money then equals the two arguments exactly, which the bounds in the tests
    /// rely on.
    /// </summary>
    void Enter(long gold = 0, long gems = 0)
    {
        Servers.Options.WelcomeGems = 0;
        _hero = EnterZone("Alice", new Place(1, new Vector3(100, 0, 70)), prepare: character =>
        {
            character.Info.level = 40;
            character.Info.exp = ServerTables.All.loaderExpHp.GetExpAcc(40);
            character.Info.bagSize = 200;
            character.Info.gold = 0;
        });
        EmptyBag();
        Give([new(Gold, gold), new(Gems, gems)]);
    }

    /// <summary>
    /// Works on a copy of the list, because taking a whole stack changes the backpack during the
    /// loop.
    /// </summary>
    void EmptyBag() => Servers.Run(() => Hero.Character.Backpack.ToList().ForEach(stack => Goods.TakeFrom(Hero, stack, stack.count)));

    /// <summary>
    /// Drops counts of zero, so Enter can pass both currencies even when a test wants neither.
    /// </summary>
    void Give(IEnumerable<ItemIdCountPair> goods) => Servers.Run(() => Goods.Give(Hero, SC_ItemObtain.eObtainType.Cheat, goods.Where(item => item.count > 0)));

    /// <summary>Gives the hero the goods, and returns the price that auction house dealers would ask for them, in gold.</summary>
    double Buy(IEnumerable<ItemIdCountPair> goods)
    {
        // Copied first, because the goods may be a lazy query and are read twice, once to give
        // them and once to price them.
        List<ItemIdCountPair> bought = [.. goods];
        Give(bought);
        // Nothing is deducted from the hero. Three items at 10 gems return the gold value of 10 ×
        // 1.05 × 3 = 31.5 gems.
        return bought.Sum(item => item.itemId == Gold ? item.count : GemPrice.Of(ServerTables.All.GetItemData(item.itemId)!) * GemPrice.GoldPerGem * Bought * item.count);
    }

    /// <summary>
    /// Spawns the character one unit beside the hero, within reach of requests that need an NPC
    /// nearby.
    /// </summary>
    int Summon(int characterId)
    {
        var id = 0;
        Servers.Run(() => id = Hero.Zone.Spawn(characterId, _hero.Actor.Position + Vector3.UnitX).Id);
        return id;
    }

    void OpenBoxes()
    {
        // Searches the bag again after each use, so boxes that come out of other boxes are opened
        // as well.
        while (Hero.Character.Backpack.Find(stack => stack.Row.IsPackage()) is { } box)
            _hero.Send(new CS_ItemUse { useItem_mId = box.mId, useItemCount = box.count });
    }

    void TakeMail() =>
        _hero.Send(new CS_MailRecvItems { idList = [.. Hero.Character.Letters.Where(letter => letter.Attachments.Count > 0).Select(letter => (long)letter.Id)] });

    /// <summary>
    /// Trades one stack at a time with a bot placed where the hero stands. Results are not checked:
    /// a stack that the bot refuses stays in the bag, and the caller's lower bound on Money has to
    /// notice it.
    /// </summary>
    void SellToBot()
    {
        BotPlayer partner = null!;
        Servers.Run(() =>
        {
            partner = Servers.Game.BotPlayers.Add(Servers.Options.Groups[0], new BotProfile("Tamsin", 2, 30, 1, 0) { IsPlaying = false })!;
            partner.GoTo(Place.Of(_hero.Actor));
        });
        foreach (var stack in Hero.Character.Backpack.ToList())
        {
            IPacket[] steps =
            [
                new CS_ItemTrade_Req { charGuId = partner.Player.Id }, new CS_ItemTrade_Over { tradeType = eItemTradeType.Seller, tradeItem = new() { item_mId = stack.mId, count = stack.count } },
                new CS_ItemTrade_Lock { isLock = true }, new CS_ItemTrade_Apply(),
            ];
            foreach (var step in steps)
            {
                _hero.Send(step);
                // Time passes after each packet, since the bot has to play its own side of the
                // trade and nothing here does so for it.
                Pass(1);
            }
        }
    }
}
