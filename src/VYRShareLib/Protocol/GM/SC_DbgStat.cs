namespace VYRShareLib;

/// <summary>The stats that the server calculated for the player.</summary>
[Message(9005, 184)]
public partial class SC_DbgStat : IPacket
{
    [Wire(1)] public Dictionary<eStat, int> statDict = [];
}
