namespace VYRShareLib;

/// <summary>The step reached in one group of stat runes.</summary>
[WireRecord(97)]
public partial class StatRune
{
    [Wire(1)] public virtual int statRuneGroupId { get; set; }
    [Wire(2)] public virtual int step { get; set; }
    public StatRuneData? data;
}
