using VYRShareLib;

namespace LocalServer;

/// <summary>Keeps the characters of one row of the spawn table in its zone. Each one that is removed is replaced after the row's respawn time.</summary>
public sealed class Spawner(Zone zone, SpawnData row)
{
    readonly List<Actor> _actors = [];

    /// <summary>Counts stops, so that timers from before a stop do nothing.</summary>
    int _run;

    public SpawnData Row => row;
    public IReadOnlyList<Actor> Actors => _actors;
    public bool IsOn { get; private set; }

    /// <summary>Whether removed characters are replaced. By default not in an instanced zone, except the tutorial's.</summary>
    public bool Respawns { get; set; } = !row.isNotRespawn && (!zone.IsInstanced || zone.Row.isTutorial);

    /// <summary>When the last missing character is due, in seconds of the servers' clock. It spawns only while the zone runs.</summary>
    public double DueAt { get; private set; }

    /// <summary>Whether it starts with its zone. The others are started by features.</summary>
    internal bool StartsByItself => row is { spawnerType: eSpawnerType.normal, eventSpawner: false, isNotSpawn: false };

    /// <summary>Spawns all characters of the row after its first delay, once the zone runs.</summary>
    public void Start()
    {
        if (IsOn)
            return;
        IsOn = true;
        foreach (var characterId in (row.spawnTargetKey ?? []).Where(id => !zone.Server.Servers.Options.IsAbsent(id)))
            SpawnAfter(row.npcSpawnTime, characterId);
    }

    /// <summary>Removes the spawner's characters, and spawns no more.</summary>
    public void Stop()
    {
        IsOn = false;
        _run++;
        // Each removal calls OnRemoved, which shortens the list.
        while (_actors.Count > 0)
            zone.Remove(_actors[^1]);
    }

    /// <summary>Spawns one character at once, also one that the row does not name.</summary>
    public Actor Spawn(int characterId)
    {
        var isCentred = row.spawnPositionType == eSpawnPositionType.Center;
        var position = isCentred ? row.pos : zone.Ground.Around(row.pos, row.spawnRadius);
        var actor = zone.Spawn(characterId, position, isCentred ? row.spawnDegree : zone.World.Random.Next(360), this);
        _actors.Add(actor);
        if (row.npcDespawnTime > 0)
            zone.After(row.npcDespawnTime, () => zone.Remove(actor));
        return actor;
    }

    internal void OnRemoved(Actor actor)
    {
        _actors.Remove(actor);
        if (IsOn && Respawns)
            SpawnAfter(row.npcRespawnTime + zone.World.Random.NextDouble() * row.npcRespawnTimeGap, actor.Record.characterId);
    }

    void SpawnAfter(double seconds, int characterId)
    {
        var run = _run;
        DueAt = zone.Now + seconds;
        zone.After(seconds, () =>
        {
            if (run == _run)
                Spawn(characterId);
        });
    }
}
