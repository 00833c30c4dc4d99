namespace VYRShareLib;

/// <summary>Takes a flight, or ends the one under way.</summary>
[Message(11018, 442)]
public partial class CS_BuyFlightTicket : ActorPacket<CS_BuyFlightTicket>
{
    [Wire(1)] public int NPCId;
    [Wire(2)] public int flightId;
    [Wire(3)] public bool skipPacket; // ends it; nothing else is set then
}
