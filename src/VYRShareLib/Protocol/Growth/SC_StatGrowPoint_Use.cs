namespace VYRShareLib;

/// <summary>The levels of all stats that were raised with growth points.</summary>
[Message(13201, 508)]
public partial class SC_StatGrowPoint_Use : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<StatGrow> statGrowList = [];
}
