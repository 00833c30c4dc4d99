using VYRShareLib;

namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>The flight that it has paid for, until it stands on the ground again.</summary>
    internal FlightPath? Route { get; set; }

    internal void TakeOff()
    {
        Path.flightId = Route!.id;
        Path.processingTime = 0;
        Fly(seconds: 0);
        Tell(eMoveType.Move, Position);
    }

    /// <summary>False when the route is behind it.</summary>
    internal bool Fly(float seconds)
    {
        Path.processingTime += seconds;
        if (Ai.locomotion.MoveFlight(Zone.Id, Path.flightId, default, Path.processingTime, isCalcForward: false) != ePathfindResult.Success)
            return false;
        Ai.locomotion.Update(dt: 0, spd: 0, nearLocomotions: null);
        Position = Ai.locomotion.Position.Flat();
        return true;
    }
}
