using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>A position in a zone to which a player can travel.</summary>
/// <param name="Scatter">radius in metres in which players land, so that they do not stand inside each other</param>
public sealed record Place(int ZoneId, Vector3 Position, float Angle = 0, float Scatter = 0)
{
    /// <summary>The instanced zone of the place. If null, the server chooses the zone.</summary>
    public Zone? Copy { get; init; }

    /// <summary>Whether the player arrives dead and has yet to choose how to revive.</summary>
    public bool IsFallen { get; init; }

    /// <summary>Returns the place of a spawner. Id 0 is the zone's first player spawner.</summary>
    public static Place AtSpawner(int zoneId, int spawnerId = 0)
    {
        if (FindSpawner(zoneId, spawnerId) is not { } row)
            throw new ArgumentException($"Zone {zoneId} has no spawner {spawnerId}");
        return new Place(zoneId, row.pos, row.spawnDegree, row.spawnRadius);
    }

    static SpawnData? FindSpawner(int zoneId, int spawnerId)
    {
        var spawns = ServerTables.All.loaderSpawn;
        if (spawnerId == 0)
            return spawns.GetUserSpawnData(zoneId)?.Values.MinBy(spawner => spawner.spawnerId);
        return spawns.GetUserSpawnDataBySpawnerId(zoneId, spawnerId)
            ?? spawns.GetMonsterSpawnDataByZoneId(zoneId)?.Find(spawner => spawner.spawnerId == spawnerId);
    }

    /// <summary>Returns an actor's current position and zone as a place.</summary>
    public static Place Of(Actor actor) => new(actor.Zone.Id, actor.Position, actor.Angle) { Copy = InstancedZoneOf(actor) };

    /// <summary>Returns the place at which a player continues after a lost connection.</summary>
    public static Place WayBackOf(Actor actor) => Of(actor) with { IsFallen = actor.IsDead };

    /// <summary>Returns the place at which an actor revives, usually the nearest player spawner.</summary>
    public static Place CampOf(Actor actor)
    {
        foreach (var rule in actor.Server.Travel.RespawnRules)
        {
            if (rule(actor) is { } place)
                return place;
        }
        var camps = actor.Zone.AreaAt(actor.Position)?.linkedSpawners ?? [];
        if (camps.Count == 0)
            camps = [.. ServerTables.All.loaderSpawn.GetUserSpawnData(actor.Zone.Id)!.Values];
        var nearest = camps.MinBy(camp => Vector3.Distance(camp.pos, actor.Position))!;
        return AtSpawner(actor.Zone.Id, nearest.spawnerId) with { Copy = InstancedZoneOf(actor) };
    }

    static Zone? InstancedZoneOf(Actor actor) => actor.Zone.IsInstanced ? actor.Zone : null;
}
