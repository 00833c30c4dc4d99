/*
 * Adds event tickets to the loot of kills, and lets players pay with tickets for event rewards.
 * Register hooks into the sharing of each kill and handles two requests: one lists how often each
 * reward was bought, the other buys. Exchange checks the request, takes the price, and only then
 * counts and gives the rewards. The counts are kept in the character's Exchanges and are only
 * reported, not used as a limit.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Monsters drop tickets while their events run, and tickets buy rewards as often as the player likes.</summary>
static class TicketExchange
{
    const int AllSteps = -1;

    /// <summary>Small enough that an hour among the weakest monsters, a thousand kills, brings less than a hunt at one's level.</summary>
    static readonly (eEventType Event, int ItemId, double Chance)[] Drops = [(eEventType.LimitItemDrop_A, 1621, 0.035), (eEventType.LimitItemDrop_B, 1622, 0.0018)];

    public static void Register(GameServer server)
    {
        server.InZone<CS_WebEventCouponList, SC_WebEventCouponList>((player, request) => List(player, request.eventType));
        server.InZone<CS_WebEventCouponReward, SC_WebEventCouponReward>(Exchange);
        server.Fight.Sharing += kill =>
        {
            // Event-only rewards are left out, so a ticket cannot land in one.
            var killRewards = kill.Rewards.FindAll(static killReward => !killReward.IsEventOnly);
            foreach (var (type, itemId, chance) in Drops)
            {
                // Rolls once per kill and ticket type, not once per player, and one randomly
                // picked reward gets the ticket. The count is checked first because indexing an
                // empty list would throw.
                if (killRewards.Count > 0 && server.Schedule.FindRunning(type) is not null && server.Random.NextDouble() < chance)
                    killRewards[server.Random.Next(killRewards.Count)].Loot.Add(new ItemIdCountPair(itemId, 1));
            }
        };
    }

    static SC_WebEventCouponList List(Player player, eEventType type)
    {
        var list = new SC_WebEventCouponList { eventType = type };
        (list.eventCouponCount_1, list.eventCouponCount_2, list.eventCouponCount_3, list.eventCouponCount_4, list.eventCouponCount_5) = Counts(player, type);
        return list;
    }

    /// <summary>How often the player has bought each of an event's rewards.</summary>
    static (int, int, int, int, int) Counts(Player player, eEventType type)
    {
        return (Count(1), Count(2), Count(3), Count(4), Count(5));

        // Gives 0 for an index without a row, and for a step never bought.
        int Count(int index) => ServerTables.All.loaderWebEvent.GetWebEventData(type, index) is { } step ? player.Character.Exchanges.GetValueOrDefault(step.Id) : 0;
    }

    static SC_WebEventCouponReward Exchange(Player player, CS_WebEventCouponReward request)
    {
        // The client names the event, so other types must be rejected: their eventValue need not
        // be a price. For level rewards it is a level.
        var isExchange = request.eventType is eEventType.CouponExchange or (>= eEventType.CouponExchangeAddControl1 and <= eEventType.CouponExchangeAddControl4);
        // A reqStep of -1 selects all steps of the event at once. An unknown index leaves the list
        // empty, which is rejected below.
        var steps = WebEvents.Steps(request.eventType).FindAll(step => request.reqStep == AllSteps || step.index == request.reqStep);
        if (!isExchange || steps.Count == 0)
            return new() { result = eCommonResult.InvalidEventData };
        if (!WebEvents.Runs(player, request.eventType))
            return new() { result = eCommonResult.TimeOutWebEvent };
        // One entry per step, paid in a single call before any reward is given, so a failed
        // payment changes no count.
        var price = steps.ConvertAll(step => new ItemIdCountPair(step.exchangeItemID, step.eventValue));
        if (Goods.TakeForReply(player, price, out var taken) != eCommonResult.Success)
            return new() { result = eCommonResult.NotFoundCoupon };
        foreach (var step in steps)
        {
            player.Character.Exchanges[step.Id] = player.Character.Exchanges.GetValueOrDefault(step.Id) + 1;
            Goods.Give(player, SC_ItemObtain.eObtainType.Event, Goods.Reward(player, step.rewardGroupID));
        }
        var reply = new SC_WebEventCouponReward { eventType = request.eventType, reqStep = request.reqStep, changeItems = taken };
        (reply.eventCouponCount_1, reply.eventCouponCount_2, reply.eventCouponCount_3, reply.eventCouponCount_4, reply.eventCouponCount_5) = Counts(player, request.eventType);
        return reply;
    }
}
