namespace VYRShareLib;

/// <summary>Whether the flight starts or ends.</summary>
[Message(11019, 443)]
public partial class SC_BuyFlightTicket : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(3)] public int fightId;
    [Wire(4)] public VYRVector startPos;
    [Wire(5)] public float processingTime;
}
