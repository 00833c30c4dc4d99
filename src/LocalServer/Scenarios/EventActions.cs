using VYRShareLib;

namespace LocalServer;

/// <summary>Performs the actions of scripted events (<see cref="EventData"/>): spawns monsters, and starts or stops spawners.</summary>
static class EventActions
{
    const float SpawnRadius = 6, SourceReach = 60;

    /// <summary>Seconds after which monsters of <see cref="SpawnMonster"/> disappear, except in instanced zones.</summary>
    const double StaySeconds = 300;

    /// <summary>Performs an event's action once, if its NPC is nearby and low on HP.</summary>
    public static bool OnWounded(Actor witness, EventData row)
    {
        var source = witness.Zone.Actors.Find(actor => actor is { IsSpawned: true, IsDead: false, Player: null }
            && actor.Ai.charId == row.sourceId && actor.DistanceTo(witness) <= SourceReach);
        // Does nothing while the source has more than triggerId percent of its HP.
        if (source is null || source.Record.currentHP * 100L > (long)source.Record.maxHP * row.triggerId)
            return false;
        return DoOnce(source, row);
    }

    /// <summary>Calls <see cref="Do"/> once for each source and event. Later calls return true, even if the first call returned false.</summary>
    public static bool DoOnce(Actor source, EventData row)
    {
        if (!source.EventsDone.Add(row.Id))
            return true;
        return Do(source, row);
    }

    /// <summary>Performs an event's action. False if its type is not supported or its spawner is missing.</summary>
    public static bool Do(Actor source, EventData row)
    {
        var zone = source.Zone;
        switch (row.actionType)
        {
            case eEventActionType.None:
                return true;
            case eEventActionType.Spawn:
                for (var i = 0; i < Math.Max(row.actionParam, 1); i++)
                    SpawnMonster(source, row.actionValue);
                return true;
            case eEventActionType.SpawnTableOn when zone.FindSpawner(row.actionValue) is { } spawner:
                spawner.Start();
                return true;
            case eEventActionType.SpawnTableOff when zone.FindSpawner(row.actionValue) is { } spawner:
                spawner.Stop();
                return true;
            default:
                return false;
        }
    }

    public static void SpawnMonster(Actor source, int characterId)
    {
        var zone = source.Zone;
        var monster = zone.Spawn(characterId, zone.Ground.Around(source.Position, SpawnRadius), source.Angle);
        // Removes the monster after StaySeconds, but not in instanced zones.
        if (zone.IsInstanced)
            return;
        zone.After(StaySeconds, () =>
        {
            if (monster.IsSpawned)
                zone.Remove(monster);
        });
    }
}
