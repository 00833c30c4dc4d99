using VYRShareLib;

namespace LocalServer;

/// <summary>Lets bots trade with players. Bots request a trade from each character at most once a day.</summary>
static class TradeBots
{
    /// <summary>Seconds before a bot replies, and between the searches for players to trade with.</summary>
    const double ReplyDelay = 0.8, LooksEvery = 5;

    /// <summary>Distances in metres at which a bot notices a player, and at which it requests a trade.</summary>
    const float Sight = 20, Near = 4;

    /// <summary>Ids of the items that bots sell: weapon enchant scroll and ore.</summary>
    const int Scroll = 1201, Ore = 1301;

    public static void Register(GameServer server)
    {
        server.Schedule.Every(LooksEvery, () =>
        {
            foreach (var player in server.Players.Where(static player => player.HasLeisure).ToArray())
                Approach(player);
        });
        server.BotPlayers.On<SC_ItemTrade_Req>(Consider);
        // Handles offers. Despite its name, SC_ItemTrade_Over does not report the end of the trade.
        server.BotPlayers.On<SC_ItemTrade_Over>(OnOffer);
        server.BotPlayers.On<SC_ItemTrade_Lock>((botPlayer, news) =>
        {
            if (news.isLock && news.charGuId != botPlayer.Player.Id && botPlayer.Player.Deal?.IsEnoughFor(botPlayer.Player) == true)
                botPlayer.SendRequest(new CS_ItemTrade_Lock { isLock = true }, ReplyDelay);
        });
        server.BotPlayers.On<SC_ItemTrade_Apply>((botPlayer, news) =>
        {
            if (news.result == eCommonResult.Success && botPlayer.Player.Deal?.Confirmed.Contains(botPlayer.Player) == false)
                botPlayer.SendRequest(new CS_ItemTrade_Apply(), ReplyDelay);
        });
    }

    /// <summary>Sends the nearest willing bot to ask a player for a trade.</summary>
    static void Approach(Player player)
    {
        var today = player.Server.Schedule.Today;
        if (player.Character.AskedToTradeOn == today)
            return;
        var asker = player.Zone.Players.Where(other => MayAsk(other, player)).MinBy(other => other.Actor.DistanceTo(player.Actor));
        if (asker is null)
            return;
        if (asker.Actor.DistanceTo(player.Actor) > Near)
        {
            asker.Actor.WalkTo(player.Actor.Position, Near / 2);
            return;
        }
        player.Character.AskedToTradeOn = today;
        player.Save();
        player.Server.BotPlayers.StartQuestionCooldown(player);
        asker.BotPlayer!.SendRequest(new CS_ItemTrade_Req { reqName = player.Name, charGuId = player.Id });
    }

    static bool MayAsk(Player bot, Player player)
    {
        var isFree = bot.IsInWorld && bot.Deal is null;
        var isWilling = bot.BotPlayer is { Strolls: true, Profile.Attitude: BotAttitude.Willing };
        if (!isFree || !isWilling)
            return false;
        var level = Math.Min(bot.Character.Info.level, player.Character.Info.level);
        return level >= ServerTables.Constants.Tradeunlocklevel
            && bot.Actor.DistanceTo(player.Actor) < Sight
            && !player.Character.Blocked.Contains(bot.Id);
    }

    static void Consider(BotPlayer botPlayer, SC_ItemTrade_Req news)
    {
        if (news.result != eCommonResult.Success || botPlayer.Player.Deal is not { } deal)
            return;
        botPlayer.Player.Actor.Stop();
        if (botPlayer.Strolls)
            StandUntilDone(botPlayer);
        if (deal.Asked == botPlayer.Player && botPlayer.Profile.Attitude != BotAttitude.Silent)
            botPlayer.SendRequest(new CS_ItemTrade_Ack { bAck = botPlayer.Profile.Attitude == BotAttitude.Willing }, ReplyDelay);
    }

    static void OnOffer(BotPlayer botPlayer, SC_ItemTrade_Over news)
    {
        var player = botPlayer.Player;
        // Ignores the bot's own offers, and offers that were withdrawn meanwhile.
        var deal = player.Deal;
        if (news.charGuId == player.Id || deal?.Seller is null)
            return;
        var isSeller = deal.Seller == player;
        // Makes an offer, but as the buyer only after the partner has offered an item.
        if (isSeller || deal.Offer is not null)
            botPlayer.SendRequest(CreateOffer(player, deal), ReplyDelay);
    }

    static void StandUntilDone(BotPlayer botPlayer)
    {
        botPlayer.Strolls = botPlayer.Player.Deal is null;
        if (!botPlayer.Strolls)
            botPlayer.Player.Server.Schedule.After(seconds: 1, () => StandUntilDone(botPlayer));
    }

    /// <summary>Creates a bot's offer at the prices of <see cref="AuctionBots"/>. First gives the bot any missing items or gems.</summary>
    static CS_ItemTrade_Over CreateOffer(Player bot, Deal deal)
    {
        if (deal.Seller != bot)
        {
            var gems = AuctionBots.PriceOf(deal.Offer!);
            Earn(bot, ServerTables.Constants.cashItemId, gems);
            MakeRoom(bot, deal.Offer!);
            return new() { tradeType = eItemTradeType.Buyer, tradeCash = gems };
        }
        var ware = ItemStacks.Of(deal.Gems < AuctionBots.PriceOf(ItemStacks.Of(Scroll)) ? Ore : Scroll);
        var count = Math.Clamp((long)(deal.Gems / GemPrice.Of(ware.Row)), 1, ware.Row.MostInStack);
        Earn(bot, ware.itemId, count);
        return new()
        {
            tradeType = eItemTradeType.Seller,
            tradeItem = new() { item_mId = bot.Character.Backpack.Find(stack => stack.itemId == ware.itemId)?.mId ?? 0, count = count }
        };
    }

    /// <summary>Deletes a bot's oldest items until the offered stack fits into its backpack.</summary>
    static void MakeRoom(Player player, Item offer)
    {
        while (player.Backpack.Stacks is [var oldest, ..] && !Goods.Fits(player, [offer]))
            Goods.TakeFrom(player, oldest, oldest.count);
    }

    /// <summary>Gives a bot the items or gems that it lacks for its offer.</summary>
    static void Earn(Player player, int itemId, long count)
    {
        var lacking = count - Goods.Count(player, itemId);
        if (lacking > 0)
            Goods.Give(player, SC_ItemObtain.eObtainType.CurrencyItem, itemId, lacking);
    }
}
