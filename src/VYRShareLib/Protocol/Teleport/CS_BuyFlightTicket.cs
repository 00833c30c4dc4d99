namespace VYRShareLib;

/// <summary>Requests a flight, or reports that it is over.</summary>
[Message(11018, 442)]
public partial class CS_BuyFlightTicket : ActorPacket<CS_BuyFlightTicket>
{
    [Wire(1)] public int NPCId;
    [Wire(2)] public int flightId;
    [Wire(3)] public bool skipPacket; // the flight is over; all other members are 0 then
}
