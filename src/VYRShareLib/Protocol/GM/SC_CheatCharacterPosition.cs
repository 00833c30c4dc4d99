namespace VYRShareLib;

/// <summary>The positions at which the server has the characters. Both lists have the same order.</summary>
[Message(4011, 590)]
public partial class SC_CheatCharacterPosition : IPacket
{
    [Wire(1)] public List<Position> positions = [];
    [Wire(2)] public List<DebugState> states = [];
}
