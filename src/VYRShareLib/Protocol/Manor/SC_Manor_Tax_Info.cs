namespace VYRShareLib;

/// <summary>A manor's tax rate in percent, collected tax and distribution.</summary>
[Message(11039, 153, Releases = 11038)]
public partial class SC_Manor_Tax_Info : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int manorId;
    [Wire(3)] public int taxRate;
    [Wire(4)] public long accumGold;
    [Wire(5)] public List<ManorTaxDistribution> taxRateList = [];
}
