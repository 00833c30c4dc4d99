namespace VYRShareLib;

/// <summary>The chao points that the character lost, and the gold that this cost.</summary>
[Message(11103, 117)]
public partial class SC_ChaoRecovery : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int chao;
    [Wire(3)] public long gold;
}
