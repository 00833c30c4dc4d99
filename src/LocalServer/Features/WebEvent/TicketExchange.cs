/*
 * Brings tickets into play through kills and takes them back as payment. DropTickets runs while a
 * kill's rewards are being shared, and adds tickets to the loot of one of the recipients. Exchange
 * charges a player for the chosen steps, then gives their rewards. It counts each exchange in the
 * character's Exchanges under the step's Id, and both replies report these counts for indexes 1 to
 * 5.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Drops tickets for kills during certain events, and exchanges them for rewards.</summary>
static class TicketExchange
{
    const int AllSteps = -1;

    /// <summary>Each event's tickets, and their drop chance per kill: low, because players can kill weak monsters quickly.</summary>
    static readonly (eEventType Event, int ItemId, double Chance)[] Drops = [(eEventType.LimitItemDrop_A, 1621, 0.035), (eEventType.LimitItemDrop_B, 1622, 0.0018)];

    public static void Register(GameServer server)
    {
        server.InZone<CS_WebEventCouponList, SC_WebEventCouponList>((player, request) => List(player, request.eventType));
        server.InZone<CS_WebEventCouponReward, SC_WebEventCouponReward>(Exchange);
        server.Fight.SharingRewards += kill => DropTickets(server, kill);
    }

    static void DropTickets(GameServer server, Kill kill)
    {
        // Recipients marked IsEventOnly can't be picked as the finder of a ticket.
        var killRewards = kill.Rewards.FindAll(static killReward => !killReward.IsEventOnly);
        foreach (var (type, itemId, chance) in Drops)
        {
            // An empty list must be skipped, because the pick below would have no element to
            // return.
            if (killRewards.Count == 0 || server.Schedule.FindRunning(type) is null)
                continue;
            // NextDouble returns a value from 0 up to but excluding 1, so a chance of 0.035 means
            // about 35 drops in 1000 kills.
            var isDropped = server.Random.NextDouble() < chance;
            if (!isDropped)
                continue;
            // Rolls once for each kill and event, not for each recipient: a larger group changes
            // who finds the ticket, not how likely it is.
            var finder = killRewards[server.Random.Next(killRewards.Count)];
            finder.Loot.Add(new ItemIdCountPair(itemId, 1));
        }
    }

    static SC_WebEventCouponList List(Player player, eEventType type) => new()
    {
        eventType = type,
        eventCouponCount_1 = CountOf(player, type, index: 1),
        eventCouponCount_2 = CountOf(player, type, index: 2),
        eventCouponCount_3 = CountOf(player, type, index: 3),
        eventCouponCount_4 = CountOf(player, type, index: 4),
        eventCouponCount_5 = CountOf(player, type, index: 5),
    };

    /// <summary>Returns how often the player has exchanged tickets for an event's reward.</summary>
    static int CountOf(Player player, eEventType type, int index) =>
        ServerTables.All.loaderWebEvent.GetWebEventData(type, index) is { } step ? player.Character.Exchanges.GetValueOrDefault(step.Id) : 0;

    static SC_WebEventCouponReward Exchange(Player player, CS_WebEventCouponReward request)
    {
        var isExchange = request.eventType is eEventType.CouponExchange or (>= eEventType.CouponExchangeAddControl1 and <= eEventType.CouponExchangeAddControl4);
        // An index that the event doesn't have leaves this list empty, and the request is refused
        // below.
        var steps = WebEvents.Steps(request.eventType).FindAll(step => request.reqStep == AllSteps || step.index == request.reqStep);
        if (!isExchange || steps.Count == 0)
            return new() { result = eCommonResult.InvalidEventData };
        if (!WebEvents.Runs(player, request.eventType))
            return new() { result = eCommonResult.TimeOutWebEvent };
        // Each step costs eventValue pieces of its exchangeItemID.
        var price = steps.ConvertAll(step => new ItemIdCountPair(step.exchangeItemID, step.eventValue));
        // Charges the chosen steps together, before any reward is given. If two steps cost 5 and
        // 10 tickets, AllSteps asks for both amounts, and a failure returns with no exchange
        // counted.
        var result = Goods.TakeForReply(player, price, out var taken);
        if (result != eCommonResult.Success)
            return new() { result = eCommonResult.NotFoundCoupon };
        foreach (var step in steps)
        {
            player.Character.Exchanges[step.Id] = player.Character.Exchanges.GetValueOrDefault(step.Id) + 1;
            Goods.Give(player, SC_ItemObtain.eObtainType.Event, Goods.Reward(player, step.rewardGroupID));
        }
        return new()
        {
            eventType = request.eventType,
            reqStep = request.reqStep,
            changeItems = taken,
            eventCouponCount_1 = CountOf(player, request.eventType, index: 1),
            eventCouponCount_2 = CountOf(player, request.eventType, index: 2),
            eventCouponCount_3 = CountOf(player, request.eventType, index: 3),
            eventCouponCount_4 = CountOf(player, request.eventType, index: 4),
            eventCouponCount_5 = CountOf(player, request.eventType, index: 5),
        };
    }
}
