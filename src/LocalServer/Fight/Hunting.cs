using VYRShareLib;

namespace LocalServer;

/// <summary>Lets residents fight: those who live in the fields hunt there, and all strike back.</summary>
static class Hunting
{
    const double LyingSeconds = 6;

    public static void Register(GameServer server, Fight fight)
    {
        server.World.Stepping += (zone, _) =>
        {
            for (var i = 0; i < zone.Players.Count; i++)
                zone.Players[i].Resident?.Hunt();
        };
        fight.Struck += (attacker, victim, _) =>
        {
            if (victim.Player?.Resident is { Foe: null or { Mind.Target: null } } resident)
                resident.Foe = attacker;
        };
        fight.Died += (victim, _) => victim.Player?.Resident?.Say(new CS_ZoneReSpawn(), LyingSeconds);
    }
}
