using VYRShareLib;

namespace LocalServer;

/// <summary>How residents trade. Once a day one asks whoever stands about in a town. They fill the side that is missing at a fair price, and lock and confirm when their partner has.</summary>
static class Hagglers
{
    const double Thought = 0.8, LooksEvery = 5;

    /// <summary>From where they come to ask, and how near.</summary>
    const float Sight = 20, Near = 4;

    /// <summary>What they sell: scrolls that enchant weapons, and ore to who offers less than one costs.</summary>
    const int Scroll = 1201, Ore = 1301;

    public static void Register(GameServer server)
    {
        server.Schedule.Every(LooksEvery, () =>
        {
            foreach (var player in server.Players.Where(static player => player.HasLeisure).ToArray())
                Approach(player);
        });
        server.Residents.On<SC_ItemTrade_Req>(Consider);
        server.Residents.On<SC_ItemTrade_Over>((resident, news) =>
        {
            // The partner may have taken it back by now.
            if (news.charGuId != resident.Player.Id && resident.Player.Deal is { Seller: not null } deal && (deal.Seller == resident.Player || deal.Offer is not null))
                resident.Say(Match(resident.Player, deal), Thought);
        });
        server.Residents.On<SC_ItemTrade_Lock>((resident, news) =>
        {
            if (news.isLock && news.charGuId != resident.Player.Id && resident.Player.Deal?.IsEnoughFor(resident.Player) == true)
                resident.Say(new CS_ItemTrade_Lock { isLock = true }, Thought);
        });
        server.Residents.On<SC_ItemTrade_Apply>((resident, news) =>
        {
            if (news.result == eCommonResult.Success && resident.Player.Deal?.Confirmed.Contains(resident.Player) == false)
                resident.Say(new CS_ItemTrade_Apply(), Thought);
        });
    }

    /// <summary>The edition without trade declines by itself, and says nothing of it.</summary>
    static void Approach(Player player)
    {
        var today = player.Server.Schedule.Today;
        if (player.Character.AskedToTradeOn == today)
            return;
        var asker = player.Zone.Players.Where(other => other is { IsAround: true, Deal: null, Resident: { Strolls: true, Card.Temper: Temper.Willing } }
            && other.Actor.DistanceTo(player.Actor) < Sight && !player.Character.Blocked.Contains(other.Id)
            && Math.Min(other.Character.Info.level, player.Character.Info.level) >= ServerTables.Constants.Tradeunlocklevel)
            .MinBy(other => other.Actor.DistanceTo(player.Actor));
        if (asker is null)
            return;
        if (asker.Actor.DistanceTo(player.Actor) > Near)
        {
            asker.Actor.WalkTo(player.Actor.Position, Near / 2);
            return;
        }
        player.Character.AskedToTradeOn = today;
        player.Save();
        player.Server.Residents.LeaveInPeace(player);
        asker.Resident!.Say(new CS_ItemTrade_Req { reqName = player.Name, charGuId = player.Id });
    }

    static void Consider(Resident resident, SC_ItemTrade_Req news)
    {
        if (news.result != eCommonResult.Success || resident.Player.Deal is not { } deal)
            return;
        resident.Player.Actor.Stop();
        if (resident.Strolls)
            StandUntilDone(resident);
        if (deal.Asked == resident.Player && resident.Card.Temper != Temper.Silent)
            resident.Say(new CS_ItemTrade_Ack { bAck = resident.Card.Temper == Temper.Willing }, Thought);
    }

    static void StandUntilDone(Resident resident)
    {
        resident.Strolls = resident.Player.Deal is null;
        if (!resident.Strolls)
            resident.Player.Server.Schedule.After(1, () => StandUntilDone(resident));
    }

    /// <summary>Nobody gains by selling them what they sell. An offer below the smallest sum tells the seller to add to it.</summary>
    static CS_ItemTrade_Over Match(Player player, Deal deal)
    {
        if (deal.Seller != player)
        {
            var gems = Dealers.PriceOf(deal.Offer!);
            Earn(player, ServerTables.Constants.cashItemId, gems);
            MakeRoom(player, deal.Offer!);
            return new() { tradeType = eItemTradeType.Buyer, tradeCash = gems };
        }
        var ware = Stacks.Of(deal.Gems < Dealers.PriceOf(Stacks.Of(Scroll)) ? Ore : Scroll);
        var count = Math.Clamp(deal.Gems / Dealers.PriceOf(ware), 1, ware.Row.MostInStack);
        Earn(player, ware.itemId, count);
        return new()
        {
            tradeType = eItemTradeType.Seller,
            tradeItem = new() { item_mId = player.Character.Backpack.Find(stack => stack.itemId == ware.itemId)?.mId ?? 0, count = count }
        };
    }

    /// <summary>What they bought and looted before goes out of their bag, the oldest first.</summary>
    static void MakeRoom(Player player, Item offer)
    {
        while (player.Backpack.Stacks is [var oldest, ..] && !Goods.Fits(player, [offer]))
            Goods.TakeFrom(player, oldest, oldest.count);
    }

    /// <summary>Residents have a living of their own, which nobody watches.</summary>
    static void Earn(Player player, int itemId, long count)
    {
        if (count - Goods.Count(player, itemId) is > 0 and var lack)
            Goods.Give(player, SC_ItemObtain.eObtainType.CurrencyItem, itemId, lack);
    }
}
