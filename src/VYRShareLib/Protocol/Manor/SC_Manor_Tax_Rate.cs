namespace VYRShareLib;

/// <summary>A manor's new tax rate in percent.</summary>
[Message(11035, 155)]
public partial class SC_Manor_Tax_Rate : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int manorId;
    [Wire(3)] public int taxRate;
}
