namespace VYRShareLib;

/// <summary>The distribution of a manor's tax among the positions in the guild.</summary>
[Message(11037, 157)]
public partial class SC_Manor_Tax_DistribitionRate : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int manorId;
    [Wire(3)] public List<ManorTaxDistribution> taxRateList = [];
}
