using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>Moves players within their zone or to another. Gates, teleports, dungeons and revivals all use it.</summary>
public sealed partial class Travel(GameServer server)
{
    /// <summary>Metres within which a player counts as being at a place.</summary>
    const float CloseBy = 5;

    /// <summary>Checks of other features that can forbid a player to travel. Each returns an error or Success.</summary>
    public List<Func<Player, eCommonResult>> Objections { get; } = [];

    /// <summary>Rules for where an actor revives or escapes to. The first non-null place counts.</summary>
    public List<Func<Actor, Place?>> RespawnRules { get; } = [];

    /// <summary>Checks whether a player may travel to a zone now.</summary>
    /// <param name="mayFlee">true to allow travel during a fight, false to reject it</param>
    public static eCommonResult Check(Player player, int zoneId, bool mayFlee = false)
    {
        if (ServerTables.All.GetZoneSettingData(zoneId) is not { } zone)
            return eCommonResult.InvalidZone;
        if (player.Actor.IsDead)
            return eCommonResult.AlreadyDead;
        foreach (var objection in player.Server.Travel.Objections)
        {
            var result = objection(player);
            if (result != eCommonResult.Success)
                return result;
        }
        if (player.Actor.State == eCharacterState.Flight)
            return eCommonResult.AlreadyFlight;
        if (!mayFlee && player.Actor.State == eCharacterState.Battle)
            return eCommonResult.CannotTeleportDuringBattle;
        // Rejects a player who is already travelling, because he could pay twice.
        if (!player.Actor.IsSpawned || player.Session!.Destination is not null)
            return eCommonResult.InValidState;
        if (zoneId == player.Zone.Id)
            return eCommonResult.Success;
        var level = player.Character.Info.level;
        if (level < zone.minLevel)
            return eCommonResult.LimitLevel;
        return level > zone.maxLevel ? eCommonResult.LimitMaxLevel : eCommonResult.Success;
    }

    /// <summary>Checks whether a player may travel to a place, and is not already there.</summary>
    /// <param name="mayFlee">true to allow travel during a fight, false to reject it</param>
    public static eCommonResult CheckPlace(Player player, Place place, bool mayFlee = false)
    {
        var result = Check(player, place.ZoneId, mayFlee);
        if (result != eCommonResult.Success)
            return result;
        var isThere = IsInZoneOf(player, place) && player.Actor.Position.Distance2D(place.Position) <= CloseBy;
        return isThere ? eCommonResult.InvalidFreeTeleportZoneId : eCommonResult.Success;
    }

    /// <summary>Teleports a player without checks, and revives a dead one. During a request, waits until its reply is sent.</summary>
    /// <param name="spawnType">type of the spawn message; unused if the player must change the zone</param>
    /// <param name="changeType">type of the zone change message; unused if the player stays in its zone</param>
    public void To(Player player, Place place, eSpawnType spawnType = eSpawnType.Teleport, eZoneChangeType changeType = eZoneChangeType.None) =>
        server.AfterReply(() =>
        {
            if (player.IsInZone && player.Actor is { IsSpawned: true, IsDead: false } leaving)
                player.Zone.Show(leaving, new VYRShareLib.Action { type = eActionType.Teleport, zId1 = leaving.Id, pos1 = leaving.Spot });
            if (player.IsInZone && player.Actor.IsSpawned && IsInZoneOf(player, place))
            {
                Land(player, place, spawnType);
                return;
            }
            SetDestination(player, place);
            if (player.IsInZone)
                player.Send(new SC_ZoneForceChange { zoneChangeType = changeType, zoneId = place.ZoneId });
        });

    /// <summary>Sets the place where a player arrives when its client next changes the zone.</summary>
    public static void SetDestination(Player player, Place place) => player.Session!.Destination = place;

    /// <summary>Makes a player's client leave its zone, for example when a dungeon closes.</summary>
    public void SendOut(Player player, eZoneChangeType changeType = eZoneChangeType.LastPosition) =>
        server.AfterReply(() => player.Send(new SC_ZoneForceChange { zoneChangeType = changeType }));

    static bool IsInZoneOf(Player player, Place place) => place.ZoneId == player.Zone.Id && (place.Copy is null || place.Copy == player.Zone);

    void Land(Player player, Place place, eSpawnType spawnType)
    {
        var actor = player.Actor;
        actor.Put(FindLandingPoint(actor.Zone, place), place.Angle);
        if (actor.IsDead)
            actor.Ai.SetCurrentHP(actor.Record.maxHP);
        if (actor.State != eCharacterState.Ride)
        {
            actor.Ai.SetRideId(0);
            actor.State = eCharacterState.Alive;
        }
        SendSpawn(player, spawnType);
        player.Save();
    }

    void SendSpawn(Player player, eSpawnType spawnType)
    {
        // After a loading screen, allows long moves at once. After other teleports, allows only short ones, to reject moves sent before the teleport.
        if (spawnType == eSpawnType.Spawn)
            Moves.ResetLeeway(player.Actor);
        else
            Moves.RejectLateMoves(player.Actor);
        var message = new SC_ZoneMySpawn { charGuId = player.Id, spawnType = spawnType, character = player.Actor.Describe() };
        server.World.OnSpawning(player, message);
        player.Send(message);
    }

    /// <summary>Returns a walkable position near a place, otherwise the zone's first player spawner.</summary>
    static Vector3 FindLandingPoint(Zone zone, Place place)
    {
        if (zone.Ground.NearestDry(place.Position) is not { } ground)
            return Place.AtSpawner(zone.Id).Position;
        return place.Scatter > 0 ? zone.RoomAround(ground, place.Scatter) : ground;
    }
}
