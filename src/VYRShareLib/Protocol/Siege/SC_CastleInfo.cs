namespace VYRShareLib;

/// <summary>All castles with their owners.</summary>
[Message(11051, 469)]
public partial class SC_CastleInfo : IPacket
{
    [Wire(1)] public List<Castle> castleList = [];
}
