using VYRShareLib;

namespace LocalServer;

/// <summary>Spawns and respawns the characters of one row of the spawn table.</summary>
public sealed class Spawner(Zone zone, SpawnData row)
{
    readonly List<Actor> _actors = [];

    /// <summary>Number of calls of <see cref="Stop"/>. Timers that were started before the last call do nothing.</summary>
    int _stopCount;

    public SpawnData Row => row;
    public IReadOnlyList<Actor> Actors => _actors;
    public bool IsOn { get; private set; }

    /// <summary>Whether the spawner replaces characters that are removed.</summary>
    public bool Respawns { get; set; } = !row.isNotRespawn && (!zone.IsInstanced || zone.Row.isTutorial);

    /// <summary>Due time of the most recently scheduled spawn, in seconds of the servers' clock.</summary>
    public double DueAt { get; private set; }

    /// <summary>Whether the spawner starts when its zone opens. If not, a feature can call <see cref="Start"/> or <see cref="Spawn"/>.</summary>
    internal bool StartsByItself => row is { spawnerType: eSpawnerType.normal, eventSpawner: false, isNotSpawn: false };

    /// <summary>Spawns the characters of the table row after the initial delay.</summary>
    public void Start()
    {
        if (IsOn)
            return;
        IsOn = true;
        foreach (var characterId in (row.spawnTargetKey ?? []).Where(id => !zone.Server.Servers.Options.IsAbsent(id)))
            SpawnAfter(row.npcSpawnTime, characterId);
    }

    /// <summary>Removes the spawner's characters, and cancels its pending spawns.</summary>
    public void Stop()
    {
        IsOn = false;
        // Cancels pending spawns: their timers do nothing once this count has changed.
        _stopCount++;
        // Removes all actors. Each removal calls OnRemoved, which shortens the list.
        while (_actors.Count > 0)
            zone.Remove(_actors[^1]);
    }

    /// <summary>Spawns a character without a delay, even if the spawner's table row does not list it.</summary>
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
        var stopCount = _stopCount;
        DueAt = zone.Now + seconds;
        zone.After(seconds, () =>
        {
            // Does nothing if the spawner was stopped meanwhile.
            if (stopCount == _stopCount)
                Spawn(characterId);
        });
    }
}
