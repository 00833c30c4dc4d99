using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>Handles paid flights along a zone's routes. Client and server both move the character.</summary>
static class Flights
{
    /// <summary>Seconds between dismounting, boarding and take-off, so that the client handles them one after the other.</summary>
    const double SecondsBetweenSteps = 0.1;

    /// <summary>Seconds after the route's end in which the client must report its landing.</summary>
    const float LandingMargin = 10;

    public static void Register(GameServer server)
    {
        server.InZone<CS_BuyFlightTicket>((player, request) =>
        {
            // Lands the player if skipPacket is set, because the message then reports the landing.
            if (request.skipPacket)
                Land(player.Actor);
            else
                player.Send(new SC_BuyFlightTicket { result = Buy(player, request), fightId = request.flightId });
        });
        server.World.Stepping += Step;
        server.World.Leaving += player => Land(player.Actor);
    }

    static eCommonResult Buy(Player player, CS_BuyFlightTicket request)
    {
        var actor = player.Actor;
        var tables = ServerTables.All;
        if (tables.loaderFlightData.GetFlightData(actor.Zone.Id, request.flightId) is not { } offer
            || !tables.loaderFlightPath.GetFlightPath(actor.Zone.Id, request.flightId, out var route))
            return eCommonResult.InValidFlightPath;
        if (actor.Route is not null)
            return eCommonResult.AlreadyFlight;
        var result = Travel.Check(player, actor.Zone.Id);
        if (result != eCommonResult.Success)
            return result;
        result = Goods.Pay(player, eCurrencyType.Gold, offer.cost);
        if (result != eCommonResult.Success)
            return result;
        Mounts.Dismount(player);
        actor.Route = route;
        // Boards a little later, so that clients get the dismounting in an earlier update.
        actor.Zone.After(SecondsBetweenSteps, () => Board(actor, route, offer.modelId));
        return eCommonResult.Success;
    }

    static void Board(Actor actor, FlightPath route, int modelId)
    {
        if (actor.Route != route)
            return;
        if (actor.IsDead)
        {
            actor.Route = null;
            return;
        }
        actor.Stop();
        actor.Ai.SetRideId(modelId);
        actor.State = eCharacterState.Flight;
        actor.Zone.After(SecondsBetweenSteps, () =>
        {
            if (actor.Route != route)
                return;
            actor.TakeOff();
            actor.Player!.Send(new SC_MovePath { flightId = route.id, movePath = actor.Path });
            actor.Server.PlayerEvents.Report(actor.Player, PlayerEventKind.Flew, route.id);
        });
    }

    static void Step(Zone zone, float seconds)
    {
        for (var i = 0; i < zone.Players.Count; i++)
        {
            var player = zone.Players[i];
            var actor = player.Actor;
            if (!actor.Path.IsFlight() || actor.Route is not { } route)
                continue;
            var isStillFlying = actor.Fly(seconds);
            if (isStillFlying)
                continue;
            // Lands bots here, because they have no client that could report the landing.
            if (player.BotPlayer is not null)
                Land(actor);
            else if (actor.Path.processingTime > route.totalTime + LandingMargin)
                zone.Server.Travel.To(player, new Place(zone.Id, LandingPoint(route)));
        }
    }

    static void Land(Actor actor)
    {
        if (actor.Route is not { } route)
            return;
        // Moves the player to the landing point. Put also clears Route, which ends the flight.
        actor.Put(actor.Zone.Ground.Nearest(LandingPoint(route)) ?? Place.CampOf(actor).Position, actor.Angle);
        actor.Ai.SetRideId(0);
        if (actor.State == eCharacterState.Flight)
            actor.State = eCharacterState.Alive;
        Moves.ResetLeeway(actor);
    }

    /// <summary>Returns the second-to-last point of the route, because flights end there.</summary>
    static Vector3 LandingPoint(FlightPath route) => route.vectorPath[^2];
}
