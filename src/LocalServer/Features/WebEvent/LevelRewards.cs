/*
 * Answers the level-up event's list and claim requests with bit masks, one bit for each step.
 * Reward recomputes the reached mask from the character's level, and WebEvents.Claim checks the
 * requested step against it.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Rewards for reaching certain levels, once for each character.</summary>
static class LevelRewards
{
    const eEventType Event = eEventType.LevelUp;

    public static void Register(GameServer server)
    {
        server.InZone<CS_WebEventLevelupList, SC_WebEventLevelupList>((player, _) => new()
        {
            stepCondition = Reached(player), rewardValue = WebEvents.Taken(player, Event),
        });
        server.InZone<CS_WebEventLevelReward, SC_WebEventLevelReward>(Reward);
    }

    /// <summary>
    /// If steps 1 to 3 need levels 10, 20 and 30, level 20 gives binary 011, which is 3.
    /// </summary>
    public static int Reached(Player player) => WebEvents.Bits(WebEvents.Steps(Event).Where(step => step.eventValue <= player.Actor.Ai.level));

    static SC_WebEventLevelReward Reward(Player player, CS_WebEventLevelReward request)
    {
        var result = WebEvents.Claim(player, Event, request.reqStep, Reached(player));
        return new() { result = result, stepCondition = Reached(player), rewardValue = WebEvents.Taken(player, Event) };
    }
}
