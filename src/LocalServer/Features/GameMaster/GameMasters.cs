/*
 * Decides who is a game master and answers debugging requests about positions, sections and stats.
 * Register wires the handlers, each of which checks IsGameMaster itself and gives other players an
 * empty reply instead of an error. It also registers Cheats, whose stat commands reuse StatsOf.
 */
using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>Sends data that only game masters may see.</summary>
static class GameMasters
{
    const int SectionSize = 30;

    /// <summary>
    /// Bots never qualify; a real player does if the server options list the account's login id.
    /// </summary>
    public static bool IsGameMaster(Player player) => player.BotPlayer is null && player.Servers.Options.GameMasters.Contains(player.Account.LoginId);

    public static void Register(GameServer server)
    {
        server.InZone<CS_CheatCharacterPosition, SC_CheatCharacterPosition>((player, _) => IsGameMaster(player) ? Positions(player) : new());
        server.InZone<CS_CheatAskSectionThreadInfo, SC_CheatAskSectionThreadInfo>((player, _) => new()
        {
            boundarySectionIndexList = IsGameMaster(player) ? ListBoundary(player.Zone) : [],
        });
        server.InZone<CS_DbgStat, SC_DbgStat>((player, _) => new() { statDict = IsGameMaster(player) ? StatsOf(player) : [] });
        // Rejects CS_GMCommand even from game masters: their commands come as chat lines.
        server.InZone<CS_GMCommand, SC_GMCommand>((_, request) => new() { result = eCommonResult.InvalidPacket, command = request.command });
        Cheats.Register(server);
    }

    public static Dictionary<eStat, int> StatsOf(Player player)
    {
        var stats = new Dictionary<eStat, int>();
        var copy = new Stat();
        // Fills a separate Stat, then copies it into a dictionary. Add throws on a repeated key,
        // so this relies on each stat being listed once.
        player.Actor.Ai.CopyStat(ref copy);
        foreach (var (kind, value) in copy)
            stats.Add(kind, value);
        return stats;
    }

    static SC_CheatCharacterPosition Positions(Player player)
    {
        // Takes the list once, so that positions and states describe the same actors in the same
        // order.
        List<Actor> seen = [.. player.Zone.SeenBy(player)];
        return new()
        {
            positions = seen.ConvertAll(actor => new Position { zId = actor.Id, position = actor.Spot }),
            states = seen.ConvertAll(actor => new DebugState
            {
                zId = actor.Id,
                aiState = AiStateOf(actor),
                characterState = actor.State,
                HP = actor.Record.currentHP,
                speed = actor.Record.moveSpeed,
                msg = actor.Mind?.Target is { } foe ? $"target: {foe.Id}" : null,
                statusEffectList = actor.Describe().statusEffectList,
            }),
        };
    }

    static eAiDecision AiStateOf(Actor actor)
    {
        // A mind's own decision comes first. Without one, a walking actor that is not a player
        // counts as wandering.
        if (actor.Mind is { } mind)
            return mind.Decision;
        return actor is { Player: null, IsWalking: true } ? eAiDecision.Wander : eAiDecision.None;
    }

    /// <summary>Returns the grid indices of the sections at the edge of the zone's ground.</summary>
    static List<VYRVector> ListBoundary(Zone zone)
    {
        const int maxSections = 20;
        // Tests each section at its centre with a search limit of half a section, 15. Section (2,
        // 3) is tested at (75, 0, 105). The grid covers coordinates from 0 to 600 on both axes.
        HashSet<(int X, int Z)> land = [.. from x in Enumerable.Range(0, maxSections)
                                           from z in Enumerable.Range(0, maxSections)
                                           where zone.Ground.Nearest(new Vector3(x + 0.5f, 0, z + 0.5f) * SectionSize, SectionSize / 2f) is not null
                                           select (x, z)];
        // Keeps a land section if at least one of its four direct neighbours is not land.
        // Neighbours outside the grid are never in the set, so land in the outermost rows always
        // counts as edge.
        return [.. land.Where(cell => !land.IsSupersetOf([(cell.X - 1, cell.Z), (cell.X + 1, cell.Z), (cell.X, cell.Z - 1), (cell.X, cell.Z + 1)]))
            // Sets nodeIndex to 1, because clients skip sections whose nodeIndex is 0.
            .Select(cell => new VYRVector { X = cell.X, Z = cell.Z, nodeIndex = 1 })];
    }
}
