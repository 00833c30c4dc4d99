namespace VYRShareLib;

/// <summary>How often a product of the cash shop was bought, and when last.</summary>
[WireRecord(20)]
public partial class BMItem
{
    [Wire(1)] public virtual int bmId { get; set; }
    [Wire(2)] public virtual int type { get; set; } // part of the catalogue; identifies the product together with bmId
    [Wire(3)] public virtual int itemId { get; set; }
    [Wire(4)] public virtual int buyCount { get; set; }
    [Wire(5)] public virtual DateTime buyDate { get; set; }
}
