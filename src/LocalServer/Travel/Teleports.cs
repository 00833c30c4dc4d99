/*
 * Moves players by several routes that share one order: find the goal, let Travel check it, take
 * the price, then move. Map markers and elevators cost gold and meet in Buy. Items go through
 * ByItem, which leaves the move to a callback. The world map only sets the session's destination,
 * as handlers registered with OnMove must. The emergency escape is free but limited by a cooldown,
 * and guild mates' positions are also listed here.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Teleports by map marker, world map, elevator and item, and the emergency escape for stuck players.</summary>
static class Teleports
{
    /// <summary>Id of the status effect that shows the client the cooldown of the emergency escape.</summary>
    const int EscapeEffect = 91;
    /// <summary>
    /// Zone to which a retreatStone leads. ByItem takes the first player spawner of that zone.
    /// </summary>
    const int Village = 1;

    public static void Register(GameServer server)
    {
        server.InZone<CS_MapTeleportMove, SC_MapTeleportMove>((player, request) => new() { result = ByMap(player, request.teleportInfo) });
        server.InZone<CS_DungeonEleavtor, SC_DungeonElevator>((player, request) => new() { result = ByElevator(player, request.id) });
        server.InZone<CS_ZoneEmergencyEscape, SC_ZoneEmergencyEscape>((player, _) => new() { result = Escape(player) });
        server.InZone<CS_Zone_CommunityMember_List, SC_Zone_CommunityMember_List>((player, _) => new() { memberList = GuildMates(player) });
        server.Travel.OnMove(eZoneMoveType.None, ByWorldMap);
        server.ItemUses.On(eItemType.retreatStone, use => ByItem(use, Village));
        // LeftZoneId is read at each use and not at registration, because it changes as the
        // character travels.
        server.ItemUses.On(eItemType.zoneMoveScroll, use => ByItem(use, use.Player.Character.LeftZoneId));
    }

    /// <summary>
    /// Neither checks nor charges anything. Callers, including SavedPlaces.Move, must have done
    /// both.
    /// </summary>
    public static void Go(Player player, Place place)
    {
        player.Server.Travel.To(player, place, changeType: eZoneChangeType.FreeTeleport);
        player.Server.PlayerEvents.Report(player, PlayerEventKind.Teleported, place.ZoneId);
    }

    /// <summary>
    /// A guildId of 0 means no guild and has to be excluded, or players without a guild would be
    /// listed as each other's mates. The asking player is not filtered out.
    /// </summary>
    static List<CommunityMemberMapInfo> GuildMates(Player player) =>
    [
        .. from mate in player.Server.Players
           where mate is { IsInZone: true, Actor.Ai.guildId: not 0 } && mate.Actor.Ai.guildId == player.Actor.Ai.guildId
           select new CommunityMemberMapInfo
           {
               name = mate.Actor!.Record.name, zoneId = mate.Zone.Row.zoneId, partyId = mate.Actor.Ai.partyId, guildId = mate.Actor.Ai.guildId, position = mate.Actor.Spot,
           },
    ];

    static eCommonResult ByMap(Player player, MapTeleportInfo? target)
    {
        if (target is null || player.Zone.IsInstanced)
            return eCommonResult.InvalidMapTeleportInfo;
        var mark = ServerTables.All.loaderMapUI.GetZoneMapData(target.zoneId, target.mapUIDataId);
        if (mark is null || !mark.IsTeleport())
            return eCommonResult.InvalidMapTeleportInfo;
        return Buy(player, new Place(target.zoneId, mark.Place, Scatter: mark.teleportRandomRadius), mark.teleportCost);
    }

    static eCommonResult ByElevator(Player player, int id)
    {
        if (ServerTables.All.loaderDungeonElevator.GetDungeonElevatorByID(id) is not { } floor)
            return eCommonResult.InvalidDungeon;
        // The floor's npcId must match an elevator NPC in the player's current zone, so a floor id
        // alone is not enough to travel.
        var hasElevator = player.Zone.Actors.Exists(actor => actor.Ai.GetNpcType() == eNPCType.DungeonElevatorNPC && actor.Ai.GetNpcTypeValue() == floor.npcId);
        if (!hasElevator)
            return eCommonResult.NPCUnavailableDistance;
        return Buy(player, Place.AtSpawner(floor.zoneId, floor.spawnId), floor.cost);
    }

    /// <summary>
    /// Travel is checked before the gold is taken, so a refused journey costs nothing. If the
    /// payment fails, its result goes back to the client and the player stays.
    /// </summary>
    static eCommonResult Buy(Player player, Place place, int gold)
    {
        var result = Travel.Check(player, place.ZoneId);
        if (result != eCommonResult.Success)
            return result;
        result = Goods.Pay(player, eCurrencyType.Gold, gold);
        if (result != eCommonResult.Success)
            return result;
        Go(player, place);
        return eCommonResult.Success;
    }

    static eCommonResult ByWorldMap(Player player, int id)
    {
        // Without the upper limit the cast to short would wrap around, and 65537 would be looked
        // up as 1.
        if (id > short.MaxValue || ServerTables.All.loaderWorldMapData.GetWorldMapData((short)id) is not { } land)
            return eCommonResult.InvalidMapTeleportInfo;
        var goal = Place.AtSpawner(land.zoneId, land.spawnerId);
        // Travel is free at a teleporter, and otherwise uses up a compass item.
        var isFree = IsAtTeleporter(player);
        var result = isFree ? Travel.Check(player, land.zoneId) : Travel.CheckPlace(player, goal);
        if (result != eCommonResult.Success)
            return result;
        if (!isFree)
        {
            var hasPaid = TryUseCompass(player);
            if (!hasPaid)
                return eCommonResult.NoFreeTeleportItem;
        }
        // Does not call Go: Travel.Enter reads this destination when the player enters the next
        // zone. The event that Go would report is therefore reported here.
        Travel.SetDestination(player, goal);
        player.Server.PlayerEvents.Report(player, PlayerEventKind.Teleported, land.zoneId);
        return eCommonResult.Success;
    }

    static bool IsAtTeleporter(Player player) => player.Zone.Actors.Exists(actor => actor.Ai.GetNpcType() == eNPCType.Teleporter && player.Actor.Reaches(actor));

    static bool TryUseCompass(Player player)
    {
        // The request carries only the id of the goal and no item, so the server picks the first
        // matching item in the backpack.
        var compass = player.Character.Backpack.Find(item => item.Row.itemType == eItemType.zoneQuestTeleportScroll);
        return compass is not null && Goods.UseUp(player, compass.mId, eItemType.zoneQuestTeleportScroll);
    }

    static eCommonResult ByItem(ItemUse use, int zoneId)
    {
        // LeftZoneId is 0 until a previous zone has been stored. This must be tested before
        // AtSpawner, which throws if it finds no spawner.
        if (zoneId == 0)
            return eCommonResult.InvalidMapTeleportInfo;
        var goal = Place.AtSpawner(zoneId);
        var result = Travel.CheckPlace(use.Player, goal);
        // The teleport is handed to Accept as a callback, and only after the check has succeeded.
        // Otherwise the check's error is the answer.
        return result == eCommonResult.Success ? use.Accept(() => Go(use.Player, goal)) : result;
    }

    static eCommonResult Escape(Player player)
    {
        var result = Travel.Check(player, player.Zone.Id);
        if (result != eCommonResult.Success)
            return result;
        var now = player.Server.Clock.UtcNow;
        // The cooldown is the duration of the status effect, so one table value sets both the rule
        // and what the client shows.
        var wait = TimeSpan.FromMilliseconds(ServerTables.All.GetStatusEffect(EscapeEffect)!.duration);
        // If the effect lasts 10 minutes, a time 5 minutes ahead blocks the escape. A time 2 days
        // ahead lies beyond 10 minutes plus 1 day, so it is ignored and replaced below.
        var next = player.Character.NextEscape;
        // Rejects an escape during the cooldown, but ignores cooldowns saved while the computer's clock was far ahead.
        if (now < next && next < now + wait + TimeSpan.FromDays(1))
            return eCommonResult.LimitOfCooldown;
        player.Character.NextEscape = now + wait;
        player.Server.Travel.To(player, Place.CampOf(player.Actor), eSpawnType.ZoneEmergencyEscape);
        // The effect is only the display. NextEscape decides about the next request, so losing the
        // effect does not shorten the wait.
        player.Server.AfterReply(() => StatusEffects.Apply(player.Actor, EscapeEffect));
        return eCommonResult.Success;
    }
}
