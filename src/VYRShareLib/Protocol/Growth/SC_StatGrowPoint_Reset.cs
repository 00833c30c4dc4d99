namespace VYRShareLib;

/// <summary>Whether the growth points were reset.</summary>
[Message(13203, 510)]
public partial class SC_StatGrowPoint_Reset : IPacket
{
    [Wire(1)] public eCommonResult result;
}
