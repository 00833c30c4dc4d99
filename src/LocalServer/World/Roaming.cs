/*
 * Runs in each step of a running zone and sends idle, living actors on their next walk once their
 * pause is over. Wanderers get a random place around their spawner, the others the next waypoint
 * of their route.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Lets monsters and townspeople wander or patrol while a player sees them.</summary>
static class Roaming
{
    const double MinPause = 3, MaxPause = 10, PauseAtWaypoint = 1;

    public static void Register(GameServer server) => server.World.Stepping += Step;

    static void Step(Zone zone, float seconds)
    {
        foreach (var actor in zone.Actors)
        {
            if (!actor.IsSpawned || actor.Spawner?.Row is not { patrolType: ePatrolType.wander or ePatrolType.waypoint } spawner)
                continue;
            if (actor.IsWalking || actor.State != eCharacterState.Alive)
                continue;
            // Walking actors never get here, so the pause only runs down while they stand.
            actor.PauseLeft -= seconds;
            if (actor.PauseLeft > 0)
                continue;
            var isWanderer = spawner.patrolType == ePatrolType.wander;
            // Restarts the pause before the checks below, so an unwatched actor waits again too. A
            // random value of 0.5 gives a wanderer 3 + 0.5 * 7 = 6.5 seconds.
            actor.PauseLeft = isWanderer ? MinPause + zone.World.Random.NextDouble() * (MaxPause - MinPause) : PauseAtWaypoint;
            if (!actor.Ai.CanMove() || !zone.IsWatched(actor))
                continue;
            if (isWanderer)
                actor.WalkTo(zone.Ground.RandomRestingPlace(spawner.pos, spawner.spawnRadius));
            else
                WalkToNextWaypoint(actor, ServerTables.All.loaderWayPoint.GetWaypointData(zone.Id, spawner.waypointID));
        }
    }

    static void WalkToNextWaypoint(Actor actor, WaypointData? waypoints)
    {
        var (next, last) = actor.Waypoints;
        if (waypoints is null || !waypoints.IsValidWaypointIdx(next))
            return;
        actor.WalkTo(actor.Zone.Ground.Around(waypoints.points![next], waypoints.radius));
        // Advances the route as the walk starts, not on arrival.
        waypoints.CalcNextWayPoint(out var after, next, last);
        actor.Waypoints = (after, next);
    }
}
