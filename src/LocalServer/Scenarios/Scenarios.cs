using System.Globalization;
using System.Numerics;
using VYRDataLib;
using VYRShareLib;

namespace LocalServer;

/// <summary>Runs the server's part of scenarios, the behaviour graphs that clients play.</summary>
public static class Scenarios
{
    /// <summary>Maximum distance in metres at which a player's client may run a character's behaviour graph.</summary>
    const float GraphOwnerReach = 80;

    /// <summary>Maximum distance in metres from which a player can use a gate to another zone.</summary>
    const float GateReach = 45;

    public static void Register(GameServer server)
    {
        server.InZone<CS_SyncEvent, SC_SyncEvent>(Sync);
        FieldLayers.Register(server);
    }

    /// <summary>Allows a player to run a quest's behaviour graph. The permission is not saved.</summary>
    public static void Allow(Player player, string graph) => player.QuestGraphs.Add(graph);

    /// <summary>Lets the one-time steps of a quest's graph run again. Call it when the quest starts again.</summary>
    public static void Reset(Player player, string graph)
    {
        if (player.Character.ScenarioSteps.Remove(graph))
            player.Save();
    }

    static SC_SyncEvent Sync(Player player, CS_SyncEvent request)
    {
        var reply = new SC_SyncEvent { eventName = request.eventName, eventId = request.eventId, result = eCommonResult.SyncEventFailedNullTask };
        if (request.eventName is not { } graph || ServerTables.All.loaderSyncEventTask.GetSyncTask(graph, request.eventId) is not [var task])
            return reply;
        var graphOwner = FindGraphOwner(player, graph);
        var mayRun = graphOwner is not null || player.QuestGraphs.Any(own => Includes(own, graph));
        if (!player.Actor.IsSpawned || !mayRun)
            return reply;

        var (isDone, failure) = task.syncType switch
        {
            eSyncTaskType.ZoneTo => (ZoneTo(player, task, graphOwner), eCommonResult.SyncEventFailedZoneToTask),
            eSyncTaskType.Teleport => (Teleport(player, task), eCommonResult.SyncEventFailedTeleportTask),
            eSyncTaskType.MoveTo => (MoveTo(player.Zone.Find(request.ownerZid), request.ownerId, task), eCommonResult.SyncEventFailedMoveToTask),
            eSyncTaskType.StatusEffect => (SetStatusEffect(player, task), eCommonResult.SyncEventFailedStatusEffectTask),
            eSyncTaskType.ActorEvent => (ActorEvent(player, graph, task, graphOwner), eCommonResult.SyncEventFailedActionEventTask),
            eSyncTaskType.LayerEvent => (FieldLayers.Do(player, Text(task, index: 0), Number(task, index: 1)), eCommonResult.SyncEventFailedLayerEventTask),
            _ => (false, reply.result),
        };
        reply.syncTaskType = task.syncType;
        reply.result = isDone ? eCommonResult.Success : failure;
        return reply;
    }

    /// <summary>Returns the nearest character whose behaviour graph is or includes <paramref name="graph"/>, or null.</summary>
    static Actor? FindGraphOwner(Player player, string graph)
    {
        return player.Zone.Actors.Where(OwnsGraph).MinBy(player.Actor.DistanceTo);

        bool OwnsGraph(Actor actor) => actor.IsSpawned && actor.DistanceTo(player.Actor) <= GraphOwnerReach
            && actor.Row.Interaction?.behaviour is { } own && Includes(own, graph);
    }

    /// <summary>Whether <paramref name="from"/> is the graph <paramref name="to"/>, or includes it directly or through other graphs.</summary>
    static bool Includes(string from, string to, HashSet<string>? seen = null)
    {
        if (from == to)
            return true;
        seen ??= [];
        if (!seen.Add(from))
            return false;
        var added = ServerTables.All.loaderSyncEvent.GetSyncVariable(LoaderSyncEvent.AddedGraphs, from)?.GetVariable<string>()?.value ?? "";
        return added.Split(',', StringSplitOptions.RemoveEmptyEntries).Any(next => Includes(next, to, seen));
    }

    static bool ZoneTo(Player player, SyncTask task, Actor? gate)
    {
        var zoneId = Number(task, index: 0);
        // Players may flee from a fight through a gate.
        if (gate?.DistanceTo(player.Actor) > GateReach || Travel.Check(player, zoneId, mayFlee: true) != eCommonResult.Success)
            return false;
        Travel.SetDestination(player, Place.AtSpawner(zoneId, Number(task, index: 1)));
        return true;
    }

    static bool Teleport(Player player, SyncTask task)
    {
        if (player.Actor.IsDead || PlaceOf(player.Zone, task) is not { } place)
            return false;
        player.Server.Travel.To(player, place);
        return true;
    }

    static bool MoveTo(Actor? walker, int characterId, SyncTask task)
    {
        var canWalk = walker is { Player: null, IsDead: false } && walker.Ai.charId == characterId && walker.Ai.CanMove();
        if (!canWalk || PlaceOf(walker!.Zone, task) is not { } place)
            return false;
        return walker.WalkTo(place.Position);
    }

    static bool SetStatusEffect(Player player, SyncTask task)
    {
        var applies = Text(task, index: 0) == "Apply";
        var effectId = Number(task, index: 1);
        if (ServerTables.All.GetStatusEffect(effectId) is null)
            return false;
        // Index of the first character id in task.values.
        const int FirstCharacter = 2;
        var characterIds = Enumerable.Range(FirstCharacter, task.values.Count - FirstCharacter).Select(index => Number(task, index)).ToList();
        // Skips other players, because a player's scene must not affect them.
        var actors = player.Zone.Actors.FindAll(actor => actor.IsSpawned && (actor.Player is null || actor.Player == player));
        foreach (var actor in actors.Where(actor => characterIds.Contains(actor.Ai.charId)))
        {
            if (applies)
                StatusEffects.Apply(actor, effectId);
            else
                StatusEffects.Remove(actor, effectId);
        }
        return true;
    }

    /// <summary>Performs the action of the <see cref="ActorEventData"/> to which <paramref name="task"/> refers.</summary>
    /// <param name="graphOwner">the character to which the graph belongs; null for a quest's graph</param>
    /// <returns>Whether the event has run, now or earlier.</returns>
    static bool ActorEvent(Player player, string graph, SyncTask task, Actor? graphOwner)
    {
        if (ServerTables.All.loaderEvent.GetActorEventData(Number(task, index: 0)) is not { } row)
            return false;
        if (row.eventType == eEventType.HPEvent)
            return EventActions.OnWounded(graphOwner ?? player.Actor, row);
        if (graphOwner is not null)
            return EventActions.DoOnce(graphOwner, row);

        // Loads the steps already done. They must not run again when the quest's graph restarts in another zone.
        var done = player.Character.ScenarioSteps.GetValueOrDefault(graph) ?? [];
        if (done.Contains(task.id))
            return true;
        if (!EventActions.Do(player.Actor, row))
            return false;
        player.Character.ScenarioSteps[graph] = [.. done, task.id];
        player.Save();
        return true;
    }

    /// <summary>Returns the place in a task's first variable. Null if the variable belongs to another scene or holds no place.</summary>
    static Place? PlaceOf(Zone zone, SyncTask task)
    {
        if (task.values[0].blackboard != zone.Row.sceneName)
            return null;
        return task.variables[0] switch
        {
            SyncVariable<Vector3> { value: var position } => new Place(zone.Id, position with { Y = 0 }),
            SyncVariable<SyncPoint> { value: var point } => new Place(zone.Id, point.center with { Y = 0 }, point.angle),
            SyncVariable<SyncCircle> { value: var circle } => new Place(zone.Id, circle.center with { Y = 0 }, circle.angle, circle.length),
            SyncVariable<SyncRect> { value: var area } => new Place(zone.Id, area.center with { Y = 0 }, area.angle, Math.Min(area.rect.width, area.rect.height) / 2),
            _ => null,
        };
    }

    static string Text(SyncTask task, int index) => task.values[index].value!;
    static int Number(SyncTask task, int index) => int.Parse(Text(task, index), CultureInfo.InvariantCulture);
}
