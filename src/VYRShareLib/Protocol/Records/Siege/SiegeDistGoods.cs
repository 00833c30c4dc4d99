namespace VYRShareLib;

/// <summary>One character's share of a siege's distributed goods.</summary>
[WireRecord(87)]
public partial class SiegeDistGoods
{
    [Wire(1)] public virtual long charGuid { get; set; }
    [Wire(2)] public virtual long gold { get; set; }
    [Wire(3)] public virtual long cache { get; set; }
}
