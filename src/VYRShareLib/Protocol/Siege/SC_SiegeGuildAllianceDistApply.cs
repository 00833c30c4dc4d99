namespace VYRShareLib;

/// <summary>Whether the castle's tax was distributed.</summary>
[Message(11071, 487)]
public partial class SC_SiegeGuildAllianceDistApply : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int castleId;
}
