namespace VYRShareLib;

/// <summary>Who gets how much of the tax now.</summary>
[Message(11037, 157)]
public partial class SC_Manor_Tax_DistribitionRate : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int manorId;
    [Wire(3)] public List<ManorTaxDistribution> taxRateList = [];
}
