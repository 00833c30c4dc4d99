namespace VYRShareLib;

/// <summary>The share of the manor's tax for one position in the guild.</summary>
[WireRecord(69)]
public partial class ManorTaxDistribution
{
    [Wire(1)] public virtual eGuildMemberPosition position { get; set; }
    [Wire(2)] public virtual short rate { get; set; } // percent
}
