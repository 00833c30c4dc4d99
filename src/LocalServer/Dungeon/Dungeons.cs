/*
 * Hooks the dungeon features up to the server and keeps the two handlers that several kinds of run
 * share: a move through a keeper, and a client's word that a stage is cleared. Runs are found
 * through the zones that carry them, so a run shows up here as long as its zone is in the world
 * and it is not over.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Ties the kinds of dungeons to the server, and answers the requests that they share.</summary>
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
        // Where the zone has no instance, or one that is no WaveRun, the cast gives null and the
        // request has no effect.
        server.InZone<CS_Dungeon_Stage_Clear>((player, _) => (player.Zone.Instance as WaveRun)?.OnScenarioEnd());
    }

    /// <summary>The runs of a kind that are not over.</summary>
    public static IEnumerable<T> Runs<T>(this GameServer server) where T : Instance =>
        server.World.Zones.Select(zone => zone.Instance).OfType<T>().Where(run => !run.IsOver);

    /// <summary>
    /// The order decides: a null from ZoneOf passes on to the next kind of keeper, and the manor is
    /// tried last.
    /// </summary>
    static eCommonResult EnterByKeeper(Player player, int npcZId) =>
        DungeonEntry.ZoneOf(player, npcZId, eNPCType.DungeonNPC) is { } dungeon ? DungeonTime.Enter(player, dungeon)
        : DungeonEntry.ZoneOf(player, npcZId, eNPCType.ColosseumElevatorNPC) is { } colosseum ? ArenaGates.EnterColosseum(player, colosseum)
        : DungeonEntry.ZoneOf(player, npcZId, eNPCType.SoloInstanceDungeonNPC) is { } solo ? ArenaGates.EnterSolo(player, solo)
        : Inventory.CheckNpc(player, npcZId, eNPCType.ManorManager) == eCommonResult.Success ? player.Server.Manors.EnterBattle(player, player.Zone.Find(npcZId)!)
        : eCommonResult.NPCUnavailableDistance;
}
