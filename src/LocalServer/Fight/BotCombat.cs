using VYRShareLib;

namespace LocalServer;

/// <summary>Lets bots strike back at attackers, and hunt monsters in field zones.</summary>
static class BotCombat
{
    const double RespawnSeconds = 6;

    public static void Register(GameServer server, Fight fight)
    {
        server.World.Stepping += (zone, _) =>
        {
            for (var i = 0; i < zone.Players.Count; i++)
                zone.Players[i].BotPlayer?.StepFight();
        };
        fight.Struck += (attacker, victim, _) =>
        {
            // Makes the bot fight its attacker if it has no foe, or only a monster without a target.
            if (victim.Player?.BotPlayer is { Foe: null or { Mind.Target: null } } botPlayer)
                botPlayer.Foe = attacker;
        };
        fight.Died += (victim, _) => victim.Player?.BotPlayer?.SendRequest(new CS_ZoneReSpawn(), RespawnSeconds);
    }
}
