/*
 * Decides who may enter the colosseum and the solo dungeon, and opens the arena for them. Each
 * entry first tests its own condition, a running opening not yet used or the absence of a party,
 * then the common rules of DungeonEntry.Check. Only then does Open create a zone and hand it to
 * the player as an ArenaRun. Register also connects the requests for information, the move to the
 * colosseum's keeper and the respawn rule.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>The keepers of the colosseum, which opens at its hour, and of the solo dungeon, which takes a ticket.</summary>
static class ArenaGates
{
    /// <summary>
    /// Looked up at each use; First throws if the zone table has no colosseum.
    /// </summary>
    static ZoneSettingData Colosseum => ServerTables.All.loaderZoneSetting.GetZoneSettingData().Values.First(zone => zone.IsColosseumDungeon());

    public static void Register(GameServer server)
    {
        // For who has been inside it is over: a notice would lead him to a warden who refuses him.
        server.Schedule.Announce(eEventType.ColosseumEnter, static (player, opening, _) => opening.isStart &= player.Character.LastColosseum != opening.startTime);
        server.InZone<CS_ZoneColosseumInfo, SC_ZoneColosseumInfo>((player, _) => Describe(player.Server.Clock.LocalNow));
        server.InZone<CS_ZoneSoloInstDungeonInfo, SC_ZoneoloInstDungeonInfo>((player, request) =>
            DungeonEntry.ZoneOf(player, request.npczId, eNPCType.SoloInstanceDungeonNPC) is { } zone
                ? new() { result = CheckSolo(player, zone), enterZoneId = zone.zoneId }
                : new() { result = eCommonResult.NPCUnavailableDistance });
        server.Travel.OnMove(eZoneMoveType.ColosseumTelport, GoToKeeper);
        // In a zone without an ArenaRun the cast gives null, so this rule names no place there.
        server.Travel.RespawnRules.Add(static actor => (actor.Zone.Instance as ArenaRun)?.Camp);
    }

    /// <summary>Once for each opening.</summary>
    public static eCommonResult EnterColosseum(Player player, ZoneSettingData zone)
    {
        if (player.Server.Schedule.FindRunning(eEventType.ColosseumEnter) is not { } opening)
            return eCommonResult.NoEventColosseum;
        // LastColosseum holds the start of the opening that was last entered, so the next opening,
        // with another start, lets the player in again.
        if (player.Character.LastColosseum == opening.Start)
            return eCommonResult.CanNotReEnterColosseum;
        var refusal = DungeonEntry.Check(player, zone);
        if (refusal != eCommonResult.Success)
            return refusal;
        // Written only after the checks, so a player whom they refuse can still try again during
        // the same opening.
        player.Character.LastColosseum = opening.Start;
        return Open(player, zone);
    }

    /// <summary>
    /// The pattern keeps the result in refusal only if it is not Success; otherwise the dungeon
    /// opens.
    /// </summary>
    public static eCommonResult EnterSolo(Player player, ZoneSettingData zone) =>
        CheckSolo(player, zone) is not eCommonResult.Success and var refusal ? refusal : Open(player, zone);

    /// <summary>
    /// Also answers the information request, so the client is told the same reason that entering
    /// would give. A party is refused before the other rules are looked at.
    /// </summary>
    static eCommonResult CheckSolo(Player player, ZoneSettingData zone) =>
        player.Server.Parties.Of(player) is null ? DungeonEntry.Check(player, zone) : eCommonResult.CanNotEnterWithPartyJoinState;

    static eCommonResult Open(Player player, ZoneSettingData zone) => DungeonEntry.Grant(player, new ArenaRun(player.Server.World.OpenInstancedZone(player.ServerGroupId, zone.zoneId)));

    /// <summary>The next opening, also while the gates are open.</summary>
    static SC_ZoneColosseumInfo Describe(DateTime now) =>
        ServerTables.All.loaderEvent.GetSvrEventDataList().Where(row => row.eventType == eEventType.ColosseumEnter)
            .MinBy(row => row.GetNextServerEventStartTime(now)) is { } opening
            ? new() { colosseumDungeonInfo = new() { zoneId = Colosseum.zoneId, startHour = opening.hour, startMin = opening.minute } }
            : new() { result = eCommonResult.NotFoundColosseumEvent };

    static eCommonResult GoToKeeper(Player player, int eventId)
    {
        // The event must be the one now running, so a notice from another event leads nowhere.
        // With none running the left side is null, which differs from any id.
        if (player.Server.Schedule.FindRunning(eEventType.ColosseumEnter)?.Row.Id != eventId)
            return eCommonResult.NoEventColosseum;
        var refusal = DungeonEntry.Check(player, Colosseum);
        if (refusal != eCommonResult.Success)
            return refusal;
        // Leads only to the keeper, and does not use up the opening; EnterColosseum checks again.
        Travel.SetDestination(player, DungeonEntry.AtKeeperOf(Colosseum.zoneId));
        return eCommonResult.Success;
    }
}
