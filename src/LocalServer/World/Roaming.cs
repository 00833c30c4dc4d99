using VYRShareLib;

namespace LocalServer;

/// <summary>What monsters and townspeople do while their state is Alive and someone looks: they wander, or walk their round.</summary>
static class Roaming
{
    const double ShortestRest = 3, LongestRest = 10, RestOnRound = 1;

    public static void Register(GameServer server) => server.World.Stepping += Step;

    static void Step(Zone zone, float seconds)
    {
        foreach (var actor in zone.Actors)
        {
            if (!actor.IsSpawned || actor.Spawner?.Row is not { patrolType: ePatrolType.wander or ePatrolType.waypoint } spawner)
                continue;
            if (actor.IsWalking || actor.State != eCharacterState.Alive || (actor.Rest -= seconds) > 0)
                continue;
            var isWanderer = spawner.patrolType == ePatrolType.wander;
            actor.Rest = isWanderer ? ShortestRest + zone.World.Random.NextDouble() * (LongestRest - ShortestRest) : RestOnRound;
            if (!actor.Ai.CanMove() || !zone.IsWatched(actor))
                continue;
            if (isWanderer)
                actor.WalkTo(zone.Ground.RestAround(spawner.pos, spawner.spawnRadius));
            else
                WalkOn(actor, ServerTables.All.loaderWayPoint.GetWaypointData(zone.Id, spawner.waypointID));
        }
    }

    static void WalkOn(Actor actor, WaypointData? round)
    {
        var (next, last) = actor.Round;
        if (round is null || !round.IsValidWaypointIdx(next))
            return;
        actor.WalkTo(actor.Zone.Ground.Around(round.points![next], round.radius));
        round.CalcNextWayPoint(out var after, next, last);
        actor.Round = (after, next);
    }
}
