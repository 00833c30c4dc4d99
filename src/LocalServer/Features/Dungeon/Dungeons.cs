/*
 * Connects the dungeon features to a server and handles what belongs to no single kind of run.
 * Register subscribes each kind to the server's events and messages. A player who moves through an
 * NPC reaches EnterByKeeper, which finds the kind of NPC and passes the player to the matching
 * feature.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Registers all kinds of dungeons, and handles the requests that they share.</summary>
static class Dungeons
{
    public static void Register(GameServer server)
    {
        Instance.Register(server);
        Tickets.Register(server);
        DungeonEntry.Register(server);
        DungeonTime.Register(server);
        PortalRun.Register(server);
        PartyRun.Register(server);
        Matchmaking.Register(server);
        GuildRaidRun.Register(server);
        WorldRaidRun.Register(server);
        ArenaGates.Register(server);
        server.Travel.OnMove(eZoneMoveType.NpcInZone, EnterByKeeper);
        // The cast gives null outside an instance and in other kinds of runs, so the message has
        // no effect there.
        server.InZone<CS_Dungeon_Stage_Clear>((player, _) => (player.Zone.Instance as WaveRun)?.OnScenarioEnd());
    }

    /// <summary>Returns the runs of type <typeparamref name="T"/> that are not over.</summary>
    public static IEnumerable<T> Runs<T>(this GameServer server) where T : Instance =>
        server.World.Zones.Select(zone => zone.Instance).OfType<T>().Where(run => !run.IsOver);

    /// <summary>
    /// Tries the NPC kinds one after another. The first match decides, and its result goes back
    /// even if it is a refusal.
    /// </summary>
    static eCommonResult EnterByKeeper(Player player, int npcZId)
    {
        if (DungeonEntry.ZoneOf(player, npcZId, eNPCType.DungeonNPC) is { } dungeon)
            return DungeonTime.Enter(player, dungeon);
        if (DungeonEntry.ZoneOf(player, npcZId, eNPCType.ColosseumElevatorNPC) is { } colosseum)
            return ArenaGates.EnterColosseum(player, colosseum);
        if (DungeonEntry.ZoneOf(player, npcZId, eNPCType.SoloInstanceDungeonNPC) is { } solo)
            return ArenaGates.EnterSolo(player, solo);
        if (Inventory.CheckNpc(player, npcZId, eNPCType.ManorManager) == eCommonResult.Success)
            return player.Server.Manors.EnterBattle(player, player.Zone.Find(npcZId)!);
        // Reached only if no kind matched.
        return eCommonResult.NPCUnavailableDistance;
    }
}
