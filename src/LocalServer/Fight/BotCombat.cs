using VYRShareLib;

namespace LocalServer;

/// <summary>Lets bots fight: all bots strike back, and bots that wander about a field zone also hunt monsters there.</summary>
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
            // Bots keep a foe that is a player (Mind is null) or a monster with a target.
            if (victim.Player?.BotPlayer is { Foe: null or { Mind.Target: null } } botPlayer)
                botPlayer.Foe = attacker;
        };
        fight.Died += (victim, _) => victim.Player?.BotPlayer?.SendRequest(new CS_ZoneReSpawn(), RespawnSeconds);
    }
}
