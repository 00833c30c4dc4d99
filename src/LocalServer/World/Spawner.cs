using VYRShareLib;

namespace LocalServer;

/// <summary>Keeps the characters of one row of the spawn table in its zone: for each that is removed it brings another after its time.</summary>
public sealed class Spawner(Zone zone, SpawnData row)
{
    readonly List<Actor> _actors = [];

    /// <summary>Counts starts and stops, so that timers of an earlier run do nothing.</summary>
    int _run;

    public SpawnData Row => row;
    public IReadOnlyList<Actor> Actors => _actors;
    public bool IsOn { get; private set; }

    /// <summary>Whether the removed are replaced. In a private copy they are not, but for the tutorial's.</summary>
    public bool Respawns { get; set; } = !row.isNotRespawn && (!zone.IsInstanced || zone.Row.isTutorial);

    /// <summary>When the last one that it owes is due, in the servers' seconds. It comes only while the zone runs.</summary>
    public double DueAt { get; private set; }

    /// <summary>The others wait for their feature.</summary>
    internal bool StartsByItself => row is { spawnerType: eSpawnerType.normal, eventSpawner: false, isNotSpawn: false };

    /// <summary>Brings forth all its characters, after the row's first wait, when the zone next runs.</summary>
    public void Start()
    {
        if (IsOn)
            return;
        IsOn = true;
        foreach (var characterId in (row.spawnTargetKey ?? []).Where(id => !zone.Server.Servers.Options.IsAbsent(id)))
            SpawnAfter(row.npcSpawnTime, characterId);
    }

    /// <summary>Removes its characters and brings no more.</summary>
    public void Stop()
    {
        IsOn = false;
        _run++;
        while (_actors.Count > 0)
            zone.Remove(_actors[^1]);
    }

    /// <summary>Brings forth one character at its place now, also one that the row does not name.</summary>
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

    internal void Lose(Actor actor)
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
