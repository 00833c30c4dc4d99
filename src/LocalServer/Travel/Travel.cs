using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>Puts players somewhere, in their zone or another: the one way for gates, teleports, dungeons and revivals.</summary>
public sealed partial class Travel(GameServer server)
{
    /// <summary>Travellers to one place land so many metres apart.</summary>
    const float CloseBy = 5;

    /// <summary>Reasons that features have against a journey. Each answers with a refusal or with success.</summary>
    public List<Func<Player, eCommonResult>> Objections { get; } = [];

    /// <summary>Where an actor rises again or is helped to while a battle has sides or an arena is closed. The first answer holds; without one the nearest camp does.</summary>
    public List<Func<Actor, Place?>> RespawnRules { get; } = [];

    /// <summary>Whether a player may set out for a zone by its own wish.</summary>
    /// <param name="mayFlee">Also out of a fight.</param>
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
        // Who is on the way already must not pay twice.
        if (!player.Actor.IsSpawned || player.Session!.Destination is not null)
            return eCommonResult.InValidState;
        if (zoneId == player.Zone.Id)
            return eCommonResult.Success;
        var level = player.Character.Info.level;
        if (level < zone.minLevel)
            return eCommonResult.LimitLevel;
        return level > zone.maxLevel ? eCommonResult.LimitMaxLevel : eCommonResult.Success;
    }

    /// <summary>Whether a player may spend a scroll on the way to a place: not on the way to where it stands.</summary>
    public static eCommonResult CheckScroll(Player player, Place place)
    {
        var result = Check(player, place.ZoneId);
        if (result != eCommonResult.Success)
            return result;
        var isThere = IsInZoneOf(player, place) && player.Actor.Position.Distance2D(place.Position) <= CloseBy;
        return isThere ? eCommonResult.InvalidFreeTeleportZoneId : eCommonResult.Success;
    }

    /// <summary>Moves a player, after the reply to the request at hand. It checks and costs nothing. The dead arrive alive.</summary>
    /// <param name="spawnType">What the client is told within a zone.</param>
    /// <param name="changeType">What it is told when it must leave for another.</param>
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

    /// <summary>Keeps where a player goes whose client leaves the zone by itself after the reply.</summary>
    public static void SetDestination(Player player, Place place) => player.Session!.Destination = place;

    /// <summary>Orders a player out of a dungeon, to where its row says or where the player came from.</summary>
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
        if (spawnType == eSpawnType.Spawn)
            Moves.Reset(player.Actor);
        else
            Moves.Hold(player.Actor);
        var message = new SC_ZoneMySpawn { charGuId = player.Id, spawnType = spawnType, character = player.Actor.Describe(), timeLimit = null! };
        server.World.OnSpawning(player, message);
        player.Send(message);
    }

    /// <summary>A place that the land no longer has gives way to the zone's first spawner.</summary>
    static Vector3 FindLandingPoint(Zone zone, Place place)
    {
        if (zone.Ground.NearestDry(place.Position) is not { } ground)
            return Place.AtSpawner(zone.Id).Position;
        return place.Scatter > 0 ? zone.RoomAround(ground, place.Scatter) : ground;
    }
}
