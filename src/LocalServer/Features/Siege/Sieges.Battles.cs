/*
 * Connects siege battles to the server's requests, travel, fights and zone events. RegisterBattles
 * installs the handlers; those for fights, respawns and players who come or go find the battle
 * through the zone's Siege and leave matters to the usual rules when it is null. Guild lists and
 * factions are instead looked up through the castles of the player's server group. Teleport runs
 * in a fixed order: check the journey, take payment, then set the destination.
 */
using VYRShareLib;

namespace LocalServer;

// Requests and rules during a battle, and teleports into the castle.
public sealed partial class Sieges
{
    /// <summary>
    /// Must run only once per server, because a second call would subscribe the event handlers
    /// again and count each death twice.
    /// </summary>
    void RegisterBattles()
    {
        _server.InZone<CS_SiegeGuildList, SC_SiegeGuildList>((player, _) => GuildList(player));
        _server.InZone<CS_SiegeFactionInfo, SC_SiegeFactionInfo>((player, _) => ShowFactions(player));
        _server.InZone<CS_SiegeFactionChange, SC_SiegeFactionChange>(ChangeFactions);
        _server.Travel.OnMove(eZoneMoveType.SiegeTeleport, Teleport);
        _server.Travel.Objections.Add(player => player.Zone.Siege?.Holder == player.Actor ? eCommonResult.NotAllowedTeleportForCastleOwner : eCommonResult.Success);
        // Gives null outside a siege. During one, guilds in neither team get the neutral spawner
        // from PostOf.
        _server.Travel.RespawnRules.Add(actor => actor.Zone.Siege?.PostOf(actor.Ai.guildId));
        _server.Fight.Rules.Add(MayStrike);
        _server.Fight.Struck += (_, victim, _) => victim.Zone.Siege?.OnStruck(victim);
        _server.Fight.Died += (victim, killer) => victim.Zone.Siege?.OnDeath(victim, killer);
        _server.World.Leaving += player => player.Zone.Siege?.OnLeaving(player);
        // Runs OnReturn after all other handlers of the spawn, because it may teleport the player.
        _server.World.Spawned += player => _server.Schedule.After(seconds: 0, () =>
        {
            // The player may have left the world between the spawn and this delayed call, so his
            // state is checked again.
            if (player.IsInWorld)
                player.Zone.Siege?.OnReturn(player);
        });
    }

    /// <summary>Whether an actor may strike another at a castle. Null if the game's usual rules decide.</summary>
    static bool? MayStrike(Actor attacker, Actor victim)
    {
        // The battle's answer is final even if it is null, so the area check below applies only
        // while no battle is open in the zone.
        if (victim.Zone.Siege is { } battle)
            return battle.MayStrike(attacker, victim);
        if (attacker.Player is null || victim.Player is null)
            return null;
        // Without a battle, players cannot strike a victim who stands in a siege area. Only the
        // victim's position counts.
        return victim.Zone.Row.GetSaftyDataByPosition(victim.Position) == eAreaPKType.Siege ? false : null;
    }

    /// <summary>
    /// Finds the battle by guild, not by zone, so a player can be elsewhere. Null if his guild is
    /// in neither team, even if he stands in the battle's zone.
    /// </summary>
    SiegeBattle? BattleOf(Player player) =>
        Castles.On(player.ServerGroupId).Select(castle => castle.Battle).FirstOrDefault(battle => battle?.TeamOf(player.Actor.Ai.guildId) is not null);

    SC_SiegeGuildList GuildList(Player player)
    {
        var reply = new SC_SiegeGuildList();
        foreach (var battle in Castles.On(player.ServerGroupId).Select(castle => castle.Battle).OfType<SiegeBattle>())
        {
            reply.siegeEnterGuildListDic[battle.Castle.Id] = [.. battle.Teams.Select(team => team.Describe())];
            // Keeps only the last castle's crown owner, which is harmless because clients do not read this field.
            reply.crownOwnerCharId = battle.Holder?.Record.charGuId ?? 0;
        }
        return reply;
    }

    SC_SiegeFactionInfo ShowFactions(Player player)
    {
        if (BattleOf(player) is not { } battle)
            return new();
        // FactionsOf creates and stores the default relations when a guild first needs them, so
        // this request can add to the battle's state.
        return new() { castleId = battle.Castle.Id, factionInfo = { factionDict = battle.FactionsOf(player.Actor.Ai.guildId) } };
    }

    SC_SiegeFactionChange ChangeFactions(Player player, CS_SiegeFactionChange request)
    {
        if (BattleOf(player) is not { } battle || battle.Castle.Id != request.castleId)
            return new() { result = eCommonResult.ItNotSiegeWarfareTime };
        if (_server.Guilds.Of(player) is not { } guild || guild.Record.masterCharGuId != player.Id)
            return new() { result = eCommonResult.NoCommandPermission };
        // This is the battle's stored dictionary, so the writes below take effect at once in
        // AreFoes.
        var factions = battle.FactionsOf(guild.Id);
        foreach (var (id, isFriend) in request.lstOurFaction ?? [])
        {
            // Ignores the guild itself and guilds outside the battle. If guilds 1, 2 and 3 fight
            // and guild 1 sends 1, 2 and 9, only the entry for 2 changes. Guild 2's own view of
            // guild 1 stays as it was.
            if (id != guild.Id && factions.ContainsKey(id))
                factions[id] = isFriend;
        }
        battle.Save();
        var notice = new SC_SiegeFactionChange { castleId = battle.Castle.Id, lstOurFaction = factions };
        // The sender is left out because he receives the same notice as the reply.
        _server.Guilds.Tell(guild, notice, except: player);
        return notice;
    }

    /// <summary>Teleports a player by siege elevator, or by scroll to a castle under siege.</summary>
    eCommonResult Teleport(Player player, int id)
    {
        if (ServerTables.All.loaderZoneTeleportTable.GetZoneTeleportTable(id) is not { } row)
            return eCommonResult.InvalidMapTeleportInfo;
        var goal = Place.AtSpawner(row.zoneId, row.spawnerId);
        // The castle to which a scroll teleports; null for a siege elevator.
        var castle = Castles.On(player.ServerGroupId).FirstOrDefault(castle => id == castle.Row.ownerTeleportId || id == castle.Row.commonTeleportId);
        // Comes before the payment, so that a refused journey costs nothing.
        var refusal = castle is null ? Travel.Check(player, row.zoneId) : Travel.CheckPlace(player, goal);
        if (refusal != eCommonResult.Success)
            return refusal;
        var payment = castle is null ? PayLift(player, row) : UseScroll(player, castle, id);
        if (payment != eCommonResult.Success)
            return payment;
        Travel.SetDestination(player, goal);
        _server.PlayerEvents.Report(player, PlayerEventKind.Teleported, row.zoneId);
        return eCommonResult.Success;
    }

    /// <summary>
    /// Requires an elevator NPC of the row's kind in the player's zone, then charges the row's
    /// cost. The result of the charge decides whether the journey happens.
    /// </summary>
    static eCommonResult PayLift(Player player, ZoneTeleportTable row)
    {
        var isAtLift = player.Zone.Actors.Exists(lift => lift.Ai.GetNpcType() == eNPCType.SiegeElevatorNPC && lift.Ai.GetNpcTypeValue() == row.npcId);
        return isAtLift ? Goods.Take(player, row.costItemId, row.cost) : eCommonResult.NPCUnavailableDistance;
    }

    static eCommonResult UseScroll(Player player, SavedCastle castle, int id)
    {
        if (castle.Battle is not { } battle)
            return eCommonResult.ItNotSiegeWarfareTime;
        // Side follows the crown, so the right to use the owner's teleport passes to another team
        // when the sides change. The common teleport has no team condition.
        if (id == castle.Row.ownerTeleportId && battle.TeamOf(player.Actor.Ai.guildId)?.Side != eSiegeTeamType.DefenseTeam)
            return eCommonResult.NoCommandPermission;
        var scroll = player.Character.Backpack.Find(item => item.Row.itemType == eItemType.teleportScroll);
        if (scroll is null)
            return eCommonResult.NoFreeTeleportItem;
        var isUsed = Goods.UseUp(player, scroll.mId, eItemType.teleportScroll);
        if (!isUsed)
            return eCommonResult.NoFreeTeleportItem;
        // Records the paid journey: the player gets the scroll back if he is disconnected on the way.
        player.Character.PaidZoneId = castle.Row.zoneId;
        player.Character.PaidItemId = scroll.itemId;
        return eCommonResult.Success;
    }
}
