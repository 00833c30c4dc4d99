namespace VYRShareLib;

/// <summary>Changes who gets how much of the tax.</summary>
[Message(11036, 156)]
public partial class CS_Manor_Tax_DistributionRate : ActorPacket<CS_Manor_Tax_DistributionRate>
{
    [Wire(1)] public int manorId;
    [Wire(2)] public List<ManorTaxDistribution> taxRateList = [];
}
