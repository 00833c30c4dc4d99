namespace VYRShareLib;

/// <summary>A correction of the player's movement, or the start of a flight.</summary>
[Message(4009, 587)]
public partial class SC_MovePath : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int flightId;
    [Wire(4)] public MovePath movePath = new();
}
