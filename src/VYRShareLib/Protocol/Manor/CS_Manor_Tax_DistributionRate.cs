namespace VYRShareLib;

/// <summary>Requests a new distribution of a manor's tax among the positions in the guild.</summary>
[Message(11036, 156)]
public partial class CS_Manor_Tax_DistributionRate : ActorPacket<CS_Manor_Tax_DistributionRate>
{
    [Wire(1)] public int manorId;
    [Wire(2)] public List<ManorTaxDistribution> taxRateList = [];
}
