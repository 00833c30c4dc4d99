using VYRShareLib;

namespace LocalServer;

static class SavedPlaces
{
    public static void Register(GameServer server) =>
        server.InZone<CS_FreeTeleportList, SC_FreeTeleportList>((player, _) => new() { slotCount = player.Character.Info.freeTeleportExtendCount });
}
