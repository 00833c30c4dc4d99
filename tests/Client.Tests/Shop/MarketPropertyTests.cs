/*
 * Plays 900 random steps per seed and compares after each one what exists with what should exist.
 * Act picks a request, a clock jump, a trade through Haggle or a broken connection through
 * Interrupt. Totals counts the goods wherever they may lie, and _expected changes only by the fees
 * of deeds that succeeded. Both heroes must have entered and received their goods before the first
 * totals are taken. _happened records which kinds of deed took place, so that a run in which
 * everything was refused cannot pass.
 */
using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Two players trade at random with each other and the auction house, and lose their connections. All goods and money add up, less the fees.</summary>
public sealed class MarketPropertyTests : ServerTest
{
    const int Gold = 1, Gems = 2, Ore = 1301, Scroll = 1201, Axe = 2111100, Steps = 900;

    static readonly string[] Names = ["Alice", "Boris"];
    /// <summary>
    /// Amounts that no honest request holds: zero, negative ones and some that overflow when added
    /// or multiplied.
    /// </summary>
    static readonly long[] OddCounts = [0, -1, int.MaxValue, long.MinValue];

    readonly ScriptedClient[] _clients = new ScriptedClient[2];
    readonly Dictionary<int, long> _expected = [];
    readonly HashSet<string> _happened = [];
    Random _random = null!;
    /// <summary>
    /// The last positive gem offer that the server announced. It outlives a call of Haggle, because
    /// a later call may complete a trade that an earlier one began.
    /// </summary>
    long _offeredGems;

    Market Market => Servers.Game.Market;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Random_trades_and_auctions_never_create_or_lose_goods(int seed)
    {
        _random = new Random(seed);
        foreach (var who in (int[])[0, 1])
        {
            Enter(who);
            foreach (var (itemId, count) in ((int, long)[])[(Gold, 60_000), (Gems, 3000), (Ore, 500), (Scroll, 40), (Axe, 9)])
                Servers.Run(() => Goods.Give(_clients[who].Player, SC_ItemObtain.eObtainType.Cheat, itemId, count));
        }
        // Starts from the real totals instead of the gifts, so that whatever a new hero already
        // owns is included.
        foreach (var (itemId, count) in Totals())
            _expected[itemId] = count;

        for (var step = 0; step < Steps; step++)
        {
            Act(_random.Next(2));
            // Removes the mailed rewards of daily quests, which are not part of the expected totals.
            Servers.Run(() =>
                Array.ForEach(_clients, static client => client.Player.Character.Letters.RemoveAll(static letter => letter.SubType == eMailSubType.EpicQuest)));
            Assert.Equal(_expected.OrderBy(total => total.Key), Totals().OrderBy(total => total.Key));
        }

        // Each seed has to bring about all eight deeds. Fewer steps or other odds in Act can
        // therefore fail here although no goods were lost.
        Assert.Equal(["bought", "collected", "cut", "listed", "restarted", "took mail", "traded", "withdrew"], _happened.Order());
    }

    void Enter(int who) => _clients[who] =
        EnterZone(Names[who], Place.AtSpawner(1, 1) with { Scatter = 0 }, prepare: saved =>
        {
            saved.Info.level = 30;
            saved.Info.bagSize = 12;
        });

    void Act(int who)
    {
        var client = _clients[who];
        var other = _clients[1 - who];
        var stack = Any(client.Player.Character.Backpack) ?? new Item();
        // One draw in ten is odd. The rest run from 1 to a third of the stack plus 1: for 500 ore
        // 1 to 167, for a single piece just 1.
        var count = _random.Next(10) == 0 ? OddCounts[_random.Next(OddCounts.Length)] : _random.NextInt64(1, stack.count / 3 + 2);
        // Only the id is real, or 77 if nothing is listed. Price and count are false on purpose,
        // since the server must go by its own listing.
        var listing = new AuctionItem { idx = Any([.. Market.Listings])?.Id ?? 77, price = 1, count = 999 };
        switch (_random.Next(40))
        {
            case < 4:
                var sale = new CS_AuctionItemSell
                {
                    item_mId = stack.mId, itemId = stack.itemId, count = (int)count, day = _random.Next(1, 4),
                    price = _random.Next(5, 120)
                };
                // The listing fee depends on price and duration, not on the count: a price of 20
                // costs 100 gold for one day and 200 for two or three.
                if (Succeeds<SC_AuctionItemSell>(client, sale, "listed"))
                    _expected[Gold] -= sale.price * (sale.day == 1 ? 5 : 10);
                break;
            case < 8:
                if (Succeeds<SC_AuctionItemBuy>(client, new CS_AuctionItemBuy { itemInfo = listing }, "bought"))
                    _expected[Gems] -= Market.Find(listing.idx)!.Price * 2 / 100;
                break;
            case < 10: Succeeds<SC_AuctionItemSellCancel>(client, new CS_AuctionItemSellCancel { itemInfo = listing }, "withdrew"); break;
            case < 12:
                Succeeds<SC_AuctionItemSellCalculate>(client, new CS_AuctionItemSellCalculate { auctionIdx = _random.Next(2) == 0 ? -1 : listing.idx }, "collected");
                break;
            // Mail 1 is asked for twice in one request, and its goods may arrive only once.
            case < 14: Succeeds<SC_MailRecvItems>(client, new CS_MailRecvItems { idList = [1, 2, 1, 3] }, "took mail"); break;
            case < 17: Servers.Run(() => Servers.Clock.Advance(TimeSpan.FromHours(_random.Next(1, 5)))); break;
            case 17: client.Send(new CS_ItemTrade_Cancel()); break;
            case 18: Interrupt(who); break;
            default: Haggle(client, other, stack, count); break;
        }
    }

    /// <summary>Sends a random part of the requests of a trade, so that other requests can interrupt the trade.</summary>
    void Haggle(ScriptedClient client, ScriptedClient other, Item stack, long count)
    {
        var gems = _random.Next(10) == 0 ? count : _random.Next(5, 200);
        (ScriptedClient, IPacket)[] steps =
        [
            (client, new CS_ItemTrade_Req { charGuId = other.CharacterId }),
            (other, new CS_ItemTrade_Ack { bAck = _random.Next(8) > 0 }),
            (client, new CS_ItemTrade_Sub { tradeType = eItemTradeType.Buyer }),
            (client, new CS_ItemTrade_Over { tradeType = eItemTradeType.Seller, tradeItem = new() { item_mId = stack.mId, count = count } }),
            (other, new CS_ItemTrade_Over { tradeType = eItemTradeType.Buyer, tradeCash = gems }),
            (client, new CS_ItemTrade_Lock { isLock = true }),
            (other, new CS_ItemTrade_Lock { isLock = _random.Next(8) > 0 }),
            (other, new CS_ItemTrade_Apply { tradeCash = 1 }),
            (client, new CS_ItemTrade_Apply { tradeCash = 99_999 }),
        ];
        // The steps form a complete trade in order. Skip ignores negative numbers, so 5 of the 13
        // possible draws start at the beginning, and Take then breaks off after 1 to 11 requests.
        // The amounts in the two Apply requests differ from the offer and must not affect the
        // price.
        foreach (var (sender, request) in steps.Skip(_random.Next(-4, steps.Length)).Take(_random.Next(1, 12)))
        {
            // Cleared for each request, so that an SC_ItemObtain found below can only stem from
            // this one.
            sender.Received.Clear();
            sender.Send(request);
            _offeredGems = sender.Received.OfType<SC_ItemTrade_Over>().FirstOrDefault(news => news.tradeCash > 0)?.tradeCash ?? _offeredGems;
            if (!sender.Received.Exists(news => news is SC_ItemObtain))
                continue;
            _happened.Add("traded");
            // The receiver gets 95 percent rounded down, so the fee rounds up: of 50 gems 47
            // arrive and 3 are gone.
            _expected[Gems] -= _offeredGems - _offeredGems * 95 / 100;
        }
    }

    void Interrupt(int who)
    {
        var restarts = _random.Next(3) == 0;
        _happened.Add(restarts ? "restarted" : "cut");
        if (restarts)
        {
            Restart();
            // A restart drops both players, so the other one has to enter again too. After a cut
            // only this player does.
            Enter(1 - who);
        }
        else
        {
            _clients[who].Cut();
        }
        Enter(who);
    }

    bool Succeeds<TReply>(ScriptedClient client, IPacket request, string deed) where TReply : IPacket, IReply
    {
        var succeeds = client.Ask<TReply>(request).Result == eCommonResult.Success;
        if (succeeds)
            _happened.Add(deed);
        return succeeds;
    }

    /// <summary>
    /// An empty list gives null for the classes used here, and the callers put a substitute in its
    /// place.
    /// </summary>
    T? Any<T>(List<T> things) => things.Count == 0 ? default : things[_random.Next(things.Count)];

    Dictionary<int, long> Totals()
    {
        var players = _clients.Select(client => client.Player).ToList();
        // Gold and gems are plain numbers in the accounts and become stacks here, so that one sum
        // covers everything. A listing counts as its goods until it is sold, and from then on as
        // the gems due to the seller.
        var pieces = players.SelectMany(player => player.Character.Backpack.Concat(player.Character.Letters.SelectMany(letter => letter.Attachments))
                .Append(ItemStacks.Of(Gold, player.Character.Info.gold)).Append(ItemStacks.Of(Gems, player.Account.Info.GetCash())))
            .Concat(Market.Listings.Select(listing => listing.Sold is null ? listing.ItemForSale : ItemStacks.Of(Gems, listing.Price - listing.Commission))).ToList();
        // Checked before summing, because a negative stack could hide a duplicated one.
        Assert.DoesNotContain(pieces, piece => piece.count < 0);
        return pieces.GroupBy(piece => piece.itemId).ToDictionary(same => same.Key, same => same.Sum(piece => piece.count));
    }
}
