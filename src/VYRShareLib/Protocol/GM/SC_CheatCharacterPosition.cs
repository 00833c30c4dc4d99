namespace VYRShareLib;

/// <summary>Where the server sees everyone; both lists go together.</summary>
[Message(4011, 590)]
public partial class SC_CheatCharacterPosition : IPacket
{
    [Wire(1)] public List<Position> positions = [];
    [Wire(2)] public List<DebugState> states = [];
}
