/*
 * Answers a client's requests to list and to claim level rewards. Reached steps are worked out
 * from the current level at each request, while claimed ones come from WebEvents.Taken.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Rewards for reaching certain levels, once for each character.</summary>
static class LevelRewards
{
    const eEventType Event = eEventType.LevelUp;

    public static void Register(GameServer server)
    {
        server.InZone<CS_WebEventLevelupList, SC_WebEventLevelupList>((player, _) => new() { stepCondition = Reached(player), rewardValue = WebEvents.Taken(player, Event) });
        // Initializers run in written order, so Claim comes before Taken and rewardValue reflects
        // the state after the claim.
        server.InZone<CS_WebEventLevelReward, SC_WebEventLevelReward>((player, request) => new()
        {
            result = WebEvents.Claim(player, Event, request.reqStep, Reached(player)),
            stepCondition = Reached(player),
            rewardValue = WebEvents.Taken(player, Event),
        });
    }

    /// <summary>
    /// A step counts from its exact level on: with eventValue 10, level 10 reaches it and level 9
    /// does not.
    /// </summary>
    public static int Reached(Player player) => WebEvents.Bits(WebEvents.Steps(Event).Where(step => step.eventValue <= player.Actor.Ai.level));
}
