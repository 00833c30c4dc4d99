using VYRShareLib;

namespace LocalServer;

/// <summary>Monsters drop tickets while their events run, and tickets buy rewards as often as the player likes.</summary>
static class TicketExchange
{
    const int AllSteps = -1;

    static readonly (eEventType Event, int ItemId, double Chance)[] Drops = [(eEventType.LimitItemDrop_A, 1621, 0.08), (eEventType.LimitItemDrop_B, 1622, 0.04)];

    public static void Register(GameServer server)
    {
        server.InZone<CS_WebEventCouponList, SC_WebEventCouponList>((player, request) => List(player, request.eventType));
        server.InZone<CS_WebEventCouponReward, SC_WebEventCouponReward>(Exchange);
        server.Fight.Sharing += kill =>
        {
            foreach (var (type, itemId, chance) in Drops)
            {
                if (kill.Shares.Count > 0 && server.Schedule.FindRunning(type) is not null && server.Random.NextDouble() < chance)
                    kill.Shares[server.Random.Next(kill.Shares.Count)].Loot.Add(new ItemIdCountPair(itemId, 1));
            }
        };
    }

    static SC_WebEventCouponList List(Player player, eEventType type)
    {
        int Count(int index) => ServerTables.All.loaderWebEvent.GetWebEventData(type, index) is { } step ? player.Character.Exchanges.GetValueOrDefault(step.Id) : 0;
        return new()
        {
            eventType = type,
            eventCouponCount_1 = Count(1),
            eventCouponCount_2 = Count(2),
            eventCouponCount_3 = Count(3),
            eventCouponCount_4 = Count(4),
            eventCouponCount_5 = Count(5),
        };
    }

    static SC_WebEventCouponReward Exchange(Player player, CS_WebEventCouponReward request)
    {
        var isExchange = request.eventType is eEventType.CouponExchange or >= eEventType.CouponExchangeAddControl1 and <= eEventType.CouponExchangeAddControl4;
        var steps = WebEvents.Steps(request.eventType).FindAll(step => request.reqStep == AllSteps || step.index == request.reqStep);
        if (!isExchange || steps.Count == 0) return new() { result = eCommonResult.InvalidEventData };
        if (!WebEvents.Runs(player, request.eventType)) return new() { result = eCommonResult.TimeOutWebEvent };
        var price = steps.ConvertAll(step => new ItemIdCountPair(step.exchangeItemID, step.eventValue));
        if (Goods.TakeForReply(player, price, out var taken) != eCommonResult.Success) return new() { result = eCommonResult.NotFoundCoupon };
        foreach (var step in steps)
        {
            player.Character.Exchanges[step.Id] = player.Character.Exchanges.GetValueOrDefault(step.Id) + 1;
            Goods.Give(player, SC_ItemObtain.eObtainType.Event, Goods.Reward(player, step.rewardGroupID));
        }
        var counts = List(player, request.eventType);
        return new()
        {
            eventType = request.eventType,
            reqStep = request.reqStep,
            changeItems = taken,
            eventCouponCount_1 = counts.eventCouponCount_1,
            eventCouponCount_2 = counts.eventCouponCount_2,
            eventCouponCount_3 = counts.eventCouponCount_3,
            eventCouponCount_4 = counts.eventCouponCount_4,
            eventCouponCount_5 = counts.eventCouponCount_5,
        };
    }
}
