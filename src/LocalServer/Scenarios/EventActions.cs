using VYRShareLib;

namespace LocalServer;

/// <summary>What the rows of actor events and layer events do.</summary>
static class EventActions
{
    const float SpawnRadius = 6, SourceReach = 60;

    /// <summary>Those who were called and not killed go again.</summary>
    const double StaySeconds = 300;

    /// <summary>Acts once in the life of the row's source, and only when that has really fallen so low. Every player around may report it.</summary>
    public static bool OnWounded(Actor witness, EventData row)
    {
        var source = witness.Zone.Actors.Find(actor => actor is { IsSpawned: true, IsDead: false, Player: null }
            && actor.Ai.charId == row.sourceId && actor.DistanceTo(witness) <= SourceReach);
        if (source is null || source.Record.currentHP * 100L > (long)source.Record.maxHP * row.triggerId)
            return false;
        return DoOnce(source, row);
    }

    /// <summary>Acts once in the life of the source; a second request does nothing, and succeeds.</summary>
    public static bool DoOnce(Actor source, EventData row)
    {
        if (!source.EventsDone.Add(row.Id))
            return true;
        return Do(source, row);
    }

    /// <summary>False for an action that graphs cannot ask for.</summary>
    public static bool Do(Actor source, EventData row)
    {
        var zone = source.Zone;
        switch (row.actionType)
        {
            case eEventActionType.None:
                return true;
            case eEventActionType.Spawn:
                for (var i = 0; i < Math.Max(row.actionParam, 1); i++)
                    Call(source, row.actionValue);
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

    public static void Call(Actor source, int characterId)
    {
        var zone = source.Zone;
        var called = zone.Spawn(characterId, zone.Ground.Around(source.Position, SpawnRadius), source.Angle);
        if (zone.IsInstanced)
            return;
        zone.After(StaySeconds, () =>
        {
            if (called.IsSpawned)
                zone.Remove(called);
        });
    }
}
