using System.Numerics;

namespace LocalServer;

/// <summary>Somewhere to travel to.</summary>
/// <param name="Scatter">How far from the position one may land, so that travellers do not stand in each other.</param>
public sealed record Place(int ZoneId, Vector3 Position, float Angle = 0, float Scatter = 0)
{
    /// <summary>The private copy that it lies in. Without one, a zone for instances gets a new copy, unless the traveller is in one of it.</summary>
    public Zone? Copy { get; init; }

    /// <summary>Whoever goes there lies dead, and has yet to choose how he rises.</summary>
    public bool IsFallen { get; init; }

    /// <summary>At a spawner of a zone, of players or of others; 0 is the first one for players.</summary>
    public static Place AtSpawner(int zoneId, int spawnerId = 0)
    {
        var spawns = ServerTables.All.loaderSpawn;
        var row = spawnerId == 0
            ? spawns.GetUserSpawnData(zoneId)?.Values.MinBy(spawner => spawner.spawnerId)
            : spawns.GetUserSpawnDataBySpawnerId(zoneId, spawnerId) ?? spawns.GetMonsterSpawnDataByZoneId(zoneId)?.Find(spawner => spawner.spawnerId == spawnerId);
        return row is null ? throw new ArgumentException($"Zone {zoneId} has no spawner {spawnerId}") : new Place(zoneId, row.pos, row.spawnDegree, row.spawnRadius);
    }

    /// <summary>Where an actor stands, in its copy if it is in one.</summary>
    public static Place Of(Actor actor) => new(actor.Zone.Id, actor.Position, actor.Angle) { Copy = CopyOf(actor) };

    /// <summary>Where an actor's player goes on after a lost connection: the dead have not risen meanwhile.</summary>
    public static Place WayBackOf(Actor actor) => Of(actor) with { IsFallen = actor.IsDead };

    /// <summary>The nearest of the spawners that the area around an actor names for players, or else of the zone's.</summary>
    public static Place CampOf(Actor actor)
    {
        foreach (var rule in actor.Server.Travel.RespawnRules)
        {
            if (rule(actor) is { } place)
                return place;
        }
        var camps = actor.Zone.AreaAt(actor.Position)?.linkedSpawners is { Count: > 0 } linked
            ? linked
            : [.. ServerTables.All.loaderSpawn.GetUserSpawnData(actor.Zone.Id)!.Values];
        var nearest = camps.MinBy(camp => Vector3.Distance(camp.pos, actor.Position))!;
        return AtSpawner(actor.Zone.Id, nearest.spawnerId) with { Copy = CopyOf(actor) };
    }

    static Zone? CopyOf(Actor actor) => actor.Zone.IsInstanced ? actor.Zone : null;
}
