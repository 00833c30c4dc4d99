using VYRShareLib;

namespace LocalServer;

/// <summary>Brings the dead back. It never refuses, as that would restart the client.</summary>
static class Revival
{
    public static void Register(GameServer server) => server.InZone<CS_ZoneReSpawn>(Revive);

    static void Revive(Player player, CS_ZoneReSpawn request)
    {
        var actor = player.Actor;
        if (actor.IsDead) player.Server.Travel.To(player, Place.CampOf(actor), eSpawnType.UserSpotSpawn);
        else if (actor.IsSpawned && actor.State != eCharacterState.Flight) player.Server.Travel.To(player, Place.Of(actor), eSpawnType.UserSpotSpawn);
    }
}
