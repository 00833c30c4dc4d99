namespace VYRShareLib;

/// <summary>The movement that the server lets happen.</summary>
[Message(4009, 587)]
public partial class SC_MovePath : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int flightId;
    [Wire(4)] public MovePath movePath = new();
}
