namespace VYRShareLib;

/// <summary>The stats that the server counts with.</summary>
[Message(9005, 184)]
public partial class SC_DbgStat : IPacket
{
    [Wire(1)] public Dictionary<eStat, int> statDict = [];
}
