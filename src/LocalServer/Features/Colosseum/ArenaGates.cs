/*
 * Connects client requests, the travel system and the event schedule to runs of the colosseum and
 * the solo dungeon. EnterColosseum and EnterSolo check first, then hand over to EnterNewRun, which
 * opens an instanced zone and charges for it. The colosseum adds a limit of one entry per opening,
 * kept in Character.LastColosseum as the start time of the opening last entered.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Handles entry into the colosseum and the solo dungeon.</summary>
static class ArenaGates
{
    /// <summary>
    /// Looked up in the zone table at each use. First throws if the table has no colosseum zone.
    /// </summary>
    static ZoneSettingData Colosseum => ServerTables.All.loaderZoneSetting.GetZoneSettingData().Values.First(zone => zone.IsColosseumDungeon());

    public static void Register(GameServer server)
    {
        // Shows the colosseum as closed to players who have already entered during this opening.
        server.Schedule.Announce(eEventType.ColosseumEnter, static (player, opening, _) => opening.isStart &= player.Character.LastColosseum != opening.startTime);
        server.InZone<CS_ZoneColosseumInfo, SC_ZoneColosseumInfo>((player, _) => Describe(player.Server.Clock.LocalNow));
        server.InZone<CS_ZoneSoloInstDungeonInfo, SC_ZoneoloInstDungeonInfo>(DescribeSolo);
        server.Travel.OnMove(eZoneMoveType.ColosseumTelport, GoToKeeper);
        // Yields null for an actor outside an ArenaRun, and inside one while its fight is not
        // running.
        server.Travel.RespawnRules.Add(static actor => (actor.Zone.Instance as ArenaRun)?.RespawnPlace);
    }

    /// <summary>Lets a character into the colosseum while it is open, but only once for each opening.</summary>
    public static eCommonResult EnterColosseum(Player player, ZoneSettingData zone)
    {
        if (player.Server.Schedule.FindRunning(eEventType.ColosseumEnter) is not { } opening)
            return eCommonResult.NoEventColosseum;
        if (player.Character.LastColosseum == opening.Start)
            return eCommonResult.CanNotReEnterColosseum;
        var result = DungeonEntry.Check(player, zone);
        if (result != eCommonResult.Success)
            return result;
        // Set only after the checks pass, so a refused attempt does not use up the opening.
        // DungeonEntry clears it again if the player paid but spawned in another zone.
        player.Character.LastColosseum = opening.Start;
        return EnterNewRun(player, zone);
    }

    public static eCommonResult EnterSolo(Player player, ZoneSettingData zone)
    {
        var result = CheckSolo(player, zone);
        return result == eCommonResult.Success ? EnterNewRun(player, zone) : result;
    }

    /// <summary>
    /// Shared by EnterSolo and DescribeSolo, so the dungeon window shows the same refusal that
    /// entering would give.
    /// </summary>
    static eCommonResult CheckSolo(Player player, ZoneSettingData zone) =>
        player.Server.Parties.Of(player) is null ? DungeonEntry.Check(player, zone) : eCommonResult.CanNotEnterWithPartyJoinState;

    static SC_ZoneoloInstDungeonInfo DescribeSolo(Player player, CS_ZoneSoloInstDungeonInfo request)
    {
        if (DungeonEntry.ZoneOf(player, request.npczId, eNPCType.SoloInstanceDungeonNPC) is not { } zone)
            return new() { result = eCommonResult.NPCUnavailableDistance };
        return new() { result = CheckSolo(player, zone), enterZoneId = zone.zoneId };
    }

    static eCommonResult EnterNewRun(Player player, ZoneSettingData zone)
    {
        // Callers must have passed DungeonEntry.Check before this, because Grant takes the price
        // without checking again.
        var run = new ArenaRun(player.Server.World.OpenInstancedZone(player.ServerGroupId, zone.zoneId));
        return DungeonEntry.Grant(player, run);
    }

    /// <summary>Returns when the colosseum opens next, even while it is open.</summary>
    static SC_ZoneColosseumInfo Describe(DateTime now)
    {
        var openings = ServerTables.All.loaderEvent.GetSvrEventDataList().Where(row => row.eventType == eEventType.ColosseumEnter);
        // MinBy gives null for an empty list, which leads to the error reply.
        if (openings.MinBy(row => row.GetNextServerEventStartTime(now)) is not { } next)
            return new() { result = eCommonResult.NotFoundColosseumEvent };
        return new() { colosseumDungeonInfo = new() { zoneId = Colosseum.zoneId, startHour = next.hour, startMin = next.minute } };
    }

    static eCommonResult GoToKeeper(Player player, int eventId)
    {
        // With no opening running, the left side is null, which differs from any eventId, so this
        // one test also covers a closed colosseum.
        if (player.Server.Schedule.FindRunning(eEventType.ColosseumEnter)?.Row.Id != eventId)
            return eCommonResult.NoEventColosseum;
        var result = DungeonEntry.Check(player, Colosseum);
        if (result != eCommonResult.Success)
            return result;
        // Leads only to the NPC. No run is opened, no price is taken and LastColosseum stays
        // unchanged.
        Travel.SetDestination(player, DungeonEntry.AtKeeperOf(Colosseum.zoneId));
        return eCommonResult.Success;
    }
}
