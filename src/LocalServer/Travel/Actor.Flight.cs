using VYRShareLib;

namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Route of the flight that the actor has paid for. Null after the landing.</summary>
    internal FlightPath? Route { get; set; }

    internal void TakeOff()
    {
        Path.flightId = Route!.id;
        Path.processingTime = 0;
        Fly(seconds: 0);
        ShowMove(eMoveType.Move, Position);
    }

    /// <summary>Moves the actor along its route. False if the route is finished.</summary>
    internal bool Fly(float seconds)
    {
        Path.processingTime += seconds;
        if (Ai.locomotion.MoveFlight(Zone.Id, Path.flightId, flightRndPos: default, Path.processingTime, isCalcForward: false) != ePathfindResult.Success)
            return false;
        // Moves the actor to its position at processingTime, because MoveFlight has put it at the route's start.
        Ai.locomotion.Update(dt: 0, spd: 0, nearLocomotions: null);
        Position = Ai.locomotion.Position.Flat();
        return true;
    }
}
